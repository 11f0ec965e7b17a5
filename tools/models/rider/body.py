"""The rider in his leathers, modelled around his bones as he sits on the bike."""

import numpy as np

from rider import hand
from rider.chain import Chain
from rider.skin import SUIT, add_skin
from rider.suit_atlas import PATCHES
from shapes.loft import Ring
from shapes.mesh import Mesh
from shapes.surface import grid_faces, spline, steps

# Rings, from the upper end down: metres from the start of the first bone, half width, half depth,
# shift out of the back. Suits are painted by their numbers, so a ring that is moved takes its piece
# of the pattern along.
TORSO = [
    (0.590, 0.060, 0.060, 0.000),
    (0.540, 0.080, 0.072, -0.002),
    (0.510, 0.142, 0.088, -0.002),
    (0.480, 0.190, 0.104, 0.000),
    (0.430, 0.206, 0.122, 0.002),
    (0.350, 0.186, 0.126, 0.000),
    (0.260, 0.156, 0.108, 0.000),
    (0.165, 0.138, 0.099, 0.000),
    (0.080, 0.150, 0.110, 0.000),
    (-0.005, 0.168, 0.126, 0.000),
    (-0.070, 0.158, 0.118, -0.004),
    (-0.105, 0.105, 0.080, -0.010),
]
ARM = [
    (-0.066, 0.030, 0.032, 0.0),
    (-0.022, 0.070, 0.071, 0.0),
    (0.042, 0.077, 0.077, 0.0),
    (0.130, 0.063, 0.065, 0.0),
    (0.215, 0.055, 0.056, 0.0),
    (0.270, 0.056, 0.057, 0.0),
    (0.315, 0.056, 0.058, 0.0),
    (0.370, 0.054, 0.057, 0.0),
    (0.450, 0.045, 0.047, 0.0),
    (0.520, 0.036, 0.036, 0.0),
]
LEG = [
    (-0.020, 0.088, 0.092, 0.0),
    (0.060, 0.096, 0.102, 0.0),
    (0.160, 0.088, 0.092, 0.0),
    (0.280, 0.074, 0.078, 0.0),
    (0.370, 0.066, 0.068, 0.0),
    (0.425, 0.066, 0.066, 0.0),
    (0.480, 0.062, 0.062, 0.0),
    (0.550, 0.060, 0.064, 0.004),
    (0.620, 0.056, 0.060, 0.004),
]
BOOT = [
    (0.595, 0.064, 0.068, 0.002),
    (0.640, 0.062, 0.066, 0.002),
    (0.730, 0.050, 0.056, 0.0),
    (0.810, 0.044, 0.050, 0.0),
    (0.860, 0.040, 0.046, 0.0),
]

# Which rings a level has; fractions lie between two.
KEPT = {
    "torso": (steps(0, 11, 20), (0, 2, 4, 5, 7, 9, 11), (1, 4, 7, 9, 11)),
    "arm": (steps(0, 9, 15), (0, 1, 3, 5, 7, 9), (1, 5, 9)),
    "leg": (range(9), (0, 1, 3, 5, 6, 8), (0, 5, 8)),
    "boot": (range(5), (0, 2, 4), (0, 4)),
}

SHELL_SIDES = 12


def build(bones, level, sleeves=ARM):
    mesh = Mesh()
    spine = Chain(bones, ("Hips", "Spine", "Chest", "Neck"), joint_length=0.20)
    _add_part(mesh, spine, "torso", TORSO, (22, 10, 6)[level], level, squareness=0.12)
    half = Mesh()
    arm = Chain(bones, ("UpperArm_R", "LowerArm_R"))
    _add_part(half, arm, "arm", sleeves, (14, 7, 4)[level], level)
    leg = Chain(bones, ("UpperLeg_R", "LowerLeg_R"), joint_length=0.15)
    _add_part(half, leg, "leg", LEG, (12, 7, 4)[level], level)
    _add_part(half, leg, "boot", BOOT, (10, 6, 4)[level], level)
    _add_foot(half, bones["Foot_R"], level)
    if level == 0:
        hand.add(half, bones)
        _add_shells(half, bones, arm, leg)
        _add_collar(mesh, spine)
    else:
        hand.add_stump(half, bones["Hand_R"], level)
    mesh.merge(half)
    mesh.merge(half.mirrored(rename=_other_side))
    if level < 2:
        _add_hump(mesh, bones["Chest"], level)
    return mesh


def _add_part(mesh, chain, part, rings, sides, level, squareness=0.0):
    """`chain` gives the line, `rings` the girth along it."""
    rings = np.array(rings)
    kept = np.array(KEPT[part][level])
    shown = [spline(rings, number) for number in kept]
    places = [chain.at(distance) for distance, *_ in shown]
    add_skin(
        mesh,
        part,
        [
            Ring(
                place.Centre + shift * place.Back,
                width * place.Side,
                depth * place.Back,
                squareness,
            )
            for place, (_, width, depth, shift) in zip(places, shown)
        ],
        [place.Weights for place in places],
        sides,
        kept / (len(rings) - 1),
    )


