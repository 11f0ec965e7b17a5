"""Pictures of a finished circuit, to judge it by.

    blender -b -P tools/circuits/preview.py -- Harrowfell FOLDER [VIEW ...]

Views: "line" charts the racing line with its limits; a number rides along it at that share of the lap;
"cameraN" is a trackside camera; "grid", "air" and "top" speak for themselves.
"""

import json
import pathlib
import sys

import bpy
import numpy as np
from mathutils import Vector

sys.path.insert(0, str(pathlib.Path(__file__).resolve().parent))
from chart import draw_line  # noqa: E402

np.bool = bool  # Blender's importer is older than this numpy
CONTENT = pathlib.Path(__file__).resolve().parents[2] / "content" / "circuits"


def blend(point):
    """Game axes to Blender's."""
    return Vector((-point[0], -point[2], point[1]))


def set_up(name, width, height):
    bpy.ops.wm.read_factory_settings(use_empty=True)
    bpy.ops.import_scene.gltf(filepath=str(CONTENT / name / "Circuit.glb"))
    for material in bpy.data.materials:
        nodes, links = material.node_tree.nodes, material.node_tree.links
        shader = next(node for node in nodes if node.type == "BSDF_PRINCIPLED")
        colour, mix = nodes.new("ShaderNodeVertexColor"), nodes.new("ShaderNodeMixRGB")
        colour.layer_name = "Col"
        mix.blend_type, mix.inputs[0].default_value = "MULTIPLY", 1
        mix.inputs[2].default_value = shader.inputs["Base Color"].default_value[:]
        links.new(colour.outputs[0], mix.inputs[1])
        links.new(mix.outputs[0], shader.inputs["Base Color"])
    scene = bpy.context.scene
    scene.render.engine, scene.cycles.samples, scene.cycles.max_bounces = "CYCLES", 12, 2
    scene.cycles.use_denoising = False
    scene.render.threads_mode, scene.render.threads = "FIXED", 3
    scene.render.resolution_x, scene.render.resolution_y = width, height
    scene.view_settings.view_transform = "Standard"
    sun = bpy.data.objects.new("Sun", bpy.data.lights.new("Sun", "SUN"))
    sun.data.energy, sun.data.color, sun.data.angle = 4.2, (1, 0.86, 0.68), 0.02
    sun.rotation_euler = (0.95, 0, 2.3)
    scene.collection.objects.link(sun)
    world = bpy.data.worlds.new("Sky")
    scene.world = world
    world.use_nodes = True
    world.node_tree.nodes["Background"].inputs[0].default_value = (0.45, 0.6, 0.85, 1)
    world.node_tree.nodes["Background"].inputs[1].default_value = 0.75
    camera = bpy.data.objects.new("Camera", bpy.data.cameras.new("Camera"))
    camera.data.clip_end = 6000
    scene.collection.objects.link(camera)
    scene.camera = camera
    return camera


def aim(camera, eye, target, degrees=55):
    camera.data.type = "PERSP"
    camera.data.angle = np.radians(degrees)
    camera.location = blend(eye)
    camera.rotation_euler = (blend(target) - blend(eye)).to_track_quat("-Z", "Y").to_euler()


def take(name, folder, views, width=960, height=640):
    circuit = json.loads((CONTENT / name / "Circuit.json").read_text())
    if "line" in views:
        draw_line(pathlib.Path(folder) / f"{name}_line.png", circuit)
        views = [view for view in views if view != "line"]
    camera = set_up(name, width, height) if views else None
    line = np.array([waypoint["Position"] for waypoint in circuit["Lines"][0]["Waypoints"]])
    place = lambda share: line[int(share * len(line)) % len(line)]
    for view in views:
        if view == "top":
            camera.data.type, camera.data.ortho_scale = "ORTHO", circuit["MapSize"] * 2.1
            camera.location, camera.rotation_euler = (0, 0, 900), (0, 0, np.pi)
        elif view == "air":
            size = circuit["MapSize"]
            aim(camera, [size * 0.2, size * 1.0, -size * 1.5], [0, 0, -size * 0.1], 50)
        elif view == "grid":
            spot = np.array(circuit["Grid"][-1]["Position"])
            ahead = place(0) - spot
            ahead /= np.linalg.norm(ahead)
            aim(camera, spot - ahead * 14 + [0, 7, 0], spot + ahead * 60, 60)
        elif view.startswith("camera"):
            shot = circuit["Cameras"][int(view[6:])]
            target = place((shot["From"] + shot["To"]) / 2 / circuit["Length"])
            aim(camera, shot["Position"], target, 45)
        else:
            share = float(view)
            here, ahead = place(share), place(share + 30 / circuit["Length"])
            way = (ahead - here) / np.linalg.norm(ahead - here)
            aim(camera, here - way * 5 + [0, 2.6, 0], ahead + [0, 0.8, 0], 62)
        bpy.context.scene.render.filepath = str(pathlib.Path(folder) / f"{name}_{view}.png")
        bpy.ops.render.render(write_still=True)


arguments = sys.argv[sys.argv.index("--") + 1 :]
take(arguments[0], arguments[1], arguments[2:] or ["air", "top", "grid", "0.1", "0.4", "0.7"])
