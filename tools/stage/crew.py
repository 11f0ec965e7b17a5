"""Mechanics, as seen from close by: the riders' body in working clothes."""

import math
import sys
from dataclasses import replace
from pathlib import Path

sys.path.append(str(Path(__file__).resolve().parents[1] / "models"))

import numpy as np

from rider import body, helmet
from rider.pose import Limb, Pose, Turn
from rider.skeleton import bones_in
from rider.suit_atlas import PATCHES
from shapes.mesh import face_normal
from sheet import shade

DARK, SHOE, CAP, PADS = shade("#262C39"), shade("#14161C"), shade("#20242E"), shade("#FF7233")
EYES, IRIS = shade("#F4F1EC"), shade("#2A1D18")
EDGE = 0.001  # between two parts of the leathers' picture lies more
# As body.ARM: a short sleeve that lies close, and a bare arm.
SLEEVES = [
    (-0.044, 0.018, 0.020, 0.0), (-0.024, 0.044, 0.050, 0.0), (0.030, 0.058, 0.062, 0.0), (0.175, 0.054, 0.056, 0.0),
    (0.180, 0.043, 0.044, 0.0), (0.250, 0.040, 0.042, 0.0), (0.310, 0.042, 0.043, 0.0), (0.370, 0.042, 0.043, 0.0),
    (0.450, 0.036, 0.037, 0.0), (0.520, 0.030, 0.031, 0.0),
]  # fmt: skip
COLLAR, BELT, HEM = 0.09, 0.75, 0.42  # where the shirt begins, and where it and its sleeves end
UNSEEN = ("hump", "shell", "slider", "collar")  # what only riders wear

STANDING = Pose(
    Hips=(0, 0.915, 0), Pelvis=Turn(90), Waist=Turn(88), Chest=Turn(92), Neck=Turn(86), Head=Turn(90),
    RightFoot=Limb((0.13, 0.088, -0.03), (0.1, 0, 1), (0.25, -0.12, 1)),
    LeftFoot=Limb((-0.13, 0.088, -0.03), (-0.1, 0, 1), (-0.25, -0.12, 1)),
    RightHand=Limb((0.24, 0.86, 0.06), (0.5, 0, -1), (0, -1, 0.2), (0, 0, -1)),
    LeftHand=Limb((-0.24, 0.86, 0.06), (-0.5, 0, -1), (0, -1, 0.2), (0, 0, 1)),
)  # fmt: skip
ARMS_CROSSED = replace(
    STANDING,
    RightHand=Limb((-0.07, 1.18, 0.24), (1, -0.8, 0.1), (-1, 0.2, 0), (0, 1, 0)),
    LeftHand=Limb((0.07, 1.14, 0.20), (-1, -0.8, 0.1), (1, 0.2, 0), (0, -1, 0)),
)
HAND_UP = replace(STANDING, RightHand=Limb((0.30, 1.42, 0.22), (0.8, -1, 0.1), (0.1, 1, 0.1), (-1, 0, 0)))


def mechanic(scenery, shirts, pose, place, turn_deg, skin):
    """`shirts` takes what has the team's colour."""
    bones = bones_in(pose)
    mesh = body.build(bones, 0, SLEEVES)
    sine, cosine = math.sin(math.radians(turn_deg)), math.cos(math.radians(turn_deg))
    turn = np.array([[cosine, 0, -sine], [0, 1, 0], [sine, 0, cosine]])
    normals = np.zeros_like(mesh.points)
    for face in mesh.faces:
        normals[list(face)] += face_normal(mesh.points, face)
    normals /= np.maximum(np.linalg.norm(normals, axis=1, keepdims=True), 1e-9)
    points, normals = mesh.points @ turn + place, normals @ turn
    for face, uvs in zip(mesh.faces, mesh.uvs):
        part, down = _worn(uvs.mean(axis=0))
        if part in UNSEEN:
            continue
        sheet, colour = {
            "torso": (scenery, skin) if down < COLLAR else (shirts, shade("#FFFFFF")) if down < BELT else (scenery, DARK),
            "arm": (shirts, shade("#FFFFFF")) if down < HEM else (scenery, skin),
            "leg": (scenery, DARK),
            "boot": (scenery, SHOE),
            "glove": (scenery, SHOE),
        }[part]
        _add(sheet, points, normals, face, colour)
    _add_head(scenery, bones["Head"], turn, place, skin)


def _worn(uv):
    """The part of the leathers at this place of their picture, and how far down it lies."""
    for part, patch in PATCHES.items():
        left, bottom, right, top = patch.Area
        if left - EDGE <= uv[0] <= right + EDGE and bottom - EDGE <= uv[1] <= top + EDGE:
            return part, (top - uv[1]) / (top - bottom)
    raise ValueError(uv)


