"""Ships: tin toys with big engines and bigger feelings."""
import numpy as np

from band import play
from battle import boing, clonk, dying, on_table, pew, pop, thump
from interface import glass
from kit import RATE, between, buzz, curve, full, glide, inside, mix, noise, over_after, rattle, sound, struck, swell, wind
from table import tap


def motor(length, *speeds):
    """Putt-putt: a small motor with one large cylinder. speeds: (time, strokes a second)."""
    times, rates = zip(*speeds)
    strokes = np.cumsum(np.interp(np.arange(round(length * RATE)) / RATE, times, rates)) / RATE
    putt = struck(0.1, 0.0018, (148, 0.8, 0.09), (233, 1, 0.07), (391, 0.6, 0.045), (640, 0.3, 0.03))
    at = [np.searchsorted(strokes, n) / RATE for n in range(int(strokes[-1]) + 1)]
    return full(mix(*((putt, start, 0.75 if n % 2 else 1) for n, start in enumerate(at))))[: round(length * RATE)]


# ---------------------------------------------------------------- duels: up to twenty of these within a second


@sound('ship-laser', 'combat', takes=4)
def ship_laser(dice):
    return over_after(pew(dice, 1900, 420, 0.13), 0.13)


@sound('ship-hull-hit', 'combat', takes=4)
def ship_hull_hit(dice):
    """Tonk. A biscuit tin."""
    return on_table((clonk(dice, 520 * dice.uniform(0.85, 1.25), 0.16), 0), (thump(dice, 0.5), 0, 0.2), echo=0.12)


@sound('ship-shield-hit', 'combat', takes=3)
def ship_shield_hit(dice):
    """A jelly with good manners."""
    return on_table(
        (boing(0.24, 170 * dice.uniform(0.92, 1.1), 21), 0, 0.8), (thump(dice, 0.8), 0, 0.7), (glass('D6', 0.12, 0.001), 0, 0.15), echo=0.12
    )


@sound('ship-crash', 'combat', takes=3)
def ship_crash(dice):
    """The cutlery drawer comes down the stairs."""
    forks = [(clonk(dice, dice.uniform(700, 1900), 0.12), 0.03 + dice.uniform(0, 0.34), dice.uniform(0.3, 0.8)) for _ in range(9)]
    return on_table((clonk(dice, 290, 0.4), 0), (thump(dice, 1.2), 0, 0.6), *forks)


@sound('ship-missiles', 'combat', takes=2)
def ship_missiles(dice):
    """New Year's Eve, early."""
    hiss = wind(0.75, dice, (0, 900), (0.2, 2600), (0.75, 1700), width=0.6) * swell(0.75, 0.08)
    whistle = glide(0.6, (0, 620), (0.35, 1500), (0.6, 1150)) * swell(0.6, 0.15)
    return on_table((pop(dice, 1.6), 0, 0.6), (hiss, 0.02, 0.8), (whistle, 0.06, 0.35))


@sound('ship-explosion', 'combat', takes=5)
def ship_explosion(dice):
    bag = full(between(noise(0.5, dice), 180, 1700, 1) * dying(0.5, 0.45))
    bits = [(clonk(dice, dice.uniform(800, 1700), 0.08), 0.1 + dice.uniform(0, 0.3), dice.uniform(0.05, 0.2)) for _ in range(5)]
    return on_table((pop(dice, 2.6), 0, 0.6), (thump(dice, 1.7), 0, 0.9), (bag, 0.005, 0.8), *bits)


@sound('tomorrow-strikes', 'combat')
def tomorrow_strikes(dice):
    """The special weapon is heard twice at once: here the hour strikes."""
    bell = play('tubular_bells', (0, 'G3', 2.2, 112))
    return over_after(inside('space', 0.25, (bell, 0), (thump(dice, 2.2), 0, 0.7)), 2.6)


