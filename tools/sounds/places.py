"""Places: loops that nobody notices until they stop. Everything in them repeats a whole number of times, so there is no seam."""
import numpy as np

from battle import bubble, clonk, dying
from interface import glass
from kit import RATE, between, buzz, circle, full, glide, inside, mix, noise, rattle, sound, struck, swell, time
from music import perform
from story import murmur
from table import tap


def air(length, dice, low, high, steep=2):
    """Noise that ends where it began: every pitch fits into the loop a whole number of times."""
    count = round(length * RATE)
    pitch = np.fft.rfftfreq(count, 1 / RATE)
    level = 1 / np.sqrt((1 + (low / np.maximum(pitch, 1)) ** (2 * steep)) * (1 + (pitch / high) ** (2 * steep)))
    return full(np.fft.irfft(level * np.exp(2j * np.pi * dice.random(len(pitch))), count))


def tide(length, dice, times, least=0.3):
    """Swells and sinks so often within the loop, never twice the same way."""
    t = time(length) / length
    wave = sum(np.sin(2 * np.pi * (n * t + dice.random())) / (1 + abs(n - times)) for n in range(1, 2 * times + 1))
    wave = (wave - wave.min()) / (wave.max() - wave.min())
    return least + (1 - least) * wave


def drone(length, *pitches):
    """A steady chord. Each voice beats slowly against a quieter twin, each at a pace of its own."""
    t, out = time(length), 0
    for n, (pitch, level) in enumerate(pitches):
        for turns, share in ((round(pitch * length), 1), (round(pitch * length) + n + 2, 0.4)):
            phase = 2 * np.pi * turns * t / length + n
            out = out + level * share * (np.sin(phase) + 0.15 * np.sin(2 * phase))
    return full(out)


def now_and_then(length, dice, count, make, low, high):
    """The same kind of thing, count times, somewhere in the loop, between low and high in level."""
    places = (np.arange(count) + dice.uniform(0.1, 0.9, count)) * length / count
    return [(make(), at, dice.uniform(low, high)) for at in places]


# ---------------------------------------------------------------- the evening


@sound('ambient-room', 'ambience', loop=True)
def room(dice):
    """The living room: a clock that really runs, rain on the window, a cat who has seen it all, the heating pipe."""
    length = 30
    tick, tock = (inside('table', 0.3, between(tap(dice, weight, 0.6), 300, 2500, 1)) for weight in (1.1, 1.25))
    clock = [((tick, tock)[n % 2], n, 0.2) for n in range(length)]
    t = time(length)
    breath = np.sin(np.pi * 12 * t / length) ** 2 * (1 - 0.25 * (np.floor(12 * t / length) % 2))
    purr = air(length, dice, 90, 420) * (0.5 + 0.5 * np.sin(2 * np.pi * 24 * t)) ** 2 * breath
    pipe = lambda: between(clonk(dice, dice.uniform(210, 260), 0.3), 120, 1100, 1)
    rain = lambda: between(tap(dice, dice.uniform(0.5, 0.9), 0.8), 700, 3000, 1)
    return circle(
        length,
        *clock,
        (purr, 0, 0.3),
        (air(length, dice, 120, 700) * tide(length, dice, 3), 0, 0.08),
        *now_and_then(length, dice, 130, rain, 0.02, 0.09),
        *now_and_then(length, dice, 2, pipe, 0.12, 0.2)
    )


# ---------------------------------------------------------------- the ship


@sound('ambient-bridge', 'ambience', loop=True)
def bridge(dice):
    """A warm hum, a fridge that hums another note, and lamps that say something to each other in G."""
    length = 36

    def lamp():
        notes = dice.choice(('G5', 'A5', 'B5', 'D6', 'E6'), dice.integers(1, 4))
        return inside('glass', 0.35, *((glass(pitch, 0.16, 0.0008), n * 0.11, 0.8) for n, pitch in enumerate(notes)))

    hum = drone(length, (98, 0.5), (146.83, 0.8), (196, 1), (293.66, 0.45), (392, 0.2))
    fridge = drone(length, (123.5, 0.6), (247, 1)) * tide(length, dice, 2, 0)
    return circle(
        length,
        (hum, 0, 0.3),
        (fridge, 0, 0.12),
        (air(length, dice, 180, 900) * tide(length, dice, 4, 0.5), 0, 0.08),
        *now_and_then(length, dice, 9, lamp, 0.18, 0.32)
    )


