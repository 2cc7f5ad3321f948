"""Battles between toys: popguns, springs, tin and goo. An attack starts at once, its hit follows a quarter of a second later."""
import numpy as np

from band import play
from interface import glass
from kit import RATE, between, buzz, curve, full, glide, inside, mix, noise, over_after, rattle, reed, sound, struck, swell, wind
from table import tap


def dying(length, fade):
    """From one to next to nothing within fade seconds."""
    return np.exp(-6.9 * np.arange(round(length * RATE)) / RATE / fade)


def pop(dice, size=1.0):
    """A cork leaves a popgun. Big ones are deeper and push more air."""
    length, high = 0.09 * size**0.5, 900 * dice.uniform(0.92, 1.08) / size**0.8
    cork = (
        glide(length, (0, high * 0.45), (0.012, high), (length, high * 0.8), shape=reed)
        * curve(length, (0, 0), (0.002, 1), (length, 0)) ** 1.5
    )
    air = between(noise(0.14, dice), 250 / size, 2600 / size**0.4, 1) * dying(0.14, 0.1 * size**0.3)
    return full(mix((full(cork), 0), (full(air), 0.003, 0.7)))


def thump(dice, size=1.0):
    """Something soft and heavy arrives. The overtones let small loudspeakers join in."""
    length = 0.22 * size**0.4
    body = np.tanh(
        2.2
        * glide(length, (0, 330 / size**0.5), (0.05, 150 / size**0.5), (length, 112 / size**0.5))
        * curve(length, (0, 0), (0.003, 1), (length, 0)) ** 2
    )
    dust = between(noise(0.12, dice), 250, 1900 / size**0.3, 1) * dying(0.12, 0.11)
    return full(mix((body, 0, 0.8), (full(dust), 0, 0.7)))


def pew(dice, high, low, length, shape=reed):
    tone = glide(length, (0, high * dice.uniform(0.95, 1.05)), (length * 0.35, (high * low) ** 0.5), (length, low), shape=shape)
    return full(between(tone * curve(length, (0, 0), (0.004, 1), (length, 0)) ** 1.4, 150, 4000, 1))


def clonk(dice, pitch, fade=0.25):
    """Hollow tin: crooked overtones, close together."""
    return struck(
        fade,
        0.0004,
        *(
            (pitch * ratio * dice.uniform(0.99, 1.01), level, fade * length)
            for ratio, level, length in (
                (1, 1, 1),
                (1.53, 0.8, 0.8),
                (2.21, 0.7, 0.6),
                (2.94, 0.5, 0.5),
                (4.1, 0.35, 0.35),
                (5.6, 0.2, 0.25),
            )
        )
    )


def boing(length, pitch, swings=17):
    """A spring that swings out."""
    swing = 1 + 0.16 * dying(length, 1.1) * np.sin(2 * np.pi * swings * np.arange(round(length * RATE)) / RATE)
    return full(buzz(2 * np.pi * np.cumsum(pitch * swing) / RATE) * curve(length, (0, 0), (0.004, 1), (length, 0)) ** 1.6)


def bubble(dice, pitch):
    length = dice.uniform(0.035, 0.06)
    return glide(length, (0, pitch), (length, pitch * 2.1)) * curve(length, (0, 0), (0.004, 1), (length, 0))


def bubbles(dice, count, length, low=300, high=1100):
    return full(mix(*((bubble(dice, dice.uniform(low, high)), dice.uniform(0, length), dice.uniform(0.4, 1)) for _ in range(count))))


def on_table(*layers, echo=0.2):
    return inside('table', echo, *layers)


# ---------------------------------------------------------------- heroes, in the order of their classes


@sound('android-attack', 'combat', takes=2)
def android_attack(dice):
    """The forearm breathes in and lets go of a ball of light."""
    breath = glide(0.08, (0, 300), (0.08, 1100), shape=reed) * swell(0.08, 0.07)
    return on_table((breath, 0, 0.4), (pew(dice, 950, 150, 0.3), 0.07), (thump(dice), 0.07, 0.4))


