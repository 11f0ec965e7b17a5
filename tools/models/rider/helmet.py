"""A full-face racing helmet with its visor and a small spoiler."""

import numpy as np

from shapes.mesh import Finish, Mesh
from shapes.surface import grid_faces, spline, steps

HELMET = Finish("Helmet")

# From the crown down: height above the middle, half width, reach forward and back.
SHELL = [
    (0.138, 0.012, 0.000, 0.024),
    (0.128, 0.058, 0.055, 0.080),
    (0.100, 0.096, 0.104, 0.122),
    (0.056, 0.119, 0.134, 0.148),
    (0.010, 0.126, 0.148, 0.152),
    (-0.034, 0.125, 0.152, 0.140),
    (-0.070, 0.121, 0.158, 0.122),
    (-0.102, 0.112, 0.154, 0.102),
    (-0.124, 0.092, 0.128, 0.080),
]
VISOR_ROWS = (3, 5.4)  # rings between which the visor lies
VISOR_REACH_DEG = 74  # to either side
SPOILER = ((1.9, 0.0), (2.6, 0.45), (3.3, 1.0), (3.7, 0.0))  # ring, share of the lip's height

# The helmet's middle, from the start of the head's bone: along it, and to the front.
MIDDLE = (0.098, 0.020)


def build(bones, level):
    head = bones["Head"]
    mesh = Mesh()
    rows = (steps(0, 8, 14), np.array([0, 1, 2.4, 4, 6, 8]), np.array([0, 2, 5, 8]))[level]
    sides = (30, 12, 6)[level]
    _add_sheet(mesh, head, rows, np.linspace(-180, 180, sides + 1), 0.0, closed=True)
    if level < 2:
        visor_rows = np.linspace(*VISOR_ROWS, (5, 2)[level])
        angles = np.linspace(-VISOR_REACH_DEG, VISOR_REACH_DEG, (13, 5)[level])
        _add_sheet(mesh, head, visor_rows, angles, 0.004)
    if level == 0:
        _add_spoiler(mesh, head)
    return mesh


def uv(row, angle_deg):
    """Around from the back over the left, front and right; up from the neck to the crown."""
    return 0.5 + angle_deg / 360, 1 - row / (len(SHELL) - 1)


def shell_point(row, angle_deg, lift=0.0):
    """From the helmet's middle: to the right, up, forward."""
    height, width, front, back = spline(np.array(SHELL), row)
    angle = np.radians(angle_deg)
    out = np.cos(angle)
    reach = front if out > 0 else back
    scale = 1 + lift / 0.13
    return np.array([width * np.sin(angle) * scale, height, reach * out * scale])


def _add_sheet(mesh, head, rows, angles, lift, closed=False):
    points, uvs = [], []
    for row in rows:
        for angle in angles:
            points.append(_place(head, shell_point(row, angle, lift)))
            uvs.append(uv(row, angle))
    faces = grid_faces(len(rows), len(angles))
    if closed:
        count, last = len(angles) - 1, (len(rows) - 1) * len(angles)
        faces += [tuple(range(count)), tuple(reversed(range(last, last + count)))]
    mesh.add(points, faces, HELMET, uvs, _place(head, (0, 0, 0)), [{"Head": 1.0}] * len(points))


def _add_spoiler(mesh, head):
    """A lip at the back that calms the air. It runs out into the shell at both ends."""
    # The picture's edge runs down the middle of the back.
    for first, last in ((128, 180), (-180, -128)):
        angles = np.linspace(first, last, 7)
        lips = 0.026 * np.sin(np.radians(np.abs(angles) - 128) * 90 / 52) ** 0.6
        points, uvs = [], []
        for row, share in SPOILER:
            for angle, lip in zip(angles, lips):
                # Its edge lies a little below the shell, whose facets would show through.
                points.append(_place(head, shell_point(row, angle, share * lip - 0.001)))
                uvs.append(uv(row, angle))
        inside, weights = _place(head, (0, 0, 0)), [{"Head": 1.0}] * len(points)
        mesh.add(points, grid_faces(len(SPOILER), 7), HELMET, uvs, inside, weights)


def _place(head, point):
    right, up, forward = point
    return head.at(right, up + MIDDLE[0], -forward - MIDDLE[1])
