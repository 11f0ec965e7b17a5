"""A gloved right fist around the grip."""

import numpy as np

from rider.skin import add_skin
from shapes.loft import Ring

# Across the hand from the forefinger on, with its length.
FINGERS = ((-0.031, 0.97), (-0.0105, 1.04), (0.0105, 1.0), (0.031, 0.88))


def add(mesh, bones):
    """With fingers, for whoever comes close."""
    hand, arm = bones["Hand_R"], bones["LowerArm_R"]
    palm = [(0, -0.030, 0.002), (0, 0.012, 0.009), (0, 0.050, 0.009), (0, 0.068, 0.000)]
    _add_tube(mesh, hand, palm, (0.025, 0.027, 0.025, 0.015), 10, flat=1.72)
    for across, length in FINGERS:
        line = (
            (0.046, 0.011),
            (0.080, 0.007),
            (0.101 * length, -0.020),
            (0.086 * length, -0.047),
            (0.056, -0.050),
        )
        finger = [(across, along, out) for along, out in line]
        _add_tube(mesh, hand, finger, (0.0125, 0.0135, 0.0125, 0.0115, 0.009), 6)
    # It closes the fist from the bike's side.
    thumb = [(-0.026, 0.005, -0.006), (-0.047, 0.030, -0.020), (-0.040, 0.058, -0.040), (-0.018, 0.070, -0.058)]
    _add_tube(mesh, hand, thumb, (0.018, 0.0165, 0.0140, 0.010), 6)
    _add_cuff(mesh, hand, arm)


def add_stump(mesh, hand, level):
    """Back of the hand, knuckles, and fingers that curl back under, all in one."""
    # Along the bone, out of the hand's back, half width, half thickness, turn in degrees.
    curl = [
        (-0.030, 0.004, 0.034, 0.030, 0),
        (0.062, 0.008, 0.043, 0.020, 15),
        (0.088, -0.042, 0.040, 0.014, 125),
    ]
    if level > 1:
        curl = curl[:2]
    rings = []
    for along, out, width, thickness, turn_deg in curl:
        turn = np.radians(turn_deg)
        back = np.cos(turn) * hand.Back + np.sin(turn) * hand.Along
        rings.append(Ring(hand.at(0, along, out), width * hand.Side, thickness * back, 0.3))
    add_skin(mesh, "glove", rings, [{"Hand_R": 1.0}] * len(rings), (8, 6, 4)[level])


def _add_tube(mesh, hand, path, radii, sides, flat=1.0):
    """Along places on the hand, `flat` times as wide as thick."""
    path = np.array([hand.at(*place) for place in path])
    rings = []
    for centre, along, radius in zip(path, np.gradient(path, axis=0), radii):
        along = along / np.linalg.norm(along)
        across = hand.Side - along * np.dot(hand.Side, along)
        across = across / np.linalg.norm(across)
        rings.append(Ring(centre, radius * flat * across, radius * np.cross(along, across)))
    # The picture's upper end is the cuff.
    downs = np.linspace(0.55, 0.95, len(rings))
    add_skin(mesh, "glove", rings, [{"Hand_R": 1.0}] * len(rings), sides, downs)


def _add_cuff(mesh, hand, arm):
    """The gauntlet over the sleeve's end."""
    start, end = hand.Start - 0.080 * arm.Along, hand.Start + 0.012 * arm.Along
    outline = ((0, 0.044), (0.04, 0.051), (0.45, 0.046), (1, 0.035))
    rings = [
        Ring(start + share * (end - start), radius * arm.Side, radius * arm.Back)
        for share, radius in outline
    ]
    weights = [{"LowerArm_R": 1.0}] * 3 + [{"LowerArm_R": 0.5, "Hand_R": 0.5}]
    add_skin(mesh, "glove", rings, weights, 12, (0, 0.02, 0.24, 0.45))
