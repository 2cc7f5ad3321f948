"""The interface: small things of glass. Its notes belong to G major without C and F sharp, so no two of them quarrel."""
import numpy as np

from band import hertz, play
from kit import RATE, between, buzz, circle, curve, full, glide, inside, mix, over_after, rattle, reed, sound, struck, swell, wind
from table import tap


def glass(pitch, fade=0.3, soft=0.0002):
    """A little glass rod: its overtones lie far apart and are gone at once."""
    pitch = hertz(pitch)
    return struck(
        fade, soft, (pitch, 1, fade), (pitch * 1.004, 0.35, fade * 0.8), (pitch * 2.76, 0.5, fade * 0.5), (pitch * 5.4, 0.22, fade * 0.25)
    )


# ---------------------------------------------------------------- keys


@sound('ui-hover', 'interface')
def hover(dice):
    return glass('A6', 0.05, 0.0005)


@sound('ui-click', 'interface', takes=2)
def click(dice):
    """A key of the board goes down: mostly wood, a gleam of glass."""
    return mix((glass('G6', 0.08), 0, 0.45), (tap(dice, 0.9, 0.8), 0, 0.6))


@sound('ui-select', 'interface')
def select(dice):
    return inside('glass', 0.1, (glass('D6', 0.14), 0, 0.6), (glass('G6', 0.22), 0.045, 0.8), (tap(dice, 0.9, 0.7), 0, 0.4))


@sound('ui-confirm', 'interface')
def confirm(dice):
    return inside(
        'glass',
        0.14,
        (glass('D6', 0.2), 0, 0.7),
        (glass('G6', 0.2), 0.06, 0.7),
        (glass('B6', 0.4), 0.12, 0.8),
        (tap(dice, 1.0, 0.7), 0, 0.4),
    )


@sound('ui-back', 'interface')
def back(dice):
    return inside(
        'glass', 0.08, (glass('D6', 0.1, 0.0004), 0, 0.7), (glass('A5', 0.16, 0.0005), 0.05, 0.8), (tap(dice, 1.3, 0.6), 0.05, 0.4)
    )


@sound('ui-error', 'interface')
def error(dice):
    """Somebody shakes their head: twice the same dull note."""
    no = struck(0.13, 0.0012, (311.1, 1, 0.12), (313.4, 0.5, 0.1), (622, 0.5, 0.08), (936, 0.3, 0.05))
    return inside('table', 0.12, (no, 0), (no, 0.11, 0.85), (tap(dice, 1.8, 0.4), 0, 0.3), (tap(dice, 1.8, 0.4), 0.11, 0.3))


@sound('ui-arrow', 'interface', takes=2)
def arrow(dice):
    page = wind(0.07, dice, (0, 1500), (0.07, 3000), width=0.5) * swell(0.07, 0.03)
    return mix((page, 0, 0.4), (glass('E6', 0.1, 0.0004), 0.03, 0.5), (tap(dice, 0.9, 0.7), 0.03, 0.4))


# ---------------------------------------------------------------- credits: glass beads and a slip of paper


@sound('credits-get', 'interface')
def credits_get(dice):
    slip = wind(0.09, dice, (0, 1600), (0.09, 2800), width=0.5) * swell(0.09, 0.04)
    beads = [(glass(pitch, 0.3, 0.0001), 0.07 + n * 0.055, 0.5 + 0.1 * n) for n, pitch in enumerate(('D6', 'G6', 'B6', 'D7'))]
    return inside('glass', 0.14, (slip, 0, 0.4), *beads)


@sound('credits-lose', 'interface')
def credits_lose(dice):
    beads = [(glass(pitch, 0.16, 0.0003), n * 0.06, 0.8 - 0.12 * n) for n, pitch in enumerate(('B6', 'G6', 'D6'))]
    slip = wind(0.16, dice, (0, 2600), (0.16, 900), width=0.6) * swell(0.16, 0.04)
    return inside('glass', 0.1, *beads, (slip, 0.13, 0.5))


# ---------------------------------------------------------------- people


@sound('player-beam', 'interface')
def player_beam(dice):
    """The picture of a hero lights up over the table."""
    length = 0.75
    shimmer = 1 + 0.45 * np.sin(2 * np.pi * np.cumsum(curve(length, (0, 9), (length, 24))) / RATE)
    light = sum(
        glide(length, (0, hertz(note) / 2), (0.35, hertz(note)), (length, hertz(note))) * level
        for note, level in (('G5', 1), ('D6', 0.7), ('B6', 0.35), ('G7', 0.12))
    )
    return inside('glass', 0.28, light * shimmer * swell(length, 0.16))


@sound('player-sits', 'interface')
def player_sits(dice):
    """Is heard together with the beam: a chair is pulled up and takes its guest."""
    wood = glide(0.2, (0, 210), (0.08, 330), (0.2, 260), shape=buzz) * swell(0.2, 0.08)
    creak = full(between(wood * rattle(0.2, (0, 38), (0.2, 62)), 250, 1500, 1))
    return inside('table', 0.22, (creak, 0, 0.25), (tap(dice, 3.0, 0.5), 0.16), (tap(dice, 2.4, 0.5), 0.23, 0.6))


