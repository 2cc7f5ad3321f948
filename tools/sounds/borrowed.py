"""Makes endless loops of the borrowed music, which content/CREDITS.md lists. Give names to make only these:

    apt-get download naev-data && dpkg -x naev-data_*.deb out/borrowed
    python3 tools/sounds/borrowed.py out/borrowed upbeat tension
"""
import sys
from multiprocessing import Pool
from pathlib import Path

import numpy as np

from kit import RATE, from_rest, load
from make import save_music

TRACKS = '''ambient1 ambient2 ambient3 battlesomething1 battlesomething2 collective1 collective2 empire2 flf_battle1 intrigue
    nebu_battle1 nebu_battle2 sirius1 tension upbeat'''.split()
FOLD = 3 * RATE


def endless(sides):
    """Lays the last three seconds over the first three. A loop may start anywhere, so it does with the strongest entrance."""
    loud = np.max(np.abs(sides), axis=0)
    played = np.flatnonzero(loud > loud.max() * 0.01)
    sides = sides[:, played[0] : played[-1]]
    fade = np.linspace(0, np.pi / 2, FOLD)
    loop = sides[:, FOLD:].copy()
    loop[:, -FOLD:] = loop[:, -FOLD:] * np.cos(fade) + sides[:, :FOLD] * np.sin(fade)
    return from_rest(np.roll(loop, -entrance(np.sum(loop**2, axis=0)), axis=1))


def entrance(power):
    """Where two loud seconds follow a quiet moment."""
    moment, while_ = RATE // 20, 2 * RATE
    summed = np.cumsum(np.concatenate((power[-moment:], power, power[:while_])))
    before = summed[moment : moment + len(power)] - summed[: len(power)]
    after = summed[moment + while_ : moment + while_ + len(power)] - summed[moment : moment + len(power)]
    return int(np.argmax(after**1.5 / (before + np.mean(before) * 0.05)))


def borrow(path):
    save_music(endless(load(path, 2)), path.stem)
    return path.stem


if __name__ == '__main__':
    source, *names = sys.argv[1:]
    with Pool(4) as pool:
        for done in pool.imap_unordered(borrow, [path for path in Path(source).rglob('*.ogg') if path.stem in (names or TRACKS)]):
            print(done)
