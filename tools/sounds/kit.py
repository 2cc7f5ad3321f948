"""Building blocks of the sounds: things that ring when struck, noise, glides, rooms, and the finished file.

A sound is a mono numpy array at 44,100 samples a second, times are seconds, pitches hertz. Every sound has its own source
of chance, seeded by its name: the same code always writes the same file, whatever else is made beside it.
"""
import subprocess
import zlib

import numpy as np

RATE = 44100
QUIETEST = 1e-4
FFMPEG = 'ffmpeg -nostdin -v error'.split()


def chance(name):
    return np.random.default_rng(zlib.crc32(name.encode()))


def time(length):
    return np.arange(round(length * RATE)) / RATE


SOUNDS = {}


def sound(name, channel, takes=1, loop=False):
    """Enters a function that makes a sound. takes: variations of a sound that is heard often, each with dice of its own;
    loop: it has no seam, leave its ends alone."""

    def enter(make):
        for take in range(takes):
            SOUNDS[f'{name}-{take + 1}' if takes > 1 else name] = (make, channel, loop)
        return make

    return enter


# ---------------------------------------------------------------- putting sounds together


def mix(*layers):
    """Layers are sounds, or (sound, start) or (sound, start, level)."""
    placed = [layer if isinstance(layer, tuple) else (layer, 0) for layer in layers]
    out = np.zeros(max(round(start * RATE) + len(sound) for sound, start, *_ in placed))
    for sound, start, *level in placed:
        at = round(start * RATE)
        out[at : at + len(sound)] += sound * (level[0] if level else 1)
    return out


def circle(length, *layers):
    """Like mix, but what runs over the end goes on at the beginning: a loop without a seam."""
    out = np.zeros(round(length * RATE))
    for sound, start, *level in layers:
        places = (np.arange(len(sound)) + round(start * RATE)) % len(out)
        np.add.at(out, places, sound * (level[0] if level else 1))
    return out


def from_rest(loop):
    """Begins a loop some milliseconds later, where it comes nearest to zero: its first start doesn't click either."""
    return np.roll(loop, -int(np.argmin(np.sum(np.atleast_2d(loop)[:, : round(0.008 * RATE)] ** 2, axis=0))), axis=-1)


