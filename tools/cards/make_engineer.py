"""Takes the picture of the race engineer, who speaks to the player by radio: cap, glasses and headset."""

import sys
from dataclasses import replace
from pathlib import Path

TOOLS = Path(__file__).resolve().parents[1]
sys.path[:0] = [str(TOOLS / "cards"), str(TOOLS / "models")]

import numpy as np

import figure
import finish
import raster
import tables
from make_riders import UPRIGHT
from paint.colours import rgb
from rider.pose import Turn
from shapes.loft import Ring, loft
from shapes.mesh import Finish, Mesh
from shapes.surface import spline

POSE = replace(UPRIGHT, Head=Turn(90, Tilt=4, Yaw=-6), Chest=replace(UPRIGHT.Chest, Yaw=-12, Tilt=4))

# Material: colour, metal, gloss, coat.
LOOKS = {
    "Skin": ("#C98E6B", 0, 0.30, 0.05),
    "Beard": ("#3A2A22", 0, 0.12, 0),
    "Mouth": ("#7A4436", 0, 0.25, 0),
    "Cap": ("#20242E", 0, 0.20, 0),
    "Brim": ("#FF7233", 0, 0.25, 0.05),
    "Glasses": ("#14171D", 0.35, 0.95, 1.0),
    "Headset": ("#3A404C", 0.1, 0.55, 0.4),
    "Pad": ("#0E1014", 0, 0.15, 0),
    "Light": ("#FF7233", 0, 0.5, 0.3),
    "Collar": ("#3A414F", 0, 0.2, 0),
    "Trim": ("#20242E", 0, 0.2, 0),
    "Gear": ("#20242E", 0, 0.2, 0),
}

# Height over the middle of the head, half width, half depth, how far forward. Metres.
FACE = (
    (-0.122, 0.012, 0.014, 0.046), (-0.116, 0.030, 0.030, 0.038), (-0.095, 0.046, 0.052, 0.026),
    (-0.060, 0.061, 0.070, 0.014), (-0.020, 0.070, 0.084, 0.004), (0.025, 0.074, 0.091, 0.000),
    (0.065, 0.073, 0.091, -0.004), (0.100, 0.056, 0.072, -0.008), (0.116, 0.020, 0.026, -0.010),
)  # fmt: skip
BEARD = (
    (-0.128, 0.014, 0.016, 0.047), (-0.121, 0.033, 0.034, 0.039), (-0.095, 0.050, 0.056, 0.026),
    (-0.062, 0.0635, 0.0735, 0.013), (-0.042, 0.066, 0.076, 0.008),
)  # fmt: skip
CAP = (
    (0.046, 0.080, 0.097, -0.002), (0.070, 0.081, 0.098, -0.003), (0.100, 0.074, 0.090, -0.006),
    (0.124, 0.052, 0.064, -0.008), (0.134, 0.016, 0.020, -0.010),
)  # fmt: skip


class Head:
    """Places in the head's own directions: right, up, forward from its middle."""

    def __init__(self, bone):
        self.Bone = bone

    def at(self, right, up, forward):
        return self.Bone.at(right, up + 0.105, -forward - 0.018)

    def blob(self, mesh, name, place, radii, squareness=0.0):
        centre = self.at(*place)
        rings = [
            Ring(
                centre + np.cos(angle) * radii[1] * self.Bone.Along,
                np.sin(angle) * radii[0] * self.Bone.Side,
                np.sin(angle) * radii[2] * self.Bone.Back,
                squareness,
            )
            for angle in np.linspace(0.04, np.pi - 0.04, 22)
        ]
        mesh.add(*loft(rings, 40, True, True)[:2], Finish(name))

    def shell(self, mesh, name, rows):
        rows = np.array(rows)
        dense = [spline(rows, at) for at in np.linspace(0, len(rows) - 1, (len(rows) - 1) * 6 + 1)]
        rings = [
            Ring(self.at(0, up, forward), max(wide, 0.001) * self.Bone.Side, max(deep, 0.001) * self.Bone.Back)
            for up, wide, deep, forward in dense
        ]
        mesh.add(*loft(rings, 64, True, True)[:2], Finish(name))

    def tube(self, mesh, name, places, radius):
        points = np.array([self.at(*place) for place in places])
        ways = np.gradient(points, axis=0)
        rings = []
        for point, way in zip(points, ways):
            way = way / np.linalg.norm(way)
            side = np.cross(way, self.Bone.Back + 0.3 * self.Bone.Along)
            side /= np.linalg.norm(side)
            rings.append(Ring(point, radius * side, radius * np.cross(way, side)))
        mesh.add(*loft(rings, 16, True, True)[:2], Finish(name))


