"""What turns with the handlebar, and what slides along the fork with the front wheel."""

import numpy as np

from bike.finishes import part
from bike.measures import FRONT_AXLE, GRIP_INNER, GRIP_OUTER, STEERING_AXIS, WHEEL_RADIUS
from shapes.mesh import Mesh
from shapes.solids import box, tube, turned

LEG_X = 0.098


def build_handlebar(level):
    mesh = Mesh()
    top, bottom = _on_leg(0.90), _on_leg(0.60)
    half = Mesh()
    half.add(*tube([bottom, top], 0.027, (8, 5, 3)[level]), part("gold"))
    if level == 2:
        mesh.merge(half)
        mesh.merge(half.mirrored())
        return mesh
    half.add(*tube([_on_leg(0.866), GRIP_INNER], 0.014, (6, 4)[level]), part("black"))
    grip = [GRIP_INNER, GRIP_INNER + 0.08 * (GRIP_OUTER - GRIP_INNER), GRIP_OUTER]
    half.add(*tube(grip, [0.022, 0.0165, 0.0165], (7, 5)[level]), part("seat"))
    if level == 0:
        lever = [
            GRIP_INNER + [0, 0, 0.03],
            GRIP_INNER + [0.045, -0.006, 0.052],
            GRIP_OUTER + [-0.005, -0.01, 0.05],
        ]
        half.add(*tube(lever, 0.006, 4), part("steel"))
    mesh.merge(half)
    mesh.merge(half.mirrored())
    clamp = (top + _on_leg(0.90) * [-1, 1, 1]) / 2
    mesh.add(*box(clamp - [0, 0.004, 0.012], (0.255, 0.024, 0.07), 0.006), part("alloy"))
    return mesh


def build_fork(level):
    mesh = Mesh()
    half = Mesh()
    half.add(*tube([_on_leg(0.315), _on_leg(0.66)], 0.020, (8, 5, 3)[level]), part("steel"))
    if level == 2:
        mesh.merge(half)
        mesh.merge(half.mirrored())
        return mesh
    foot = _on_leg(0.335)
    half.add(
        *box(foot + [0, 0, -0.01], (0.040, 0.085, 0.060), 0.010 if level == 0 else 0), part("black")
    )
    half.add(
        *box(
            FRONT_AXLE + [0.084, 0.075, -0.115], (0.046, 0.100, 0.050), 0.008 if level == 0 else 0
        ),
        part("caliper")
    )
    mesh.merge(half)
    mesh.merge(half.mirrored())
    _add_fender(mesh, level)
    return mesh


def _add_fender(mesh, level):
    gap = WHEEL_RADIUS + 0.016
    section = [
        (-0.074, gap - 0.045),
        (-0.060, gap - 0.008),
        (0, gap + 0.008),
        (0.060, gap - 0.008),
        (0.074, gap - 0.045),
    ]
    points, faces = turned(section, (8, 4)[level], FRONT_AXLE, (46, 156))
    mesh.add(points, faces, part("carbon"), inside=FRONT_AXLE)


def _on_leg(height):
    """The middle of the right fork leg at this height; the leg goes through the axle."""
    along = (height - FRONT_AXLE[1]) / STEERING_AXIS[1]
    return FRONT_AXLE + STEERING_AXIS * along + np.array([LEG_X, 0, 0])
