"""Takes the riders' pictures: one person at four moments. Run by `make` inside Blender; words after
-- choose rarities or riders."""

import sys
from dataclasses import dataclass, replace
from pathlib import Path

TOOLS = Path(__file__).resolve().parents[1]
sys.path[:0] = [str(TOOLS / "cards"), str(TOOLS / "models")]

import numpy as np
from mathutils import Matrix

import studio
import tables
from figure import Figure
from paint.teams import TEAMS
from rider.pose import GRID, LEAN_RIGHT, TUCK, Turn, cheer, mirrored
from shown import dress_bike, load_bike, show_level

# Up on the grid, so that one sees more of the rider than of his arms.
UPRIGHT = replace(GRID, Hips=(0, 0.92, -0.345), Pelvis=Turn(70), Waist=Turn(72), Chest=Turn(66), Neck=Turn(78))
CHEER = cheer(1.82)


@dataclass(frozen=True)
class Shot:
    """Camera and target in game axes; the second rider of a team is taken from the other side."""

    Pose: object
    Camera: tuple
    Target: tuple
    FocalMm: float
    LeanDeg: float = 0.0
    RollDeg: float = 0.0
    HasBike: bool = True
    Voxel: float = 0.004


def _bust(yaw, tilt, shoulders):
    return replace(
        UPRIGHT, Head=Turn(90, Tilt=tilt, Yaw=yaw), Chest=replace(UPRIGHT.Chest, Yaw=shoulders, Tilt=-shoulders / 3)
    )


def _portrait(pose, across):
    return Shot(pose, (across, 1.17, 2.42), (0, 1.445, -0.14), 140, HasBike=False, Voxel=0.003)


# By rarity; teammates and neighbours take turns, so that outlines differ too.
SHOTS = {
    "COMMON": (
        _portrait(_bust(4, 5, 16), -0.95),
        _portrait(_bust(-10, -5, -14), 0.55),
        _portrait(_bust(-4, 7, -20), 1.10),
        _portrait(_bust(12, -3, 10), -0.35),
    ),
    "RARE": (
        Shot(TUCK, (0.85, 1.30, 2.6), (0.00, 0.950, 0.1), 97),
        Shot(TUCK, (-0.60, 1.20, 2.6), (0.00, 0.945, 0.1), 97),
        Shot(TUCK, (0.50, 1.20, 2.6), (0.00, 0.945, 0.1), 97),
        Shot(TUCK, (-0.95, 1.30, 2.6), (0.00, 0.950, 0.1), 97),
    ),
    "EPIC": (
        Shot(CHEER, (-1.0, 0.85, 3.3), (0.13, 1.45, -0.1), 98),
        Shot(mirrored(CHEER), (1.0, 0.80, 3.3), (-0.13, 1.45, -0.1), 98),
        Shot(CHEER, (0.75, 0.75, 3.3), (0.14, 1.45, -0.1), 98),
        Shot(mirrored(CHEER), (-0.75, 0.85, 3.3), (-0.14, 1.45, -0.1), 98),
    ),
    "LEGENDARY": (
        Shot(LEAN_RIGHT, (1.2, 0.30, 2.0), (0.56, 0.42, 0.1), 39, 54, 24),
        Shot(mirrored(LEAN_RIGHT), (-1.2, 0.30, 2.0), (-0.56, 0.42, 0.1), 39, -54, -24),
        Shot(LEAN_RIGHT, (1.6, 0.40, 2.2), (0.62, 0.42, 0.1), 45, 54, 20),
        Shot(mirrored(LEAN_RIGHT), (-1.6, 0.40, 2.2), (-0.62, 0.42, 0.1), 45, -54, -20),
    ),
}


def pose(rarity, shot):
    """The studio with the figure, and his bike where he has one."""
    studio.open_studio(400, 500)
    figure = Figure(shot.Pose, studio.figure_materials(), shot.Voxel, is_bust=not shot.HasBike)
    nodes, bike = list(figure.Nodes), None
    if shot.HasBike:
        bike = load_bike()
        studio.glaze(bike)
        show_level(0)
        nodes.append(bike)
    for node in nodes:
        node.matrix_world = Matrix.Rotation(np.radians(-shot.LeanDeg), 4, "Y") @ node.matrix_world
    studio.light(shot.Target, 2.1, rarity)
    return figure, bike


def take(rider, shot, figure, bike):
    team = TEAMS[rider["TeamID"] - 1]
    figure.dress(team, rider["NumberID"])
    if bike:
        dress_bike(bike, team.Name, rider["NumberID"])
    studio.look(shot.Camera, shot.Target, shot.FocalMm, shot.RollDeg)
    name = tables.sprite_name(rider["AssetAddress"])
    studio.shoot(tables.RENDERS / f"IMG_RIDER_{rider['Rarity']}" / f"{name}.png")


def main(words):
    riders = tables.read("PILOTS")
    if words:
        riders = [r for r in riders if r["Rarity"] in words or tables.sprite_name(r["AssetAddress"]) in words]
    for rarity, shots in SHOTS.items():
        taken = [(rider, shots[rider["ID"] % len(shots)]) for rider in riders if rider["Rarity"] == rarity]
        posed, figure, bike = None, None, None
        # To pose a figure takes as long as a picture of him.
        for rider, shot in sorted(taken, key=lambda pair: (pair[1].LeanDeg, repr(pair[1].Pose))):
            if (shot.Pose, shot.LeanDeg) != posed:
                figure, bike = pose(rarity, shot)
                posed = (shot.Pose, shot.LeanDeg)
            take(rider, shot, figure, bike)


if __name__ == "__main__":
    main(sys.argv[sys.argv.index("--") + 1 :])