@sound('android-hit', 'combat', takes=2)
def android_hit(dice):
    """The light bursts."""
    fizz = wind(0.3, dice, (0, 2600), (0.3, 900), width=0.5) * swell(0.3, 0.01)
    return on_table((thump(dice), 0, 0.8), (fizz, 0.01, 0.6))


@sound('engineer-attack', 'combat', takes=2)
def engineer_attack(dice):
    return wind(0.2, dice, (0, 380), (0.07, 950), (0.2, 420), width=0.6) * swell(0.2, 0.05)


@sound('engineer-hit', 'combat', takes=2)
def engineer_hit(dice):
    """The big wrench, and one screw that wasn't needed."""
    return on_table(
        (clonk(dice, 410, 0.4), 0),
        (thump(dice), 0, 0.5),
        *((glass(3100, 0.06), 0.22 + at, level) for at, level in ((0, 0.3), (0.07, 0.2), (0.11, 0.1)))
    )


@sound('smuggler-attack', 'combat', takes=2)
def smuggler_attack(dice):
    """Once, and reloaded."""
    return on_table((pop(dice, 2.6), 0), (thump(dice, 0.8), 0, 0.5), (tap(dice, 1.4, 1.1), 0.24, 0.4), (tap(dice, 1.1, 1.2), 0.32, 0.5))


@sound('smuggler-hit', 'combat', takes=2)
def smuggler_hit(dice):
    """Peas, by the sound of it."""
    return on_table((thump(dice, 0.8), 0, 0.5), *((tap(dice, 0.8), dice.uniform(0, 0.11), dice.uniform(0.4, 0.9)) for _ in range(8)))


@sound('gadgeteer-attack', 'combat', takes=2)
def gadgeteer_attack(dice):
    """The little flying friend hurries over, stings, and bounces off."""
    rotor = full(between(glide(0.24, (0, 150), (0.24, 330), shape=buzz) * swell(0.24, 0.2), 200, 1800, 1))
    return on_table(
        (rotor, 0, 0.5), (pew(dice, 1900, 700, 0.1, buzz), 0.21, 0.7), (thump(dice, 0.6), 0.23, 0.4), (boing(0.35, 190), 0.27, 0.5)
    )


@sound('heavy-attack', 'combat', takes=2)
def heavy_attack(dice):
    barrels = full(between(glide(0.6, (0, 90), (0.15, 210), (0.6, 80), shape=buzz) * swell(0.6, 0.1, 0.2), 150, 900, 1))
    return on_table((barrels, 0, 0.3), *((pop(dice, 1.9), 0.02 + n * 0.062, 0.9 - 0.05 * n) for n in range(7)))


@sound('heavy-hit', 'combat', takes=2)
def heavy_hit(dice):
    return on_table(
        *((thump(dice, 1.1), n * 0.062 * dice.uniform(0.9, 1.1), 0.6 + 0.1 * n) for n in range(4)), (clonk(dice, 330, 0.2), 0.19, 0.5)
    )


@sound('medtech-attack', 'combat', takes=2)
def medtech_attack(dice):
    """Cold air, a click, and one drop too many."""
    air = wind(0.13, dice, (0, 3300), (0.13, 1900), width=0.45) * swell(0.13, 0.01)
    return on_table((tap(dice, 0.9, 1.1), 0, 0.7), (air, 0.01, 0.7), (thump(dice, 0.6), 0.1, 0.5), (bubble(dice, 620), 0.2, 0.8))


