"""A stand that holds a bike by its rear axle. Like the bike, it looks along z."""

import sys
from pathlib import Path

sys.path.append(str(Path(__file__).resolve().parents[1] / "models"))

import numpy as np

from bike.measures import REAR_AXLE
from shapes.mesh import Mesh, face_normal
from shapes.solids import tube
from sheet import Sheet, shade

WHITE, PAD, ROLLER = shade("#F2F3F7"), shade("#FF7233"), shade("#2B3140")
# From the axle's right end down, back along the ground, and up to the middle of the handle behind the wheel.
FRAME = [(0.205, 0.31, -0.700), (0.205, 0.045, -0.735), (0.205, 0.045, -1.06), (0.12, 0.06, -1.19), (0, 0.06, -1.19)]


def stand():
    sheet = Sheet()
    left = [(-x, y, z) for x, y, z in FRAME[-2::-1]]
    _add(sheet, tube(_rounded(FRAME + left, 0.045), 0.017, 10), WHITE)
    for side in (-1, 1):
        _add(sheet, tube([REAR_AXLE + [side * x, 0, 0] for x in (0.10, 0.222)], 0.024, 12), PAD)
        _add(sheet, tube([(side * x, 0.045, -0.735) for x in (0.224, 0.256)], 0.045, 16), ROLLER)
        _add(sheet, tube([(side * x, 0.045, -0.735) for x in (0.20, 0.262)], 0.018, 10), WHITE)
    return {"Stand": sheet}


def _rounded(corners, cut):
    """The same line with its corners cut off in a curve, so many metres before and after them."""
    corners = np.array(corners)
    line = [corners[0]]
    for before, corner, after in zip(corners, corners[1:], corners[2:]):
        first, last = (corner + cut * (end - corner) / np.linalg.norm(end - corner) for end in (before, after))
        line += [(1 - t) ** 2 * first + 2 * t * (1 - t) * corner + t * t * last for t in np.linspace(0, 1, 5)]
    return [*line, corners[-1]]


def _add(sheet, solid, colour):
    """Light runs smoothly around a tube, but not over the edges of its ends."""
    mesh = Mesh()
    mesh.add(*solid, None)
    normals = [face_normal(mesh.points, face) for face in mesh.faces]
    normals = [normal / np.linalg.norm(normal) for normal in normals]
    for face, own in zip(mesh.faces, normals):
        smooth = {}
        for corner in face:
            near = [normal for normal, other in zip(normals, mesh.faces) if corner in other and normal @ own > 0.6]
            smooth[corner] = np.sum(near, axis=0) / np.linalg.norm(np.sum(near, axis=0))
        fan = [corner for i in range(1, len(face) - 1) for corner in (face[0], face[i], face[i + 1])]
        sheet.face([tuple(mesh.points[corner]) for corner in face], colour)
        sheet.normals[-len(fan) :] = [tuple(smooth[corner]) for corner in fan]
