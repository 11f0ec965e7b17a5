"""A four-cylinder racing engine, made pulse by pulse. Each loop holds whole working cycles and begins with
the same one, so loops of neighbouring speeds keep step with each other when both are pitched alike."""

import numpy as np

from synth import RATE, band, high, low, resonances, shape

# When the cylinders fire within a cycle. Uneven, which gives the growl.
FIRINGS = (0.0, 0.25, 0.4, 0.75)
# What the tachometer shows is half of what is heard: small engines turn fast.
HEARD_SPEED = 2.0

EXHAUST = resonances(((130, 1.5, 0.25), (260, 2.5, 0.5), (470, 3.0, 0.8), (820, 3.5, 1.0), (1450, 4.0, 1.2),
                      (2500, 4.0, 1.2), (4100, 3.0, 0.8)), floor=0.05)


def engine_loop(speed, is_pulling, length=1.6, seed=40):
    """`speed` in turns a minute, as shown."""
    cycle = HEARD_SPEED * speed / 120  # a second
    cycles = int(round(length * cycle))
    size = int(round(cycles / cycle * RATE))
    turn = np.arange(size) * cycles / size
    generator = np.random.default_rng(seed)
    unevenness = 0.05 if is_pulling else 0.16

    pulses = np.zeros(size)
    rush = np.zeros(size)
    for index, firing in enumerate(FIRINGS):
        since = (turn - firing) % 1
        force = 1 + 0.10 * (-1) ** index + unevenness * generator.standard_normal(cycles)
        force = force[np.floor(turn - firing).astype(int) % cycles]
        wide = since / (0.016 if is_pulling else 0.03)
        pulses += force * wide * np.exp(1 - wide)
        rush += force * np.exp(-since / 0.09)

    pulses -= np.mean(pulses)
    breath = generator.standard_normal(size) * rush
    sound = shape(pulses + (0.10 if is_pulling else 0.05) * breath, EXHAUST)
    sound /= np.std(sound)
    if is_pulling: sound = np.tanh(1.3 * sound)
    # Chain and gears sing along, at multiples that fit the loop.
    whine = sum(amount * np.sin(2 * np.pi * round(ratio * cycles) * np.arange(size) / size)
                for ratio, amount in ((22, 0.05), (34.5, 0.03), (57, 0.015)) if ratio * cycle < 9000)
    hiss = shape(breath, band(2500, 9000))
    sound = sound + whine + (0.10 if is_pulling else 0.04) * hiss / np.std(hiss)
    return shape(sound, lambda f: high(70)(f) * low(9000 if is_pulling else 2600, 1)(f))
