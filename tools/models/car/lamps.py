"""Panes and lamps: each is an object of its own, which breaks by itself."""

import numpy as np

from car.body import (
    DOOR_WINDOW,
    MIDDLE,
    QUARTER_WINDOW,
    REAR_WINDOW,
    SCREEN,
    WINDOW_TOP,
    end,
    greenhouse,
    window,
)
from car.finishes import LAMP, PANE
from car.panels import sheet
from shapes.mesh import Mesh
from shapes.solids import turned

# Round, on the right half of the nose: share of the half width, height, radius.
HEAD_LAMPS = ((0.735, 0.571, 0.074), (0.515, 0.571, 0.066))

# On the right half of the tail, from the outside inwards: shares of the half width.
TAIL_LAMPS = {"Turn": (0.90, 0.75), "Brake": (0.735, 0.50), "Reverse": (0.485, 0.36)}
TAIL_LAMP_HEIGHTS = (0.622, 0.735)


def build_screen(is_front):
    mesh = Mesh()
    at = window(SCREEN if is_front else REAR_WINDOW, is_front)
    sheet(mesh, at, np.linspace(0.02, 0.98, 6), np.linspace(-0.985, 0.985, 9), PANE, MIDDLE)
    return mesh


def build_side_window(side, is_door):
    mesh = Mesh()
    front, back = DOOR_WINDOW if is_door else QUARTER_WINDOW

    def at(up, share):
        edge = np.array(front) + (np.array(back) - front) * share
        return greenhouse(side, up, edge)

    sheet(mesh, at, np.linspace(0.01, WINDOW_TOP, 5), np.linspace(0, 1, 6), PANE, MIDDLE)
    return mesh


def build_head_lamps(side):
    mesh = Mesh()
    for share, height, radius in HEAD_LAMPS:
        middle = end(True)(height, share, 0.012)
        _add_lens(mesh, middle, radius, 0.028)
    return mesh if side > 0 else mesh.mirrored()


def add_lamp_rings(mesh, ring):
    """The bright rims around the round lamps, which stay when the glass is gone."""
    half = Mesh()
    for share, height, radius in HEAD_LAMPS:
        middle = np.array(end(True)(height, share, 0))
        profile = [(0.0, radius + 0.016), (0.026, radius + 0.012), (0.026, radius), (0.006, radius)]
        points, faces = turned(profile, 18)
        half.add(points[:, [2, 1, 0]] + middle, faces, ring)
    mesh.merge(half)
    mesh.merge(half.mirrored())


def build_front_turn(side):
    """A slim lamp in the bumper."""
    mesh = Mesh()

    def at(y, x):
        return x, y, 1.962 - 1.05 * (x - 0.30) ** 2 + 0.006

    sheet(mesh, at, (0.412, 0.432), np.linspace(0.40, 0.60, 5), LAMP, MIDDLE)
    return mesh if side > 0 else mesh.mirrored()


def build_tail_lamp(kind, side):
    mesh = Mesh()
    surface = end(False)
    outer, inner = TAIL_LAMPS[kind]

    def at(y, share):
        return surface(y, share, 0.016)

    sheet(mesh, at, np.linspace(*TAIL_LAMP_HEIGHTS, 3), np.linspace(inner, outer, 4), LAMP, MIDDLE)
    return mesh if side > 0 else mesh.mirrored()


def _add_lens(mesh, middle, radius, depth):
    bulge = [(0.0, radius), (depth * 0.6, radius * 0.72), (depth * 0.92, radius * 0.36), (depth, 0.002)]
    points, faces = turned(bulge, 18)
    mesh.add(points[:, [2, 1, 0]] + middle, faces, LAMP, inside=np.array(middle) - [0, 0, 1])
