"""The rider's bones, and where a pose puts them."""

from dataclasses import dataclass

import numpy as np

from rider import measures as build

# Name: parent. Parents come first.
BONES = {
    "Hips": None,
    "Spine": "Hips",
    "Chest": "Spine",
    "Neck": "Chest",
    "Head": "Neck",
    "UpperArm_R": "Chest",
    "LowerArm_R": "UpperArm_R",
    "Hand_R": "LowerArm_R",
    "UpperArm_L": "Chest",
    "LowerArm_L": "UpperArm_L",
    "Hand_L": "LowerArm_L",
    "UpperLeg_R": "Hips",
    "LowerLeg_R": "UpperLeg_R",
    "Foot_R": "LowerLeg_R",
    "UpperLeg_L": "Hips",
    "LowerLeg_L": "UpperLeg_L",
    "Foot_L": "LowerLeg_L",
}


@dataclass(frozen=True)
class Bone:
    """Start and length, and two of its axes: along it, and from its left to its right."""

    Start: np.ndarray
    Along: np.ndarray
    Side: np.ndarray
    Length: float

    @property
    def Back(self):
        """Out of the back of an upright rider."""
        return np.cross(self.Along, self.Side)

    @property
    def End(self):
        return self.Start + self.Along * self.Length

    def at(self, side, along, back):
        return self.Start + side * self.Side + along * self.Along + back * self.Back


def bones_in(pose):
    """Every bone of a rider in this pose."""
    bones = {}
    start = np.array(pose.Hips, dtype=float)
    for name, turn, length in (
        ("Hips", pose.Pelvis, build.PELVIS_LENGTH),
        ("Spine", pose.Waist, build.WAIST_LENGTH),
        ("Chest", pose.Chest, build.CHEST_LENGTH),
        ("Neck", pose.Neck, build.NECK_LENGTH),
        ("Head", pose.Head, build.HEAD_LENGTH),
    ):
        bones[name] = Bone(start, *_axes(turn), length)
        start = bones[name].End
    for side, letter in ((1, "R"), (-1, "L")):
        hand, foot = (
            (pose.RightHand, pose.RightFoot) if side > 0 else (pose.LeftHand, pose.LeftFoot)
        )
        shoulder = bones["Chest"].at(build.SHOULDER[0] * side, *build.SHOULDER[1:])
        hip = bones["Hips"].at(build.HIP[0] * side, *build.HIP[1:])
        _add_limb(
            bones,
            ("UpperArm_", "LowerArm_", "Hand_"),
            letter,
            shoulder,
            hand,
            (build.UPPER_ARM_LENGTH, build.LOWER_ARM_LENGTH, build.HAND_LENGTH),
        )
        _add_limb(
            bones,
            ("UpperLeg_", "LowerLeg_", "Foot_"),
            letter,
            hip,
            foot,
            (build.UPPER_LEG_LENGTH, build.LOWER_LEG_LENGTH, build.FOOT_LENGTH),
        )
    return bones


def _axes(turn):
    """Along and side of a piece of the back."""
    rise, tilt, yaw = np.radians([turn.Rise, turn.Tilt, turn.Yaw])
    lean = np.array([[np.cos(tilt), np.sin(tilt), 0], [-np.sin(tilt), np.cos(tilt), 0], [0, 0, 1]])
    look = np.array([[np.cos(yaw), 0, np.sin(yaw)], [0, 1, 0], [-np.sin(yaw), 0, np.cos(yaw)]])
    rotation = look @ lean
    return rotation @ [0, np.sin(rise), np.cos(rise)], rotation @ [1, 0, 0]


def _add_limb(bones, names, letter, start, limb, lengths):
    """Two bones that reach for the limb's end and bend where it says, and one beyond."""
    upper, lower, last = lengths
    end = np.array(limb.End, dtype=float)
    reach = end - start
    distance = np.linalg.norm(reach)
    if distance > 0.998 * (upper + lower):  # out of reach: stretch towards it
        distance = 0.998 * (upper + lower)
        end = start + reach / np.linalg.norm(reach) * distance
    toward = _unit(end - start)
    bend = np.array(limb.Bend, dtype=float)
    bend = _unit(bend - toward * np.dot(bend, toward))
    along = (upper**2 - lower**2 + distance**2) / (2 * distance)
    joint = start + toward * along + bend * np.sqrt(max(upper**2 - along**2, 0))

    hinge = _unit(np.cross(bend, toward))
    bones[names[0] + letter] = Bone(start, _unit(joint - start), hinge, upper)
    bones[names[1] + letter] = Bone(joint, _unit(end - joint), hinge, lower)
    direction = _unit(np.array(limb.Direction, dtype=float))
    side = np.array(limb.Side, dtype=float)
    side = _unit(side - direction * np.dot(side, direction))
    bones[names[2] + letter] = Bone(end, direction, side, last)


def _unit(vector):
    return vector / np.linalg.norm(vector)
