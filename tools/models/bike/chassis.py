"""Frame, engine, seat support, foot pegs and exhaust: what is fixed to the body but not painted."""

import numpy as np

from bike.finishes import part
from bike.measures import PEG_INNER, PEG_OUTER
from shapes.mesh import Mesh
from shapes.solids import box, plate, tube

# Outlines in side view, (z, y).
FRAME = [
    (0.43, 0.86),
    (0.30, 0.74),
    (-0.10, 0.73),
    (-0.25, 0.58),
    (-0.28, 0.36),
    (-0.18, 0.33),
    (-0.13, 0.47),
    (0.0, 0.60),
    (0.30, 0.62),
    (0.46, 0.78),
]
HEEL_GUARD = [(-0.27, 0.45), (-0.30, 0.385), (-0.36, 0.385), (-0.425, 0.455), (-0.40, 0.52)]
RADIATOR = [(0.385, 0.60), (0.35, 0.61), (0.305, 0.30), (0.34, 0.29)]
SEAT_SUPPORT = [(-0.12, 0.74), (-0.24, 0.60), (-0.33, 0.68), (-0.52, 0.79), (-0.40, 0.80)]

EXHAUST = [
    (0.09, 0.22, -0.06),
    (0.150, 0.245, -0.24),
    (0.180, 0.305, -0.42),
    (0.186, 0.375, -0.60),
    (0.186, 0.400, -0.665),
]
EXHAUST_RADII = [0.026, 0.034, 0.050, 0.053, 0.051]
OUTLET_RADIUS = 0.036
# From the silencer up to the seat's support, (x, y, z).
EXHAUST_STRAP = [(0.180, 0.38, -0.50), (0.068, 0.765, -0.42)]


def build(level):
    mesh = Mesh()
    mesh.add(*box((0, 0.45, 0.00), (0.25, 0.36, 0.46)), part("engine"))
    _add_exhaust(mesh, level)
    if level == 2:
        return mesh
    mesh.add(*box((0, 0.80, 0.40), (0.12, 0.17, 0.10)), part("black"))
    mesh.add(*plate(RADIATOR, -0.125, 0.125), part("engine"))

    half = Mesh()
    half.add(*plate(FRAME, 0.10, 0.148, bevel=0.008 if level == 0 else 0), part("frame"))
    half.add(*plate(SEAT_SUPPORT, 0.045, 0.075), part("black"))
    half.add(*tube([PEG_INNER, PEG_OUTER], 0.011, (6, 4)[level]), part("steel"))
    if level == 0:
        half.add(*plate(HEEL_GUARD, 0.140, 0.146), part("carbon"))
    mesh.merge(half)
    mesh.merge(half.mirrored())
    return mesh


def _add_exhaust(mesh, level):
    sides = (10, 6, 4)[level]
    path = EXHAUST if level < 2 else EXHAUST[1::2]
    radii = EXHAUST_RADII if level < 2 else EXHAUST_RADII[1::2]
    mesh.add(*tube(path, radii, sides, ends=level == 2), part("titanium"))
    if level == 2:
        return
    # From behind one sees a rim around a dark outlet; polished, it would be a white ring in any sky.
    end, before = np.array(EXHAUST[-1]), np.array(EXHAUST[-2])
    back = (end - before) / np.linalg.norm(end - before)
    mesh.add(*tube([end - back * 0.004, end + back * 0.006], [EXHAUST_RADII[-1], 0.046], sides), part("frame"))
    mesh.add(*tube([end, end + back * 0.007], OUTLET_RADIUS, sides), part("black"))
    mesh.add(*tube(EXHAUST_STRAP, 0.016, 4, flat=0.5), part("black"))
