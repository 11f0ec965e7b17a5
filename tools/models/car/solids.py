"""What others bump into: coarse bulging forms of the body, which take dents with it. Nobody sees
them."""

import numpy as np

from car.finishes import part
from car.lines import half_width, shoulder
from shapes.mesh import Mesh
from shapes.surface import grid_faces

# Back and front end.
PIECES = {"Front": (0.60, 1.83), "Middle": (-0.80, 0.70), "Rear": (-1.87, -0.70)}
CUTS = 5


def build_body(name):
    """Rings from sill to shoulder, as rows along the car."""
    back, front = PIECES[name]
    points = []
    for z in np.linspace(back, front, CUTS):
        ring = []
        for y in (0.24, 0.45, 0.62, shoulder(z) - 0.01):
            ring.append((half_width(y, z) - 0.02, y))
        ring += [(x * ring[-1][0], shoulder(z) + 0.02) for x in (0.5, 0, -0.5)]
        ring += [(-x, y) for x, y in reversed(ring[:4])]
        ring += [(-0.4, 0.235), (0.4, 0.235)]
        points += [(x, y, z) for x, y in ring]
    return _closed(points, CUTS)


def build_cabin():
    points = []
    for z, half, low, high in (
        (0.62, 0.72, 0.80, 0.84),
        (0.02, 0.66, 0.80, 1.27),
        (-0.35, 0.66, 0.80, 1.30),
        (-0.74, 0.66, 0.80, 1.27),
        (-1.22, 0.72, 0.80, 0.86),
    ):
        top = half - 0.10 if high > 1 else half
        ring = [(half, low), (top, high), (0, high + 0.02), (-top, high), (-half, low), (0, low)]
        points += [(x, y, z) for x, y in ring]
    return _closed(points, 5)


def build_wheel(radius, width):
    turns = np.arange(14) * 2 * np.pi / 14
    points = [(x, radius * np.sin(a), radius * np.cos(a)) for x in (-width / 2, width / 2) for a in turns]
    return _closed(points, 2)


def _closed(points, rows):
    mesh = Mesh()
    count = len(points) // rows
    faces = grid_faces(rows, count, closed=True)
    faces += [tuple(reversed(range(count))), tuple(range(len(points) - count, len(points)))]
    mesh.add(np.array(points), faces, part("dark"))
    return mesh
