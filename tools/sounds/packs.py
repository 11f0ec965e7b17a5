"""Sounds of the opening of packs. A reveal is as long as a card's pause and turn: its last beat falls on the
moment in which the face shows, and rings on."""

import numpy as np

from interface import chime, flat, knock, moving_noise, sequence
from synth import RATE, band, fall, gate, low, noise, partials, pitch, rise, room, saw, seconds, shape


def _swish(length, at, span, seed):
    """Air that is pushed aside by a turning card, loudest at `at`."""
    time = seconds(length)
    near = np.exp(-((time - at) / span) ** 2)
    return moving_noise(length, 700 * 2 ** (2.2 * near), 0.7, seed) * near * gate(time, length - 0.05, release=0.04)


def _beat(length, notes, half, weight):
    """The last one: a low drum under a chord."""
    time = seconds(length)
    drum = np.sin(2 * np.pi * (62 * time + 3.2 * (1 - fall(time, 0.03)))) * fall(time, 0.07)
    snap = shape(noise(length, 41), band(900, 6000)) * fall(time, 0.012)
    chord = sum(chime(length, note, half) for note in notes) / len(notes) ** 0.5
    return (weight * drum + 0.25 * snap + 0.8 * chord) * gate(time, length - 0.1, attack=0.001, release=0.09)


def _strain(length, from_note, to_note, seed):
    """Something is about to happen: a tone and air that climb and swell until they break off."""
    time = seconds(length)
    share = time / length
    hertz = pitch(from_note + (to_note - from_note) * share**1.6)
    tone = saw(time, hertz, 400 + 2600 * share**2, (-8, 7), most=20)
    air = moving_noise(length, 500 * 2 ** (3.4 * share**1.4), 0.6, seed)
    return (0.5 * tone + 0.5 * air) * share**1.8 * gate(time, length - 0.02, attack=0.05, release=0.018)


def reveal_common():
    return flat(sequence(0.85, (0, _swish(0.6, 0.42, 0.08, 31), 0.8, 0), (0.5, _beat(0.34, (77,), 0.05, 0.6), 0.9, 0)))


def reveal_rare():
    return flat(sequence(1.5, (0, _swish(0.9, 0.66, 0.1, 32), 0.8, 0), (0.5, knock(0.12, 77, 0.02), 0.25, 0),
                         (0.75, _beat(0.7, (77, 84), 0.1, 0.8), 1, 0)))


def _reveal(length, ring, turns, notes, climb, seed):
    """A long one: strain during the pause, then a beat at each half turn, ever closer to the last."""
    parts = [(0, _strain(length, *climb, seed), 0.55, 0)]
    pause = 1.0
    for turn in range(turns):
        share = (turn + 0.5) / turns
        # The card speeds up and slows down: where it is half way round.
        way = np.sqrt(share / 2) if share < 0.5 else 1 - np.sqrt((1 - share) / 2)
        at = pause + (length - pause) * way
        parts.append((at, knock(0.09, 65 + 12 * share, 0.012), 0.25 + 0.3 * share, 0.6 * (-1) ** turn))
    parts.append((length, _beat(ring, notes, 0.28, 1.2), 1.25, 0))
    dry = sequence(length + ring, *parts)
    return (dry + 0.45 * room(dry, 1.5, 7000)) * gate(seconds(length + ring), length + ring - 0.4, 0.001, 0.38)


def reveal_epic():
    return _reveal(2.2, 1.6, 7, (65, 72, 77, 81), (53, 65), 33)


def reveal_legendary():
    """Only this one ends in a whole fanfare, with glitter above it."""
    sound = _reveal(3.2, 2.6, 17, (53, 65, 72, 76, 81, 84), (41, 65), 34)
    generator = np.random.default_rng(35)
    glitter = [(3.3 + 0.04 * i, chime(0.4, int(generator.choice((96, 101, 105, 108, 113))), 0.05),
                0.16 * (1 - i / 30), generator.uniform(-0.9, 0.9)) for i in range(28)]
    return sound + sequence(5.8, *glitter)[:, :sound.shape[1]]


def try_fails():
    """A lamp goes out: a dry click."""
    time = seconds(0.12)
    relay = shape(noise(0.12, 36), band(1200, 5200)) * (fall(time, 0.002) + 0.5 * fall(np.maximum(time - 0.018, 0), 0.003) * (time > 0.018))
    return (relay + 0.3 * np.sin(2 * np.pi * 190 * time) * fall(time, 0.008)) * gate(time, 0.09, 0.0003, 0.025)


def try_succeeds():
    """An engine revs up while the pack spins."""
    length = 1.7
    time = seconds(length)
    share = np.clip(time / 1.35, 0, 1)
    hertz = 48 * 2 ** (2.1 * share**0.8) * (1 + 0.01 * np.sin(2 * np.pi * 23 * time))
    engine = np.tanh(1.6 * partials(time, hertz, (1, 0.9, 0.5, 0.75, 0.3, 0.45, 0.2, 0.25, 0.12, 0.1)))
    engine = shape(engine, low(5200)) * (0.35 + 0.65 * share) * gate(time, 1.35, 0.03, 0.3)
    return flat(sequence(2.3, (0, engine, 0.8, 0), (1.35, _beat(0.9, (72, 77, 84), 0.16, 0.8), 0.9, 0)))


def pack_opens():
    """Foil tears, and the pack is gone."""
    time = seconds(0.5)
    generator = np.random.default_rng(37)
    tear = shape(noise(0.5, 38), band(2200, 11000)) * rise(time, 0.05) * (1 - rise(time - 0.16, 0.1))
    crackle = np.repeat(generator.random(len(time) // 180 + 1) ** 3, 180)[: len(time)]
    return (tear * (0.3 + crackle) + 0.7 * _swish(0.5, 0.3, 0.08, 39)) * gate(time, 0.42, release=0.07)


def card_lies_down(note=79):
    return 0.8 * knock(0.1, note, 0.008) + 0.4 * np.pad(_swish(0.09, 0.04, 0.02, 40), (0, int(0.1 * RATE) - int(0.09 * RATE)))
