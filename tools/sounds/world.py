"""Sounds of track and paddock."""

import numpy as np

from engine import engine_loop
from interface import flat, sequence
from synth import (RATE, Track, band, fall, gate, low, noise, resonances, rise, room, seconds, shape, wander)


def swelling(length, speed, depth, seed):
    """A factor around 1 that comes and goes."""
    return np.exp(depth * wander(length, speed, seed))


def throat(length, hertz, breath, seed):
    """An open one, before the mouth forms what it says."""
    turn = np.cumsum(hertz) / RATE
    # Whole turns, so that the voice meets its own start.
    turn *= np.round(turn[-1]) / turn[-1]
    return (turn % 1) - 0.5 + breath * noise(length, seed)


def paddock():
    """People talk, too many to understand; now and then an engine is warmed up behind the trucks."""
    length = 24
    vowels = [resonances(((first, 6, 1.0), (second, 9, 0.6), (2700, 9, 0.2)))
              for first, second in ((700, 1200), (400, 2000), (450, 900), (550, 1700))]
    crowd = Track(length * RATE)
    generator = np.random.default_rng(60)
    for voice in range(34):
        seed = 100 + 10 * voice
        hertz = generator.uniform(95, 230) * 2 ** (0.12 * wander(length, 2.5, seed))
        tone = throat(length, hertz, 0.05, seed + 1)
        weights = [np.exp(1.6 * wander(length, 3.5, seed + 2 + index)) for index in range(len(vowels))]
        speech = sum(weight * shape(tone, vowel) for weight, vowel in zip(weights, vowels)) / sum(weights)
        syllables = np.clip(wander(length, 4.5, seed + 7) + 0.15, 0, None)
        sentences = np.clip(wander(length, 0.35, seed + 8) + 0.25, 0, 1)
        crowd.lay(speech * syllables * sentences, 0, generator.uniform(0.4, 1.0), generator.uniform(-0.9, 0.9))
    people = shape(crowd.samples, band(160, 2600))
    people /= np.std(people)

    far = Track(length * RATE)
    for start, speed, volume, side in ((4.0, 2600, 1.0, 0.7), (5.1, 3300, 0.8, 0.7), (15.5, 2100, 0.8, -0.6)):
        blip = engine_loop(speed, True, 1.0)
        blip = blip * np.sin(np.pi * np.arange(len(blip)) / len(blip)) ** 2
        far.lay(blip, start * RATE, volume, side)
    engines = shape(far.samples, low(700))

    air = shape(np.stack([noise(length, 61), noise(length, 62)]), band(90, 500, 1))
    dry = people + 0.5 * engines
    return dry + 0.7 * room(dry, 2.4, 2500) + 0.25 * air / np.std(air)


def spectators():
    """A full stand: a roar of open throats that swells and sinks, and hands that clap in it."""
    length = 16
    throats = [resonances(((first, 5, 1.0), (second, 7, 0.7), (2900, 7, 0.25)))
               for first, second in ((760, 1250), (520, 950), (640, 1700))]
    stand = Track(length * RATE)
    generator = np.random.default_rng(120)
    for voice in range(48):
        seed = 1000 + 10 * voice
        hertz = generator.uniform(170, 420) * 2 ** (0.25 * wander(length, 0.9, seed))
        shout = throat(length, hertz, 0.12, seed + 1)
        breath = np.clip(wander(length, 0.8, seed + 2) + 0.1, 0, None)
        stand.lay(shape(shout, throats[voice % len(throats)]) * breath, 0, generator.uniform(0.4, 1.0),
                  generator.uniform(-0.9, 0.9))
    people = shape(stand.samples, band(200, 3400))
    people /= np.std(people)
    hands = np.stack([grains(length, 5200, 900, 3200, 0.004, 121 + side) for side in range(2)])
    hands = hands / np.std(hands) * swelling(length, 0.5, 0.5, 123)
    roar = shape(np.stack([noise(length, 124), noise(length, 125)]), band(300, 1500, 1))
    dry = people + 0.3 * hands + 0.5 * roar / np.std(roar)
    return (dry + 0.5 * room(dry, 1.6, 3000)) * swelling(length, 0.3, 0.3, 126)


def rain():
    """On asphalt all around, and on the helmet."""
    length = 8
    channels = []
    for side in range(2):
        falling = shape(noise(length, 130 + side), band(700, 9000, 1)) * swelling(length, 1.2, 0.12, 132 + side)
        drops = grains(length, 3400, 1400, 6500, 0.0016, 134 + side)
        channels.append(falling / np.std(falling) + 0.45 * drops / np.std(drops))
    return np.stack(channels)


def speed_wind():
    """Air around a helmet."""
    length = 4
    rush = shape(noise(length, 80), band(150, 1400, 1)) * swelling(length, 9, 0.25, 81)
    return rush + 0.3 * shape(noise(length, 82), band(1500, 6000, 1))


def tyre_roll():
    length = 3
    rumble = shape(noise(length, 84), resonances(((95, 2, 1.0), (240, 1.5, 0.7), (820, 1.2, 0.45)), 0.03))
    return shape(rumble, low(5000)) * swelling(length, 12, 0.12, 85)


