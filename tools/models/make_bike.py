"""Makes content/models/bike/Bike.glb. Run by `make` inside Blender."""

import sys
from pathlib import Path

TOOLS = Path(__file__).resolve().parent
sys.path.insert(0, str(TOOLS))

import bpy

from bike import assembly, finishes
from shapes import materials, scene

CONTENT = TOOLS.parents[1] / "content/models/bike"


def painted(name, picture, roughness):
    return materials.painted(name, bpy.data.images.load(str(CONTENT / picture)), roughness)


def main():
    scene.clear()
    made = {
        "Livery": painted("Livery", "liveries/Emberline.png", 0.32),
        "Tyres": painted("Tyres", "tyres/SOFT.png", 0.8),
        "Pilot_Numbers_MAT": painted("Pilot_Numbers_MAT", "Numbers.png", 0.4),
        "Parts": materials.palette("Parts", list(finishes.PALETTE.values())),
    }
    scene.export(CONTENT / "Bike.glb", [assembly.assemble(made)])


main()
