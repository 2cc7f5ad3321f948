"""Makes the game's sounds and its own music, and writes them into content/Audio. Give the beginnings of names to make only these:

    python3 tools/sounds/make.py dice ui-click game-night

Needs Python with numpy, ffmpeg, FluidSynth and its soundfont (Debian: python3-numpy ffmpeg fluidsynth fluid-soundfont-gm).
The same code always makes the same file.
"""
import sys
from importlib import import_module
from multiprocessing import Pool
from pathlib import Path

import numpy as np

from kit import SOUNDS, chance, limited, loudness, save, trimmed, without_rumble
from music import PIECES, perform

for shelf in ('table', 'interface', 'battle', 'ships', 'story', 'places'):
    import_module(shelf)  # enters its sounds into the list

AUDIO = Path(__file__).parents[2] / 'content/Audio'
CEILING = 10 ** (-3.8 / 20)  # a little below -3 dB, because the files' compression adds a little

# LUFS: of a sound's loudest 0.4 seconds, of a piece as a whole
LOUDNESS = dict(interface=-24, combat=-21, voices=-21, ambience=-26)
MUSIC = -18


def levelled(sound, target, measure):
    """Brings a sound to its loudness; single peaks that stand out are rounded off, and then it is measured again."""
    for _ in range(4):
        sound = limited(sound * 10 ** ((target - measure(sound)) / 20), CEILING)
    return sound


def make_sound(name):
    make, channel, loop = SOUNDS[name]
    sound = make(chance(name))
    sound = levelled(without_rumble(sound) if loop else trimmed(sound), LOUDNESS[channel], loudness)
    save(sound, AUDIO / f'sfx/{name}.ogg', quality=3 if channel == 'ambience' else 4)


def save_music(sides, name):
    """Both sides are turned down together, or the band would jump to and fro."""
    for _ in range(3):
        heard = 10 * np.log10(sum(10 ** (loudness(side, whole=True) / 10) for side in sides))
        sides = sides * 10 ** ((MUSIC - heard) / 20)
        loudest = np.maximum(np.max(np.abs(sides), axis=0), 1e-9)
        sides = sides * limited(loudest, CEILING) / loudest
    save(sides, AUDIO / f'music/{name}.ogg')


def make(name):
    if name in SOUNDS:
        make_sound(name)
    else:
        save_music(perform(name), name)
    return name


if __name__ == '__main__':
    wanted = tuple(sys.argv[1:]) or ('',)
    tracks = [name for name, (*_, has_file) in PIECES.items() if has_file]
    with Pool() as pool:
        for done in pool.imap_unordered(make, [name for name in (*tracks, *SOUNDS) if name.startswith(wanted)]):
            print(done)
