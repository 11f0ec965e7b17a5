"""Trees, bushes and rocks, ready to be set down: (places, normals, faces, colours)."""

import numpy as np

from glb import linear


def rings(profile, sides, low_colour, high_colour, jitter=0.0, seed=0):
    """A round thing from (radius, height) pairs, shaded smoothly: places, normals, faces, colours."""
    random = np.random.default_rng(seed)
    angles = np.arange(sides) * 2 * np.pi / sides
    places, shades = [], []
    top = max(height for _, height in profile)
    for number, (radius, height) in enumerate(profile):
        wobble = 1 + random.uniform(-jitter, jitter, sides)
        ring = np.stack(
            [
                np.sin(angles + number * 0.5) * radius * wobble,
                np.full(sides, height),
                np.cos(angles + number * 0.5) * radius * wobble,
            ],
            1,
        )
        places.append(ring)
        share = height / top
        shades.append(np.tile(linear(low_colour) * (1 - share) + linear(high_colour) * share, (sides, 1)))
    places, shades = np.vstack(places), np.vstack(shades)
    faces = []
    for level in range(len(profile) - 1):
        for i in range(sides):
            a, b = level * sides + i, level * sides + (i + 1) % sides
            if profile[level][0] > 0:
                faces.append((b, b + sides, a))
            if profile[level + 1][0] > 0:
                faces.append((b + sides, a + sides, a))
            elif profile[level][0] > 0:
                faces[-1] = (b, a + sides, a)
    middle = np.array([0, top * 0.4, 0])
    normals = places - middle
    normals[:, 1] += 0.25 * top
    return places, normals / np.linalg.norm(normals, axis=1)[:, None], np.array(faces), shades


FIRS = [
    rings([(1.9, 0.3), (0.9, 3.9), (0, 8.2)], 5, low, high, 0.1, seed)
    for seed, (low, high) in enumerate(
        [("#23402c", "#4c7a3c"), ("#1f3a2c", "#41703d"), ("#2a4528", "#5d8440")]
    )
]
BROADLEAVES = [
    rings([(0.3, -0.3), (0.35, 1.6), (2.7, 3.0), (2.1, 5.3), (0, 6.7)], 5, low, high, 0.15, seed)
    for seed, (low, high) in enumerate(
        [("#3b5a2a", "#86993f"), ("#42602c", "#a0a046"), ("#5a5a28", "#c08a3a")]
    )
]
AUTUMN_TREES = [
    rings([(0.3, -0.3), (0.35, 1.6), (2.7, 3.0), (2.2, 5.6), (0, 7.4)], 5, low, high, 0.15, seed)
    for seed, (low, high) in enumerate(
        [("#8a2f1c", "#d9542a"), ("#a0521c", "#ee9a2e"), ("#9a7a1e", "#f0c842"), ("#6e2320", "#b93a2c")]
    )
]
BLOSSOMS = [
    rings([(0.3, -0.3), (0.35, 1.6), (3.1, 3.0), (2.6, 5.0), (0, 6.4)], 6, low, high, 0.15, seed)
    for seed, (low, high) in enumerate(
        [("#a8506f", "#f3a6c0"), ("#b86482", "#f9c6d6"), ("#9c4468", "#e888ac")]
    )
]
CYPRESSES = [rings([(0.5, 0.0), (1.0, 2.5), (0.8, 7.0), (0, 11.0)], 5, "#24402a", "#47683a", 0.08, 9)]
BUSHES = [rings([(1.0, 0.0), (1.1, 0.7), (0, 1.3)], 5, "#6d6a3c", "#a39a58", 0.2, 4)]
ROCKS = [rings([(1.6, -0.4), (1.3, 0.8), (0, 1.5)], 5, "#8a5a3c", "#c48a5c", 0.3, seed) for seed in range(3)]
