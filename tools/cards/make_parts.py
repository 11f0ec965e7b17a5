"""Takes the pictures of bike parts, in grey; dye.py makes the cards of them. Run by `make` inside Blender."""

import sys
from pathlib import Path

TOOLS = Path(__file__).resolve().parents[1]
sys.path[:0] = [str(TOOLS / "cards"), str(TOOLS / "models")]

import numpy as np

import studio
import tables
from parts_models import MODELS

SERIES = (2, 8, 5, 11)  # a model for each three of them
SIZE, SAMPLES = 1280, 64  # twice as fine as a card, so that no grain is left

# What dye.py colours: the rarity's metal, plain metal and the series' paint.
MASKS = {"Metal": (1, 0, 0), "Steel": (0, 1, 0), "Gold": (0, 1, 0), "Accent": (0, 0, 1)}


def materials():
    """Metals and paint are grey here."""
    return {
        "Metal": studio.material("Metal", "#C9CDD3", 1.0, 0.27),
        "Steel": studio.material("Steel", "#D5D9DF", 1.0, 0.20),
        "Gold": studio.material("Gold", "#D5D9DF", 1.0, 0.18),
        "Dark": studio.material("Dark", "#16181D", 0.2, 0.45),
        "Bolt": studio.material("Bolt", "#4A4F59", 1.0, 0.30),
        "Accent": studio.material("Accent", "#B4B4B4", 0.2, 0.28, coat=0.6),
        "Wire": studio.material("Wire", "#C9CDD3", 0.0, 0.4),
        "Glow": studio.lamp_material("Glow", "#5CFF8A"),
    }


def place(model, made):
    """The model with its holes cut and its edges broken."""
    for finish, solids in model.Solids.items():
        node = studio.add(finish, solids, made)
        if finish in model.Cuts:
            cutter = studio.add("Cuts", model.Cuts[finish], made)
            cutter.hide_render = True
            cut = node.modifiers.new("Cuts", "BOOLEAN")
            cut.operation, cut.solver, cut.object = "DIFFERENCE", "EXACT", cutter
            cut.use_self = True
        if finish in ("Metal", "Accent", "Steel", "Dark"):
            studio.break_edges(node, 0.005)


def take(kind, series, size=SIZE, samples=SAMPLES):
    """`series` runs from 1 to 12: four grades of three steps."""
    studio.open_studio(size, size, samples)
    grade, step = divmod(series - 1, 3)
    model = MODELS[kind](grade, step)
    studio.surround_with_light()
    place(model, materials())
    studio.light((0, 0, 0), 1.9)
    yaw, pitch = np.radians([model.Yaw, model.Pitch])
    camera = 4 * np.array([np.sin(yaw) * np.cos(pitch), np.sin(pitch), np.cos(yaw) * np.cos(pitch)])
    studio.frame(camera, roll_deg=model.Roll)
    studio.shoot(tables.RENDERS / f"parts/{kind}_{series}.png")
    studio.shoot_masks(tables.RENDERS / f"parts/{kind}_{series}_masks.png", MASKS)


def main(words):
    for series in SERIES:
        for kind in MODELS:
            if not words or kind in words:
                take(kind, series)


if __name__ == "__main__":
    main(sys.argv[sys.argv.index("--") + 1 :])
