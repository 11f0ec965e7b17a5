"""Sheets of metal: cut from functions that say where the body's surface is."""

import numpy as np

from car.finishes import part
from shapes.surface import grid_faces


def sheet(mesh, at, rows, columns, finish, inside):
    """`at(row, column)` is a point; `finish` may be a function of the middle of a face."""
    points = np.array([at(row, column) for row in rows for column in columns])
    faces = grid_faces(len(rows), len(columns))
    _add(mesh, points, faces, finish, inside)


def slab(mesh, at, rows, columns, depth, finish, inside, lining="trim"):
    """A sheet with a back side, `depth` away from it, and a rim between the two."""
    outer = np.array([at(row, column) for row in rows for column in columns])
    faces = grid_faces(len(rows), len(columns))
    _add(mesh, outer, faces, finish, inside)
    inner = outer + depth
    outside = inner.mean(axis=0) - 100 * np.asarray(depth, dtype=float)
    mesh.add(inner, faces, part(lining), inside=outside)

    width = len(columns)
    around = [*range(width), *range(2 * width - 1, len(outer), width)]
    around += [*range(len(outer) - 2, len(outer) - width - 1, -1)]
    around += [*range(len(outer) - 2 * width, 0, -width)]
    rim = np.concatenate([outer[around], inner[around]])
    mesh.add(rim, grid_faces(2, len(around), closed=True), part(lining))


def hollow(mesh, least, most, cell="dark"):
    """An open box, seen from within and from above."""
    (x0, y0, z0), (x1, y1, z1) = least, most
    points = np.array([(x, y, z) for y in (y0, y1) for x, z in ((x0, z0), (x1, z0), (x1, z1), (x0, z1))])
    faces = [(0, 1, 2, 3), *((i, (i + 1) % 4, 4 + (i + 1) % 4, 4 + i) for i in range(4))]
    outwards = len(mesh.faces)
    mesh.add(points, faces, part(cell))
    mesh.faces[outwards:] = [tuple(reversed(face)) for face in mesh.faces[outwards:]]


def steps(first, last, size):
    """Even steps of about this size, both ends included."""
    return np.linspace(first, last, max(int(round(abs(last - first) / size)), 1) + 1)


def _add(mesh, points, faces, finish, inside):
    first = len(mesh.faces)
    is_plain = not callable(finish)
    mesh.add(points, faces, finish if is_plain else part("paint"), inside=inside)
    if is_plain:
        return
    for number in range(first, len(mesh.faces)):
        mesh.finishes[number] = finish(mesh.points[list(mesh.faces[number])].mean(axis=0))
