"""Bones in a row, bent smoothly: the line that a limb or the torso is modelled around."""

from dataclasses import dataclass

import numpy as np

# Over this length, half on either side of a joint, one bone hands over to the next.
JOINT_LENGTH = 0.12  # metres


@dataclass(frozen=True)
class Place:
    Centre: np.ndarray
    Side: np.ndarray
    Back: np.ndarray
    Weights: dict  # bone name: share


class Chain:
    def __init__(self, bones, names, joint_length=JOINT_LENGTH):
        self._bones = [bones[name] for name in names]
        self._names = names
        self._joint_length = joint_length
        self._starts = np.cumsum([0] + [bone.Length for bone in self._bones[:-1]])

    def at(self, distance):
        """The place so many metres from the first bone's start."""
        weights = self._weights(distance)
        centre, side, back = np.zeros(3), np.zeros(3), np.zeros(3)
        for bone, start, weight in zip(self._bones, self._starts, weights):
            centre += weight * bone.at(0, distance - start, 0)
            side += weight * bone.Side
            back += weight * bone.Back
        shares = {name: weight for name, weight in zip(self._names, weights) if weight > 0.01}
        return Place(centre, side / np.linalg.norm(side), back / np.linalg.norm(back), shares)

    def _weights(self, distance):
        """Each bone's share: it rises over its first joint and falls over its last."""
        passed = [
            np.clip((distance - start) / self._joint_length + 0.5, 0, 1)
            for start in self._starts[1:]
        ]
        passed = [1.0, *(share * share * (3 - 2 * share) for share in passed), 0.0]
        return [passed[i] - passed[i + 1] for i in range(len(self._bones))]
