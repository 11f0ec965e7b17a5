"""Makes content/models/rider/Rider.glb. Run by `make` inside Blender."""

import sys
from pathlib import Path

TOOLS = Path(__file__).resolve().parent
sys.path.insert(0, str(TOOLS))

import bpy

from rider import armature, body, helmet
from rider.clips import CLIPS
from rider.pose import RIDE
from rider.skeleton import bones_in
from shapes import materials, scene

CONTENT = TOOLS.parents[1] / "content/models/rider"
LEVELS = 3


def painted(name, picture, roughness):
    return materials.painted(name, bpy.data.images.load(str(CONTENT / picture)), roughness)


def main():
    scene.clear()
    made = {
        "Suit": painted("Suit", "suits/Emberline.png", 0.55),
        "Helmet": painted("Helmet", "helmets/00.png", 0.16),
    }
    rider = armature.create("Rider", RIDE)
    bones = bones_in(RIDE)
    for level in range(LEVELS):
        mesh = body.build(bones, level)
        mesh.merge(helmet.build(bones, level))
        figure = scene.add_object(f"Rider_LOD{level}", mesh, made, None, rider, smooth_deg=50)
        scene.bind(figure, rider)
    for name, keys in CLIPS.items():
        armature.add_clip(rider, name, keys)
    scene.export(CONTENT / "Rider.glb", [rider], with_animation=True)


main()
