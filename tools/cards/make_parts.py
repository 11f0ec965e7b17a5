"""Takes the pictures of bike parts, one of an early and one of a late series; dye.py makes the cards of
them. Run by `make` inside Blender."""

import sys
from pathlib import Path

TOOLS = Path(__file__).resolve().parents[1]
sys.path[:0] = [str(TOOLS / "cards"), str(TOOLS / "models")]

import numpy as np

import studio
import tables
from paint.teams import TEAMS
from parts_models import MODELS
from shapes import scene

# Cast, milled, titanium, gold: colour, metal share, roughness, and how deep the casting's grain is.
METALS = {
    "COMMON": ("#8D929A", 0.85, 0.46, 0.10),
    "RARE": ("#C9D4E2", 1.0, 0.22, 0.0),
    "EPIC": ("#A893B8", 1.0, 0.27, 0.0),
    "LEGENDARY": ("#FFC03A", 1.0, 0.20, 0.0),
}


def materials(rarity, accent):
    colour, metallic, roughness, grain = METALS[rarity]
    metal = studio.material("Metal", colour, metallic, roughness)
    if grain:
        studio.roughen(metal, grain)
    return {
        "Metal": metal,
        "Steel": studio.material("Steel", "#D5D9DF", 1.0, 0.20),
        "Gold": studio.material("Gold", "#E8A93A", 1.0, 0.18),
        "Dark": studio.material("Dark", "#16181D", 0.2, 0.45),
        "Bolt": studio.material("Bolt", "#4A4F59", 1.0, 0.30),
        "Accent": studio.material("Accent", accent, 0.55, 0.28, coat=0.6),
        "Wire": studio.material("Wire", "#E03A2E", 0.0, 0.4),
        "Glow": studio.lamp_material("Glow", "#5CFF8A"),
    }


def place(model, made):
    """The model with its holes cut and its edges broken."""
    for finish, solids in model.Solids.items():
        node = _object(finish, solids, made)
        if finish in model.Cuts:
            cutter = _object("Cuts", model.Cuts[finish], made)
            cutter.hide_render = True
            cut = node.modifiers.new("Cuts", "BOOLEAN")
            cut.operation, cut.solver, cut.object = "DIFFERENCE", "EXACT", cutter
            cut.use_self = True
        if finish in ("Metal", "Accent", "Steel", "Dark"):
            edges = node.modifiers.new("Edges", "BEVEL")
            edges.width, edges.segments, edges.limit_method = 0.005, 2, "ANGLE"
            edges.angle_limit, edges.harden_normals = np.radians(40), True


def _object(name, mesh, made):
    def plain(mesh, face):
        return [(0, 0)] * len(mesh.faces[face])

    return scene.add_object(name, mesh, made, plain, smooth_deg=35)


def take(path, kind, rarity, series, size=(336, 336)):
    """`series` runs from 1 to 12: four grades of three steps."""
    studio.open_studio(*size)
    grade, step = divmod(series - 1, 3)
    model = MODELS[kind](grade, step)
    studio.surround_with_light()
    place(model, materials(rarity, TEAMS[series - 1].Main))
    studio.light((0, 0, 0), 1.9, rarity)
    yaw, pitch = np.radians([model.Yaw, model.Pitch])
    camera = 4 * np.array([np.sin(yaw) * np.cos(pitch), np.sin(pitch), np.cos(yaw) * np.cos(pitch)])
    studio.frame(camera, roll_deg=model.Roll)
    studio.shoot(path)


def main(words):
    for kind in MODELS:
        for series, rarity in ((1, "COMMON"), (9, "RARE")):
            if not words or kind in words:
                take(tables.RENDERS / f"parts/{kind}_{series}.png", kind, rarity, series)


if __name__ == "__main__":
    main(sys.argv[sys.argv.index("--") + 1 :])