@sound('negotiator-attack', 'combat', takes=2)
def negotiator_attack(dice):
    """What a megaphone says when nobody wants to know the words."""
    words = []
    for start, pitch, length in ((0, 233, 0.1), (0.12, 247, 0.1), (0.25, 196, 0.2)):
        voice = glide(length, (0, pitch * 0.96), (length * 0.4, pitch * dice.uniform(1, 1.08)), (length, pitch * 0.9), shape=buzz)
        wide = curve(length, (0, 0), (length * 0.4, 1), (length, 0.1))
        words.append(
            ((between(voice, 700, 1900, 2) * wide + between(voice, 300, 700, 2) * (1 - wide)) * swell(length, 0.02, length * 0.5), start)
        )
    return on_table(*words)


@sound('negotiator-hit', 'combat', takes=2)
def negotiator_hit(dice):
    """The argument lands."""
    ooh = over_after(play('bassoon', (0, 'A2', 0.16, 84)), 0.35)
    return on_table((thump(dice), 0, 0.6), (ooh, 0.03, 0.9), (boing(0.3, 150, 13), 0.02, 0.25))


@sound('psion-attack', 'combat', takes=2)
def psion_attack(dice):
    """A wet finger on the rim of a thought."""
    waver = 1 + 0.25 * np.sin(2 * np.pi * 6.5 * np.arange(round(0.5 * RATE)) / RATE)
    rim = sum(
        glide(0.5, (0, pitch * 0.75), (0.3, pitch), (0.5, pitch * 1.02)) * level
        for pitch, level in ((523, 1), (526, 0.6), (1047, 0.4), (1568, 0.2))
    )
    return inside('glass', 0.25, rim * waver * swell(0.5, 0.22))


@sound('psion-hit', 'combat', takes=2)
def psion_hit(dice):
    """A thought arrives from the inside."""
    pull = wind(0.14, dice, (0, 350), (0.14, 1500), width=0.5) * swell(0.14, 0.125)
    return inside(
        'glass',
        0.15,
        (pull, 0, 0.6),
        (thump(dice, 1.2), 0.12, 0.6),
        (glass(1318 * dice.uniform(0.98, 1.02), 0.3), 0.13, 0.5),
        (glass(1865, 0.25), 0.15, 0.3),
    )


@sound('savage-attack', 'combat', takes=2)
def savage_attack(dice):
    return wind(0.34, dice, (0, 230), (0.2, 760), (0.34, 300), width=0.65) * swell(0.34, 0.2)


@sound('savage-hit', 'combat', takes=2)
def savage_hit(dice):
    """Bone meets head. Both sound hollow."""
    pitch = dice.uniform(0.95, 1.06)
    bonk = struck(0.22, 0.0005, (392 * pitch, 1, 0.2), (611 * pitch, 0.7, 0.13), (1030 * pitch, 0.5, 0.08), (1720 * pitch, 0.3, 0.05))
    return on_table((bonk, 0), (thump(dice), 0, 0.4), *((glass(p, 0.2), 0.04 + n * 0.035, 0.14) for n, p in enumerate((2093, 2637, 3136))))


@sound('scientist-attack', 'combat', takes=2)
def scientist_attack(dice):
    """The ray turns somersaults."""
    length, turns = 0.42, dice.uniform(13, 16)
    points = [(t, 880 * 2 ** (0.55 * np.sin(2 * np.pi * turns * t) - 1.2 * t)) for t in np.linspace(0, length, 90)]
    return on_table((between(glide(length, *points, shape=reed) * swell(length, 0.02, 0.12), 200, 3600, 1), 0))


@sound('scientist-hit', 'combat', takes=2)
def scientist_hit(dice):
    """The result is clear. It was clear before, too."""
    return on_table((thump(dice, 0.8), 0, 0.5), (bubbles(dice, 9, 0.25), 0.02, 0.9))


@sound('sniper-attack', 'combat', takes=2)
def sniper_attack(dice):
    """Very far away."""
    return over_after(inside('space', 0.2, (pop(dice, 1.2), 0), (tap(dice, 0.8, 1.2), 0, 0.6)), 1.0)


