"""Sounds of the interface: short, soft at the edges, and in tune with the menu's music (F major)."""

import numpy as np

from synth import (RATE, Track, band, fall, gate, noise, partials, pitch, rise, room, seconds, shape)


def moving_noise(length, hertz, width=0.5, seed=20):
    """Air whose pitch follows the curve `hertz`; `width` in octaves."""
    air = noise(length, seed)
    total = np.zeros(len(air))
    for center in np.geomspace(150, 14000, 28):
        nearness = np.exp(-0.5 * (np.log2(hertz / center) / width) ** 2)
        total += nearness * shape(air, band(center / 1.15, center * 1.15))
    return total / np.std(total)


def knock(length, note, half, wood=0.35):
    """A small wooden tone: its overtones are no multiples."""
    time = seconds(length)
    hertz = pitch(note)
    tone = sum(amount * np.sin(2 * np.pi * ratio * hertz * time) * fall(time, half / ratio ** 0.7)
               for ratio, amount in ((1, 1.0), (2.76, wood), (5.4, 0.4 * wood)))
    click = shape(noise(length, 21), band(2500, 8000)) * fall(time, 0.0015)
    return (tone + 0.12 * click) * rise(time, 0.0012) * gate(time, length - 0.03, release=0.025)


def chime(length, note, half=0.12):
    time = seconds(length)
    hertz = pitch(note)
    tone = sum(amount * np.sin(2 * np.pi * ratio * hertz * time) * fall(time, half / ratio ** 0.5)
               for ratio, amount in ((1, 1.0), (2.0, 0.35), (3.01, 0.14), (5.43, 0.08)))
    return tone * rise(time, 0.002) * gate(time, length - 0.06, release=0.05)


def sequence(length, *parts):
    """Parts as (start in seconds, sound, volume, side)."""
    track = Track(int(length * RATE))
    for start, sound, volume, side in parts:
        track.lay(sound, start * RATE, volume, side)
    return track.samples


def flat(stereo):
    return stereo.mean(axis=0)


def tap():
    return knock(0.14, 84, 0.014)


def back():
    return flat(sequence(0.2, (0, knock(0.12, 81, 0.012), 0.8, 0), (0.055, knock(0.14, 77, 0.018), 1, 0)))


def confirm():
    return flat(sequence(0.5, (0, chime(0.3, 84, 0.05), 0.8, 0), (0.075, chime(0.42, 89, 0.09), 1, 0)))


def error():
    time = seconds(0.13)
    buzz = partials(time, pitch(50), (1, 0.7, 0.5, 0.35, 0.25, 0.15)) * gate(time, 0.085, release=0.04)
    return flat(sequence(0.36, (0, buzz, 1, 0), (0.14, buzz, 0.9, 0)))


def toggle():
    return flat(sequence(0.16, (0, knock(0.06, 89, 0.005), 0.5, 0), (0.032, knock(0.12, 86, 0.010), 1, 0)))


def slide():
    time = seconds(0.28)
    air = moving_noise(0.28, 900 * 2 ** (2 * rise(time, 0.2)), seed=22)
    return air * rise(time, 0.07) * (1 - rise(time - 0.08, 0.19))


def reward():
    """A rising ninth chord, with glitter above it."""
    parts = [(0.07 * index, chime(1.2, note, 0.2), 0.7 + 0.06 * index, (-0.5, 0.5)[index % 2])
             for index, note in enumerate((65, 69, 72, 76, 79, 84))]
    generator = np.random.default_rng(25)
    for index in range(22):
        note = generator.choice((96, 98, 101, 103, 105, 108))
        parts.append((0.35 + 0.035 * index + 0.02 * generator.random(), chime(0.4, int(note), 0.05),
                      0.16 * (1 - index / 26), generator.uniform(-0.9, 0.9)))
    dry = sequence(2.4, *parts)
    return (dry + 0.5 * room(dry, 1.6, 8000)) * gate(seconds(2.4), 1.9, attack=0.0005, release=0.48)


def level_up():
    """Climbs the chord that the confirming button has begun, and stays on top."""
    parts = [(0.08 + 0.06 * index, chime(0.7, note, 0.06 + 0.05 * index), 0.6 + 0.1 * index, (-0.4, 0.4)[index % 2])
             for index, note in enumerate((77, 81, 84, 89))]
    dry = sequence(1.1, *parts)
    return (dry + 0.4 * room(dry, 0.8, 8000)) * gate(seconds(1.1), 0.9, attack=0.0005, release=0.19)


