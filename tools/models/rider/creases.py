"""How little daylight reaches creases: under the arms, below the helmet, between fingers."""

import numpy as np
from mathutils import Vector
from mathutils.bvhtree import BVHTree

from shapes.mesh import face_normal

REACH = 0.16  # metres: what is further away darkens nothing
DEEPEST = 0.3  # shade where no light comes in at all
RAYS = 48


def shades(meshes):
    """A shade for each point of a figure in several poses: that of the one in which it is most open, because
    nothing follows his movements."""
    return np.max([_shades(mesh) for mesh in meshes], axis=0)


def _shades(mesh):
    tree = BVHTree.FromPolygons([Vector(point) for point in mesh.points], mesh.faces)
    normals = np.zeros_like(mesh.points)
    for face in mesh.faces:
        normals[list(face)] += face_normal(mesh.points, face)
    normals /= np.maximum(np.linalg.norm(normals, axis=1, keepdims=True), 1e-9)
    return np.array([_shade(tree, *point) for point in zip(mesh.points, normals)])


def _shade(tree, point, normal):
    open_share = 0
    for way in WAYS:
        toward = way + normal * 1.02
        toward = toward / np.linalg.norm(toward)
        hit = tree.ray_cast(Vector(point + 0.004 * normal), Vector(toward), REACH)
        open_share += 1 if hit[3] is None else hit[3] / REACH
    return DEEPEST + (1 - DEEPEST) * open_share / RAYS


def _ways():
    """Evenly around a ball."""
    heights = 1 - 2 * (np.arange(RAYS) + 0.5) / RAYS
    turns = np.pi * (1 + 5**0.5) * np.arange(RAYS)
    radii = np.sqrt(1 - heights**2)
    return np.column_stack([radii * np.cos(turns), heights, radii * np.sin(turns)])


WAYS = _ways()