def _add(sheet, points, normals, face, colour):
    for i in range(1, len(face) - 1):
        for corner in (face[0], face[i], face[i + 1]):
            sheet.places.append(tuple(points[corner]))
            sheet.normals.append(tuple(normals[corner]))
            sheet.colours.append(colour)


def _add_head(sheet, head, turn, place, skin):
    """A face below a cap, with a headset."""
    rings = (
        (-0.115, 0.040, 0.055, 0.018), (-0.085, 0.062, 0.076, 0.010), (-0.04, 0.074, 0.092, 0.004),
        (0.02, 0.080, 0.100, 0.000), (0.045, 0.081, 0.101, 0.000), (0.047, 0.088, 0.110, 0.000),
        (0.085, 0.085, 0.104, -0.004), (0.118, 0.062, 0.078, -0.008), (0.132, 0.004, 0.005, -0.010),
    )  # fmt: skip
    _add_rings(sheet, head, turn, place, rings, [skin] * 4 + [CAP] * 4)
    brim = [(x, 0.052 - 0.8 * x * x, z) for x, z in ((-0.07, 0.07), (-0.055, 0.15), (0, 0.18), (0.055, 0.15), (0.07, 0.07))]
    corners = [tuple(_at(head, point) @ turn + place) for point in brim]
    sheet.face(corners, PADS)
    sheet.face(corners[::-1], PADS)
    nose = [_at(head, point) @ turn + place for point in ((0, 0.012, 0.096), (-0.016, -0.03, 0.092), (0, -0.028, 0.122), (0.016, -0.03, 0.092))]
    for face in ((0, 1, 2), (0, 2, 3), (1, 3, 2)):
        sheet.outward([tuple(nose[i]) for i in face], tuple(_at(head, (0, 0, 0)) @ turn + place), skin)
    _add_features(sheet, rings, lambda point: tuple(_at(head, point) @ turn + place), skin)
    for side in (-1, 1):
        cup = [(side * 0.100 + x, 0.0, 0.0) for x in (-0.02, 0.015)]
        a, b = (_at(head, point) @ turn + place for point in cup)
        ring = [
            [p + (_at(head, (0, 0.042 * math.cos(t), 0.036 * math.sin(t))) - _at(head, (0, 0, 0))) @ turn for t in np.linspace(0, 2 * math.pi, 11)]
            for p in (a, b)
        ]
        middle = tuple((a + b) / 2)
        for i in range(10):
            sheet.outward([tuple(p) for p in (ring[0][i], ring[0][i + 1], ring[1][i + 1], ring[1][i])], middle, DARK)
        outer = 1 if side > 0 else 0
        sheet.outward([tuple(p) for p in ring[outer][:-1]], middle, PADS)


def _add_features(sheet, rings, at, skin):
    """Eyes, brows and a mouth, on the face that the rings make."""
    heights, widths, depths, aheads = zip(*rings[:5])

    def patch(x, up, half_width, half_height, colour, over, slope=0.0):
        corners = []
        for turn in np.arange(8) * math.pi / 4:
            right, high = x + half_width * math.cos(turn), up + half_height * math.sin(turn) + slope * math.cos(turn)
            width, depth, ahead = (np.interp(high, heights, values) for values in (widths, depths, aheads))
            corners.append((right, high, ahead + depth * math.sqrt(1 - (right / width) ** 2) + over))
        sheet.outward([at(corner) for corner in corners], at((0, up, 0)), colour)

    dark = [0.35 * channel for channel in skin]
    for side in (-1, 1):
        patch(side * 0.034, 0.004, 0.0155, 0.0085, EYES, 0.0025)
        patch(side * 0.032, 0.004, 0.0075, 0.0085, IRIS, 0.0040)
        patch(side * 0.035, 0.025, 0.0200, 0.0042, IRIS, 0.0030, slope=side * 0.002)
    patch(0, -0.060, 0.0230, 0.0040, dark, 0.0045)


def _add_rings(sheet, head, turn, place, rings, colours, sides=18):
    turns = np.linspace(0, 2 * math.pi, sides + 1)
    points = np.array([[_at(head, (w * math.sin(t), up, ahead + d * math.cos(t))) for t in turns] for up, w, d, ahead in rings])
    middle = _at(head, (0, 0, 0))
    normals = points - middle
    normals /= np.linalg.norm(normals, axis=2, keepdims=True)
    points, normals = points @ turn + place, normals @ turn
    for k, colour in enumerate(colours):
        for i in range(sides):
            corners = ((k, i), (k, i + 1), (k + 1, i + 1), (k + 1, i))
            places = np.array([points[c] for c in corners])
            out = np.cross(places[1] - places[0], places[2] - places[0])
            if out @ (places[0] - (middle @ turn + place)) < 0:
                corners = corners[::-1]
            _add(sheet, [points[c] for c in corners], [normals[c] for c in corners], range(4), colour)


def _at(head, point):
    right, up, forward = point
    return head.at(right, up + helmet.MIDDLE[0], -forward - helmet.MIDDLE[1])
