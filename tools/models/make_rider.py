"""Makes content/models/rider/Rider.glb. Run by `make` inside Blender."""

import sys
from pathlib import Path

TOOLS = Path(__file__).resolve().parent
sys.path.insert(0, str(TOOLS))

import bpy

from rider import armature, body, creases, helmet
from rider.clips import CLIPS
from rider.pose import GRID, RIDE, cheer
from rider.skeleton import bones_in
from shapes import materials, scene

CONTENT = TOOLS.parents[1] / "content/models/rider"
LEVELS = 3


def painted(name, picture, roughness):
    return materials.painted(name, bpy.data.images.load(str(CONTENT / picture)), roughness)


def figure_in(pose, level):
    bones = bones_in(pose)
    mesh = body.build(bones, level)
    mesh.merge(helmet.build(bones, level))
    return mesh


def main():
    scene.clear()
    made = {
        "Suit": painted("Suit", "suits/Emberline.png", 0.55),
        "Helmet": painted("Helmet", "helmets/00.png", 0.16),
    }
    rider = armature.create("Rider", RIDE)
    for level in range(LEVELS):
        mesh = figure_in(RIDE, level)
        shades = None
        if level == 0:
            shades = creases.shades([mesh, *(figure_in(pose, level) for pose in (cheer(1.7), GRID))])
        figure = scene.add_object(
            f"Rider_LOD{level}", mesh, made, None, rider, smooth_deg=50, shades=shades
        )
        scene.bind(figure, rider)
    for name, keys in CLIPS.items():
        armature.add_clip(rider, name, keys)
    scene.export(CONTENT / "Rider.glb", [rider], with_animation=True, with_shades=True)


main()
