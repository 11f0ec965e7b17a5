"""Blender as a photographer's studio: materials, lamps and a camera."""

import bpy
import numpy as np


from paint.colours import rgb
from shapes import scene

WHITE, COOL = "#DCE6F5", "#A8CCFF"
THREADS = 3
EXPOSURE = -0.5


def open_studio(width, height, samples):
    scene.clear()
    settings = bpy.context.scene.render
    settings.engine = "CYCLES"
    settings.threads_mode, settings.threads = "FIXED", THREADS
    settings.resolution_x, settings.resolution_y = width, height
    settings.film_transparent = True
    settings.use_persistent_data = True
    settings.image_settings.color_mode = "RGBA"
    cycles = bpy.context.scene.cycles
    cycles.samples = samples
    cycles.use_denoising = False
    cycles.use_adaptive_sampling = True
    cycles.adaptive_threshold = 0.01
    cycles.max_bounces, cycles.diffuse_bounces, cycles.glossy_bounces = 4, 1, 2
    cycles.sample_clamp_indirect, cycles.sample_clamp_direct = 1.5, 12
    cycles.caustics_reflective = cycles.caustics_refractive = False
    bpy.context.scene.view_settings.view_transform = "Standard"
    bpy.context.scene.view_settings.exposure = EXPOSURE  # so that bright metal keeps its shades
    world = bpy.data.worlds.new("Studio")
    world.use_nodes = True
    world.node_tree.nodes["Background"].inputs[0].default_value = (0.30, 0.36, 0.48, 1)
    world.node_tree.nodes["Background"].inputs[1].default_value = 0.42
    bpy.context.scene.world = world


def look(position, target, focal_mm, roll_deg=0.0):
    camera = bpy.context.scene.camera
    if not camera:
        camera = bpy.data.objects.new("Camera", bpy.data.cameras.new("Camera"))
        bpy.context.scene.collection.objects.link(camera)
        bpy.context.scene.camera = camera
    camera.data.lens = focal_mm
    camera.location = scene.to_blender(position)
    direction = scene.to_blender(target) - camera.location
    turn = direction.to_track_quat("-Z", "Y").to_matrix().to_4x4()
    camera.rotation_euler = (turn @ _roll(roll_deg)).to_euler()


def surround_with_light(strength=0.9):
    """Metal shows what is around it: a bright ceiling, a dark horizon, a pale floor."""
    nodes = bpy.context.scene.world.node_tree.nodes
    links = bpy.context.scene.world.node_tree.links
    place, split, ramp = (
        nodes.new(kind) for kind in ("ShaderNodeTexCoord", "ShaderNodeSeparateXYZ", "ShaderNodeValToRGB")
    )
    lift = nodes.new("ShaderNodeMapRange")
    lift.inputs["From Min"].default_value = -1
    ramp.color_ramp.elements[0].color = (0.10, 0.11, 0.14, 1)
    ramp.color_ramp.elements[1].color = (0.85, 0.90, 1.0, 1)
    for position, shade in ((0.30, 0.34), (0.47, 0.03), (0.58, 0.05), (0.66, 0.95), (0.80, 0.55)):
        ramp.color_ramp.elements.new(position).color = (shade, shade * 1.03, shade * 1.12, 1)
    links.new(place.outputs["Generated"], split.inputs[0])
    links.new(split.outputs["Z"], lift.inputs["Value"])
    links.new(lift.outputs[0], ramp.inputs[0])
    links.new(ramp.outputs[0], nodes["Background"].inputs[0])
    nodes["Background"].inputs[1].default_value = strength


def add(name, mesh, materials, smooth_deg=35):
    def plain(mesh, face):
        return [(0, 0)] * len(mesh.faces[face])

    return scene.add_object(name, mesh, materials, plain, smooth_deg=smooth_deg)


def break_edges(node, width, segments=2, above_deg=40):
    """Nothing that is made has edges without width: they catch the light."""
    edges = node.modifiers.new("Edges", "BEVEL")
    edges.width, edges.segments, edges.limit_method = width, segments, "ANGLE"
    edges.angle_limit, edges.harden_normals = np.radians(above_deg), segments > 1


