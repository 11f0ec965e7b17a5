"""Renders the models to look at them: blender -b -P make_previews.py -- FOLDER [WORD ...]

With words, only pictures whose names hold one of them are made."""

import sys
from pathlib import Path

TOOLS = Path(__file__).resolve().parent
sys.path.insert(0, str(TOOLS))

import bpy
import numpy as np
from mathutils import Matrix

from car.measures import HALF_TRACK, HALF_WHEELBASE, WHEEL_RADIUS
from shapes import scene
from shown import CONTENT, hide_back_faces, load_bike, show_level

# Where the camera stands, what it looks at (game axes), its focal length in mm.
VIEWS = {
    "side": ((7.0, 0.9, 0.0), (0, 0.72, 0), 100),
    "left": ((-7.0, 0.9, 0.0), (0, 0.72, 0), 100),
    "front": ((2.4, 1.4, 3.6), (0, 0.82, 0), 56),
    "behind": ((-1.6, 2.0, -3.9), (0, 0.75, 0), 62),
    "chase": ((0, 2.0, -4.6), (0, 0.75, 0), 62),
    "above": ((0.0, 9.0, -0.01), (0, 0.0, 0), 105),
    "corner": ((1.6, 0.9, 4.2), (0.35, 0.5, 0), 62),
}

# Picture: team, clip (none without a rider), view, level of detail, degrees of lean to the right.
PICTURES = {
    **{f"bike-{view}": ("Emberline", None, view, 0, 0) for view in VIEWS if view != "corner"},
    **{f"ride-{view}": ("Tidewarden", "Ride", view, 0, 0) for view in VIEWS if view != "corner"},
    "tuck-side": ("Larkspire", "Tuck", "side", 0, 0),
    "tuck-chase": ("Larkspire", "Tuck", "chase", 0, 0),
    "lean-right": ("Brightforge", "LeanRight", "corner", 0, 50),
    "lean-left": ("Saltreach", "LeanLeft", "chase", 0, -40),
    "balance-right": ("Northgale", "BalanceRight", "corner", 0, 30),
    "brake-front": ("Vantrell", "Brake", "front", 0, 0),
    "grid-front": ("Hollowpine", "Grid", "front", 0, 0),
    "celebrate-front": ("Pellwick", "Celebrate", "front", 0, 0),
    "celebrate-wide": ("Dunmarrow", "CelebrateWide", "front", 0, 0),
    "crash-front": ("Oskfell", "Crash", "front", 0, 0),
    "level1-front": ("Saltreach", "Ride", "front", 1, 0),
    "level2-front": ("Saltreach", "Ride", "front", 2, 0),
}

CAR_VIEWS = {
    "front": ((3.6, 1.5, 5.2), (0, 0.62, 0.1), 50),
    "side": ((8.5, 0.9, 0), (0, 0.62, 0), 66),
    "behind": ((-3.4, 1.9, -5.2), (0, 0.6, 0), 50),
}


def light():
    world = bpy.data.worlds.new("Sky")
    world.use_nodes = True
    world.node_tree.nodes["Background"].inputs[0].default_value = (0.62, 0.72, 0.88, 1)
    world.node_tree.nodes["Background"].inputs[1].default_value = 0.75
    bpy.context.scene.world = world
    sun = bpy.data.lights.new("Sun", "SUN")
    sun.energy, sun.angle, sun.color = 3.6, 0.03, (1, 0.91, 0.78)
    lamp = bpy.data.objects.new("Sun", sun)
    lamp.rotation_euler = (
        (scene.to_blender((-0.75, -1.0, -0.45))).to_track_quat("-Z", "Y").to_euler()
    )
    bpy.context.scene.collection.objects.link(lamp)
    bpy.ops.mesh.primitive_plane_add(size=60)
    ground = bpy.context.object
    material = bpy.data.materials.new("Asphalt")
    material.use_nodes = True
    material.node_tree.nodes["Principled BSDF"].inputs["Base Color"].default_value = (
        0.16,
        0.165,
        0.18,
        1,
    )
    material.node_tree.nodes["Principled BSDF"].inputs["Roughness"].default_value = 0.9
    ground.data.materials.append(material)


def look(position, target, focal_mm, up=(0, 1, 0)):
    camera = bpy.data.objects.new("Camera", bpy.data.cameras.new("Camera"))
    camera.data.lens = focal_mm
    bpy.context.scene.collection.objects.link(camera)
    camera.location = scene.to_blender(position)
    direction = scene.to_blender(target) - camera.location
    camera.rotation_euler = direction.to_track_quat("-Z", "Y").to_euler()
    bpy.context.scene.camera = camera