@sound('tomorrow-rings', 'combat')
def tomorrow_rings(dice):
    """And here the alarm clock rings, on a wooden bedside table."""
    bells = [(glass((1660, 1865)[n % 2], 0.16, 0.0003), n * 0.052 * dice.uniform(0.99, 1.01), 0.5) for n in range(42)]
    shaking = [(tap(dice, 1.3, 0.6), n * 0.052, 0.14) for n in range(42)]
    ring = between(mix(*bells, *shaking), 300, 4200, 1)
    ring *= curve(len(ring) / RATE, (0, 0.3), (0.3, 1), (1.7, 1), (2.3, 0.1))
    beam = sum(glide(2.3, (0, pitch * 0.7), (0.5, pitch), (2.3, pitch)) for pitch in (196, 294, 392))
    return inside('table', 0.2, (full(ring), 0, 0.8), (full(beam * swell(2.3, 0.5, 1)), 0, 0.3))


@sound('ship-battery', 'combat')
def ship_battery(dice):
    """Wound up with a key, and there is a light."""
    clicks, now, step = [], 0.0, 0.07
    while step > 0.022:
        clicks.append((tap(dice, 0.9, 0.9), now, 0.5))
        now, step = now + step, step * 0.9
    hum = glide(now + 0.1, (0, 140), (now + 0.1, 420), shape=buzz) * swell(now + 0.1, now)
    return inside(
        'glass',
        0.12,
        *clicks,
        (full(between(hum, 120, 1500, 1)), 0, 0.35),
        (glass('D6', 0.5), now, 0.8),
        (glass('G6', 0.5), now + 0.05, 0.5)
    )


# ---------------------------------------------------------------- journeys


@sound('ship-flies', 'ambience', takes=2)
def ship_flies(dice):
    """Across a star system: she starts, remembers how it goes, and is soon far away."""
    length = 3.4
    air = wind(length, dice, (0, 250), (1.2, 700), (length, 320), width=0.8) * swell(length, 1.0)
    return on_table((motor(length, (0, 9), (1.1, 31), (length, 26)) * swell(length, 0.05, 0.8), 0), (air, 0, 0.3))


@sound('ship-hops', 'ambience', takes=2)
def ship_hops(dice):
    """One step over a planet: up, a little wind, and down."""
    length = 1.7
    air = wind(length, dice, (0, 300), (0.8, 800), (length, 300), width=0.7) * swell(length, 0.8)
    return on_table((motor(length, (0, 17), (0.7, 29), (length, 16)) * swell(length, 0.1, 0.7), 0), (air, 0, 0.3))


@sound('party-steps', 'ambience', takes=4)
def party_steps(dice):
    """The party crosses a room of stone and tries to be quiet."""
    steps, now = [], 0.0
    while now < 0.8:
        sole = wind(0.06, dice, (0, 700), (0.06, 1400), width=0.7) * swell(0.06, 0.01)
        steps += [(tap(dice, 2.3 * dice.uniform(0.8, 1.25), 0.45), now, dice.uniform(0.45, 1)), (sole, now + 0.01, 0.25)]
        now += dice.uniform(0.08, 0.16)
    return over_after(inside('hall', 0.15, *steps), 1.2)


@sound('jump', 'interface')
def jump(dice):
    """Through a buttonhole: the thread tightens, the ship pops out on the other side of the cloth."""
    thread = glide(0.5, (0, 150), (0.5, 620), shape=buzz) * (0.3 + rattle(0.5, (0, 24), (0.5, 70))) * swell(0.5, 0.45)
    cloth = wind(0.55, dice, (0, 400), (0.5, 2600), width=0.6) * swell(0.55, 0.5)
    after = sum(glide(0.9, (0, pitch * 1.03), (0.2, pitch), (0.9, pitch)) for pitch in (587, 784, 1175))
    return inside(
        'glass',
        0.2,
        (full(between(thread, 200, 2200, 1)), 0, 0.35),
        (cloth, 0, 0.5),
        (pop(dice, 2.2), 0.53),
        (full(after * swell(0.9, 0.03)), 0.55, 0.35),
    )
