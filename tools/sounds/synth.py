"""Building blocks of our sounds. Everything is made on a circle: what runs over the end goes on at the
start, so a loop has no seam, and a single sound only needs silence at its end."""

import numpy as np

RATE = 44100


def seconds(length):
    """The times of that many seconds of samples."""
    return np.arange(int(length * RATE)) / RATE


def pitch(note):
    """Hertz of a note number; 69 is the A of 440 Hz."""
    return 440.0 * 2 ** ((note - 69) / 12)


def decibels(level):
    return 10 ** (level / 20)


def noise(length, seed):
    return np.random.default_rng(seed).standard_normal(int(length * RATE))


def shape(sound, response):
    """Filters by a function from hertz to factor."""
    size = sound.shape[-1]
    return np.fft.irfft(np.fft.rfft(sound) * response(np.fft.rfftfreq(size, 1 / RATE)), size)


def low(cutoff, order=2):
    return lambda f: 1 / np.sqrt(1 + (f / cutoff) ** (2 * order))


def high(cutoff, order=2):
    return lambda f: (f / cutoff) ** order / np.sqrt(1 + (f / cutoff) ** (2 * order))


def band(bottom, top, order=2):
    return lambda f: high(bottom, order)(f) * low(top, order)(f)


def resonances(peaks, floor=0.0):
    """Peaks as (hertz, sharpness, height), with the phase of real resonators so that they ring on."""
    def response(f):
        total = np.full(f.shape, floor, dtype=complex)
        for center, sharpness, height in peaks:
            ratio = np.maximum(f, 1e-3) / center
            total += height / (1 + 1j * sharpness * (ratio - 1 / ratio))
        return total
    return response


def wander(length, speed, seed):
    """A slow random movement around 0, about -1 to 1, that meets its own start."""
    moved = shape(noise(length, seed), lambda f: np.exp(-(f / speed) ** 2) * (f > 0))
    return moved / (2 * np.std(moved))


def fall(time, half):
    """Halves every `half` seconds."""
    return 0.5 ** (time / half)


def rise(time, length):
    """From 0 to 1 in that many seconds, without a corner."""
    return 0.5 - 0.5 * np.cos(np.pi * np.clip(time / length, 0, 1))


def gate(time, length, attack=0.004, release=0.03):
    """On for that long; the release comes after it."""
    return rise(time, attack) * (1 - rise(time - length, release))


def partials(time, hertz, amounts, phase=0.0):
    """A sum of sines at multiples of `hertz` (which may move). `amounts` gives a factor, or a curve, for
    each multiple."""
    turn = 2 * np.pi * (np.cumsum(hertz) / RATE if np.ndim(hertz) else hertz * time) + phase
    total = np.zeros(len(time))
    for index, amount in enumerate(amounts):
        total += amount * np.sin((index + 1) * turn)
    return total


def saw(time, hertz, cutoff, detunes=(0.0,), most=48):
    """Bright below `cutoff`, which may move; several detuned ones make it wide."""
    base = hertz if np.ndim(hertz) == 0 else np.mean(hertz)
    count = int(min(most, 16000 / base))
    amounts = [low(cutoff)(base * k) / k for k in range(1, count + 1)]
    total = np.zeros(len(time))
    for index, detune in enumerate(detunes):
        total += partials(time, hertz * 2 ** (detune / 1200), amounts, phase=2.4 * index)
    return total / np.sqrt(len(detunes))


class Track:
    """Two channels that sounds are laid onto, round and round."""

    def __init__(self, length_in_samples):
        self.samples = np.zeros((2, length_in_samples))

    def lay(self, sound, at, volume=1.0, side=0.0):
        """`at` in samples; `side` from -1, left, to 1, right. Stereo sounds keep their sides."""
        size = self.samples.shape[1]
        if sound.ndim == 1:
            angle = (side + 1) * np.pi / 4
            sound = np.stack([np.cos(angle) * sound, np.sin(angle) * sound])
        start = int(at) % size
        while sound.shape[1]:
            part = sound[:, :size - start]
            self.samples[:, start:start + part.shape[1]] += volume * part
            sound = sound[:, part.shape[1]:]
            start = 0


def room(sound, length=1.8, brightness=5000, seed=5, wet_start=0.02):
    """Only the echo of a room, in stereo."""
    stereo = sound if sound.ndim == 2 else np.stack([sound, sound])
    size = stereo.shape[1]
    time = np.arange(min(size, int(length * 1.5 * RATE))) / RATE
    echoes = []
    for channel in range(2):
        tail = np.random.default_rng(seed + channel).standard_normal(len(time))
        tail *= fall(time, length / 10) * rise(time - wet_start, 0.01)
        tail = shape(tail, band(180, brightness))
        tail /= np.sqrt(np.sum(tail ** 2))
        echoes.append(np.fft.irfft(np.fft.rfft(stereo[channel]) * np.fft.rfft(tail, size), size))
    return np.stack(echoes)


def echo(sound, delay, feedback=0.45, cutoff=3000, times=6):
    """Repeats that change sides and grow darker. `delay` in samples."""
    total = np.zeros_like(sound)
    repeat = sound
    for _ in range(times):
        repeat = feedback * shape(np.roll(repeat[::-1], int(delay), axis=1), low(cutoff, 1))
        total += repeat
    return total


def loudness(sound):
    """As the ear takes it, in LUFS. Silence counts little, so short sounds can be compared with long."""
    stereo = np.broadcast_to(sound, (2, sound.shape[-1]))
    weighted = shape(stereo, lambda f: high(60)(f) * (1 + 0.585 * high(2500)(f)))
    block = min(int(0.4 * RATE), stereo.shape[1])
    powers = np.array([np.sum(np.mean(weighted[:, i:i + block] ** 2, axis=1))
                       for i in range(0, stereo.shape[1] - block + 1, max(block // 4, 1))])
    powers = np.maximum(powers, 1e-12)
    kept = powers[powers > 0.1 * np.mean(powers)]
    return -0.691 + 10 * np.log10(np.mean(kept))


def limit(sound, ceiling=0.82):
    """Bends peaks softly below the ceiling, which leaves room for what compression adds."""
    knee = 0.75 * ceiling
    over = np.maximum(np.abs(sound) - knee, 0)
    bent = knee + (ceiling - knee) * np.tanh(over / (ceiling - knee))
    return np.where(np.abs(sound) > knee, np.sign(sound) * bent, sound)


def at_loudness(sound, target):
    """Scales and limits until it is as loud as asked for, as far as its peaks allow."""
    gain = decibels(target - loudness(sound))
    for _ in range(6):
        gain *= decibels(min(target - loudness(limit(gain * sound)), 6))
    return limit(gain * sound)
