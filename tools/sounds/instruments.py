"""What plays in our music. Each function gives one note or one hit."""

from functools import lru_cache

import numpy as np

from synth import band, fall, gate, high, noise, partials, pitch, rise, saw, seconds, shape


@lru_cache(None)
def pad(notes, length, cutoff=900):
    """Soft wide strings: one chord, with its release after `length`."""
    time = seconds(length + 1.2)
    moving = cutoff * (0.75 + 0.35 * np.sin(2 * np.pi * time / (2 * length)))
    channels = []
    for detunes in ((-9, 4), (-3, 10)):
        chord = sum(saw(time, pitch(note), moving, detunes, most=14) for note in notes)
        channels.append(chord * gate(time, length, attack=0.35, release=1.1))
    return np.stack(channels) / len(notes)


@lru_cache(None)
def bass(note, length, bite=1.0):
    """Round below, with an edge at the start of each note."""
    time = seconds(length + 0.05)
    cutoff = 260 + 900 * bite * fall(time, 0.05)  # enough partials for small speakers
    body = saw(time, pitch(note), cutoff, most=24) + 0.7 * partials(time, pitch(note), (1,))
    return np.tanh(1.2 * body) * gate(time, length, release=0.04)


@lru_cache(None)
def keys(note, length, force=1.0):
    """An electric piano: a soft tine over a warm tone."""
    time = seconds(length + 0.25)
    hertz = pitch(note)
    bell = 0.9 * force * fall(time, 0.12) * np.sin(2 * np.pi * hertz * time)
    tine = 0.22 * force * fall(time, 0.04) * np.sin(2 * np.pi * 7 * hertz * time)
    tone = np.sin(2 * np.pi * hertz * time + bell + tine) * fall(time, 0.55)
    return tone * gate(time, length, attack=0.003, release=0.2)


@lru_cache(None)
def pluck(note, brightness=1.0):
    """A short string whose upper partials die first."""
    time = seconds(0.7)
    hertz = pitch(note)
    amounts = [fall(time, 0.13 / k ** 0.6) * brightness ** (k - 1) / k for k in range(1, 9)]
    return partials(time, hertz, amounts) * rise(time, 0.002)


@lru_cache(None)
def lead(note, length):
    """A singing voice: near a triangle, with a vibrato that comes late."""
    time = seconds(length + 0.3)
    vibrato = 1 + 0.004 * rise(time - 0.18, 0.3) * np.sin(2 * np.pi * 5.2 * time)
    tone = partials(time, pitch(note) * vibrato, (1, 0.22, 0.16, 0.05, 0.05))
    return tone * gate(time, length, attack=0.025, release=0.25) * (0.6 + 0.4 * fall(time, 0.4))


@lru_cache(None)
def brass(notes, length, cutoff=2600):
    """A short, hard chord."""
    time = seconds(length + 0.1)
    moving = 300 + cutoff * rise(time, 0.03) * fall(time, 0.18)
    chord = sum(saw(time, pitch(note), moving, (-7, 6), most=30) for note in notes)
    return np.tanh(0.8 * chord) * gate(time, length, attack=0.006, release=0.08) / 2


@lru_cache(None)
def kick(weight=1.0):
    time = seconds(0.45)
    hertz = 47 + 120 * fall(time, 0.018)
    thump = partials(time, hertz, (1,)) * fall(time, 0.07 * weight) * rise(time, 0.001)
    click = shape(noise(0.45, 1), band(1500, 6000)) * fall(time, 0.003)
    return np.tanh(1.6 * (thump + 0.15 * click)) * gate(time, 0.38, release=0.06)


@lru_cache(None)
def snare(tone=190):
    time = seconds(0.4)
    rattle = shape(noise(0.4, 2), band(1200, 9000)) * fall(time, 0.045)
    drum = partials(time, tone * (1 + 0.5 * fall(time, 0.01)), (1, 0.4)) * fall(time, 0.03)
    return (0.7 * rattle + 0.8 * drum) * rise(time, 0.001) * gate(time, 0.32, release=0.07)


@lru_cache(None)
def clap():
    time = seconds(0.4)
    hands = sum(np.where(time >= start, fall(np.maximum(time - start, 0), half), 0)
                for start, half in ((0, 0.004), (0.011, 0.004), (0.021, 0.035)))
    return shape(noise(0.4, 3), band(900, 5000)) * hands * gate(time, 0.32, release=0.07) * 0.7


@lru_cache(None)
def hat(half=0.012, seed=4):
    time = seconds(0.3)
    metal = shape(noise(0.3, seed), high(7500, 4))
    return metal * fall(time, half) * rise(time, 0.0008) * gate(time, 0.22, release=0.07)


@lru_cache(None)
def shaker(seed=6):
    time = seconds(0.12)
    grains = shape(noise(0.12, seed), band(4500, 9000))
    return grains * rise(time, 0.02) * fall(time, 0.018) * gate(time, 0.08, release=0.03)


@lru_cache(None)
def tom(hertz):
    time = seconds(0.5)
    skin = partials(time, hertz * (1 + 0.6 * fall(time, 0.02)), (1, 0.3)) * fall(time, 0.08)
    return skin * rise(time, 0.001) * gate(time, 0.4, release=0.09)


@lru_cache(None)
def swell(length, seed=8):
    """Air that rises toward the next part and stops there."""
    time = seconds(length)
    share = time / length
    air = shape(noise(length, seed), band(700, 3000)) * (1 - share)
    air += shape(noise(length, seed + 1), band(2500, 9000)) * share
    return air * share ** 2.5 * (1 - rise(time - length + 0.02, 0.02))


@lru_cache(None)
def crash(seed=12):
    time = seconds(2.4)
    metal = shape(noise(2.4, seed), high(4200, 3)) * (0.25 + fall(time, 0.08))
    return metal * fall(time, 0.32) * rise(time, 0.001) * gate(time, 2.0, release=0.35) * 0.5


@lru_cache(None)
def guitar(note, length):
    """A fifth through an overdriven amplifier, damped by the hand."""
    time = seconds(length + 0.06)
    strings = sum(saw(time, pitch(n), 500 + 2600 * fall(time, 0.09), (-4, 5), most=30)
                  for n in (note, note + 7, note + 12))
    driven = np.tanh(2.2 * strings)
    return shape(driven, band(90, 3800)) * gate(time, length, attack=0.003, release=0.05) * 0.5


