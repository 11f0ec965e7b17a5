"""What is seen through the windows, and the engine under the bonnet."""

import numpy as np

from car.finishes import part
from car.measures import DRIVER_X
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
    hood = [(0.52, 0.835), (0.50, 0.905), (0.42, 0.895), (0.43, 0.80)]
    mesh.add(*plate(hood, DRIVER_X - 0.17, DRIVER_X + 0.17), part("trim"))
    for x in (-0.075, 0.075):
        dial = [(DRIVER_X + x + 0.055 * np.sin(a), 0.852 + 0.040 * np.cos(a), 0.4235) for a in np.arange(12) * np.pi / 6]
        mesh.add(dial, [tuple(range(12))], part("plate"), inside=(DRIVER_X, 0.85, 1))
    return mesh


def build_steering_wheel():
    """Around its own middle; the driver looks along its z axis."""
    mesh = Mesh()
    turns = np.linspace(0, 2 * np.pi, 21)
    rim = [(0.175 * np.sin(turn), 0.175 * np.cos(turn), 0) for turn in turns]
    mesh.add(*tube(rim, 0.013, 6, ends=False), part("trim"))
    for turn in (0.5 * np.pi, np.pi, 1.5 * np.pi):
        end = (0.17 * np.sin(turn), 0.17 * np.cos(turn), 0)
        mesh.add(*tube([(0, 0, 0.015), end], 0.012, 4), part("alloy"))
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