@sound('ambient-medic', 'ambience', loop=True)
def medic(dice):
    """A lullaby with a pulse. Somebody has turned the monitor down and tuned it."""
    notes, pulse = full(perform('lullaby').mean(axis=0)), struck(0.25, 0.003, (392, 1, 0.3), (784, 0.15, 0.15))
    length = len(notes) / RATE
    return circle(length, (notes, 0), *((pulse, n * length / 32, 0.06) for n in range(32)), (air(length, dice, 200, 1100), 0, 0.05))


@sound('ambient-space', 'ambience', loop=True)
def space(dice):
    """The cloth moves a little. Far away something glitters."""
    length = 40
    star = lambda: inside('space', 0.7, glass(dice.choice(('D6', 'G6', 'A6', 'D7')), 0.5, 0.0012))
    return circle(
        length,
        (drone(length, (73.42, 0.6), (110, 0.8), (146.83, 1), (220, 0.5)) * tide(length, dice, 3, 0.2), 0, 0.3),
        (drone(length, (440, 1), (587.33, 0.6), (880, 0.25)) * tide(length, dice, 5, 0), 0, 0.07),
        (air(length, dice, 130, 520) * tide(length, dice, 4, 0.2), 0, 0.3),
        *now_and_then(length, dice, 8, star, 0.15, 0.3)
    )


# ---------------------------------------------------------------- planets


@sound('ambient-sand', 'ambience', loop=True)
def sand(dice):
    """Wind over old ships. A loose rope taps on a mast."""
    length = 24

    def rope():
        taps = [(between(clonk(dice, 690, 0.12), 300, 2500), n * dice.uniform(0.16, 0.2), 0.9**n) for n in range(4)]
        return inside('hall', 0.3, *taps)

    return circle(
        length,
        (air(length, dice, 200, 650) * tide(length, dice, 4, 0.1), 0, 0.5),
        (air(length, dice, 1500, 2600, 3) * tide(length, dice, 6, 0), 0, 0.08),
        *now_and_then(length, dice, 4, rope, 0.1, 0.22)
    )


@sound('ambient-ice', 'ambience', loop=True)
def ice(dice):
    """Snow that has hung in the air since this evening, and the ice below, thinking."""
    length = 24

    def creak():
        fall = glide(0.5, (0, dice.uniform(300, 420)), (0.5, dice.uniform(150, 220)), shape=buzz)
        return inside('space', 0.6, fall * swell(0.5, 0.02))

    flake = lambda: inside('glass', 0.5, glass(dice.uniform(2100, 3600), 0.25, 0.0005))
    return circle(
        length,
        (air(length, dice, 500, 950, 3) * tide(length, dice, 5, 0.05), 0, 0.25),
        (air(length, dice, 120, 400) * tide(length, dice, 3), 0, 0.25),
        *now_and_then(length, dice, 3, creak, 0.12, 0.22),
        *now_and_then(length, dice, 14, flake, 0.06, 0.2)
    )


@sound('ambient-water', 'ambience', loop=True)
def water(dice):
    length = 24
    wave = air(length, dice, 250, 1500) * np.sin(np.pi * 4 * time(length) / length) ** 4
    drop = lambda: bubble(dice, dice.uniform(420, 900))
    return circle(
        length,
        (wave, 0, 0.5),
        (air(length, dice, 120, 500) * tide(length, dice, 3, 0.4), 0, 0.25),
        *now_and_then(length, dice, 26, drop, 0.04, 0.2)
    )


@sound('ambient-cloud', 'ambience', loop=True)
def cloud(dice):
    """Steam, far down, and somewhere a kettle that is nearly ready."""
    length = 24
    kettle = lambda: inside('space', 0.6, glide(2.6, (0, 900), (1.8, 1320), (2.6, 1180)) * swell(2.6, 1.6))
    return circle(
        length,
        (air(length, dice, 250, 1100) * tide(length, dice, 3, 0.3), 0, 0.35),
        (air(length, dice, 2000, 3000, 3) * tide(length, dice, 7, 0), 0, 0.05),
        *now_and_then(length, dice, 2, kettle, 0.06, 0.12)
    )


