"""The rider in his leathers, modelled around his bones as he sits on the bike."""

import numpy as np

from rider.chain import Chain
from rider.suit_atlas import PATCHES
from shapes.loft import Ring, loft
from shapes.mesh import Finish, Mesh

SUIT = Finish("Suit")

# Rings, from the upper end down: metres from the start of the first bone, half width, half depth, shift out of the back.
TORSO = [
    (.590, .058, .058, .000),
    (.540, .062, .060, -.004),
    (.510, .105, .072, -.004),
    (.480, .160, .092, .000),
    (.430, .184, .112, .004),
    (.350, .170, .116, .002),
    (.260, .150, .106, .000),
    (.165, .142, .102, .000),
    (.080, .160, .116, .000),
    (-.005, .176, .130, .000),
    (-.070, .158, .118, -.004),
    (-.105, .105, .080, -.010),
]
ARM = [
    (-.055, .050, .052, .0),
    (-.010, .074, .076, .0),
    (.050, .073, .074, .0),
    (.130, .058, .060, .0),
    (.215, .053, .054, .0),
    (.270, .054, .054, .0),
    (.315, .053, .054, .0),
    (.370, .052, .054, .0),
    (.450, .043, .044, .0),
    (.520, .036, .036, .0),
]
LEG = [
    (-.020, .088, .092, .0),
    (.060, .096, .102, .0),
    (.160, .088, .092, .0),
    (.280, .074, .078, .0),
    (.370, .066, .068, .0),
    (.425, .066, .066, .0),
    (.480, .062, .062, .0),
    (.550, .060, .064, .004),
    (.620, .056, .060, .004),
]
BOOT = [
    (.595, .064, .068, .002),
    (.640, .062, .066, .002),
    (.730, .050, .056, .0),
    (.810, .044, .050, .0),
    (.860, .040, .046, .0),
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
        mesh, part,
        [
            Ring(place.Centre + shift * place.Back, width * place.Side, depth * place.Back, squareness)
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
    outline = [(-.075, -.030, .026, .030), (-.050, -.022, .037, .044), (.020, -.014, .042, .046),
               (.100, -.004, .046, .034), (.160, -.002, .044, .027), (.200, .000, .026, .016)]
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
    curl = [(-.030, .004, .034, .030, 0), (.015, .010, .041, .024, -8), (.062, .008, .043, .020, 15),
            (.092, -.014, .042, .016, 75), (.088, -.042, .040, .014, 125), (.060, -.052, .036, .012, 170)]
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
    out = np.cross(bones["UpperLeg_R"].Along, knee.Along)
    out = knee.Side if np.dot(knee.Side, [1, 0, 0]) > 0 else -knee.Side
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
    outline = [(.250, .108, .050, .034), (.225, .122, .070, .046), (.170, .124, .076, .048),
               (.090, .112, .062, .034), (.020, .092, .030, .012)]
    if level:
        outline = outline[::2]
    rings = [
        Ring(chest.at(0, along, out), width * chest.Side, height * chest.Back)
        for along, out, width, height in outline
    ]
    _add_skin(mesh, "hump", rings, [{"Chest": 1.0}] * len(rings), (12, 8)[level])


def _other_side(bone):
    return bone[:-1] + "L" if bone.endswith("_R") else bone