def render(path, width=800, height=600, samples=32):
    settings = bpy.context.scene.render
    settings.engine = "CYCLES"
    settings.threads_mode, settings.threads = "FIXED", 3
    settings.resolution_x, settings.resolution_y = width, height
    settings.filepath = str(path)
    bpy.context.scene.cycles.samples = samples
    bpy.context.scene.cycles.use_denoising = False
    bpy.context.scene.cycles.max_bounces = 3
    bpy.context.scene.view_settings.view_transform = "Standard"
    bpy.ops.render.render(write_still=True)


def load_rider(suit="Emberline", helmet="00", position=(0, 0, 0), clip="Ride"):
    before = set(bpy.data.objects)
    bpy.ops.import_scene.gltf(filepath=str(CONTENT / "rider/Rider.glb"))
    new = set(bpy.data.objects) - before
    rider = next(node for node in new if node.type == "ARMATURE")
    rider.location = scene.to_blender(position)
    for material in {slot.material for node in new for slot in node.material_slots}:
        image = next(node for node in material.node_tree.nodes if node.type == "TEX_IMAGE")
        kind, name = ("suits", suit) if material.name.startswith("Suit") else ("helmets", helmet)
        image.image = bpy.data.images.load(str(CONTENT / f"rider/{kind}/{name}.png"))
    play(rider, clip)
    return rider


def play(rider, clip):
    """Holds the rider at the clip's first moment."""
    for track in rider.animation_data.nla_tracks:
        track.mute = True
    rider.animation_data.action = next(a for a in bpy.data.actions if a.name == f"{clip}_Rider")
    bpy.context.scene.frame_set(0)


def preview_one(path, team, clip, view, level, lean_deg):
    scene.clear()
    shown = [load_bike(team, number=46)]
    if clip:
        shown.append(load_rider(team, clip=clip))
    for node in shown:
        node.matrix_world = Matrix.Rotation(np.radians(-lean_deg), 4, "Y") @ node.matrix_world
    hide_back_faces()
    light()
    show_level(level)
    look(*VIEWS[view])
    render(path)


def preview_teams(folder):
    """All teams at once: from above, also as small as on a track, and from the side."""
    scene.clear()
    teams = sorted(path.stem for path in (CONTENT / "bike/liveries").glob("*.png"))
    for number, team in enumerate(teams):
        place = (1.1 * (number % 6) - 2.75, 0, 2.4 * (number // 6) - 1.2)
        bike = load_bike(team, place, number + 1)
        rider = load_rider(team, f"{number:02}", place)
        rider.parent, rider.location = bike, (0, 0, 0)
    light()
    show_level(0)
    look((0, 14, -0.01), (0, 0, 0), 66)
    render(folder / "teams-above.png", 900, 700)
    render(folder / "teams-above-small.png", 240, 187, 60)
    for number, root in enumerate([n for n in bpy.data.objects if n.name.startswith("Bike")]):
        root.location = scene.to_blender((-2.6 * (number // 3), 0, 2.3 * (number % 3 - 1)))
    look((13, 8, 0), (-3.6, 0.3, 0), 75)
    render(folder / "teams-side.png", 1200, 860)


def preview_car(folder):
    """On its four wheels and behind dark panes; the game makes both."""
    for name, view in CAR_VIEWS.items():
        scene.clear()
        bpy.ops.import_scene.gltf(filepath=str(CONTENT / "car/Car.glb"))
        for node in bpy.data.objects:
            node.hide_render = node.name.startswith("Collision")
        wheel = bpy.data.objects["Wheel"]
        for x, z in ((-1, 1), (1, -1), (-1, -1)):
            copy = wheel.copy()
            bpy.context.scene.collection.objects.link(copy)
            copy.location = scene.to_blender((x * HALF_TRACK, WHEEL_RADIUS, z * HALF_WHEELBASE))
            copy.parent = None
        hide_back_faces()
        bpy.data.materials["Pane"].use_nodes = False
        bpy.data.materials["Pane"].diffuse_color = (0.02, 0.03, 0.04, 1)
        light()
        look(*view)
        render(folder / f"car-{name}.png")


def main():
    folder, *words = sys.argv[sys.argv.index("--") + 1 :]
    folder = Path(folder)
    folder.mkdir(parents=True, exist_ok=True)

    def is_wanted(name):
        return not words or any(word in name for word in words)

    for name, picture in PICTURES.items():
        if is_wanted(name):
            preview_one(folder / f"{name}.png", *picture)
    if is_wanted("teams"):
        preview_teams(folder)
    if is_wanted("car"):
        preview_car(folder)


main()
