"""The finished bike in Blender, dressed for a picture."""

from pathlib import Path

import bpy
import numpy as np

from shapes import scene

# Blender 3.4's reader of glTF files still uses the name that numpy has dropped.
np.bool = bool

CONTENT = Path(__file__).resolve().parents[2] / "content/models"


def hide_back_faces():
    """The game doesn't draw them, so a face turned the wrong way must show up here as a hole."""
    for material in bpy.data.materials:
        if not material.use_nodes or not material.use_backface_culling:
            continue
        nodes, links = material.node_tree.nodes, material.node_tree.links
        output = next(node for node in nodes if node.type == "OUTPUT_MATERIAL")
        front = output.inputs["Surface"].links[0].from_socket
        mix = nodes.new("ShaderNodeMixShader")
        # Only for the camera: light through a curved surface's own back would leave specks.
        hidden = nodes.new("ShaderNodeMath")
        hidden.operation = "MULTIPLY"
        links.new(nodes.new("ShaderNodeNewGeometry").outputs["Backfacing"], hidden.inputs[0])
        links.new(nodes.new("ShaderNodeLightPath").outputs["Is Camera Ray"], hidden.inputs[1])
        links.new(hidden.outputs[0], mix.inputs[0])
        links.new(front, mix.inputs[1])
        links.new(nodes.new("ShaderNodeBsdfTransparent").outputs[0], mix.inputs[2])
        links.new(mix.outputs[0], output.inputs["Surface"])


def show_level(level):
    for node in bpy.data.objects:
        if "_LOD" in node.name:
            node.hide_render = not node.name.split(".")[0].endswith(f"_LOD{level}")


def load_bike(livery="Emberline", position=(0, 0, 0), number=0):
    before = set(bpy.data.objects)
    bpy.ops.import_scene.gltf(filepath=str(CONTENT / "bike/Bike.glb"))
    root = next(node for node in set(bpy.data.objects) - before if node.parent is None)
    root.location = scene.to_blender(position)
    dress_bike(root, livery, number)
    return root


def dress_bike(root, livery, number):
    parts = [root, *root.children_recursive]
    for material in {slot.material for node in parts for slot in node.material_slots}:
        images = [node for node in material.node_tree.nodes if node.type == "TEX_IMAGE"]
        if material.name.startswith("Livery"):
            images[0].image = bpy.data.images.load(str(CONTENT / f"bike/liveries/{livery}.png"))
        if material.name.startswith("Pilot_Numbers"):
            show_number(material, images[0], number)


def show_number(material, image, number):
    """As the game's material does: one tile out of ten by ten."""
    nodes, links = material.node_tree.nodes, material.node_tree.links
    tile = nodes.get("Tile") or nodes.new("ShaderNodeMapping")
    tile.name = "Tile"
    tile.inputs["Location"].default_value = (number % 10 / 10, (9 - number // 10) / 10, 0)
    tile.inputs["Scale"].default_value = (0.1, 0.1, 1)
    links.new(nodes.new("ShaderNodeUVMap").outputs[0], tile.inputs[0])
    links.new(tile.outputs[0], image.inputs[0])
