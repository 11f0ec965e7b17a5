"""Materials as the .glb files carry them."""

import bpy
import numpy as np


def painted(name, picture, roughness, metallic=0.0):
    """A material whose colour comes from a picture (a Blender image)."""
    material, shader = _plain(name, roughness, metallic)
    _picture_node(material, picture, "Color", shader.inputs["Base Color"])
    return material


def palette(name, cells):
    """One material for many small parts: each finds its colour, metal share and roughness in a
    cell of two tiny pictures."""
    material, shader = _plain(name, 0.5, 0.0)
    colours = _strip(name + "Colour", [colour for colour, _, _ in cells], "sRGB")
    _picture_node(material, colours, "Color", shader.inputs["Base Color"])

    surfaces = _strip(
        name + "Surface", [(0, rough, metal) for _, metal, rough in cells], "Non-Color"
    )
    nodes, links = material.node_tree.nodes, material.node_tree.links
    split = nodes.new("ShaderNodeSeparateColor")
    _picture_node(material, surfaces, "Color", split.inputs["Color"])
    links.new(split.outputs["Green"], shader.inputs["Roughness"])
    links.new(split.outputs["Blue"], shader.inputs["Metallic"])
    return material


def picture(name, pixels, colour_space="sRGB"):
    """A Blender image from rows × columns × 3 values from 0 to 1, the first row at the top."""
    rows, columns = pixels.shape[:2]
    image = bpy.data.images.new(name, columns, rows)
    image.colorspace_settings.name = colour_space
    opaque = np.ones((rows, columns, 4), dtype=np.float32)
    opaque[..., :3] = pixels[::-1]
    image.pixels.foreach_set(opaque.ravel())
    image.pack()
    return image


def _strip(name, colours, colour_space):
    cell = 8  # pixels: far from the neighbours' colours at every size the card makes of it
    row = np.repeat(np.asarray(colours, dtype=np.float32), cell, axis=0)
    return picture(name, np.repeat(row[None], cell, axis=0), colour_space)


def _plain(name, roughness, metallic):
    material = bpy.data.materials.new(name)
    material.use_nodes = True
    material.use_backface_culling = True
    shader = material.node_tree.nodes["Principled BSDF"]
    shader.inputs["Roughness"].default_value = roughness
    shader.inputs["Metallic"].default_value = metallic
    return material, shader


def _picture_node(material, image, output, target):
    node = material.node_tree.nodes.new("ShaderNodeTexImage")
    node.image = image
    material.node_tree.links.new(node.outputs[output], target)
    return node
