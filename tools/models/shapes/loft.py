"""A skin around a row of rings."""

from dataclasses import dataclass

import numpy as np

from shapes.surface import grid_faces


@dataclass(frozen=True)
class Ring:
    """An oval. `Side` and `Back` point from the centre to its rim, so their length is its half
    width and half depth."""

    Centre: np.ndarray
    Side: np.ndarray
    Back: np.ndarray
    Squareness: float = 0.0  # 0 is an oval, 1 a box


def loft(rings, sides, closed_start=False, closed_end=False):
    """Points, faces and texture positions. Across runs from the front over the right, back and
    left to the front again, along from the first ring to the last. The seam has points of its
    own, as its texture begins and ends there."""
    turns = np.arange(sides + 1) / sides
    points, uvs = [], []
    for number, ring in enumerate(rings):
        for turn in turns:
            across, out = np.sin(2 * np.pi * turn), -np.cos(2 * np.pi * turn)
            reach = 1 + ring.Squareness * (1 / max(abs(across), abs(out)) - 1)
            points.append(ring.Centre + reach * (across * ring.Side + out * ring.Back))
            uvs.append((turn, number / (len(rings) - 1)))
    faces = grid_faces(len(rings), sides + 1)
    if closed_start:
        faces.append(tuple(reversed(range(sides))))
    if closed_end:
        last = (len(rings) - 1) * (sides + 1)
        faces.append(tuple(range(last, last + sides)))
    return np.array(points), faces, np.array(uvs)
