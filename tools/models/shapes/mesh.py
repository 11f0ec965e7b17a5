"""A mesh under construction.

Everything is authored in the game's axes: x right, y up, z forward, metres, the origin on the
ground between the wheels. Only `shapes/scene.py` knows Blender's.
"""

from dataclasses import dataclass

import numpy as np


@dataclass(frozen=True)
class Finish:
    """What a face is made of: a material by name, and a colour cell where that has a palette."""

    material: str
    cell: str = ""


class Mesh:
    def __init__(self):
        self.points = np.zeros((0, 3))
        self.faces = []  # tuples of point numbers
        self.finishes = []  # one a face
        self.uvs = []  # one a face: an array of corners × 2, or None where the finish decides
        self.groups = []  # one a point: {bone name: weight}

    def add(self, points, faces, finish, uvs=None, inside=None, weights=None):
        """Adds a piece, turned so that it looks away from the point `inside` (its own middle
        unless given). `uvs` holds a texture position for each point."""
        points = np.asarray(points, dtype=float)
        if inside is None:
            inside = points.mean(axis=0)
        if _outwardness(points, faces, np.asarray(inside, dtype=float)) < 0:
            faces = [tuple(reversed(face)) for face in faces]
        first = len(self.points)
        self.points = np.vstack([self.points, points])
        for face in faces:
            self.faces.append(tuple(first + corner for corner in face))
            self.finishes.append(finish)
            self.uvs.append(None if uvs is None else np.asarray([uvs[corner] for corner in face]))
        self.groups.extend(weights if weights is not None else [{}] * len(points))

    def merge(self, other):
        first = len(self.points)
        self.points = np.vstack([self.points, other.points])
        self.faces.extend(tuple(first + corner for corner in face) for face in other.faces)
        self.finishes.extend(other.finishes)
        self.uvs.extend(other.uvs)
        self.groups.extend(other.groups)

    def move(self, offset):
        self.points = self.points + offset

    def mirrored(self, rename=lambda bone: bone):
        """The same on the other side, in the same colours."""
        copy = Mesh()
        copy.points = self.points * [-1, 1, 1]
        copy.faces = [tuple(reversed(face)) for face in self.faces]
        copy.finishes = list(self.finishes)
        copy.uvs = [None if uv is None else uv[::-1] for uv in self.uvs]
        copy.groups = [{rename(b): w for b, w in group.items()} for group in self.groups]
        return copy

    def triangle_count(self):
        return sum(len(face) - 2 for face in self.faces)


def face_normal(points, face):
    """Length is twice the face's area. Points out of faces that run clockwise as seen from
    outside: the game's axes are left-handed."""
    corners = points[list(face)]
    following = np.roll(corners, -1, axis=0)
    return -np.cross(corners, following).sum(axis=0)


def _outwardness(points, faces, inside):
    return sum(
        np.dot(face_normal(points, face), points[list(face)].mean(axis=0) - inside)
        for face in faces
    )