def add_head(scene, bone):
    head, mesh = Head(bone), Mesh()
    head.shell(mesh, "Skin", FACE)
    head.shell(mesh, "Beard", BEARD)
    head.shell(mesh, "Cap", CAP)
    head.blob(mesh, "Skin", (0, -0.135, -0.010), (0.052, 0.085, 0.056))  # the neck
    head.blob(mesh, "Skin", (0, -0.012, 0.091), (0.0110, 0.023, 0.017))  # the nose
    head.blob(mesh, "Mouth", (0, -0.066, 0.0835), (0.021, 0.0045, 0.008))
    head.blob(mesh, "Brim", (0, 0.050, 0.112), (0.068, 0.006, 0.062))
    head.blob(mesh, "Light", (0, 0.088, 0.088), (0.020, 0.014, 0.008), 0.5)
    for side in (-1, 1):
        head.blob(mesh, "Glasses", (side * 0.033, 0.018, 0.079), (0.030, 0.019, 0.016), 0.35)
        head.blob(mesh, "Pad", (side * 0.078, -0.004, 0.0), (0.016, 0.044, 0.038), 0.2)
        head.blob(mesh, "Headset", (side * 0.094, -0.004, 0.0), (0.014, 0.037, 0.032), 0.2)
        head.blob(mesh, "Light", (side * 0.106, -0.004, 0.0), (0.005, 0.014, 0.012))
    head.blob(mesh, "Glasses", (0, 0.022, 0.090), (0.010, 0.004, 0.005))
    turn = np.linspace(0, np.pi, 32)
    head.tube(mesh, "Headset", [(0.096 * np.cos(a), 0.02 + 0.128 * np.sin(a), -0.006) for a in turn], 0.009)
    way = np.linspace(0, 1, 18)
    mic = [(0.098 - 0.062 * t**1.6, -0.022 - 0.048 * t, 0.02 + 0.092 * t**0.75) for t in way]
    head.tube(mesh, "Headset", mic, 0.0035)
    head.blob(mesh, "Pad", (0.034, -0.071, 0.114), (0.012, 0.009, 0.011))
    scene.add_mesh(mesh)


def jacket(worn):
    """Dark, with the colour of the team on zip, shoulders and pocket."""
    x, y, z = worn.T
    colours = np.tile(rgb("#2B313D"), (len(worn), 1))
    colours[y > 1.40] = rgb("#20242E")
    bright = (np.abs(x) < 0.006) & (z > 0)
    bright |= np.abs(y - 1.325 - 0.25 * np.abs(np.abs(x) - 0.1)) < 0.008
    colours[bright] = rgb("#FF7233")
    return np.clip(colours * (1 + 40 * figure.folds(worn))[:, None], 0, 1)


def main():
    scene = raster.Scene()
    bones = figure.add_figure(scene, POSE, has_helmet=False)
    add_head(scene, bones["Head"])
    view = raster.View(scene, finish.RIDER, (0.62, 1.50, 2.42), (0.0, 1.49, -0.14), 142, 0.0)
    count = len(view.Kind)
    colour, metal = np.full((count, 3), 0.1), np.zeros(count)
    gloss, coat = np.full(count, 0.25), np.zeros(count)
    for name, (look, *surface) in LOOKS.items():
        chosen = view.is_kind(name)
        if chosen.any():
            colour[chosen] = rgb(look)
            metal[chosen], gloss[chosen], coat[chosen] = surface
    suit = view.is_kind("Suit")
    colour[suit], gloss[suit] = jacket(view.Extra[suit][:, :3]), 0.12
    pixels = raster.shrunk(view.lit(colour, rgb("#DCE6F5") ** 2.2, metal, gloss, coat))
    folder = tables.PICTURES / finish.ENGINEER.Folder
    folder.mkdir(exist_ok=True)
    finish.save(finish.faded(pixels, finish.ENGINEER), folder / "Engineer.png")


if __name__ == "__main__":
    main()
