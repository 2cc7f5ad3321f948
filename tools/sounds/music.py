"""The music. Everything grows out of one tune of six notes, D G A B A F#, that stops just before it comes home, like the
story in the notebook. It comes home once: in the credits.

A tune is written in bars: 'D5 G5 A5 | B5:2 A5'. ':2' lasts two beats, '-' is silence, a new line is a new bar, too. Chords
are written one for each bar.
Inside this file time is counted in beats.
"""
import numpy as np

from band import key, record
from kit import RATE, chance, circle, from_rest, loudness, mix

PIECES = {}

THEME = '''D5 G5 A5 | B5:2 A5 | F#5:3 | -:3  | D5 G5 A5 | C6:2 B5 | A5:3      | -:3
           E5 A5 B5 | C6:2 A5 | D5 G5 A5 | B5:2 G5 | E5 F#5 G5 | A5:2 B5 | D5 G5 A5 | B5 A5 F#5'''
THEME_CHORDS = 'G Em D7/F# D7  G/B C Am7 D7  Am F G/D Em  C A7/C# D7sus D7'

# fmt: off
CHORDS = {  # steps above the root; where two would rub against each other, the root is left to the bass
    '': (0, 4, 7), 'm': (0, 3, 7), '7': (0, 4, 10), 'm7': (3, 7, 10), 'maj7': (4, 7, 11), '7sus': (0, 5, 10), 'm6': (0, 3, 9)}
# fmt: on


def piece(name, beat, beats, bars, loop=True, echo=0.5, track=True):
    """beat: its length in seconds; beats: in a bar; loop: the end runs into the beginning; track: gets a file of its own."""

    def enter(write):
        PIECES[name] = (write, beat, beats * bars, loop, echo, track)
        return write

    return enter


def tune(text, beats=3, start=0, up=0):
    """Turns a written tune into notes: (beat, key, length)."""
    notes = []
    for number, bar in enumerate(text.replace('\n', '|').split('|')):
        now = 0.0
        for word in bar.split():
            pitch, _, length = word.partition(':')
            length = float(length or 1)
            if pitch != '-':
                notes.append((start + number * beats + now, key(pitch) + up, length))
            now += length
        if abs(now - beats) > 1e-6:
            raise ValueError(f'bar {number + 1} has {now} beats instead of {beats}: {bar}')
    return notes


def harmony(chord, low):
    """The keys of a chord, each within the octave above low, its bass, and what the bass alternates with."""
    name, _, bass = chord.partition('/')
    root, kind = (name[:2], name[2:]) if name[1:2] in ('#', 'b') else (name[:1], name[1:])
    note = key(root + '0')
    keys = sorted(low + (note + step - low) % 12 for step in CHORDS[kind])
    return keys, key((bass or root) + '0'), note if bass else note + 7


def bass_line(chords, beats=3, pattern=(0,), length=0.9, low=40, start=0):
    """The bass of each chord on the given beats of a bar, and its neighbour on every other one."""
    return [
        (start + bar * beats + at, low + (harmony(chord, low)[1 + n % 2] - low) % 12, length)
        for bar, chord in enumerate(chords.split())
        for n, at in enumerate(pattern)
    ]


def strum(chords, beats=3, pattern=(1, 2), length=0.5, low=55, start=0):
    """The chord on the given beats, its strings a moment apart."""
    return [
        (start + bar * beats + at + 0.03 * n, note, length)
        for bar, chord in enumerate(chords.split())
        for at in pattern
        for n, note in enumerate(harmony(chord, low)[0])
    ]


