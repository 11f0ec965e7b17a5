"""Takes the riders' pictures: one person at four moments. Words choose rarities or riders."""

import sys
from dataclasses import dataclass, replace
from pathlib import Path

TOOLS = Path(__file__).resolve().parents[1]
sys.path[:0] = [str(TOOLS / "cards"), str(TOOLS / "models")]

import numpy as np
from PIL import Image

import figure
import finish
import raster
import tables
from bike.finishes import PALETTE
from paint.colours import rgb
from paint.teams import TEAMS
from rider.pose import GRID, LEAN_RIGHT, TUCK, Limb, Turn, cheer, mirrored

MODELS = TOOLS.parent / "content/models"
RIM = {"COMMON": "#DCE6F5", "RARE": "#2F9BFF", "EPIC": "#9A4DFF", "LEGENDARY": "#FFB21F"}

# Up on the grid, so that one sees more of the rider than of his arms.
UPRIGHT = replace(GRID, Hips=(0, 0.92, -0.345), Pelvis=Turn(70), Waist=Turn(72), Chest=Turn(66), Neck=Turn(78))
# One fist is up: two are too wide for a card.
ON_THIGH = Limb((-0.200, 0.885, -0.130), (-1, 0, -0.6), (0.25, -0.45, 0.85))
CHEER = replace(cheer(1.82), LeftHand=ON_THIGH)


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


def _bust(yaw, tilt, shoulders):
    return replace(
        UPRIGHT, Head=Turn(90, Tilt=tilt, Yaw=yaw), Chest=replace(UPRIGHT.Chest, Yaw=shoulders, Tilt=-shoulders / 3)
    )


def _portrait(pose, across):
    return Shot(pose, (across, 1.17, 2.42), (0, 1.415, -0.14), 140, HasBike=False)


# By rarity; teammates and neighbours take turns, so that outlines differ too.
SHOTS = {
    "COMMON": (
        _portrait(_bust(4, 5, 16), -0.95),
        _portrait(_bust(-10, -5, -14), 0.55),
        _portrait(_bust(-4, 7, -20), 1.10),
        _portrait(_bust(12, -3, 10), -0.35),
    ),
    "RARE": (
        Shot(TUCK, (0.85, 1.30, 2.6), (0.00, 0.905, 0.3), 76),
        Shot(TUCK, (-0.60, 1.20, 2.6), (0.00, 0.900, 0.3), 76),
        Shot(TUCK, (0.50, 1.20, 2.6), (0.00, 0.900, 0.3), 76),
        Shot(TUCK, (-0.95, 1.30, 2.6), (0.00, 0.905, 0.3), 76),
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


def add_bike(scene):
    for name, points, faces, uv in raster.read_glb(MODELS / "bike/Bike.glb"):
        scene.add(name, points, faces, np.column_stack([np.zeros((len(uv), 3)), uv]))


def picture(path):
    return np.asarray(Image.open(path).convert("RGB")) / 255


def dress(view, team, number, rarity):
    """The picture of the view with this team's colours and this number's helmet."""
    count = len(view.Kind)
    colour, metal = np.full((count, 3), 0.1), np.zeros(count)
    gloss, coat = np.full(count, 0.25), np.zeros(count)

    def paint(name, colours, *surface):
        chosen = view.is_kind(name)
        if chosen.any():
            colour[chosen] = colours(view.Extra[chosen]) if callable(colours) else rgb(colours)
            metal[chosen], gloss[chosen], coat[chosen] = surface

    paint("Suit", lambda extra: figure.suit_colours(team, extra[:, :3]), 0, 0.30, 0.05)
    paint("Gear", lambda extra: figure.gear_colours(team, extra[:, :3]), 0, 0.25, 0.05)
    paint("Trim", figure.trim_colour(team), 0, 0.55, 0.4)
    paint("Collar", "#1A1B20", 0, 0.2, 0)
    paint("VisorStrip", "#F5F7FA", 0, 0.4, 0.2)
    design = figure.helmet_picture(number)
    paint("Helmet", lambda extra: raster.sampled(design, *extra[:, 3:].T), 0, 0.70, 0.8)
    paint("Visor", figure.VISORS[number % len(figure.VISORS)], 0.55, 0.95, 1.0)
    livery = picture(MODELS / f"bike/liveries/{team.Name}.png")
    paint("Livery", lambda extra: raster.sampled(livery, *extra[:, 3:].T), 0, 0.55, 0.5)
    tyres = picture(MODELS / "bike/tyres/SOFT.png")
    paint("Tyres", lambda extra: raster.sampled(tyres, *extra[:, 3:].T), 0, 0.15, 0)
    numbers = picture(MODELS / "bike/Numbers.png")
    tile = np.array([number % 10, 9 - number // 10])
    paint("Pilot_Numbers_MAT", lambda extra: raster.sampled(numbers, *(extra[:, 3:] + tile).T / 10), 0, 0.4, 0.2)
    cells = list(PALETTE.values())
    parts = view.is_kind("Parts")
    cell = np.clip((view.Extra[parts, 3] * len(cells)).astype(int), 0, len(cells) - 1)
    colour[parts] = np.array([cell[0] for cell in cells])[cell]
    metal[parts] = np.array([cell[1] for cell in cells])[cell]
    gloss[parts] = 1 - np.array([cell[2] for cell in cells])[cell]
    coat[parts] = (cell == list(PALETTE).index("screen")) * 0.9
    return raster.shrunk(view.lit(colour, rgb(RIM[rarity]) ** 2.2, metal, gloss, coat))


def save(pixels, address, name):
    sheet = finish.SHEETS[address]
    finish.set_sheet(sheet.Folder, address)
    finish.save(finish.faded(pixels, sheet), tables.PICTURES / sheet.Folder / f"{name}.png")


def main(words):
    riders = tables.read("PILOTS")
    for rarity, shots in SHOTS.items():
        for turn, shot in enumerate(shots):
            chosen = [
                rider
                for rider in riders
                if rider["Rarity"] == rarity
                and rider["ID"] % len(shots) == turn
                and (not words or rarity in words or tables.sprite_name(rider["AssetAddress"]) in words)
            ]
            if not chosen:
                continue
            scene = raster.Scene()
            figure.add_figure(scene, shot.Pose)
            if shot.HasBike:
                add_bike(scene)
            scene.turn(shot.LeanDeg)
            view = raster.View(scene, finish.RIDER, shot.Camera, shot.Target, shot.FocalMm, shot.RollDeg)
            for rider in chosen:
                pixels = dress(view, TEAMS[rider["TeamID"] - 1], rider["NumberID"], rarity)
                save(pixels, f"IMG_RIDER_{rarity}", tables.sprite_name(rider["AssetAddress"]))


if __name__ == "__main__":
    main(sys.argv[1:])
