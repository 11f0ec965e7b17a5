"""Takes the rewards' pictures. Run by `make` inside Blender."""

import sys
from pathlib import Path

TOOLS = Path(__file__).resolve().parents[1]
sys.path[:0] = [str(TOOLS / "cards"), str(TOOLS / "models")]

import bpy
import numpy as np
from PIL import Image

import finish
import studio
import tables
from dye import smooth
from paint.colours import rgb
from reward_models import MODELS
from shapes import scene

SIZE, SAMPLES = 1024, 32  # twice as fine as a picture, so that no grain is left
FACETED = ("Star", "Stone")

# How much lighter each facet of a stone is than its slope alone makes it.
FACETS = {"Table": 0.0, "Light": 0.10, "Deep": -0.20, "Edge": 0.40, "Below": 0.0, "BelowLight": 0.22}
STONE_TONES = ((0.0, "#0A3FAE"), (0.36, "#0D6FE0"), (0.66, "#1CA6FF"), (0.88, "#7FE0FF"), (1.0, "#F6FEFF"))


def materials():
    return {
        "Gold": studio.material("Gold", "#FFA318", 0.65, 0.26),
        "Rim": studio.material("Rim", "#FFBC2A", 0.65, 0.22),
        "Star": studio.material("Star", "#FFBE26", 0.65, 0.28),
        "Steel": studio.material("Steel", "#D5D9DF", 0.9, 0.25),
        "White": studio.material("White", "#F4F2EC", 0.0, 0.6),
        "Dark": studio.material("Dark", "#17191F", 0.0, 0.5),
        "Arrow": studio.material("Arrow", "#FF6A22", 0.0, 0.4, coat=0.5),
        **{name: facet_material(name, lift) for name, lift in FACETS.items()},
    }


def facet_material(name, lift, seen_through=0.25):
    """Its own light tone by where it looks to, and a breath of the facets behind it: real glass is too
    restless for a small picture."""
    made = bpy.data.materials.new(name)
    made.use_nodes = True
    nodes, links = made.node_tree.nodes, made.node_tree.links
    place, lit, hidden, share, shaded, tones, own, glass, both = (
        nodes.new(f"ShaderNode{kind}")
        for kind in ("NewGeometry", "VectorMath", "AmbientOcclusion", "MapRange", "Math", "ValToRGB", "Emission", "BsdfGlass", "MixShader")
    )
    lit.operation = "DOT_PRODUCT"
    lit.inputs[1].default_value = scene.to_blender((-0.62, 0.62, 0.48))  # where the key light stands
    share.inputs["From Min"].default_value, share.inputs["From Max"].default_value = -0.6 - lift, 1 - lift
    hidden.inputs["Distance"].default_value, hidden.samples = 0.25, 3
    shaded.operation = "MULTIPLY"  # stones make one another deeper
    stops = tones.color_ramp.elements
    while len(stops) < len(STONE_TONES):
        stops.new(0.5)
    for stop, (position, _) in zip(stops, STONE_TONES):
        stop.position = position
    for stop, (_, colour) in zip(stops, STONE_TONES):
        stop.color = (*(rgb(colour) ** 2.2), 1)
    own.inputs["Strength"].default_value = 2**-studio.EXPOSURE / (1 - 0.6 * seen_through)
    glass.inputs["Color"].default_value = (*(rgb("#9FE0FF") ** 2.2), 1)
    glass.inputs["Roughness"].default_value = 0
    glass.inputs["IOR"].default_value = 1.6
    both.inputs[0].default_value = seen_through
    links.new(place.outputs["True Normal"], lit.inputs[0])
    links.new(lit.outputs["Value"], share.inputs["Value"])
    links.new(share.outputs[0], shaded.inputs[0])
    links.new(hidden.outputs["AO"], shaded.inputs[1])
    links.new(shaded.outputs[0], tones.inputs[0])
    links.new(tones.outputs[0], own.inputs["Color"])
    links.new(own.outputs[0], both.inputs[1])
    links.new(glass.outputs[0], both.inputs[2])
    links.new(both.outputs[0], nodes["Material Output"].inputs["Surface"])
    return made


def place(model):
    made = materials()
    for name, solids in model.Solids.items():
        node = studio.add(name, solids, made, smooth_deg=0 if name in FACETED else 35)
        if name in ("Arrow", "Dark"):
            studio.break_edges(node, 0.006)
        if name == "Stone":  # fine lines of light along all edges
            studio.break_edges(node, 0.0016, 1, above_deg=8)
            node.modifiers["Edges"].material = node.data.materials.find("Edge")


def take(model):
    studio.open_studio(SIZE, SIZE, SAMPLES)
    bpy.context.scene.cycles.max_bounces = bpy.context.scene.cycles.transmission_bounces = 12
    studio.surround_with_light(1.5)
    place(model)
    studio.light((0, 0, 0), 1.9)
    for lamp in bpy.data.objects:
        # Coins that lie flat mirror the lamps behind them, and stones all of them.
        if lamp.type == "LIGHT" and ("Stone" in model.Solids or lamp.name.startswith("Rim")):
            lamp.visible_glossy = lamp.visible_transmission = False
    yaw, pitch = np.radians([model.Yaw, model.Pitch])
    studio.frame(4 * np.array([np.sin(yaw) * np.cos(pitch), np.sin(pitch), np.cos(yaw) * np.cos(pitch)]))


def main(words):
    for name, build in MODELS.items():
        if words and not any(word in name for word in words):
            continue
        take(build())
        render = tables.RENDERS / f"rewards/{name}.png"
        studio.shoot(render)
        pixels = np.asarray(Image.open(render).convert("RGBA"), dtype=np.float32) / 255
        path = tables.PICTURES / finish.REWARDS.Folder / f"{name}.png"
        finish.save(finish.scaled(smooth(pixels), finish.REWARDS), path)
        finish.set_address(path, name)


if __name__ == "__main__":
    main(sys.argv[sys.argv.index("--") + 1 :])
