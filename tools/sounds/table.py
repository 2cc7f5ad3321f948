"""What lies on the table: dice, paper, wooden figures. Soft and round, in a small room full of people and coats."""
import numpy as np

from band import play
from kit import between, circle, curve, faster, full, inside, mix, noise, over_after, rattle, sound, struck, swell, wind


def tap(dice, weight=1.0, hard=1.0):
    """Something small lands on the table: the thing clicks (a castanet is much like a die), the board answers lower."""
    click = faster(play('drums', (0, 'castanets', 0.2, 110))[80:4000], dice.uniform(0.85, 1.2) / weight**0.7)
    board = 240 * dice.uniform(0.94, 1.06) / weight**0.5
    wood = struck(
        0.2 * weight**0.4,
        0.0003,
        *(
            (board * ratio, level, fade * weight**0.4)
            for ratio, level, fade in ((1, 0.6, 0.12), (1.74, 0.8, 0.1), (2.6, 0.8, 0.075), (4.1, 0.6, 0.05), (6.3, 0.35, 0.035))
        )
    )
    return full(mix((full(between(click, 300 / weight, 4200 * hard, 1)), 0, 0.7), (wood, 0, 0.8)))


def tumble(dice, length, every=0.075):
    """A die on its way over the board: uneven steps, a strong corner after a weak edge."""
    now, layers = 0.0, []
    while now < length:
        layers.append((tap(dice, 0.8, dice.uniform(0.7, 1.15)), now, dice.uniform(0.45, 1)))
        if dice.random() < 0.45:
            layers.append((tap(dice, 0.6), (now + dice.uniform(0.018, 0.034)) % length, dice.uniform(0.2, 0.45)))
        now += every * dice.uniform(0.65, 1.4)
    return layers


@sound('dice-loop', 'interface', takes=2, loop=True)
def dice_loop(dice):
    length = 1.5
    return circle(length, *tumble(dice, length - 0.03))


@sound('dice-lands', 'interface', takes=5)
def dice_lands(dice):
    """The last corner, the edge, and flat on its face."""
    step = dice.uniform(0.06, 0.085)
    places = np.cumsum([0, step, step * 0.62, step * 0.36, step * 0.22])
    return inside('table', 0.2, *((tap(dice, 1 - 0.06 * n, 1.1 - 0.1 * n), at, 0.62**n) for n, at in enumerate(places)))


@sound('dice-success', 'interface')
def dice_success(dice):
    wood = play('marimba', (0, 'G5', 0.3, 92), (0.07, 'B5', 0.3, 96), (0.14, 'D6', 0.5, 104))
    glass = play('glockenspiel', (0.14, 'D7', 0.6, 70), (0.2, 'G7', 0.6, 60))
    return over_after(inside('glass', 0.18, wood, (glass, 0, 0.25)), 1.0)


@sound('dice-fails', 'interface')
def dice_fails(dice):
    """It isn't a tragedy. It is a bassoon."""
    wood = play('marimba', (0, 'E4', 0.2, 88), (0.13, 'D#4', 0.4, 92))
    reed = play('bassoon', (0, 'E3', 0.12, 70), (0.13, 'D#3', 0.3, 84))
    return inside('table', 0.2, (wood, 0, 0.8), (reed, 0, 0.6), (tap(dice, 2.2, 0.5), 0.13, 0.35))


@sound('dice-throw', 'voices')
def dice_throw(dice):
    """A handful at once, shaken twice and let go."""
    shakes = [
        layer
        for at in (0, 0.17, 0.34)
        for layer in ((between(tap(dice, 0.7), 300, 2600), at + dice.uniform(0, 0.07), dice.uniform(0.2, 0.5)) for _ in range(6))
    ]
    falls = []
    for _ in range(5):
        now, step, level = 0.62 + dice.uniform(0, 0.09), dice.uniform(0.09, 0.14), 1.0
        while step > 0.012:
            falls.append((tap(dice, 0.85, level**0.3), now, level))
            now, step, level = now + step, step * dice.uniform(0.68, 0.8), level * 0.74
    return inside('table', 0.2, *shakes, *falls)


@sound('paper-flick', 'interface', takes=3)
def paper_flick(dice):
    """A card or a sheet, turned with one finger."""
    slide = wind(0.1, dice, (0, 1300), (0.1, 3000), width=0.55) * swell(0.1, 0.05)
    snap = full(between(noise(0.04, dice), 500, 3000, 1) * curve(0.04, (0, 0), (0.002, 1), (0.012, 0.25), (0.04, 0)))
    return inside('table', 0.15, (slide, 0, 0.6), (snap, 0.06, 0.8), (tap(dice, 1.4, 0.4), 0.066, 0.3))