@sound('sniper-hit', 'combat', takes=2)
def sniper_hit(dice):
    """And yet."""
    return on_table((clonk(dice, 1175, 0.3), 0, 0.7), (tap(dice, 0.9, 1.2), 0, 0.8), (thump(dice, 0.7), 0, 0.4))


# ---------------------------------------------------------------- enemies


@sound('enemy-shot', 'combat', takes=3)
def enemy_shot(dice):
    return mix((pew(dice, 1300, 420, 0.09), 0), (tap(dice, 0.8, 0.8), 0, 0.4))


@sound('enemy-bomb', 'combat', takes=3)
def enemy_bomb(dice):
    """A paper bag, blown up and clapped."""
    bag = full(between(noise(0.45, dice), 200, 1900, 1) * dying(0.45, 0.4))
    bits = [(tap(dice, 0.9, 0.7), 0.12 + dice.uniform(0, 0.3), dice.uniform(0.1, 0.3)) for _ in range(7)]
    return on_table((pop(dice, 3.0), 0, 0.7), (thump(dice, 1.6), 0, 0.8), (bag, 0, 0.8), *bits)


@sound('enemy-goo', 'combat', takes=2)
def enemy_goo(dice):
    """Yesterday's dinner jumps."""
    slap = full(between(noise(0.09, dice), 250, 1800, 1) * dying(0.09, 0.09))
    return on_table((bubbles(dice, 6, 0.14, 160, 420), 0, 0.6), (slap, 0.17, 0.8), (bubbles(dice, 8, 0.22, 260, 800), 0.18, 0.7))


@sound('enemy-bite', 'combat', takes=2)
def enemy_bite(dice):
    """Many small feet, then teeth."""
    feet = [(tap(dice, 0.7, 0.9), n * 0.024, 0.2 + 0.04 * n) for n in range(8)]
    return on_table(*feet, (tap(dice, 2.4, 1.2), 0.21), (tap(dice, 2.0, 1.2), 0.225, 0.8), (thump(dice, 0.6), 0.21, 0.5))


@sound('enemy-saw', 'combat', takes=2)
def enemy_saw(dice):
    """A kitchen machine with a grudge."""
    motor = glide(0.45, (0, 170), (0.12, 340), (0.3, 285), (0.45, 150), shape=buzz) * swell(0.45, 0.08, 0.15)
    motor = full(between(motor, 250, 2400, 1))
    steam = wind(0.2, dice, (0, 2200), (0.2, 3200), width=0.4) * swell(0.2, 0.05)
    return on_table((motor, 0, 0.8), (steam, 0.26, 0.4), (clonk(dice, 720, 0.15), 0.2, 0.6))


@sound('enemy-slam', 'combat', takes=2)
def enemy_slam(dice):
    air = wind(0.2, dice, (0, 180), (0.2, 520), width=0.7) * swell(0.2, 0.17)
    return on_table((air, 0, 0.5), (thump(dice, 1.8), 0.19), (tap(dice, 4.0, 0.6), 0.19, 0.9))


@sound('enemy-wings', 'combat', takes=2)
def enemy_wings(dice):
    """Large, soft, and a little embarrassed about the dust."""
    beats = [
        (wind(0.13, dice, (0, 500), (0.05, 900), (0.13, 350), width=0.7) * swell(0.13, 0.04), n * 0.11, 0.5 + 0.2 * n) for n in range(3)
    ]
    return on_table(*beats, (thump(dice, 0.7), 0.28, 0.6))


# ---------------------------------------------------------------- for all


@sound('figure-falls', 'combat', takes=3)
def figure_falls(dice):
    """A beaten figure topples over and rocks on its side until it lies still."""
    sigh = glide(0.3, (0, 880), (0.3, 392)) * swell(0.3, 0.05)
    rocks, now, step = [], 0.1, 0.13
    while step > 0.02:
        rocks.append((tap(dice, 1.9 - 0.3 * (len(rocks) % 2), 0.7), now, (step / 0.13) ** 0.7))
        now, step = now + step, step * dice.uniform(0.66, 0.76)
    return on_table((sigh, 0, 0.25), *rocks)


