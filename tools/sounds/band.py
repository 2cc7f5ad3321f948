"""The instruments: notes go in, a recording comes out.

Needs FluidSynth and the soundfont FluidR3 GM (Debian: fluidsynth, fluid-soundfont-gm). A note is (start, pitch, length,
loudness), with times in seconds, pitches such as 'C4', 'F#5' or 'Bb3', and a loudness of 0 to 127.
"""
import functools
import os
import re
import struct
import subprocess
import tempfile

import numpy as np

from kit import RATE, between, full, load

# fmt: off
PROGRAMS = dict(
    piano=0, tinny_piano=3, celesta=8, glockenspiel=9, music_box=10, vibraphone=11, marimba=12, xylophone=13,
    tubular_bells=14, accordion=21, harmonica=22, guitar=24, bass=32, violin=40, cello=42, plucked=45, harp=46, timpani=47,
    strings=48, slow_strings=49, trumpet=56, trombone=57, tuba=58, muted_trumpet=59, horn=60, bassoon=70, clarinet=71,
    flute=73, warm_pad=89, taiko=116)
KITS = dict(drums=0, brushes=40)
DRUMS = dict(
    bass_drum=36, side_stick=37, brush_tap=38, bongo=60, cabasa=69, high_block=76, low_block=77, castanets=85)
# fmt: on
KEYS = dict(C=0, D=2, E=4, F=5, G=7, A=9, B=11)


def key(pitch):
    """The number of a key: C4, the middle of a piano, is 60. Drums lie on the keys of one instrument."""
    if isinstance(pitch, int) or pitch in DRUMS:
        return DRUMS.get(pitch, pitch)
    name, signs, octave = re.fullmatch(r'([A-G])([#b]?)(-?\d)', pitch).groups()
    return 12 * (int(octave) + 1) + KEYS[name] + {'': 0, '#': 1, 'b': -1}[signs]


def hertz(pitch):
    """'A4' is 440; numbers stay what they are."""
    return 440 * 2 ** ((key(pitch) - 69) / 12) if isinstance(pitch, str) else pitch


@functools.cache
def soundfont():
    files = subprocess.run(['dpkg', '-L', 'fluid-soundfont-gm'], capture_output=True, text=True, check=True).stdout
    return next(line for line in files.split('\n') if line.endswith('FluidR3_GM.sf2'))


def _number(value):
    """Midi writes numbers seven bits at a time."""
    out = [value & 127]
    while value := value >> 7:
        out.insert(0, value & 127 | 128)
    return bytes(out)


def _midi(parts):
    """One track in milliseconds. Each part: (instrument or kit of drums, notes, settings by controller number)."""
    events = []
    for number, (program, notes, settings) in enumerate(parts):
        channel = 9 if program in KITS else number + (number >= 9)
        events.append((0, 0, bytes([0xC0 | channel, (KITS | PROGRAMS)[program]])))
        events += [(0, 1, bytes([0xB0 | channel, control, value])) for control, value in settings.items()]
        for start, pitch, length, loud in notes:
            events.append((round(start * 1000), 3, bytes([0x90 | channel, key(pitch), int(np.clip(loud, 1, 127))])))
            events.append((round((start + length) * 1000), 2, bytes([0x80 | channel, key(pitch), 0])))
    track, now = b'\0\xff\x51\x03' + (1_000_000).to_bytes(3, 'big'), 0
    for moment, _, message in sorted(events, key=lambda event: event[:2]):
        track, now = track + _number(moment - now) + message, moment
    track += _number(3000) + b'\xff\x2f\0'
    return b'MThd' + struct.pack('>IHHH', 6, 0, 1, 1000) + b'MTrk' + struct.pack('>I', len(track)) + track


def record(parts, echo=0.0):
    """All parts together, as two channels. echo: 0 is a dry studio, 1 a big hall."""
    with tempfile.TemporaryDirectory() as folder:
        score, sound = os.path.join(folder, 'score.mid'), os.path.join(folder, 'sound.wav')
        with open(score, 'wb') as file:
            file.write(_midi(parts))
        room = dict(level=echo, damp=0.45, width=0.9) | {'room-size': 0.35 + 0.5 * echo}
        settings = [word for name, value in room.items() for word in ('-o', f'synth.reverb.{name}={value}')]
        played = f'fluidsynth -n -i -q -r {RATE} -g 0.4 -C 0 -R {int(echo > 0)} -O float -T wav -F'.split()
        quiet = dict(stdout=subprocess.DEVNULL, stderr=subprocess.DEVNULL)
        subprocess.run([*played, sound, *settings, soundfont(), score], check=True, **quiet)
        return np.array([between(side, 35) for side in load(sound, 2)])  # some of the pads lean to one side


@functools.cache
def play(program, *notes):
    """A few notes of one instrument, in one channel and without a room: material for a sound."""
    return full(record([(program, notes, {})]).mean(axis=0))