@sound('experience-loop', 'interface', loop=True)
def experience_loop(dice):
    """Beads run up a string while the bar fills (0.6 seconds), and down again should it take longer."""
    steps = [0, 2, 4, 7, 9, 12, 14, 16, 19, 21, 24, 21, 19, 16, 14, 12, 9, 7, 4, 2]
    return circle(1.2, *((glass(hertz('G5') * 2 ** (step / 12), 0.09, 0.0004), n * 0.06, 0.8) for n, step in enumerate(steps)))


@sound('level-up', 'interface')
def level_up(dice):
    wood = play('marimba', *((n * 0.055, pitch, 0.5, 84 + 6 * n) for n, pitch in enumerate(('G4', 'B4', 'D5', 'G5'))))
    bells = play('celesta', (0.22, 'B5', 1, 84), (0.22, 'D6', 1, 80), (0.22, 'G6', 1, 92))
    sparks = mix((glass('D7', 0.5), 0.3, 0.2), (glass('G7', 0.4), 0.37, 0.12))
    return over_after(inside('glass', 0.2, (wood, 0, 0.8), bells, sparks), 1.4)


@sound('heal', 'interface')
def heal(dice):
    """A warm blanket, in notes."""
    harp = play('harp', *((n * 0.08, pitch, 1.2, 74 + 3 * n) for n, pitch in enumerate(('G4', 'D5', 'G5', 'B5', 'D6'))))
    breath = wind(1.1, dice, (0, 500), (0.5, 1100), (1.1, 700), width=0.8) * swell(1.1, 0.45)
    hum = [glide(1.2, (0, pitch * 0.94), (0.3, pitch), (1.2, pitch), shape=reed) for pitch in (196, 294, 392)]
    hum = full(sum(hum) * swell(1.2, 0.4))
    return over_after(inside('glass', 0.25, harp, (breath, 0, 0.12), (hum, 0, 0.25)), 1.6)


@sound('cryo', 'interface')
def cryo(dice):
    """A pod glides on and settles with a sigh of cold air."""
    rail = full(between(glide(0.5, (0, 120), (0.22, 190), (0.5, 130), shape=buzz) * swell(0.5, 0.2), 90, 900, 1))
    frost = mix(*((glass(pitch, 0.35, 0.0003), 0.12 + n * 0.07) for n, pitch in enumerate(('E6', 'B6', 'D7'))))
    air = wind(0.4, dice, (0, 3800), (0.4, 1900), width=0.5) * swell(0.4, 0.03)
    return inside('glass', 0.16, (rail, 0, 0.4), (frost, 0, 0.25), (tap(dice, 3.4, 0.4), 0.46, 0.8), (air, 0.48, 0.25))


# ---------------------------------------------------------------- travel and news


@sound('waypoint', 'interface', takes=2)
def waypoint(dice):
    """A pin goes into the tablecloth."""
    return inside('glass', 0.12, (tap(dice, 1.0, 0.9), 0, 0.7), (glass('D6', 0.1), 0.012, 0.4), (glass('A6', 0.26), 0.055, 0.6))


@sound('landing', 'interface')
def landing(dice):
    """The card of a place: two friendly notes, as at a station."""
    bells = play('vibraphone', (0.04, 'D5', 0.9, 84), (0.2, 'G5', 1.1, 88))
    slide = wind(0.14, dice, (0, 1900), (0.14, 800), width=0.6) * swell(0.14, 0.03)
    return over_after(inside('glass', 0.16, (slide, 0, 0.3), (tap(dice, 1.3, 0.6), 0.05, 0.4), (bells, 0, 0.9)), 1.3)


@sound('scan', 'interface')
def scan(dice):
    """Three calls into the ground, and something down there answers."""
    call = glide(0.2, (0, 520), (0.2, 780), shape=reed) * swell(0.2, 0.03)
    answer = glide(0.3, (0, 1046), (0.12, 1174.66), (0.3, 1174.66)) * swell(0.3, 0.02)
    return over_after(inside('hall', 0.2, *((call, n * 0.2, 0.8 - 0.15 * n) for n in range(3)), (answer, 0.66, 0.6)), 1.5)


@sound('chapter', 'interface')
def chapter(dice):
    """The first notes of the theme: another evening has been chosen."""
    box = play('music_box', (0, 'D5', 0.5, 88), (0.17, 'G5', 0.5, 92), (0.34, 'A5', 0.5, 96), (0.51, 'B5', 1.2, 104))
    harp = play('harp', (0.51, 'G3', 1.4, 80), (0.53, 'D4', 1.4, 74))
    return over_after(inside('glass', 0.2, box, (harp, 0, 0.6)), 2.0)