@sound('ambient-swamp', 'ambience', loop=True)
def swamp(dice):
    """Frogs discuss something. It bubbles."""
    length = 24

    def frog():
        pitch, calls = dice.uniform(190, 330), dice.integers(2, 5)
        throat = glide(0.13, (0, pitch), (0.13, pitch * 1.15), shape=buzz) * rattle(0.13, (0, 55), (0.13, 70))
        croak = full(between(throat, 250, 1500, 1)) * swell(0.13, 0.02)
        return inside('hall', 0.3, *((croak, n * 0.2, 1) for n in range(calls)))

    def mud():
        times = range(dice.integers(1, 5))
        return mix(*((bubble(dice, dice.uniform(130, 330)), n * dice.uniform(0.05, 0.1), 0.8) for n in times))

    insects = air(length, dice, 2600, 3400, 4) * tide(length, dice, 5, 0)
    insects *= 0.5 + 0.5 * np.sin(2 * np.pi * 11 * time(length))
    return circle(
        length,
        (air(length, dice, 120, 600) * tide(length, dice, 2, 0.5), 0, 0.16),
        (insects, 0, 0.04),
        *now_and_then(length, dice, 8, frog, 0.08, 0.25),
        *now_and_then(length, dice, 12, mud, 0.1, 0.3)
    )


@sound('ambient-city', 'ambience', loop=True)
def city(dice):
    """Offices, pigeons with numbers, and a tram that is never late because it has never arrived."""
    length = 24
    tram = lambda: inside('space', 0.6, (glass('E6', 0.5, 0.0008), 0), (glass('E6', 0.5, 0.0008), 0.28))
    people = between(circle(length, *murmur(dice, length - 0.5, 105), *murmur(dice, length - 0.5, 165)), 200, 900, 1)
    return circle(
        length,
        (air(length, dice, 90, 450) * tide(length, dice, 4, 0.5), 0, 0.3),
        (full(people), 0, 0.18),
        (drone(length, (98, 0.6), (147, 1)), 0, 0.06),
        *now_and_then(length, dice, 2, tram, 0.14, 0.2)
    )


@sound('ambient-savannah', 'ambience', loop=True)
def savannah(dice):
    """High grass, crickets, and somebody who says hello across three valleys."""
    length = 24
    t = time(length)
    crickets = sum(
        np.sin(2 * np.pi * pitch * t)
        * np.maximum(0, np.sin(2 * np.pi * rate * t)) ** 3
        * np.maximum(0, np.sin(2 * np.pi * pause * t / length))
        for pitch, rate, pause in ((3400, 21, 19), (3150, 18, 23))
    )

    def hello():
        hel = glide(0.22, (0, 240), (0.22, 330), shape=buzz) * swell(0.22, 0.05)
        lo = glide(0.5, (0, 330), (0.5, 210), shape=buzz) * swell(0.5, 0.05)
        return inside('space', 0.75, between(mix((hel, 0), (lo, 0.24)), 300, 1200, 1))

    return circle(
        length,
        (air(length, dice, 300, 1300) * tide(length, dice, 4, 0.15), 0, 0.35),
        (crickets, 0, 0.018),
        *now_and_then(length, dice, 2, hello, 0.12, 0.2)
    )


@sound('ambient-forest', 'ambience', loop=True)
def forest(dice):
    """Leaves, and two birds who have been waiting for each other to finish."""
    length = 24

    def bird(low, high):
        notes = []
        for n in range(dice.integers(2, 6)):
            note = glide(0.09, (0, dice.uniform(low, high)), (0.09, dice.uniform(low, high))) * swell(0.09, 0.02)
            notes.append((note, n * dice.uniform(0.11, 0.16)))
        return inside('hall', 0.4, *notes)

    return circle(
        length,
        (air(length, dice, 350, 1600) * tide(length, dice, 4, 0.1), 0, 0.2),
        (air(length, dice, 100, 400), 0, 0.08),
        *now_and_then(length, dice, 6, lambda: bird(1900, 2700), 0.1, 0.3),
        *now_and_then(length, dice, 4, lambda: bird(1300, 1700), 0.1, 0.3)
    )


@sound('ambient-fire', 'ambience', loop=True)
def fire(dice):
    """Good for toast."""
    length = 24

    def crack():
        snap = noise(0.03, dice) * dying(0.03, dice.uniform(0.01, 0.03))
        return full(between(snap, dice.uniform(400, 900), 3500, 1))

    return circle(
        length, (air(length, dice, 90, 420) * tide(length, dice, 12, 0.5), 0, 0.35), *now_and_then(length, dice, 190, crack, 0.02, 0.4)
    )


@sound('ambient-underground', 'ambience', loop=True)
def underground(dice):
    """Somebody has tidied up down here. It still drips."""
    length = 24
    drop = lambda: inside('space', 0.6, bubble(dice, dice.uniform(600, 1300)))
    return circle(
        length,
        (air(length, dice, 80, 300) * tide(length, dice, 3, 0.4), 0, 0.3),
        (drone(length, (110, 1), (116.54, 0.5)) * tide(length, dice, 2, 0), 0, 0.08),
        *now_and_then(length, dice, 11, drop, 0.15, 0.45)
    )
