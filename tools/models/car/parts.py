"""What comes off in a crash: bonnet, boot, doors and bumpers."""

import numpy as np

from car.body import CELL, across, greenhouse, striped
from car.finishes import part
from car.lines import half_width, shoulder, top
from car.measures import BONNET, BOOT, DOOR, DOOR_BOTTOM, GAP, LID_HALF_WIDTH, NOSE, TAIL
from car.panels import slab, steps
from shapes.mesh import Mesh
from shapes.solids import box, turned
from shapes.surface import grid_faces

MIDDLE = (0, 0.4, 0)

# The right half of the front bumper from above, and how it stands out from that line: (x, z).
BUMPER = [(0, 1.945), (0.25, 1.94), (0.48, 1.92), (0.66, 1.88), (0.79, 1.80), (0.855, 1.68), (0.872, 1.58)]
# Its section: outwards, and height.
BUMPER_SECTION = [(-0.05, 0.325), (0.0, 0.33), (0.014, 0.35), (0.018, 0.385), (0.018, 0.405), (0.014, 0.44), (0, 0.458), (-0.05, 0.465)]


def build_bonnet():
    mesh = Mesh()

    def at(x, along):
        bulge = 0.06 * (1 - (x / half_width(shoulder(NOSE), NOSE)) ** 2)
        z = BONNET[1] + (BONNET[0] - GAP + bulge - BONNET[1]) * along
        return x, top(x, z), z

    along = np.linspace(0, 1, 11)
    slab(mesh, at, across(LID_HALF_WIDTH), along, (0, -0.022, 0), striped, MIDDLE)
    return mesh


def build_boot():
    mesh = Mesh()

    def at(x, along):
        bulge = 0.045 * (1 - (x / half_width(shoulder(TAIL), TAIL)) ** 2)
        z = BOOT[0] + (BOOT[1] + GAP - bulge - BOOT[0]) * along
        # A small lip at its end.
        return x, top(x, z) + 0.035 * max(along - 0.72, 0) / 0.28, z

    along = np.array([0, 0.18, 0.36, 0.54, 0.72, 0.86, 1])
    slab(mesh, at, across(LID_HALF_WIDTH), along, (0, -0.022, 0), striped, MIDDLE)
    return mesh


def build_door(side):
    mesh = Mesh()

    def at(row, z):
        y = DOOR_BOTTOM + (shoulder(z) - 0.004 - DOOR_BOTTOM) * row
        return half_width(y, z), y, z

    length = steps(DOOR[1] + GAP / 2, DOOR[0] - GAP / 2, CELL)
    slab(mesh, at, np.linspace(0, 1, 7), length, (-0.045, 0, 0), part("paint"), MIDDLE)
    handle = (half_width(0.72, -0.30) + 0.008, 0.72, -0.30)
    mesh.add(*box(handle, (0.016, 0.022, 0.13), 0.004), part("chrome"))
    mesh.add(*box((0.86, 0.885, 0.50), (0.15, 0.085, 0.07), 0.012), part("paint"))
    mesh.add(*box((0.86, 0.885, 0.463), (0.125, 0.062, 0.004)), part("chrome"))
    mesh.add(*box((0.80, 0.845, 0.50), (0.05, 0.03, 0.035)), part("trim"))
    return mesh if side > 0 else mesh.mirrored()


def build_bumper(is_front):
    mesh = Mesh()
    line = np.array([(-x, z) for x, z in reversed(BUMPER[1:])] + BUMPER)
    along = np.gradient(line, axis=0)
    out = np.column_stack([-along[:, 1], along[:, 0]])
    out /= np.linalg.norm(out, axis=1, keepdims=True)
    points = np.array(
        [
            (x + lift * right, y, z + lift * forward)
            for (x, z), (right, forward) in zip(line, out)
            for lift, y in BUMPER_SECTION
        ]
    )
    count = len(BUMPER_SECTION)
    faces = grid_faces(len(line), count, closed=True)
    faces += [tuple(reversed(range(count))), tuple(range(len(points) - count, len(points)))]
    mesh.add(points, faces, part("trim"))
    for number, face in enumerate(mesh.faces):
        middle = points[list(face)].mean(axis=0)
        if 0.385 <= middle[1] <= 0.405 and len(face) == 4:
            mesh.finishes[number] = part("chrome")
    if is_front:
        mesh.add(*box((0, 0.40, 1.975), (0.46, 0.10, 0.03)), part("plate"))
        return mesh
    mesh.points = mesh.points * [-1, 1, -1] - [0, 0, 0.03]
    return mesh