def frame(position, focal_mm=85, margin=1.06, roll_deg=0.0):
    """Looks at all that is there from this side, as large as the picture allows."""
    look(position, (0, 0, 0), focal_mm, roll_deg)
    bpy.context.view_layer.update()
    camera, render = bpy.context.scene.camera, bpy.context.scene.render
    graph = bpy.context.evaluated_depsgraph_get()
    into_view = camera.matrix_world.inverted()
    corners = []
    for node in bpy.context.scene.objects:
        if node.type == "MESH" and not node.hide_render:
            shown = node.evaluated_get(graph)
            matrix = into_view @ shown.matrix_world
            corners += [matrix @ vertex.co for vertex in shown.data.vertices]
    seen = np.array([(x / -z, y / -z) for x, y, z in corners])
    low, high = seen.min(axis=0), seen.max(axis=0)
    width, height = high - low
    aspect = render.resolution_x / render.resolution_y
    camera.data.sensor_fit = "HORIZONTAL"
    camera.data.lens = camera.data.sensor_width / (margin * max(width, height * aspect))
    middle = (low + high) / 2 / (margin * max(width, height * aspect))
    camera.data.shift_x, camera.data.shift_y = middle


def lamp(name, position, target, power, size, colour="#FFFFFF"):
    """A soft box. Calling again with the same name moves it."""
    node = bpy.data.objects.get(name)
    if not node:
        node = bpy.data.objects.new(name, bpy.data.lights.new(name, "AREA"))
        bpy.context.scene.collection.objects.link(node)
    node.data.energy, node.data.size = power, size
    node.data.color = tuple(rgb(colour) ** 2.2)
    node.location = scene.to_blender(position)
    node.rotation_euler = (scene.to_blender(target) - node.location).to_track_quat("-Z", "Y").to_euler()
    return node


def light(middle, distance, strength=1.0):
    """A broad key from the front left and two edges of light from behind."""
    middle = np.array(middle)
    power = strength * distance**2
    for name, direction, share, size, colour in (
        ("Key", (-0.75, 0.95, 1.0), 40, 0.75, "#FFF3E2"),
        ("Fill", (1.1, -0.1, 1.0), 8, 1.3, "#BFD4FF"),
        ("RimRight", (0.95, 0.55, -0.95), 75, 0.55, WHITE),
        ("RimLeft", (-1.0, 0.45, -0.95), 45, 0.50, COOL),
        ("Top", (0.0, 1.3, -0.35), 16, 0.7, "#FFFFFF"),
    ):
        place = middle + distance * np.array(direction)
        lamp(name, place, middle, share * power, size * distance, colour)


def shoot(path):
    bpy.context.scene.render.filepath = str(path)
    bpy.ops.render.render(write_still=True)


def shoot_masks(path, masks):
    """The same picture in plain colours: the one that `masks` names for a material, or black."""
    bpy.context.scene.cycles.samples = 16
    bpy.context.scene.view_settings.exposure = 0
    for made in bpy.data.materials:
        nodes, links = made.node_tree.nodes, made.node_tree.links
        flat = nodes.new("ShaderNodeEmission")
        flat.inputs["Color"].default_value = (*masks.get(made.name, (0, 0, 0)), 1)
        links.new(flat.outputs[0], nodes["Material Output"].inputs["Surface"])
    shoot(path)


def material(name, colour="#808080", metallic=0.0, roughness=0.5, coat=0.0):
    made = bpy.data.materials.new(name)
    made.use_nodes = True
    shader = made.node_tree.nodes["Principled BSDF"]
    shader.inputs["Base Color"].default_value = (*(rgb(colour) ** 2.2), 1)
    shader.inputs["Metallic"].default_value = metallic
    shader.inputs["Roughness"].default_value = roughness
    shader.inputs["Clearcoat"].default_value = coat
    shader.inputs["Clearcoat Roughness"].default_value = 0.06
    return made


def lamp_material(name, colour):
    made = material(name, colour)
    shader = made.node_tree.nodes["Principled BSDF"]
    shader.inputs["Emission"].default_value = (*(rgb(colour) ** 2.2), 1)
    shader.inputs["Emission Strength"].default_value = 3
    return made


def _roll(degrees):
    from mathutils import Matrix

    return Matrix.Rotation(np.radians(degrees), 4, "Z")
