"""What turns with the handlebar, and what slides along the fork with the front wheel."""

import numpy as np

from bike.finishes import part
from bike.measures import FRONT_AXLE, GRIP_INNER, GRIP_OUTER, STEERING_AXIS, WHEEL_RADIUS
from shapes.mesh import Mesh
from shapes.solids import box, plate, tube, turned

LEG_X = 0.098

# Around the front axle: degrees from the front upwards, and radii.
FOOT = [
    (20, 0.029), (-40, 0.030), (-100, 0.030), (-170, 0.033), (158, 0.058), (164, 0.118),
    (148, 0.124), (139, 0.078), (131, 0.100), (127, 0.164), (104, 0.162), (96, 0.075), (65, 0.034),
]  # fmt: skip
CALIPER = [
    (129, 0.128), (135, 0.114), (152, 0.110), (169, 0.114), (175, 0.128),
    (175, 0.160), (169, 0.174), (152, 0.179), (135, 0.174), (129, 0.160),
]  # fmt: skip
CALIPER_INNER, CALIPER_OUTER = 0.050, 0.122
PISTONS = (142, 162)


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
    if level == 0:
        _add_foot(half)
        _add_caliper(half)
    else:
        half.add(*box(_on_leg(0.335) + [0, 0, -0.01], (0.040, 0.085, 0.060)), part("black"))
        half.add(*box(FRONT_AXLE + [0.084, 0.075, -0.115], (0.046, 0.100, 0.050)), part("caliper"))
    mesh.merge(half)
    mesh.merge(half.mirrored())
    _add_fender(mesh, level)
    return mesh


def _add_foot(mesh):
    """Clamps the axle, and holds the caliper behind the leg at both ends."""
    mesh.add(*plate(_around_axle(FOOT), LEG_X - 0.019, LEG_X + 0.019, bevel=0.006), part("black"))
    end = [(LEG_X + 0.018, 0.017), (LEG_X + 0.024, 0.015), (LEG_X + 0.024, 0)]
    mesh.add(*turned(end, 10, FRONT_AXLE), part("steel"), inside=FRONT_AXLE)


def _add_caliper(mesh):
    """Reaches over the disc's edge; its pistons push from outside."""
    outline = _around_axle(CALIPER)
    mesh.add(*plate(outline, CALIPER_INNER, CALIPER_OUTER, bevel=0.008), part("caliper"))
    for turn in PISTONS:
        z, y = _around_axle([(turn, 0.142)])[0]
        cap = [(CALIPER_OUTER - 0.001, 0.0135), (CALIPER_OUTER + 0.003, 0.0115), (CALIPER_OUTER + 0.003, 0)]
        mesh.add(*turned(cap, 8, (0, y, z)), part("black"), inside=(0, y, z))


def _around_axle(outline):
    """(degrees from the front upwards, radius) as (z, y)."""
    turn, radius = np.radians([row[0] for row in outline]), np.array([row[1] for row in outline])
    return np.column_stack([FRONT_AXLE[2] + radius * np.cos(turn), FRONT_AXLE[1] + radius * np.sin(turn)])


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