def _add_foot(mesh, foot, level):
    """From the heel to the toes: along the bone, height, half width, half height."""
    outline = [
        (-0.075, -0.030, 0.026, 0.030),
        (-0.050, -0.022, 0.037, 0.044),
        (0.020, -0.014, 0.042, 0.046),
        (0.100, -0.004, 0.046, 0.034),
        (0.160, -0.002, 0.044, 0.027),
        (0.200, 0.000, 0.026, 0.016),
    ]
    if level:
        outline = outline[1::2] if level == 1 else outline[1::4]
    rings = [
        Ring(foot.at(0, along, height), width * foot.Side, depth * foot.Back, 0.25)
        for along, height, width, depth in outline
    ]
    add_skin(mesh, "boot", rings, [{"Foot_R": 1.0}] * len(rings), (8, 6, 4)[level])


def _add_shells(mesh, bones, arm, leg):
    """Hard caps where a fall hits first: shoulder, elbow, and the puck on the outside of the knee."""
    chest, upper, lower = bones["Chest"], bones["UpperArm_R"], bones["LowerArm_R"]
    shoulder = chest.Side + 0.55 * chest.Along - 0.1 * chest.Back
    _add_shell(mesh, "shell", arm, ARM, 0.030, (0.068, 0.150), shoulder, 0.007)
    elbow = upper.Along - lower.Along
    _add_shell(mesh, "shell", arm, ARM, 0.290, (0.058, 0.150), elbow, 0.008)
    _add_shell(mesh, "slider", leg, LEG, 0.462, (0.052, 0.120), bones["LowerLeg_R"].Side, 0.020)


def _add_shell(mesh, part, chain, rings, middle, reach, out, height):
    """An oval that lies on a limb, so many metres along it and on the side that looks to `out`. `reach` is
    how far it goes to either side: in metres along the limb, as a share of a turn around it."""
    rings, (along, around) = np.array(rings), reach
    girths = np.array([spline(rings, number) for number in steps(0, len(rings) - 1, 200)])
    points, uvs, weights = [], [], []
    for share, lift in ((0.02, 1.0), (0.55, 0.95), (0.85, 0.7), (1.0, -0.3)):
        for angle in steps(0, 2 * np.pi, SHELL_SIDES)[:-1]:
            down, across = share * np.cos(angle), share * np.sin(angle)
            distance = middle + along * down
            place = chain.at(distance)
            _, width, depth, _ = girths[np.argmin(np.abs(girths[:, 0] - distance))]
            turn = np.arctan2(np.dot(out, place.Side), -np.dot(out, place.Back))
            turn += 2 * np.pi * around * across
            side = (width + lift * height) * np.sin(turn) * place.Side
            points.append(place.Centre + side - (depth + lift * height) * np.cos(turn) * place.Back)
            uvs.append(PATCHES[part].uv(0.5 + across / 3, 0.5 + down / 3))
            weights.append(place.Weights)
    faces = [tuple(range(SHELL_SIDES)), *grid_faces(4, SHELL_SIDES, closed=True)]
    mesh.add(points, faces, SUIT, uvs, chain.at(middle).Centre, weights)


def _add_collar(mesh, spine):
    """Stands up around the neck, below the helmet."""
    torso = np.array(TORSO)
    rings, weights = [], []
    for number, out in ((1.75, -0.004), (1.45, 0.010), (1.0, 0.011), (0.45, 0.014), (0.40, 0.006)):
        distance, width, depth, shift = spline(torso, number)
        place = spine.at(distance)
        centre = place.Centre + shift * place.Back
        rings.append(Ring(centre, (width + out) * place.Side, (depth + out) * place.Back))
        weights.append(place.Weights)
    add_skin(mesh, "collar", rings, weights, 18)


def _add_hump(mesh, chest, level):
    """The hump that leads the air from the helmet down the back."""
    # Along the chest, out of the back, half width, half height.
    outline = [
        (0.272, 0.100, 0.034, 0.022),
        (0.250, 0.116, 0.060, 0.044),
        (0.195, 0.124, 0.074, 0.056),
        (0.125, 0.116, 0.064, 0.046),
        (0.060, 0.104, 0.042, 0.026),
        (0.010, 0.094, 0.018, 0.008),
    ]
    outline = outline[1::2] if level else [spline(np.array(outline), at) for at in steps(0, 5, 9)]
    rings = [
        Ring(chest.at(0, along, out), width * chest.Side, height * chest.Back)
        for along, out, width, height in outline
    ]
    add_skin(mesh, "hump", rings, [{"Chest": 1.0}] * len(rings), (14, 8)[level])


def _other_side(bone):
    return bone[:-1] + "L" if bone.endswith("_R") else bone