def tyre_scrub():
    """Rubber that grips and lets go some hundred times a second: between a squeal and a tear."""
    length = 3
    hertz = 760 * 2 ** (0.10 * wander(length, 6, 87))
    turn = np.cumsum(hertz) / RATE
    turn *= np.round(turn[-1]) / turn[-1]
    squeal = np.tanh(3 * np.sin(2 * np.pi * turn) + 0.8 * wander(length, 300, 88))
    squeal = shape(squeal, resonances(((800, 1.5, 0.7), (1650, 2, 1.0), (2700, 2, 1.0)), 0.05))
    tear = shape(noise(length, 89), band(500, 3500))
    return (0.8 * squeal / np.std(squeal) * swelling(length, 7, 0.35, 90)
            + 0.9 * tear / np.std(tear) * swelling(length, 20, 0.3, 91))


def grains(length, count, bottom, top, half, seed):
    """Many small hits at random times and pitches."""
    generator = np.random.default_rng(seed)
    size = int(length * RATE)
    stones = [shape(np.pad(generator.standard_normal(600) * fall(np.arange(600) / RATE, half), (0, 600)),
                    band(center / 1.4, center * 1.4)) for center in np.geomspace(bottom, top, 12)]
    track = Track(size)
    for _ in range(count):
        stone = stones[generator.integers(len(stones))]
        track.lay(stone, generator.integers(size), min(generator.pareto(2.5), 2) + 0.2)
    return flat(track.samples)


def gravel():
    length = 3
    stones = grains(length, 2600, 500, 6500, 0.0022, 92)
    ground = shape(noise(length, 93), band(80, 420))
    return stones / np.std(stones) + 0.8 * ground / np.std(ground) * swelling(length, 14, 0.3, 94)


def grass():
    length = 3
    blades = shape(noise(length, 95), band(900, 5000, 1)) * swelling(length, 18, 0.45, 96)
    ground = shape(noise(length, 97), band(60, 240))
    return 0.6 * blades / np.std(blades) + ground / np.std(ground) * swelling(length, 10, 0.3, 98)


def scrape():
    """Metal and plastic slide over asphalt."""
    length = 2.5
    rough = noise(length, 99) * swelling(length, 45, 0.6, 100)
    metal = shape(rough, resonances(((640, 12, 1.0), (1480, 16, 0.9), (2350, 18, 0.7), (3900, 18, 0.6)), 0.06))
    return metal * swelling(length, 6, 0.25, 101)


def struck_metal(length, base, half, seed, ratios=(1, 1.59, 2.14, 2.92, 3.6, 4.7, 5.9)):
    time = seconds(length)
    generator = np.random.default_rng(seed)
    return sum(generator.uniform(0.4, 1) * np.sin(2 * np.pi * base * ratio * time + 6 * generator.random())
               * fall(time, half / ratio ** 0.6) for ratio in ratios) * rise(time, 0.0008)


def crash():
    length = 2.0
    time = seconds(length)
    blow = np.sin(2 * np.pi * (70 * time + 1.8 * (1 - fall(time, 0.02)))) * fall(time, 0.05)
    crunch = shape(noise(length, 102), band(250, 4000, 1)) * fall(time, 0.04)
    parts = [(0, np.tanh(0.9 * blow + 1.6 * crunch), 1.2, 0)]
    generator = np.random.default_rng(103)
    moment = 0.02
    while moment < 1.4:  # what has come loose hops away, ever more softly
        piece = struck_metal(0.25, generator.uniform(320, 1500), 0.018, int(1000 * moment))
        piece *= gate(seconds(0.25), 0.2, attack=0.0008, release=0.04)
        parts.append((moment, piece, 0.35 * 0.25 ** moment, generator.uniform(-0.6, 0.6)))
        moment += generator.uniform(0.02, 0.11)
    sliding = scrape()[:int(1.3 * RATE)] * (1 - rise(seconds(1.3), 1.25)) * rise(seconds(1.3), 0.05)
    parts.append((0.08, sliding / np.std(sliding), 0.10, 0))
    return flat(sequence(length, *parts)) * gate(time, 1.75, attack=0.0005, release=0.24)


def knock():
    """Two bikes touch: leather and plastic, nothing that rings."""
    time = seconds(0.35)
    thud = np.sin(2 * np.pi * (62 * time + 1.1 * (1 - fall(time, 0.015)))) * fall(time, 0.045)
    fairing = shape(noise(0.35, 120), resonances(((210, 4, 1.0), (470, 5, 0.6), (900, 5, 0.25)))) * fall(time, 0.02)
    return np.tanh(1.8 * thud + 0.7 * fairing / np.std(fairing[:2000])) * rise(time, 0.002) * gate(time, 0.28, release=0.06)