@sound('skill', 'combat', takes=2)
def skill(dice):
    """Something special begins to work."""
    rise = wind(0.16, dice, (0, 500), (0.16, 2000), width=0.45) * swell(0.16, 0.145)
    chord = play('vibraphone', (0, 'G4', 0.6, 92), (0.02, 'D5', 0.6, 92), (0.04, 'A5', 0.6, 96))
    return over_after(
        inside('glass', 0.18, (rise, 0, 0.5), (thump(dice), 0.14, 0.4), (chord, 0.14, 0.9), (glass('D7', 0.4), 0.17, 0.3)), 0.9
    )


# ---------------------------------------------------------------- what skills do


@sound('skill-burns', 'combat', takes=2)
def skill_burns(dice):
    """A match, and a quick idea."""
    flame = wind(0.55, dice, (0, 1500), (0.12, 800), (0.55, 450), width=0.8) * swell(0.55, 0.06)
    sparks = [(tap(dice, 0.5, 0.9), 0.05 + dice.uniform(0, 0.4), dice.uniform(0.1, 0.3)) for _ in range(9)]
    return on_table((flame, 0), *sparks)


@sound('skill-shocks', 'combat', takes=2)
def skill_shocks(dice):
    """A woollen jumper in winter."""
    steps = [(n * 0.03, dice.uniform(300, 1500)) for n in range(14)]
    crackle = glide(0.4, *steps, shape=buzz) * rattle(0.4, (0, 47), (0.4, 90)) * swell(0.4, 0.01, 0.1)
    return on_table((full(between(crackle, 300, 3000, 1)), 0, 0.8), (tap(dice, 0.7, 1.2), 0, 0.7))


@sound('skill-poisons', 'combat', takes=2)
def skill_poisons(dice):
    return on_table((bubbles(dice, 14, 0.5, 180, 620), 0), (pew(dice, 420, 210, 0.5), 0, 0.3))


@sound('skill-strengthens', 'combat')
def skill_strengthens(dice):
    """Three steps up, chest out."""
    notes = play('vibraphone', (0, 'G4', 0.2, 90), (0.08, 'B4', 0.2, 94), (0.16, 'D5', 0.6, 100))
    lift = wind(0.3, dice, (0, 400), (0.3, 1600), width=0.5) * swell(0.3, 0.22)
    return over_after(inside('glass', 0.18, (notes, 0), (lift, 0, 0.35), (glass('D7', 0.4), 0.2, 0.2)), 0.9)


@sound('skill-weakens', 'combat')
def skill_weakens(dice):
    """Three steps down, and where did I put my glasses?"""
    notes = play('vibraphone', (0, 'D5', 0.2, 90), (0.1, 'A#4', 0.2, 88), (0.2, 'F#4', 0.6, 86))
    sigh = glide(0.45, (0, 520), (0.45, 240), shape=reed) * swell(0.45, 0.06)
    return over_after(inside('glass', 0.15, (notes, 0), (sigh, 0.1, 0.35)), 0.9)


@sound('skill-shields', 'combat')
def skill_shields(dice):
    """A glass dome is put over the cheese."""
    ring = mix(*((glass(pitch, 0.6, 0.0008), 0.02 * n) for n, pitch in enumerate((587.33, 880, 1174.66))))
    return over_after(
        inside(
            'glass',
            0.2,
            (full(ring), 0.1),
            (tap(dice, 2.4, 0.5), 0.1, 0.6),
            (wind(0.16, dice, (0, 900), (0.16, 300), width=0.6) * swell(0.16, 0.1), 0, 0.5),
        ),
        1.0,
    )
