"""Takes the drinks' pictures: the colour tells the stat, the vessel the rarity."""

import sys
from pathlib import Path

TOOLS = Path(__file__).resolve().parents[1]
sys.path[:0] = [str(TOOLS / "cards"), str(TOOLS / "models")]

import numpy as np
from PIL import Image, ImageDraw

import finish
import raster
import stats
import still_life
import tables
from make_riders import RIM, save
from parts_models import Model, moved, pipe, rod, upright
from shapes.mesh import Finish, Mesh
from shapes.solids import tube
from shapes.surface import grid_faces, spline

LABEL = (1024, 512)  # pixels around the vessel and up


def cup(model):
    model.add("White", moved(upright(rod(0.05, 0.385)), (0, 0.50, 0)))
    model.add("White", moved(upright(rod(0.05, 0.345)), (0, 0.54, 0)))
    model.add("Accent", tube([(0.08, 0.45, 0.05), (0.14, 0.80, 0.05), (0.16, 0.86, 0.05), (0.30, 0.93, 0.05)], 0.028, 16))
    return [(-0.52, 0.27), (-0.50, 0.275), (0.45, 0.365), (0.48, 0.37)]


def bottle(model):
    model.add("Dark", moved(upright(rod(0.10, 0.20)), (0, 0.56, 0)))
    model.add("Accent", moved(upright(rod(0.12, 0.085)), (0, 0.66, 0)))
    model.add("Accent", moved(upright(rod(0.05, 0.105)), (0, 0.73, 0)))
    return [(-0.58, 0.24), (-0.56, 0.27), (-0.30, 0.275), (-0.05, 0.265), (0.06, 0.225), (0.16, 0.235), (0.28, 0.27), (0.40, 0.255), (0.48, 0.19), (0.53, 0.18)]  # fmt: skip


def can(model):
    model.add("Steel", moved(upright(pipe(0.035, 0.235, 0.21)), (0, 0.565, 0)))
    model.add("Steel", moved(upright(rod(0.02, 0.222)), (0, 0.55, 0)))
    model.add("Accent", moved(upright(rod(0.014, 0.075)), (0, 0.572, 0.06)))
    model.add("Steel", moved(upright(rod(0.03, 0.215)), (0, -0.575, 0)))
    return [(-0.57, 0.215), (-0.50, 0.272), (-0.40, 0.275), (0.0, 0.275), (0.40, 0.275), (0.47, 0.268), (0.555, 0.225)]


def flask(model):
    model.add("Gold", moved(upright(rod(0.16, 0.150)), (0, 0.60, 0)))
    for ridge in range(4):
        model.add("Gold", moved(upright(pipe(0.014, 0.158, 0.14)), (0, 0.55 + 0.033 * ridge, 0)))
    arc = np.radians(np.linspace(-12, 192, 22))
    model.add("Steel", tube([(0.15 * np.cos(a), 0.66 + 0.15 * np.sin(a), 0) for a in arc], 0.022, 12))
    for height in (-0.50, 0.33):
        model.add("Gold", moved(upright(pipe(0.030, 0.283, 0.26)), (0, height, 0)))
    return [(-0.60, 0.25), (-0.57, 0.275), (-0.30, 0.277), (0.10, 0.277), (0.34, 0.275), (0.43, 0.235), (0.49, 0.155), (0.53, 0.145)]  # fmt: skip


# Vessel, the ground of its label; metal share, gloss and coat of its skin.
VESSELS = {
    "COMMON": (cup, "#F6F1E6", (0, 0.2, 0.05)),
    "RARE": (bottle, None, (0, 0.7, 0.5)),
    "EPIC": (can, None, (0.5, 0.7, 0.4)),
    "LEGENDARY": (flask, "#C9CED6", (0.55, 0.7, 0.4)),
}


def label(stat, ground):
    """The stat's sign in front, on slanted fields of its colour."""
    width, height = LABEL
    colour = stats.COLOURS[stat]
    dark = "#" + "".join(f"{int(int(colour[i : i + 2], 16) * 0.42):02X}" for i in (1, 3, 5))
    page = Image.new("RGB", LABEL, ground or colour)
    draw = ImageDraw.Draw(page)

    def field(left, right, ink):
        slope = 0.30 * height
        draw.polygon([(left + slope, 0), (right + slope, 0), (right - slope, height), (left - slope, height)], fill=ink)

    middle = width / 2
    if ground:
        field(middle - 178, middle + 178, colour)
    else:
        field(middle + 150, middle + 190, "#FFFFFF")
        field(middle + 205, width + 300, dark)
        field(-300, middle - 205, dark)
        field(middle - 190, middle - 150, "#FFFFFF")
    size = 250
    sign = stats.sign(stat, size)
    place = (round(middle - size / 2), round(height * 0.52 - size / 2))
    page.paste(dark, (place[0] + 6, place[1] + 8), sign)
    page.paste("#FFFFFF", place, sign)
    return page


def skin(profile):
    """The vessel's body with its label around it, front in the middle."""
    rows = [spline(np.array(profile), at) for at in np.linspace(0, len(profile) - 1, 70)]
    turns = np.linspace(0, 1, 97)
    low, high = profile[0][0], profile[-1][0]
    points, uvs = [], []
    for height, radius in rows:
        for turn in turns:
            angle = 2 * np.pi * (turn - 0.5)
            points.append((-radius * np.sin(angle), height, radius * np.cos(angle)))
            uvs.append((turn, (height - low) / (high - low)))
    mesh = Mesh()
    mesh.add(points, grid_faces(len(rows), len(turns)), Finish("Label"), uvs, inside=(0, 0, 0))
    return mesh


def take(drink):
    stat = next(iter(drink["Stats"]))
    vessel, ground, surface = VESSELS[drink["Rarity"]]
    model, scene = Model(0, 0), raster.Scene()
    scene.add_mesh(skin(vessel(model)))
    for solids in model.Solids.values():
        scene.add_mesh(solids)
    size = finish.SHEETS["IMG_DRINKS"].Size
    pixels = still_life.take(
        scene, size, (-0.9, 1.15, 4.2), RIM[drink["Rarity"]], -9, label(stat, ground), surface, Accent=stats.COLOURS[stat]
    )
    save(pixels, "IMG_DRINKS", drink["ID"])


def main():
    for drink in tables.read("DRINKS"):
        take(drink)


if __name__ == "__main__":
    main()