def shards():
    """A pane bursts, and its pieces ring on the ground."""
    length = 1.2
    time = seconds(length)
    burst = shape(noise(length, 112), band(2500, 11000, 1)) * fall(time, 0.025)
    parts = [(0, burst / np.std(burst[:2000]), 0.5, 0)]
    generator = np.random.default_rng(113)
    for piece in range(46):
        moment = min(generator.exponential(0.16), 0.9)
        ring = struck_metal(0.25, generator.uniform(2100, 4600), 0.022, 200 + piece, (1, 1.47, 2.09, 2.56))
        ring *= gate(seconds(0.25), 0.2, attack=0.0004, release=0.04)
        parts.append((moment, ring, 0.5 * 0.3 ** moment, generator.uniform(-0.5, 0.5)))
    return flat(sequence(length, *parts)) * gate(time, 1.0, attack=0.0004, release=0.18)


def suspension():
    time = seconds(0.3)
    thud = np.sin(2 * np.pi * (78 * time + 0.8 * (1 - fall(time, 0.01)))) * fall(time, 0.03)
    spring = struck_metal(0.3, 410, 0.012, 104)
    return (np.tanh(2 * thud) + 0.3 * spring) * rise(time, 0.002) * gate(time, 0.24, release=0.05)


def gear_change():
    """The ignition pauses, the dogs engage, the exhaust answers."""
    time = seconds(0.3)
    clack = struck_metal(0.3, 520, 0.006, 105) + 0.6 * shape(noise(0.3, 106), band(1200, 6000)) * fall(time, 0.004)
    late = np.maximum(time - 0.05, 0)
    pop = shape(noise(0.3, 107), resonances(((120, 2, 1.0), (300, 3, 0.8), (900, 3, 0.4))))
    pop = pop / np.std(pop) * np.where(time > 0.05, fall(late, 0.018) * rise(late, 0.002), 0)
    return (0.35 * clack + 0.8 * pop) * rise(time, 0.0008) * gate(time, 0.24, release=0.05)


def backfire():
    parts = []
    for start, volume, seed in ((0, 1.0, 108), (0.07, 0.5, 109), (0.115, 0.75, 110)):
        time = seconds(0.3)
        bang = shape(noise(0.3, seed), resonances(((95, 2, 1.0), (260, 2, 0.9), (800, 2, 0.6), (2200, 2, 0.35))))
        bang = np.tanh(2 * bang / np.std(bang) * fall(time, 0.014)) * rise(time, 0.0007)
        parts.append((start, bang * gate(time, 0.24, attack=0.0005, release=0.05), volume, 0))
    return flat(sequence(0.45, *parts))


def turbo():
    """A small wheel that turns a thousand times a second."""
    length = 2
    turn = np.cumsum(2600 * 2 ** (0.01 * wander(length, 5, 130))) / RATE
    turn *= np.round(turn[-1]) / turn[-1]
    whistle = np.sin(2 * np.pi * turn) + 0.25 * np.sin(4 * np.pi * turn)
    return whistle * swelling(length, 9, 0.1, 131) + 1.2 * shape(noise(length, 132), band(1800, 5200))


def blow_off():
    """What the turbo has pressed together leaves at once."""
    time = seconds(0.5)
    hiss = shape(noise(0.5, 133), band(2200, 9000)) + 0.5 * shape(noise(0.5, 134), resonances(((900, 4, 1.0),)))
    return hiss * fall(time, 0.07) * rise(time, 0.006) * (1 + 0.5 * np.sin(2 * np.pi * 38 * time)) * gate(time, 0.42, release=0.06)


def pipe_pop(seed):
    """One cylinder fires, heard at the end of the pipe."""
    time = seconds(0.2)
    pop = shape(noise(0.2, seed), resonances(((85, 2, 1.0), (240, 3, 0.8), (700, 3, 0.3))))
    return pop / np.std(pop) * fall(time, 0.016) * rise(time, 0.002) * gate(time, 0.15, release=0.05)


def engine_start():
    """The starter whines against four compressions, then the engine catches."""
    length = 0.8
    time = seconds(length)
    turning = 26 * time + 6 * time ** 2  # turns faster as the engine gives way
    strain = 1 + 0.12 * np.sin(2 * np.pi * turning / 3)
    whine = sum(np.sin(2 * np.pi * 14 * turning * part * (1 + 0.002 * part)) / part for part in (1, 2, 3, 5))
    whine = whine * strain * gate(time, 0.46, attack=0.02, release=0.06)
    parts = [(0, 0.16 * whine, 1, 0)]
    parts += [(moment, pipe_pop(120 + i), 0.22, 0) for i, moment in enumerate((0.05, 0.16, 0.265, 0.36))]
    parts += [(moment, pipe_pop(124 + i), 0.5 + 0.08 * i, 0) for i, moment in enumerate((0.44, 0.495, 0.54, 0.58))]
    return flat(sequence(length, *parts)) * gate(time, 0.74, attack=0.001, release=0.05)


def engine_stop():
    """It fires no more, and its last turns grow slower."""
    length = 0.7
    moments = (0, 0.05, 0.107, 0.175, 0.26, 0.38)
    parts = [(moment, pipe_pop(130 + i), 0.6 * 0.68 ** i, 0) for i, moment in enumerate(moments)]
    return flat(sequence(length, *parts)) * gate(seconds(length), 0.62, attack=0.001, release=0.07)
