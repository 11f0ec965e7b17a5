#!/usr/bin/python3
"""Makes the circuits' landmarks as one sees them from the starting grid: smaller than they are, just behind the far
hills, in the opening of the gantry. Below content/models/stage/landmarks, each under its name in tools/circuits.
Needs python3-numpy."""

import json
import pathlib
import sys

import numpy as np

ROOT = pathlib.Path(__file__).resolve().parents[2]
sys.path.insert(0, str(ROOT / "tools/circuits"))

from glb import Model
from landmarks import Landmarks
from shapes import Frame, Scenery

OUT = ROOT / "content/models/stage/landmarks"
BEHIND_HILLS = 240.0  # m ahead
TOWARDS_GRID = 180.0  # degrees

# Scale, place of its middle (metres to the right, up and further behind), and turn from where it looks at the grid.
STANDING = {
    "volcano": [(0.20, 0, -4, 0, 0)],
    "peak": [(0.17, 0, -2, 0, 0)],
    "castle": [(0.50, 0, -27, 0, 0)],
    "hill_town": [(0.36, 0, -4, 0, 0)],
    "skyline": [(0.22, 0, 4, 0, 0)],
    "wheel": [(0.72, 0, 0, 0, 0)],
    "bridge": [(0.44, 5, 12, 55, 28)],
    "pinnacle": [(0.36, -20, -2, 0, 0), (0.40, 14, -2, 0, 40), (0.26, 34, -2, 0, 80)],
}


def make(circuit, name):
    scenery = Scenery()
    landmarks = Landmarks(scenery, np.random.default_rng(7), is_small=True)
    for scale, x, y, z, turn in STANDING[name]:
        getattr(landmarks, name)(Frame([x, y, BEHIND_HILLS + z], TOWARDS_GRID + turn, scale))
    model = Model(is_packed=True)
    scenery.add_to(model, "Landmark")
    file = OUT / f"{circuit}.glb"
    model.save(file)
    print(file, sum(model.triangles.values()), "triangles")


if __name__ == "__main__":
    OUT.mkdir(exist_ok=True)
    for path in sorted((ROOT / "tools/circuits").glob("*.json")):
        horizon = json.loads(path.read_text(encoding="utf-8"))["Look"].get("Horizon", {})
        if "Landmark" in horizon:
            make(path.stem, horizon["Landmark"])