def broken(chords, beats=3, order=(0, 1, 2), step=1.0, length=1.5, low=55, start=0):
    """The chord's notes one after the other; none of them rings into the next chord."""
    return [
        (start + bar * beats + n * step, harmony(chord, low)[0][place % 3] + 12 * (place // 3), min(length, beats - n * step))
        for bar, chord in enumerate(chords.split())
        for n, place in enumerate(order)
    ]


def held(chords, beats=3, low=55, start=0):
    return [(start + bar * beats, note, beats * 1.02) for bar, chord in enumerate(chords.split()) for note in harmony(chord, low)[0]]


def every(beats, until, what, start=0, length=0.2):
    return [(at, what, length) for at in np.arange(start, until, beats)]


def part(program, notes, level=0, side=64, room=60, loud=76, tuning=0):
    """One player. level: decibels above or below the tune, so the balance is what is written here and not what each
    instrument happens to bring along; side: 0 left, 127 right; room: its share of the echo; loud: how hard it is played;
    tuning: cents away from where it should be."""
    return program, notes, level, loud, {101: 0, 100: 1, 6: 64 + round(tuning * 0.64), 38: 0, 10: side, 91: room}


def together(*groups):
    """One player for each instrument, however often it comes in. The first entry counts for level and place."""
    merged = {}
    for program, notes, *rest in (part for group in groups for part in group):
        merged.setdefault(program, (program, [], *rest))[1].extend(notes)
    return list(merged.values())


def perform(name):
    """Lets people play it: first beats a little louder, nobody quite on time."""
    write, beat, beats, loop, echo, _ = PIECES[name]
    dice, players = chance(name), []
    for program, notes, level, loud, settings in write():
        played = [
            (
                max(0, at * beat + dice.normal(0, 0.006)),
                pitch,
                length * beat * 0.96,
                loud + (6 if at % 1 < 0.01 and round(at) % 3 == 0 else 0) + dice.normal(0, 3),
            )
            for at, pitch, length in notes
        ]
        sound = record([(program, played, settings)], echo)
        players.append(sound * 10 ** ((level - loudness(sound.mean(axis=0))) / 20))
    sound = np.array([mix(*(player[side] for player in players)) for side in (0, 1)])
    if loop:  # what still rings at the end is heard at the beginning
        return from_rest(np.array([circle(beats * beat, (side, 0)) for side in sound]))
    last = np.max(np.flatnonzero(np.max(np.abs(sound), axis=0) > np.max(np.abs(sound)) * 0.002))
    return sound[:, :last] * np.minimum(1, np.arange(last)[::-1] / (0.4 * RATE))


# ---------------------------------------------------------------- the evening

ANSWER = '''-:1 B5 D6 | G5:3 | -:1 A5 C6 | F#5:3 | -:1 B5 D6 | E5:2 G5 | C6 B5 A5 | F#5:3
            -:1 E5 A5 | C6:2 A5 | -:1 D5 G5 | B5:2 G5 | E5:2 G5 | C#5:2 E5 | D5 E5 F#5 | A5:3'''
UNDERNEATH = '''B3:3 | G3:3 | F#3:3 | A3:2 C4 | D4:3 | E4:3 | C4:3 | F#3:3
                C4:3 | F3:3 | B3:3 | G3:3 | E3:3 | C#4:3 | C4:3 | A3:3'''


def waltz(start, chords=THEME_CHORDS):
    return [part('bass', bass_line(chords, start=start), -6, 60, 40), part('guitar', strum(chords, start=start), -10, 44)]


def sung(program, start, level=0, side=74, up=0):
    """Once through the theme."""
    return [part(program, tune(THEME, start=start, up=up), level, side, 70, 64)]


@piece('game-night', 0.54, 3, 48)
def game_night():
    """Sung, answered by the piano, and sung again."""
    return together(
        waltz(0),
        sung('clarinet', 0, up=-12),
        [part('accordion', held(THEME_CHORDS), -15, 90)],
        waltz(48),
        [part('piano', tune(ANSWER, start=48), -3, 70), part('cello', tune(UNDERNEATH, start=48), -9, 84, 80, 60)],
        waltz(96),
        sung('clarinet', 96, up=-12),
        sung('celesta', 96, -8, 40),
        [
            part('cello', tune(UNDERNEATH, start=96)),
            part('accordion', held(THEME_CHORDS, start=96)),
            part('brushes', every(3, 144, 'brush_tap', 49) + every(3, 144, 'brush_tap', 50), -19),
        ],
    )


def whole_table(start):
    """Twice through the theme with everybody who can hold an instrument, and a harp that runs up to whatever comes next."""
    again, last = start + 48, start + 96
    return (
        waltz(start),
        sung('clarinet', start, up=-12),
        [part('accordion', held(THEME_CHORDS, start=start), -15, 90)],
        waltz(again),
        sung('clarinet', again, up=-12),
        sung('celesta', again, -8, 40),
        [
            part('accordion', held(THEME_CHORDS, start=again)),
            part('cello', tune(UNDERNEATH, start=again), -9, 84, 80, 60),
            part('harp', [(last + n * 0.25, note, 6) for n, note in enumerate((43, 50, 55, 59, 62, 67, 71, 74))], -9, 50, 80),
        ],
    )


@piece('title', 0.54, 3, 54, loop=False)
def title():
    """First only the clock, then a music box, then everybody."""
    clock = every(2, 60, 'high_block', 1) + every(2, 60, 'low_block')
    return together(
        [part('drums', clock, -17, 64, 90, 50)],
        [
            part('music_box', tune(THEME, start=12), -3, 70, 90),
            part('warm_pad', held('G G G G ' + THEME_CHORDS), -14, 64, 90),
            part('harp', broken(THEME_CHORDS, start=12, low=50), -9, 50, 80),
        ],
        *whole_table(60),
    )


@piece('finale', 0.54, 3, 32)
def finale():
    """The title from where the band comes in: a sunrise has no time for clockwork."""
    return together(*whole_table(0))


@piece('curious', 0.46, 4, 24)
def curious():
    """Small, curious and a bit out of tune: the theme on tiptoe, on a piano that stood in the attic."""
    text = '''B4:.5 -:.5 E5:.5 -:.5 F#5:.5 -:.5 G5:.5 -:.5 | F#5:.5 -:.5 D#5:.5 -:2.5
              B4:.5 -:.5 E5:.5 -:.5 F#5:.5 -:.5 A5:.5 -:.5 | G5:.5 -:.5 E5:.5 -:2.5
              A4:.5 -:.5 C5:.5 -:.5 E5:.5 -:.5 G5:.5 -:.5 | F#5:.5 -:.5 B4:.5 -:2.5
              C5:.5 -:.5 E5:.5 -:.5 D#5:.5 -:.5 F#5:.5 -:.5 | E5:1 -:3'''
    chords = 'Em B7 Em Em Am B7 Am6 Em'
    reply = '''-:4 | -:2 B3:.5 A3:.5 F#3:1 | -:4 | -:2 G3:.5 F#3:.5 E3:1
               -:4 | -:2 D#4:.5 C4:.5 B3:1 | -:4 | -:1 B3:.5 B3:.5 E3:1 -:1'''
    return together(
        *(
            [
                part('tinny_piano', tune(text, 4, start), 0, 54, 50, 66, -14),
                part('plucked', bass_line(chords, 4, (0, 2), 0.4, 40, start), -6, 74),
                part('bassoon', tune(reply, 4, start), -4, 84),
            ]
            for start in (0, 32, 64)
        ),
        [part('celesta', tune(text, 4, 32), -9, 40), part('slow_strings', held(chords, 4, 55, 64), -15, 90, 80, 50)],
        [part('drums', every(4, 96, 'high_block', 3), -16, 70, 60, 50)],
    )


@piece('shop', 0.46, 4, 32)
def shop():
    """Open late: a corner shop where nobody has ever been in a hurry."""
    chords = 'Cmaj7 A7 Dm7 G7 Em7 A7 Dm7 G7 Cmaj7 C7 Fmaj7 Fm6 Em7 A7 Dm7 G7'
    text = '''G4 C5:.5 D5 E5:1.5 | D5:.5 C#5 A4:2.5  | D5:.5 E5 F5:.5 A5:2     | G5:.5 F5 D5:2.5
              G4 B4:.5 D5 E5:1.5 | G5:.5 E5 C#5:2.5  | D5:.5 E5 F5:.5 E5 D5    | B4:2.5 -:1.5
              G4 C5:.5 D5 E5:1.5 | G5:.5 E5 A#4:2.5  | A4:.5 C5 E5:.5 A5:2     | G#5:.5 F5 D5:2.5
              G5 E5:.5 D5 B4:1.5 | C#5:.5 E5 G5:2.5  | F5:.5 E5 D5:.5 C5 A4    | B4:4'''
    bossa = [(at + start, 'high_block', 0.1) for start in range(0, 128, 8) for at in (0, 1.5, 3, 5, 6.5)]
    return together(
        *(
            [
                part('bass', bass_line(chords, 4, (0, 1.5, 2, 3.5), 0.5, 36, start), -6, 60, 40),
                part('guitar', strum(chords, 4, (0, 1.5, 3), 0.4, 52, start), -9, 44),
            ]
            for start in (0, 64)
        ),
        [part('vibraphone', tune(text, 4), 0, 76, 70), part('clarinet', tune(text, 4, 64, -12), -1, 82, 70, 62)],
        [part('celesta', strum(chords, 4, (1.5,), 2, 67, 64), -13, 36)],
        [part('drums', every(1, 128, 'cabasa', 0.5) + bossa, -17, 70, 50, 50)],
    )


@piece('lullaby', 0.94, 3, 16)
def lullaby():
    """For somebody who sleeps, or should."""
    text = '''D5 G5 A5 | B5:2 A5 | F#5:3 | -:3 | D5 G5 B5 | D6:2 B5 | A5:3 | -:3
              E5 G5 B5 | C6:2 B5 | G5:3 | -:3 | D5 G5 A5 | B5:2 A5 | F#5:3 | -:3'''
    chords = 'G Em D7/F# D7 G/B Bm D7 D7 C Am Em Em G/D Em D7/F# D7'
    return [
        part('music_box', tune(text), 0, 70, 90, 62),
        part('warm_pad', held(chords), -7, 60, 90, 60),
        part('harp', broken(chords, low=50), -10, 46, 90, 60),
    ]


# ---------------------------------------------------------------- on the road


@piece('short-stay', 0.84, 4, 16)
def short_stay():
    """A yard in the desert. It has been late afternoon for years."""
    chords = 'G C/G G D/F# Em C Am7 D7 G C/G Bm Em C G/B Am7 D7sus'
    text = '''D4:1 G4:1 A4:2 | E4:1 G4:1 C5:2 | B4:3 A4 | F#4:4 | D4 G4 A4 B4 | C5:2 B4 G4 | A4:4 | -:4
              D4:1 G4:1 A4:2 | E4:1 G4:1 C5:2 | D5:3 B4 | G4:4 | E4 G4 A4 C5 | B4:2 A4 G4 | A4 B4 A4 F#4 | A4:3 -:1'''
    return [
        part('harmonica', tune(text, 4), 0, 74, 90, 62),
        part('guitar', broken(chords, 4, (0, 1, 2, 3, 2, 1, 2, 1), 0.5, 1.4, 50), -5, 50, 70),
        part('bass', bass_line(chords, 4, (0, 2.5), 1.2, 40), -7, 62, 40),
        part('slow_strings', held(chords, 4, 50), -13, 84, 100, 50),
        part('brushes', every(8, 64, 'brush_tap', 2) + every(8, 64, 'brush_tap', 6.5), -18, 80, 90),
    ]


@piece('table-battle', 0.36, 4, 32)
def table_battle():
    """Dinner fights back. The theme in minor, in a hurry, with a tuba."""
    chords = 'Em Em Am B7 Em C Am B7 ' * 2
    text = '''B4 E5 F#5 G5        | F#5 D#5 E5:2 | A4 C5 E5 A5         | F#5:1.5 G5:.5 F#5 D#5
              B4 E5 F#5 G5        | G5 E5 C5:2   | A5 G5 F#5 E5        | D#5 F#5 B5:2
              B5:1.5 A5:.5 G5 F#5 | E5 G5 B5:2   | C6:1.5 B5:.5 A5 E5  | F#5 D#5 B4:2
              E5 B4 E5 G5         | C5 G4 C5 E5  | A5 G5 F#5 E5        | D#5:2 F#5:2'''
    hits = '-:3 B3 | -:4 | -:3 E4 | B3 -:1 B3 -:1 | -:3 B3 | -:4 | -:2 E4 -:1 | B3 B3 B3 -:1'
    beat = [
        (bar * 4 + at, what, 0.2)
        for bar in range(32)
        for what, places in (('bass_drum', (0, 2.5)), ('side_stick', (1, 3)), ('bongo', (0.5, 1.5, 2, 3.5)))
        for at in places
    ]
    return together(
        *(
            [
                part('plucked', broken(chords, 4, (0, 1, 2, 1, 3, 1, 2, 1), 0.5, 0.4, 52, start), -12, 44),
                part('tuba', bass_line(chords, 4, (0, 2), 0.45, 33, start), -5, 70, 50),
            ]
            for start in (0, 64)
        ),
        [part('xylophone', tune(text, 4), -5, 80), part('clarinet', tune(text, 4), 0, 50, 60, 62)],
        [part('trumpet', tune(text, 4, 64, -12), 0, 84, 60, 64), part('xylophone', tune(text, 4, 64))],
        [part('trombone', tune(hits + '|' + hits, 4, 64), -5, 40)],
        [part('drums', beat, -9, 64, 50)],
    )


# ---------------------------------------------------------------- jingles


@piece('mission-start', 0.34, 4, 4, loop=False)
def mission_start():
    """A door opens. Behind it is a corridor, and at its end another door."""
    return [
        part('horn', tune('D4 G4 A4 B4 | D5:3 C5 | A4:4 | -:4', 4), 0, 60, 80),
        part('flute', tune('-:4 | -:1 D5 G5 A5 | C6:4 | -:4', 4), -6, 80, 80),
        part('plucked', strum('G C Am7', 4, (0, 1, 2), 0.5, 55), -7, 44),
        part('slow_strings', held('G C D7sus', 4, 55), -9, 76, 90),
        part('timpani', [(0, 'G2', 1), (4, 'C3', 1), (8, 'D3', 2)], -8, 60),
        part('glockenspiel', tune('-:4 | -:4 | D6 A6 D7 -:1 | -:4', 4), -12, 90, 90),
    ]


@piece('mission-update', 0.3, 4, 3, loop=False)
def mission_update():
    """A new line in the notebook."""
    return [
        part('vibraphone', tune('D5 A5 B5 D6 | G5:4 | -:4', 4), 0, 60, 80),
        part('plucked', tune('D4 A4 B4 D5 | G3:2 -:2 | -:4', 4), -5, 80),
        part('clarinet', tune('-:3 A4 | B4:4 | -:4', 4), -7, 70, 80, 62),
        part('drums', [(4, 'high_block', 0.2), (4.5, 'low_block', 0.2)], -12),
    ]


@piece('mission-success', 0.4, 3, 10, loop=False)
def mission_success():
    """The theme finds a home for the evening. Not its own yet, but there are chairs."""
    text = 'D5 G5 A5 | B5:2 A5 | F#5 G5 A5 | B5 C6 D6 | B5:3 | -:3'
    chords = 'G Em D7/F# D7 G'
    return [
        part('clarinet', tune(text, up=-12), 0, 60, 70, 70),
        part('violin', tune(text), -5, 80, 90, 62),
        part('horn', held(chords, low=50)[1::3], -9, 50, 80),
        part('guitar', strum(chords, pattern=(0, 1, 2)), -9, 44),
        part('bass', bass_line(chords), -6),
        part('strings', held(chords), -11, 84, 90),
        part('glockenspiel', tune('-:3 | -:3 | -:3 | -:3 | D6 G6 B6 | D7:3'), -10, 90, 90),
    ]


@piece('dawn', 0.42, 4, 4, loop=False, echo=0.7)
def dawn():
    """Wednesday. Nobody has seen one before, so it takes a run-up."""
    chords = 'C D7sus G G'
    return [
        part('horn', tune('D4 G4 A4 B4 | D5:2 E5 F#5 | B5:4 | -:4', 4, up=-12), 0, 56, 90),
        part('violin', tune('D5 G5 A5 B5 | D6:2 E6 F#6 | B6:4 | -:4', 4, up=-12), -3, 80, 90, 66),
        part('strings', held(chords, 4, 55), -6, 74, 100),
        part('cello', tune('C3:4 | D3:4 | G2:4 | -:4', 4), -7, 84, 80),
        part('harp', [(6 + n * 0.22, note, 5) for n, note in enumerate((43, 50, 55, 59, 62, 67, 71, 74, 79))], -7, 46, 90),
        part('timpani', [(0, 'C3', 2)] + [(6 + n * 0.25, 'D3', 0.3) for n in range(8)] + [(8, 'G2', 3)], -10, 60),
        part('tubular_bells', [(8, 'G4', 6)], -11, 92, 100),
        part('glockenspiel', tune('-:4 | -:4 | D6:.5 G6:.5 B6:.5 D7:.5 G7:2 | -:4', 4), -13, 90, 90),
    ]


@piece('victory', 0.3, 4, 6, loop=False)
def victory():
    """The whole table jumps up, and one glass falls over."""
    return [
        part('trumpet', tune('D4:.5 D4:.5 G4 B4 A4:.5 B4:.5 | C5 B4 C5 D5 | D5:3 -:1 | -:4', 4), 0, 60, 70),
        part('trombone', tune('B3:.5 B3:.5 D4 G4 F#4:.5 G4:.5 | E4 D4 E4 F#4 | G4:3 -:1 | -:4', 4), -5, 76, 70),
        part('xylophone', tune('-:1 G5 B5 A5:.5 B5:.5 | C6 B5 C6 D6 | G6:.5 D6:.5 B5:.5 D6:.5 G6 -:1 | -:4', 4), -7, 90),
        part('tuba', tune('G2 -:1 G2 -:1 | C3 -:1 D3 D2 | G2:2 D2 G2 | -:4', 4), -5, 50),
        part('strings', held('G C G', 4), -10, 84, 90),
        part('drums', [(at, 'bass_drum', 0.2) for at in (0, 2, 4, 8, 11)] + [(at, 'side_stick', 0.2) for at in (1, 3, 5, 6, 6.5, 7)], -9),
        part('glockenspiel', [(13, 'G6', 0.5), (13.35, 'E6', 0.5), (13.6, 'D6', 1)], -14, 100, 90),
    ]


@piece('defeat', 0.42, 4, 5, loop=False)
def defeat():
    """It's only a game. There is soup."""
    return [
        part('bassoon', tune('B3:.5 -:.5 A#3:.5 -:.5 A3:.5 -:.5 G#3:1 | G3:3 -:1 | -:4', 4), 0, 56, 70),
        part('muted_trumpet', tune('D4:.5 -:.5 C#4:.5 -:.5 C4:.5 -:.5 B3:1 | B3:3 -:1 | -:4', 4), -3, 78, 70),
        part('plucked', tune('-:4 | G2 -:1 G2 -:1 | -:4', 4), -5),
        part('celesta', tune('-:4 | -:4 | -:1 D5 G5 B5 | A5:2 -:2', 4), -3, 74, 90),
        part('cello', tune('-:4 | -:4 | G3:4 | D3:3 -:1', 4), -9, 84, 90, 60),
    ]


# ---------------------------------------------------------------- the end


@piece('credits', 0.5, 3, 58, loop=False, echo=0.6)
def credits():
    """Everybody has a finger on the hand of the clock. The theme stops where it always stops. Tick. And then it comes home."""
    alone, friends, everybody, last = 0, 48, 96, 144
    home, chords = last + 15, 'G C/G G/B G G'
    return together(
        [part('harp', broken(THEME_CHORDS, low=50), -9, 44, 90)],
        sung('piano', alone, 0, 66),
        [part('cello', tune(UNDERNEATH, start=alone), -7, 84, 90, 60)],
        waltz(friends),
        sung('clarinet', friends, up=-12),
        sung('flute', friends, -7, 90),
        [part('strings', held(THEME_CHORDS, start=friends), -12, 80, 100), part('cello', tune(UNDERNEATH, start=friends))],
        waltz(everybody),
        sung('clarinet', everybody, up=-12),
        sung('violin', everybody, -3, 50),
        sung('celesta', everybody, -9, 40),
        [
            part('strings', held(THEME_CHORDS, start=everybody)),
            part('horn', tune(UNDERNEATH, start=everybody), -8, 76, 90),
            part('harp', broken(THEME_CHORDS, start=everybody, low=50)),
        ],
        [
            part('music_box', tune('D5 G5 A5 | B5:2 A5 | F#5:3', start=last), -2, 64, 90),
            part('harp', broken('G Em D7/F#', start=last, low=50)),
            part('drums', [(last + 10.5, 'high_block', 0.2), (last + 13, 'low_block', 0.2)], -9, 64, 90),
        ],
        waltz(home, chords),
        [
            part(program, tune('G5:3 | D5 G5 A5 | B5:2 D6', start=home, up=up) + [(home + 9, key('G5') + up, 6)])
            for program, up in (('piano', 0), ('violin', 0), ('clarinet', -12))
        ],
        [
            part('strings', held(chords, start=home)),
            part('horn', held(chords, low=50, start=home)[::3]),
            part('harp', broken(chords, start=home, low=50)),
            part('cello', tune('G2:3 | C3:3 | B2:3 | G2:3 | G2:3', start=home)),
            part('celesta', tune('-:3 | -:3 | -:3 | D6 G6 B6 | D7:3', start=home)),
            part('tubular_bells', [(home, 'G4', 4), (home + 9, 'G4', 6)], -8, 90, 100),
        ],
    )
