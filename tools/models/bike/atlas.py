"""Where each face finds its colour.

The livery's picture holds the bike three times, each drawn flat and to scale: from the right,
from the left and from above. So a livery can be painted as one paints a drawing of the bike, and
one picture dresses all levels of detail.
"""

import numpy as np

from bike.finishes import PALETTE
from shapes.mesh import face_normal

PICTURE_SIZE = 1024  # pixels, both ways

# What the views show, metres.
REAR_Z, FRONT_Z = -1.04, 0.94
BOTTOM_Y, TOP_Y = 0.08, 1.16
HALF_WIDTH = 0.30

_HEIGHT = TOP_Y - BOTTOM_Y
_TOTAL = 2 * _HEIGHT + 2 * HALF_WIDTH

# Bottom and top of each view in the picture, as shares of it, counted from its lower edge.
BANDS = {
    "above": (0.0, 2 * HALF_WIDTH / _TOTAL),
    "left": (2 * HALF_WIDTH / _TOTAL, (2 * HALF_WIDTH + _HEIGHT) / _TOTAL),
    "right": ((2 * HALF_WIDTH + _HEIGHT) / _TOTAL, 1.0),
}

# Faces that rise less steeply than this are painted from above.
FLAT_FROM = 0.72


def view_of(normal):
    """The view that sees a face best."""
    steepness = normal / max(np.linalg.norm(normal), 1e-9)
    if abs(steepness[1]) > FLAT_FROM:
        return "above"
    return "right" if normal[0] >= 0 else "left"


def picture_position(points, view):
    """Shares of the picture's width and height for points of the bike."""
    points = np.atleast_2d(points)
    x, y, z = points.T
    along = (z - REAR_Z) / (FRONT_Z - REAR_Z)
    if view == "above":
        across = (HALF_WIDTH - x) / (2 * HALF_WIDTH)
    else:
        across = (y - BOTTOM_Y) / _HEIGHT
    if view == "left":
        along = 1 - along
    low, high = BANDS[view]
    return np.column_stack([along, low + np.clip(across, 0.004, 0.996) * (high - low)])


def uv_of_face(mesh, number):
    finish = mesh.finishes[number]
    corners = mesh.points[list(mesh.faces[number])]
    if finish.cell:
        column = list(PALETTE).index(finish.cell)
        return np.tile([(column + 0.5) / len(PALETTE), 0.5], (len(corners), 1))
    return picture_position(corners, view_of(face_normal(mesh.points, mesh.faces[number])))