def curve(length, *points):
    """A line through (time, value) with rounded corners; before the first and after the last point it stays level."""
    line = np.interp(time(length), *zip(*points))
    soft = np.hanning(min(len(line), round(0.004 * RATE)) | 1)
    padded = np.pad(line, len(soft) // 2, mode='edge')
    return np.convolve(padded, soft / soft.sum(), 'valid')[: len(line)]


def swell(length, attack, hold=0.0):
    """Rises, stays, and falls away like something that nobody plays any more."""
    t = time(length)
    rise = np.sin(np.minimum(t / attack, 1) * np.pi / 2) ** 2
    rest = np.clip((t - attack - hold) / (length - attack - hold), 0, 1)
    return rise * (1 - rest) ** 2.2


def full(sound):
    """As loud as it can be: the material of a mix starts out equal, so its levels say what is meant."""
    return sound / np.max(np.abs(sound))


def over_after(sound, length):
    """Lets it die away earlier than it would by itself."""
    sound = sound[: round(length * RATE)]
    return sound * np.cos(np.linspace(0, 1, len(sound)) ** 2 * np.pi / 2)


# ---------------------------------------------------------------- sources


def struck(length, contact, *modes):
    """Something that is hit. Modes: (pitch, level, seconds until it has faded by 60 dB). The longer the contact, the softer
    the hammer: a fingertip stays for some milliseconds, a glass bead for a tenth of one."""
    t = time(length)
    out = sum(level * np.sin(2 * np.pi * pitch * t) * np.exp(-6.9 * t / fade) for pitch, level, fade in modes)
    blow = np.sin(np.linspace(0, np.pi, max(3, round(contact * RATE))))
    return full(np.convolve(out, blow / blow.sum())[: len(out)])


def glide(length, *points, shape=np.sin):
    """A tone whose pitch runs through (time, pitch); it moves evenly for the ear, by intervals."""
    times, pitches = zip(*points)
    pitch = 2 ** np.interp(time(length), times, np.log2(pitches))
    return shape(2 * np.pi * np.cumsum(pitch) / RATE)


def reed(phase):
    """Hollow and warm, like a clarinet: only odd overtones, and few of them."""
    return np.sin(phase) + 0.3 * np.sin(3 * phase) + 0.12 * np.sin(5 * phase)


def buzz(phase):
    """A small toy loudspeaker: all overtones, the high ones soon gone."""
    return sum(np.sin(n * phase) / n**1.4 for n in range(1, 9))


def rattle(length, *speeds):
    """Opens and closes so many times a second: makes a creak, a croak or a cough of what it is laid over."""
    return (1 + np.sign(glide(length, *speeds))) / 2


def noise(length, dice):
    return dice.standard_normal(round(length * RATE))


def wind(length, dice, *path, width=0.5):
    """Noise round a pitch that moves through (time, pitch); width in octaves: small whistles, large rushes."""
    size, hop = 1024, 256
    source = np.pad(noise(length, dice), size)
    out, window = np.zeros(len(source)), np.hanning(size)
    octaves = np.log2(np.maximum(np.fft.rfftfreq(size, 1 / RATE), 20))
    times, pitches = zip(*path)
    for start in range(0, len(source) - size, hop):
        middle = np.interp((start - size / 2) / RATE, times, np.log2(pitches))
        part = np.fft.rfft(source[start : start + size] * window) * np.exp(-0.5 * ((octaves - middle) / width) ** 2)
        out[start : start + size] += np.fft.irfft(part) * window
    return full(out[size:-size])


# ---------------------------------------------------------------- tone and room


def filtered(sound, gain):
    """gain(pitch) is how loud each pitch gets. Nothing sounds before its cause (minimum phase), so blows stay crisp."""
    size = 1 << (2 * len(sound) + 8192).bit_length()
    level = np.log(np.maximum(gain(np.fft.rfftfreq(size, 1 / RATE)), 1e-5))
    echo = np.fft.irfft(level)
    echo[1 : size // 2] *= 2
    echo[size // 2 + 1 :] = 0
    return np.fft.irfft(np.fft.rfft(sound, size) * np.exp(np.fft.rfft(echo)))[: len(sound)]


def between(sound, low=None, high=None, steep=2):
    """Keeps what lies between two pitches; steep 1 is a gentle slope, 4 nearly a wall."""
    return filtered(
        sound,
        lambda pitch: (1 / np.sqrt(1 + (low / np.maximum(pitch, 1)) ** (2 * steep)) if low else 1.0)
        * (1 / np.sqrt(1 + (pitch / high) ** (2 * steep)) if high else 1.0)
        + 0 * pitch,
    )


ROOMS = {  # seconds until the echo has faded, highest pitch it keeps, first reflections in milliseconds
    'table': (0.22, 3200, (3.1, 5.3, 8.9, 13.7)),
    'glass': (0.7, 6500, (7.3, 11.9, 17.1)),
    'hall': (1.1, 3000, (11.3, 17.9, 26.3, 37.1)),
    'space': (2.6, 2200, (23.9, 41.3, 67.1)),
}


def inside(room, amount, *layers):
    """The layers of a mix in a room: amount is the echo's share."""
    sound = mix(*layers)
    fade, bright, walls = ROOMS[room]
    dice, t = chance(room), time(fade * 1.1)
    echo = between(noise(fade * 1.1, dice) * np.exp(-6.9 * t / fade) * np.minimum(t / 0.012, 1), 150, bright, 1)
    echo /= np.sqrt(np.sum(echo**2))
    for step, wall in enumerate(walls):
        echo[round(wall / 1000 * RATE)] += 0.5 * 0.75**step
    size = 1 << (len(sound) + len(echo)).bit_length()
    wet = np.fft.irfft(np.fft.rfft(sound, size) * np.fft.rfft(echo, size))[: len(sound) + len(echo)]
    return mix((sound, 0, 1 - amount), (wet, 0, amount))


def faster(sound, times):
    """Played faster: higher and shorter."""
    return np.interp(np.arange(0, len(sound) - 1, times), np.arange(len(sound)), sound)


# ---------------------------------------------------------------- loudness and files


def _for_the_ear(sound):
    """Weighs pitches as the ear does (ITU-R BS.1770)."""
    size = 1 << (len(sound) + RATE).bit_length()
    z = np.exp(-2j * np.pi * np.fft.rfftfreq(size))

    def stage(middle, quality, high, band, low):
        k = np.tan(np.pi * middle / RATE)
        top = (high + band * k / quality + low * k * k, 2 * (low * k * k - high), high - band * k / quality + low * k * k)
        bottom = (1 + k / quality + k * k, 2 * (k * k - 1), 1 - k / quality + k * k)
        return (top[0] + top[1] * z + top[2] * z * z) / (bottom[0] + bottom[1] * z + bottom[2] * z * z)

    boost = 10 ** (3.99984 / 20)
    weight = stage(1681.974, 0.7071752, boost, boost**0.4996667, 1) * stage(38.13547, 0.5003270, 1, 0, 0)
    return np.fft.irfft(np.fft.rfft(sound, size) * weight)[: len(sound) + RATE // 2]


def loudness(sound, whole=False):
    """In LUFS: of the loudest 0.4 seconds, or of the whole."""
    power = _for_the_ear(sound) ** 2
    if whole:
        return -0.691 + 10 * np.log10(np.mean(power[: len(sound)]) + 1e-12)
    window = round(0.4 * RATE)
    summed = np.cumsum(np.pad(power, window))
    return -0.691 + 10 * np.log10(np.max(summed[window:] - summed[:-window]) / window + 1e-12)


def limited(sound, ceiling):
    """Turns the loudest moments down, a few milliseconds ahead and slowly enough not to crackle."""
    reach = round(0.004 * RATE)
    need = np.minimum(1, ceiling / np.maximum(np.abs(sound), 1e-9))
    lowest = np.lib.stride_tricks.sliding_window_view(np.pad(need, reach, constant_values=1), 2 * reach + 1).min(axis=1)
    soft = np.hanning(2 * reach + 1)
    return sound * np.convolve(np.pad(lowest, reach, mode='edge'), soft / soft.sum(), 'valid')


def without_rumble(loop):
    """Takes out what lies below hearing, and leaves the loop without a seam."""
    spectrum = np.fft.rfft(loop)
    pitch = np.fft.rfftfreq(len(loop), 1 / RATE)
    return np.fft.irfft(spectrum / (1 + (50 / np.maximum(pitch, 0.1)) ** 6), len(loop))


def trimmed(sound):
    """Cuts silence off both ends and lets the rest begin and end at nothing. A moment of it stays: Vorbis needs a run-up."""
    sound = between(sound, 45)
    loud = np.flatnonzero(np.abs(sound) > QUIETEST * 10 * np.max(np.abs(sound)))
    sound = sound[max(0, loud[0] - 20) : loud[-1] + 1].copy()
    rise, fall = round(0.0008 * RATE), min(len(sound) // 4, round(0.03 * RATE))
    sound[:rise] *= np.linspace(0, 1, rise)
    sound[-fall:] *= np.cos(np.linspace(0, np.pi / 2, fall)) ** 2
    return np.pad(sound, (round(0.003 * RATE), round(0.015 * RATE)))


def save(sound, path, quality=4):
    """Writes an Ogg Vorbis file; one channel, or two as an array of two rows."""
    data = np.atleast_2d(sound).T.astype('<f4')
    options = f'-f f32le -ar {RATE} -ac {data.shape[1]} -i - -c:a libvorbis -q:a {quality}'
    nameless = '-map_metadata -1 -flags +bitexact -fflags +bitexact'  # the same sound always gives the same file
    subprocess.run([*FFMPEG, *options.split(), *nameless.split(), '-y', path], input=data.tobytes(), check=True)


def load(path, channels=1):
    options = f'-f f32le -ar {RATE} -ac {channels} -'
    data = subprocess.run([*FFMPEG, '-i', path, *options.split()], capture_output=True, check=True).stdout
    sound = np.frombuffer(data, '<f4').astype(float)
    return sound if channels == 1 else sound.reshape(-1, channels).T
