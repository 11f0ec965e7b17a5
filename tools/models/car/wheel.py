"""A wheel around the middle of its axle; both of its sides look alike."""

import numpy as np

from car.finishes import part
from car.measures import TYRE_WIDTH, WHEEL_RADIUS
from shapes.mesh import Mesh
from shapes.solids import turned
from shapes.surface import grid_faces

RIM = 0.205  # radius at which the tyre begins
SEGMENTS = 28
SPOKES = 8

# Half of a tyre's section, from the bead to the middle: shares of the half width, and radii.
SECTION = [(0.80, RIM), (0.98, 0.232), (1.0, 0.270), (0.90, 0.306), (0.72, WHEEL_RADIUS)]


def build():
    mesh = Mesh()
    half = TYRE_WIDTH / 2
    side = [(share * half, radius) for share, radius in SECTION]
    profile = side + [(-x, radius) for x, radius in reversed(side)]
    mesh.add(*turned(profile, SEGMENTS), part("tyre"))
    for way in (1, -1):
        _add_rim(mesh, way * 0.80 * half, way * 0.30 * half)
        for number in range(SPOKES):
            _add_spoke(mesh, way, 2 * np.pi * number / SPOKES)
        hub, faces = turned([(way * 0.62 * half, 0.002), (way * 0.60 * half, 0.036), (way * 0.3 * half, 0.046)], 10)
        mesh.add(hub, faces, part("chrome"), inside=(0, 0, 0))
    return mesh


def _add_rim(mesh, outer, inner):
    """The bright lip and the dark bowl behind the spokes."""
    lip, faces = turned([(outer, RIM), (outer * 1.02, RIM - 0.012)], SEGMENTS)
    mesh.add(lip, faces, part("alloy"), inside=(0, 0, 0))
    bowl, faces = turned([(outer * 1.02, RIM - 0.012), (inner, RIM - 0.030)], SEGMENTS)
    first = len(mesh.faces)
    mesh.add(bowl, faces, part("alloy"), inside=(0, 0, 0))
    mesh.faces[first:] = [tuple(reversed(face)) for face in mesh.faces[first:]]
    floor, _ = turned([(inner, RIM - 0.030)], SEGMENTS)
    mesh.add(floor, [tuple(range(SEGMENTS))], part("dark"), inside=(0, 0, 0))


def _add_spoke(mesh, way, turn):
    half = TYRE_WIDTH / 2
    points = []
    for radius, width, x in ((0.035, 0.016, 0.58), (RIM - 0.016, 0.024, 0.70)):
        out = np.array([0, np.sin(turn), np.cos(turn)]) * radius
        along = np.array([0, np.cos(turn), -np.sin(turn)]) * width
        for side, depth in ((-1, x - 0.25), (-0.8, x), (0.8, x), (1, x - 0.25)):
            points.append(out + side * along + [way * depth * half, 0, 0])
    mesh.add(np.array(points), grid_faces(2, 4), part("alloy"), inside=(0, 0, 0))
