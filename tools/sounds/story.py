"""What stories call for: bells, switches, a very heavy binder."""
from band import play
from battle import clonk, thump
from interface import glass
from kit import between, buzz, circle, curve, full, glide, inside, mix, noise, over_after, rattle, sound, struck, swell, wind
from music import bass_line, held, part, perform, piece, tune
from ships import motor
from table import tap


def murmur(dice, length, pitch=118.0):
    """Somebody speaks in the next room. Syllables, but no words."""
    words, now = [], 0.0
    while now < length - 0.5:
        for _ in range(dice.integers(2, 7)):
            long, high = dice.uniform(0.09, 0.2), pitch * dice.uniform(0.85, 1.3)
            voice = glide(long, (0, high), (long, high * dice.uniform(0.85, 1.05)), shape=buzz)
            vowel = dice.choice((420, 560, 700, 900))
            syllable = full(between(voice, vowel * 0.7, vowel * 1.5, 2)) * swell(long, 0.03, long * 0.4)
            words.append((syllable, now, dice.uniform(0.5, 1)))
            now += long * dice.uniform(0.8, 1.1)
            if now > length - 0.5:
                break
        now += dice.uniform(0.12, 0.45)
    return words


@sound('television', 'voices', loop=True)
def television(dice):
    """The news, through a wall."""
    return between(circle(12, *murmur(dice, 12)), 150, 1300, 1)


@sound('television-off', 'voices')
def television_off(dice):
    last = glide(0.3, (0, 1900), (0.07, 700), (0.3, 160)) * curve(0.3, (0, 0), (0.004, 1), (0.3, 0)) ** 2
    return inside('table', 0.2, (tap(dice, 1.3, 1.1), 0), (last, 0.012, 0.35))


@sound('light-switch', 'voices')
def light_switch(dice):
    return inside('table', 0.25, (tap(dice, 1.2, 1.2), 0, 0.7), (tap(dice, 1.5, 1.1), 0.035))


@sound('doorbell', 'voices')
def doorbell(dice):
    """Ding, and after a polite pause, dong."""
    chime = play('vibraphone', (0, 'B5', 1.2, 100), (0.42, 'G5', 1.6, 100))
    clapper = mix((tap(dice, 1.1, 0.8), 0), (tap(dice, 1.2, 0.8), 0.42))
    return over_after(inside('hall', 0.2, (chime, 0), (clapper, 0, 0.3)), 2.2)


@sound('binder', 'voices')
def binder(dice):
    """Four hundred and twelve pages meet a table. Everything else on it jumps."""
    pages = wind(0.3, dice, (0, 300), (0.1, 700), (0.3, 350), width=0.8) * swell(0.3, 0.02)
    things = [(glass(dice.uniform(1500, 2600), 0.12), 0.05 + dice.uniform(0, 0.2), dice.uniform(0.05, 0.14)) for _ in range(6)]
    dice_too = [(tap(dice, 0.8), 0.07 + dice.uniform(0, 0.3), dice.uniform(0.1, 0.3)) for _ in range(6)]
    return inside('table', 0.25, (thump(dice, 2.0), 0, 0.9), (tap(dice, 4.5, 0.7), 0), (pages, 0.01, 0.5), *things, *dice_too)


@sound('counter-bell', 'voices')
def counter_bell(dice):
    """One enormous DING. Windows open on three planets."""
    bell = struck(
        4,
        0.0002,
        (1046.5, 1, 4.2),
        (1049.2, 0.7, 3.9),
        (523.2, 0.5, 4.5),
        (2093, 0.5, 2.2),
        (2866, 0.4, 1.5),
        (4186, 0.2, 0.7),
        (5602, 0.12, 0.4),
    )
    return over_after(inside('space', 0.35, (bell, 0), (tap(dice, 1.6, 1.0), 0, 0.4)), 4.5)


@sound('engine-start', 'voices')
def engine_start(dice):
    """Engine, cough, engine."""
    first = motor(0.8, (0, 7), (0.5, 14), (0.8, 5)) * swell(0.8, 0.05, 0.45)
    cough = full(between(noise(0.3, dice), 200, 1400, 1) * swell(0.3, 0.015)) * rattle(0.3, (0, 26), (0.3, 13))
    second = motor(2.1, (0, 6), (0.5, 13), (1.2, 33), (2.1, 36)) * swell(2.1, 0.1, 1.2)
    return inside('table', 0.2, (first, 0, 0.8), (thump(dice, 1.2), 0.92, 0.5), (cough, 0.93, 0.9), (second, 1.45))


@sound('clock-tick', 'voices')
def clock_tick(dice):
    """The hand of a paper clock moves by one minute, and a galaxy holds its breath."""
    block = play('drums', (0, 'low_block', 0.2, 96))
    return over_after(inside('space', 0.25, (block, 0, 0.8), (tap(dice, 1.4, 0.8), 0, 0.5), (glass('D6', 0.8), 0.01, 0.12)), 1.3)


@sound('heating-pipe', 'voices', takes=2)
def heating_pipe(dice):
    """Somebody upstairs is about to say something."""
    pipe = between(mix((clonk(dice, 233, 0.5), 0), (clonk(dice, 236, 0.4), 0.16, 0.6)), 120, 1500, 1)
    return inside('hall', 0.3, full(pipe))


@piece('brass-band', 0.3, 3, 5, loop=False, track=False)
def nearly():
    """The theme, played by a queue two miles long. They walk past its home and ring at the neighbours'."""
    text = 'D4 G4 A4 | B4:2 A4 | F#4:3 | G#4:2.5 -:.5 | -:3'
    return [
        part('trumpet', tune(text), 0, tuning=18),
        part('trombone', tune(text, up=-12), -3, tuning=-22),
        part('horn', held('G Em D7 G', low=50)[1::3], -6),
        part('tuba', bass_line('G Em D7 G', pattern=(0, 2), low=33), -2),
        part('drums', [(at, 'bass_drum', 0.2) for at in (0, 3.1, 5.9, 9.15)], -6),
    ]


@sound('brass-band', 'voices')
def brass_band(dice):
    """Far below, and nearly right."""
    return over_after(inside('space', 0.3, between(perform('brass-band').mean(axis=0), 180, 2300, 1)), 4.8)