def coins():
    generator = np.random.default_rng(26)
    parts = []
    for index in range(9):
        time = seconds(0.35)
        hertz = generator.uniform(2300, 3400)
        ring = sum(amount * np.sin(2 * np.pi * ratio * hertz * time) * fall(time, half)
                   for ratio, amount, half in ((1, 1, 0.045), (1.51, 0.7, 0.035), (2.29, 0.5, 0.02),
                                               (3.2, 0.3, 0.01)))
        ring *= rise(time, 0.0006) * gate(time, 0.28, release=0.06)
        parts.append((0.055 * index + 0.02 * generator.random(), ring, 0.9 - 0.05 * index,
                      generator.uniform(-0.5, 0.5)))
    return flat(sequence(0.95, *parts))


def countdown(note, length):
    time = seconds(length)
    tone = partials(time, pitch(note), (1, 0.12, 0.30, 0.05, 0.12))
    return tone * gate(time, length - 0.09, attack=0.003, release=0.08) * (0.7 + 0.3 * fall(time, 0.05))


def countdown_beep():
    return countdown(81, 0.22)


def countdown_go():
    return 0.7 * countdown(93, 0.75) + 0.5 * countdown(81, 0.75)


def whoosh():
    """Passes from left to right."""
    time = seconds(0.7)
    height = np.exp(-((time - 0.3) / 0.13) ** 2)
    air = moving_noise(0.7, 350 * 2 ** (3.2 * height), 0.8, seed=27)
    air *= height ** 0.8 * rise(time, 0.05) * (1 - rise(time - 0.6, 0.1))
    angle = np.pi / 2 * rise(time - 0.12, 0.4)
    return np.stack([np.cos(angle) * air, np.sin(angle) * air])


def versus():
    """Two letters fall onto the table between two teams: a heavy stamp whose plate rings for a moment."""
    time = seconds(0.9)
    hertz = 62 + 150 * fall(time, 0.018)
    boom = np.sin(2 * np.pi * np.cumsum(hertz) / RATE) * fall(time, 0.085)
    body = partials(time, 196, (1, 0.5, 0.3, 0.15)) * fall(time, 0.03)
    plate = sum(amount * np.sin(2 * np.pi * ratio * 410 * time) * fall(time, half)
                for ratio, amount, half in ((1, 1, 0.07), (1.59, 0.7, 0.055), (2.43, 0.5, 0.035), (3.9, 0.3, 0.02)))
    crack = shape(noise(0.9, 28), band(700, 5200)) * fall(time, 0.011)
    dry = (boom + 0.45 * body + 0.16 * plate + 0.5 * crack) * rise(time, 0.0015)
    return (np.stack([dry, dry]) + 0.28 * room(np.stack([dry, dry]), 0.7, 4500)) * gate(time, 0.8, 0.0005, 0.09)


def wheel_tick():
    """A pawl that falls into the next notch. Many of them in a row purr."""
    return knock(0.06, 88, 0.006, 0.5)


def wheel_tick_rare():
    return flat(sequence(0.16, (0, knock(0.06, 95, 0.006, 0.5), 1, 0), (0, chime(0.15, 100, 0.03), 0.5, 0)))


def fanfare():
    """Three short notes and a long chord, as brass would play them, within a second."""
    def brass(notes, length, half):
        time = seconds(length)
        tone = sum(partials(time, pitch(note), (1, 0.8, 0.65, 0.5, 0.34, 0.2, 0.1)) for note in notes)
        return tone * gate(time, length - 0.05, attack=0.012, release=0.045) * fall(time, half)

    parts = [(0.09 * index, brass((72,), 0.085, 0.2), 0.5, 0) for index in range(3)]
    parts += [(0.27, brass((65, 72, 77, 81), 0.73, 0.4), 0.4, 0), (0.27, chime(0.7, 89, 0.2), 0.5, 0.4)]
    dry = sequence(1.0, *parts)
    return (dry + 0.3 * room(dry, 0.7, 7000)) * gate(seconds(1.0), 0.88, attack=0.0005, release=0.11)
