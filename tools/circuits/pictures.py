#!/usr/bin/env python3
"""Takes the pictures of the circuits that the cards of series and weekends show, in the sun, with the game itself.

    tools/circuits/pictures.py [NAME ...]

It needs the release build and the packages pngquant and xvfb.
"""

import json
import math
import os
import pathlib
import re
import subprocess
import sys
import tempfile

ROOT = pathlib.Path(__file__).resolve().parents[2]
CONTENT = ROOT / "content"
SIZE = 820  # pixels; the cards show squares
# Where the camera stands: in metres from the first place on the grid, and in degrees off the straight.
USUAL = {"Along": 60, "Aside": 5, "Above": 3.2, "Turn": 0, "Up": 4}
OTHERS = {"PortCorvane": {"Along": 110, "Aside": -3, "Turn": 7}, "Qasira": {"Aside": -2, "Turn": 2}}


def read(path):
    """Our own files begin with a comment."""
    return json.loads(re.sub(r"^\s*//.*$", "", path.read_text(), flags=re.M))


def scene_of(name):
    """The circuit in its own sunny light, and a camera near the line."""
    scene = read(CONTENT / "scenes" / f"Env_{name}.json")
    del scene["RaceEnvManager"]  # it follows the weather of a race
    lights = read(CONTENT / "data/race/lights" / f"{name}.json")["WeatherLights"]
    sunny = next(light for light in lights if light["WeatherType"] == "SUNNY")
    scene["Surroundings"].update(Sky=sunny["SkyboxMaterial"], FogColor=sunny["FogColor"], FogDensity=sunny["FogDensity"])
    sun = next(child for child in scene["children"] if child["name"] == "Sun")
    sun["Light"] = {key: sunny[key] for key in ("Temperature", "Intensity", "ShadowStrength")}

    place = USUAL | OTHERS.get(name, {})
    start = read(CONTENT / "circuits" / name / "Circuit.json")["Grid"][0]
    heading = math.radians(start["Heading"])
    ahead, right = (math.sin(heading), math.cos(heading)), (math.cos(heading), -math.sin(heading))
    x, y, z = start["Position"]
    x += ahead[0] * place["Along"] + right[0] * place["Aside"]
    z += ahead[1] * place["Along"] + right[1] * place["Aside"]
    scene["children"].append(
        {
            "name": "Camera",
            "tag": "MainCamera",
            "position": [x, y + place["Above"], z],
            "rotation": [-place["Up"], start["Heading"] + place["Turn"], 0],
            "Camera": {"FieldOfView": 50, "Far": 6000},
        }
    )
    return scene


def take(name):
    with tempfile.TemporaryDirectory() as folder:
        folder = pathlib.Path(folder)
        subprocess.run(["cp", "-rs", CONTENT, folder / "content"], check=True)
        (folder / "content/scenes/Portrait.json").write_text(json.dumps(scene_of(name)))
        (folder / "script.txt").write_text(f"wait 4\npicture {folder}/picture.png\nquit\n")
        size = f"{SIZE}x{SIZE}"
        subprocess.run(
            ["xvfb-run", "-a", "-s", f"-screen 0 {size}x24", f"{ROOT}/build/release/game/gridvane", "--size", size,
             "--content", folder / "content", "--data", folder / "data", "--scene", "Portrait",
             "--script", folder / "script.txt"],
            check=True, stdout=subprocess.DEVNULL, env=os.environ | {"SDL_AUDIODRIVER": "dummy"},
        )  # fmt: skip
        out = CONTENT / "pictures/circuits" / f"{name}.png"
        subprocess.run(["pngquant", "--force", "--strip", "--speed", "1", "--output", out, folder / "picture.png"], check=True)
        print(out)


for circuit in sys.argv[1:] or sorted(path.stem for path in (CONTENT / "pictures/circuits").glob("*.png")):
    take(circuit)
