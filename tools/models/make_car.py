"""Makes content/models/car/Car.glb. Run by `make` inside Blender."""

import sys
from pathlib import Path

TOOLS = Path(__file__).resolve().parent
sys.path.insert(0, str(TOOLS))

import numpy as np

from car import assembly, finishes
from shapes import materials, scene

CONTENT = TOOLS.parents[1] / "content/models/car"


def plain(name, colour):
    return materials.painted(name, materials.picture(name, np.full((4, 4, 3), colour)), 0.2)


def main():
    scene.clear()
    made = {
        "Parts": materials.palette("Parts", list(finishes.PALETTE.values())),
        "Lamp": plain("Lamp", 0.8),
        "Pane": plain("Pane", 0.2),
    }
    CONTENT.mkdir(exist_ok=True)
    scene.export(CONTENT / "Car.glb", [assembly.assemble(made)])


main()