@sound('paper-tab', 'interface', takes=2)
def paper_tab(dice):
    """A page with a tab is pulled forward."""
    slide = wind(0.13, dice, (0, 900), (0.13, 2100), width=0.6) * swell(0.13, 0.08)
    return inside('table', 0.15, (slide, 0, 0.8), (tap(dice, 1.5, 0.45), 0.09, 0.6))


@sound('card-dealt', 'interface', takes=3)
def card_dealt(dice):
    slide = wind(0.12, dice, (0, 2300), (0.12, 900), width=0.6) * swell(0.12, 0.02)
    return inside('table', 0.18, (slide, 0, 0.7), (tap(dice, 1.2, 0.6), 0.035, 0.8), (tap(dice, 1.0, 0.5), 0.06, 0.3))


@sound('figure-turn', 'interface', takes=2)
def figure_turn(dice):
    """The marker moves on to the next figure."""
    bell = play('celesta', (0, 'B5', 0.3, 62))
    return inside('table', 0.2, (tap(dice, 1.7, 0.7), 0, 0.8), (tap(dice, 1.5, 0.6), 0.07, 0.5), (over_after(bell, 0.4), 0.07, 0.4))


@sound('figure-slides', 'interface', takes=2)
def figure_slides(dice):
    rub = wind(0.34, dice, (0, 420), (0.15, 800), (0.34, 500), width=0.7) * swell(0.34, 0.16)
    return between(rub * (0.5 + rattle(0.34, (0, 45), (0.15, 85), (0.34, 50))), 200, 1800)


@sound('figure-stands', 'interface', takes=3)
def figure_stands(dice):
    """Comes down on its foot, and then on the rest of it."""
    return inside('table', 0.2, (tap(dice, 2.2, 0.7), 0), (tap(dice, 1.8, 0.7), 0.045, 0.5))


@sound('tiles-turn', 'interface')
def tiles_turn(dice):
    """Six wooden tiles are turned over, one after the other."""
    notes = play('marimba', *((n * 0.05, pitch, 0.12, 74 + 4 * n) for n, pitch in enumerate(('G4', 'A4', 'B4', 'D5', 'E5', 'G5'))))
    return inside('table', 0.2, (notes, 0, 0.6), *((tap(dice, 1.2, 0.7), n * 0.05, 0.5 + 0.06 * n) for n in range(6)))


@sound('tiles-gleam', 'interface')
def tiles_gleam(dice):
    """Is heard together with the turning tiles."""
    bells = play('celesta', *((0.1 + n * 0.045, pitch, 0.3, 60 + 4 * n) for n, pitch in enumerate(('D6', 'G6', 'B6'))))
    return over_after(inside('glass', 0.25, bells), 0.8)


@sound('battle-begins', 'interface')
def battle_begins(dice):
    """Dice in a leather cup: shaken twice, and down on the board."""
    shakes = [
        layer
        for at in (0, 0.21)
        for layer in ((between(tap(dice, 0.8), 250, 1500), at + 0.03 + dice.uniform(0, 0.11), dice.uniform(0.2, 0.4)) for _ in range(9))
    ]
    cup = struck(0.5, 0.0012, (92, 0.6, 0.4), (141, 0.8, 0.3), (223, 1, 0.2), (347, 0.9, 0.14), (560, 0.7, 0.1), (880, 0.45, 0.06))
    drum = play('taiko', (0, 'C3', 0.8, 96), (0.17, 'C3', 0.8, 58), (0.34, 'C3', 0.8, 44))
    return inside(
        'hall',
        0.16,
        *shakes,
        (cup, 0.47, 1),
        (drum, 0.47, 0.3),
        *((layer, at + 0.49, level * 0.4) for layer, at, level in tumble(dice, 0.12, 0.03))
    )


@sound('scenery-in', 'interface')
def scenery_in(dice):
    """A painted backdrop is pushed over the table."""
    air = wind(0.36, dice, (0, 260), (0.3, 1100), width=0.9) * swell(0.36, 0.24)
    return inside('table', 0.2, (air, 0, 0.8), (tap(dice, 4.0, 0.3), 0.3, 0.8))


@sound('scenery-out', 'interface')
def scenery_out(dice):
    air = wind(0.42, dice, (0, 1000), (0.42, 240), width=0.9) * swell(0.42, 0.08)
    return inside('table', 0.2, (tap(dice, 4.0, 0.3), 0, 0.6), (air, 0.01, 0.8))
