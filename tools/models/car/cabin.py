"""What is seen through the windows, and the engine under the bonnet."""

import numpy as np

from car.finishes import part
from car.measures import DIAL_RADIUS, DIAL_X, DIAL_Y, DIAL_Z, DRIVER_X
from shapes.mesh import Mesh
from shapes.solids import box, plate, tube

SEAT = [(-0.02, 0.46), (0.02, 0.36), (-0.46, 0.32), (-0.50, 0.44), (-0.66, 1.02), (-0.56, 1.05), (-0.38, 0.50)]
BENCH = [(-0.72, 0.46), (-0.72, 0.32), (-1.08, 0.32), (-1.14, 0.86), (-1.04, 0.88), (-0.98, 0.50)]


def build_seats():
    mesh = Mesh()
    for x in (DRIVER_X, -DRIVER_X):
        mesh.add(*plate(SEAT, x - 0.24, x + 0.24), part("seat"))
        mesh.add(*box((x, 1.085, -0.615), (0.24, 0.13, 0.07), 0.015), part("seat"))
    mesh.add(*plate(BENCH, -0.62, 0.62), part("seat"))
    return mesh


def build_dashboard():
    mesh = Mesh()
    shelf = [(0.74, 0.835), (0.50, 0.845), (0.44, 0.80), (0.46, 0.66), (0.72, 0.60)]
    mesh.add(*plate(shelf, -0.72, 0.72), part("trim"))
    hood = [(0.54, 0.835), (0.50, 0.940), (0.40, 0.938), (0.418, 0.930), (0.418, 0.80)]
    mesh.add(*plate(hood, DRIVER_X - 0.17, DRIVER_X + 0.17), part("trim"))
    for x in (-DIAL_X, DIAL_X):
        add_dial(mesh, np.array((DRIVER_X + x, DIAL_Y, DIAL_Z)))
    return mesh


def add_dial(mesh, middle):
    """Seen by the driver. The game adds the needle, which turns clockwise from the lower left to the lower right."""

    def at(turn, radius, before=0.0):
        return middle + (-radius * np.sin(turn), -radius * np.cos(turn), -before)

    def add(points, finish):
        mesh.add(points, [tuple(range(len(points)))], part(finish), inside=middle + (0, 0, 1))

    add([at(turn, DIAL_RADIUS) for turn in np.arange(24) * np.pi / 12], "dark")
    for number, turn in enumerate(np.radians(np.linspace(45, 315, 11))):
        inner, half = (0.70, 0.05) if number % 2 else (0.62, 0.08)
        corners = [(turn - half, inner), (turn + half, inner), (turn + half * 0.8, 0.94), (turn - half * 0.8, 0.94)]
        add([at(a, radius * DIAL_RADIUS, 0.0008) for a, radius in corners], "paint" if number > 8 else "plate")


def build_steering_wheel():
    """Around its own middle; the driver looks along its z axis."""
    mesh = Mesh()
    turns = np.linspace(0, 2 * np.pi, 21)
    rim = [(0.175 * np.sin(turn), 0.175 * np.cos(turn), 0) for turn in turns]
    mesh.add(*tube(rim, 0.013, 6, ends=False), part("trim"))
    for turn in (0.5 * np.pi, np.pi, 1.5 * np.pi):
        end = (0.17 * np.sin(turn), 0.17 * np.cos(turn), 0)
        # As dull as the engine: bright metal would mirror the sky in the driver's face.
        mesh.add(*tube([(0, 0, 0.015), end], 0.012, 4), part("engine"))
    mesh.add(*tube([(0, 0, -0.012), (0, 0, 0.03)], 0.035, 10), part("trim"))
    mesh.add(*tube([(0, 0, 0.03), (0, 0, 0.22)], 0.02, 6), part("trim"))
    return mesh


def build_engine():
    mesh = Mesh()
    mesh.add(*box((0, 0.50, 1.20), (0.34, 0.34, 0.52), 0.03), part("engine"))
    mesh.add(*box((0, 0.685, 1.20), (0.20, 0.05, 0.48), 0.02), part("paint"))
    for z in (1.02, 1.14, 1.26, 1.38):
        mesh.add(*tube([(0.08, 0.66, z), (0.24, 0.62, z)], 0.022, 6), part("alloy"))
    mesh.add(*box((0, 0.50, 1.68), (0.74, 0.34, 0.05)), part("alloy"))
    mesh.add(*box((-0.33, 0.58, 0.92), (0.18, 0.16, 0.24), 0.01), part("trim"))
    return mesh
