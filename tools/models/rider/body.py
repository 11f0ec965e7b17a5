"""The rider in his leathers, modelled around his bones as he sits on the bike."""

import numpy as np

from rider.chain import Chain
from rider.suit_atlas import PATCHES
from shapes.loft import Ring, loft
from shapes.mesh import Finish, Mesh

SUIT = Finish("Suit")

# Rings, from the upper end down: metres from the start of the first bone, half width, half depth,
# shift out of the back.
TORSO = [
    (0.590, 0.058, 0.058, 0.000),
    (0.540, 0.062, 0.060, -0.004),
    (0.510, 0.105, 0.072, -0.004),
    (0.480, 0.160, 0.092, 0.000),
    (0.430, 0.184, 0.112, 0.004),
    (0.350, 0.170, 0.116, 0.002),
    (0.260, 0.146, 0.102, 0.000),
    (0.165, 0.132, 0.096, 0.000),
    (0.080, 0.148, 0.110, 0.000),
    (-0.005, 0.168, 0.126, 0.000),
    (-0.070, 0.158, 0.118, -0.004),
    (-0.105, 0.105, 0.080, -0.010),
]
ARM = [
    (-0.055, 0.050, 0.052, 0.0),
    (-0.010, 0.074, 0.076, 0.0),
    (0.050, 0.073, 0.074, 0.0),
    (0.130, 0.058, 0.060, 0.0),
    (0.215, 0.053, 0.054, 0.0),
    (0.270, 0.054, 0.054, 0.0),
    (0.315, 0.053, 0.054, 0.0),
    (0.370, 0.052, 0.054, 0.0),
    (0.450, 0.043, 0.044, 0.0),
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

# Which rings the lower levels keep.
KEPT = {
    "torso": (slice(None), (0, 2, 4, 5, 7, 9, 11), (1, 4, 7, 9, 11)),
    "arm": (slice(None), (0, 1, 3, 5, 7, 9), (1, 5, 9)),
    "leg": (slice(None), (0, 1, 3, 5, 6, 8), (0, 5, 8)),
    "boot": (slice(None), (0, 2, 4), (0, 4)),
}


def build(bones, level):
    mesh = Mesh()
    spine = Chain(bones, ("Hips", "Spine", "Chest", "Neck"), joint_length=0.20)
    _add_part(mesh, spine, "torso", TORSO, (16, 10, 6)[level], level, squareness=0.12)
    half = Mesh()
    arm = Chain(bones, ("UpperArm_R", "LowerArm_R"))
    _add_part(half, arm, "arm", ARM, (10, 7, 4)[level], level)
    leg = Chain(bones, ("UpperLeg_R", "LowerLeg_R"), joint_length=0.15)
    _add_part(half, leg, "leg", LEG, (12, 7, 4)[level], level)
    _add_part(half, leg, "boot", BOOT, (10, 6, 4)[level], level)
    _add_foot(half, bones["Foot_R"], level)
    _add_hand(half, bones["Hand_R"], level)
    if level == 0:
        _add_slider(half, bones)
    mesh.merge(half)
    mesh.merge(half.mirrored(rename=_other_side))
    if level < 2:
        _add_hump(mesh, bones["Chest"], level)
    return mesh


def _add_part(mesh, chain, part, rings, sides, level, squareness=0.0):
    """`chain` gives the line, `rings` the girth along it."""
    kept = KEPT[part][level]
    rings = np.array(rings)[list(kept) if isinstance(kept, tuple) else kept]
    places = [chain.at(distance) for distance in rings[:, 0]]
    _add_skin(
        mesh,
        part,
        [
            Ring(
                place.Centre + shift * place.Back,
                width * place.Side,
                depth * place.Back,
                squareness,
            )
            for place, (_, width, depth, shift) in zip(places, rings)
        ],
        [place.Weights for place in places],
        sides,
    )


def _add_skin(mesh, part, rings, weights, sides, closed_start=True, closed_end=True):
    points, faces, uvs = loft(rings, sides, closed_start, closed_end)
    patch = PATCHES[part]
    uvs = np.array([patch.uv(turn, down) for turn, down in uvs])
    mesh.add(points, faces, SUIT, uvs, weights=[w for w in weights for _ in range(sides + 1)])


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
    _add_skin(mesh, "boot", rings, [{"Foot_R": 1.0}] * len(rings), (8, 6, 4)[level])


def _add_hand(mesh, hand, level):
    """A fist around the grip: back of the hand, knuckles, and fingers that curl back under."""
    # Along the bone, out of the hand's back, half width, half thickness, turn in degrees.
    curl = [
        (-0.030, 0.004, 0.034, 0.030, 0),
        (0.015, 0.010, 0.041, 0.024, -8),
        (0.062, 0.008, 0.043, 0.020, 15),
        (0.092, -0.014, 0.042, 0.016, 75),
        (0.088, -0.042, 0.040, 0.014, 125),
        (0.060, -0.052, 0.036, 0.012, 170),
    ]
    if level:
        curl = curl[::2] if level == 1 else [curl[0], curl[2]]
    rings = []
    for along, out, width, thickness, turn_deg in curl:
        turn = np.radians(turn_deg)
        back = np.cos(turn) * hand.Back + np.sin(turn) * hand.Along
        rings.append(Ring(hand.at(0, along, out), width * hand.Side, thickness * back, 0.3))
    _add_skin(mesh, "glove", rings, [{"Hand_R": 1.0}] * len(rings), (8, 6, 4)[level])


def _add_slider(mesh, bones):
    """The puck on the outside of the knee that touches the asphalt."""
    knee = bones["LowerLeg_R"]
    out = knee.Side
    centre = knee.at(0, 0.035, 0) + 0.056 * out
    across = np.cross(out, knee.Along)
    rings = [
        Ring(centre, 0.040 * knee.Along, 0.034 * across),
        Ring(centre + 0.022 * out, 0.032 * knee.Along, 0.026 * across),
    ]
    _add_skin(mesh, "slider", rings, [{"UpperLeg_R": 0.5, "LowerLeg_R": 0.5}] * 2, 8)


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
    if level:
        outline = outline[1::2]
    rings = [
        Ring(chest.at(0, along, out), width * chest.Side, height * chest.Back)
        for along, out, width, height in outline
    ]
    _add_skin(mesh, "hump", rings, [{"Chest": 1.0}] * len(rings), (12, 8)[level])


def _other_side(bone):
    return bone[:-1] + "L" if bone.endswith("_R") else bone
