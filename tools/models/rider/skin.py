"""The leathers' surface: rings of points, each painted where the suits' picture shows it."""

import numpy as np

from rider.suit_atlas import PATCHES
from shapes.loft import loft
from shapes.mesh import Finish

SUIT = Finish("Suit")


def add_skin(mesh, part, rings, weights, sides, downs=None):
    """`weights` holds each ring's bones with their shares, `downs` how far down its picture it lies:
    from 0 to 1, in even steps unless given."""
    points, faces, uvs = loft(rings, sides, True, True)
    if downs is not None:
        uvs[:, 1] = np.repeat(downs, sides + 1)
    uvs = np.array([PATCHES[part].uv(turn, down) for turn, down in uvs])
    mesh.add(points, faces, SUIT, uvs, weights=[w for w in weights for _ in range(sides + 1)])
