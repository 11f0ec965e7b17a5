#!/usr/bin/env python3
"""Takes the pictures of the circuits that the cards of series and weekends show, in the sun, from a real race.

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
SEED = 9  # the player's rider starts seventh
# When he is in a bend, in seconds from the race's start, and how he is seen there: from behind, in the start's direction,
# in which the landmark lies, but for "Turn". A wider "Lens", in degrees, has room for a higher one.
USUAL = {"At": 10.3, "Turn": 0, "Lens": 56}
OTHERS = {
    "Altamarga": {"Lens": 70},
    "Hanamori": {"At": 9.4},
    "Harrowfell": {"At": 7.2},
    "Lindmere": {"At": 8.7, "Lens": 66},
    "Marazul": {"At": 9.6, "Turn": 6, "Lens": 72},
    "Montarelle": {"At": 9.1, "Lens": 70},
    "PortCorvane": {"Turn": 9},
    "Qasira": {"Lens": 68},
}
AWAY = 5.4  # m from him
# Of the picture's height, from above. What is further down lies below the writing on the cards.
HORIZON, WHEELS = 0.34, 0.70


def read(path):
    """Our own files begin with a comment."""
    return json.loads(re.sub(r"^\s*//.*$", "", path.read_text(), flags=re.M))


def orbit(lens, heading):
    """Around him, so that horizon and wheels lie where they should."""
    per_height = 2 * math.tan(math.radians(lens / 2))
    down = math.atan((0.5 - HORIZON) * per_height)
    to_wheels = down + math.atan((WHEELS - 0.5) * per_height)
    over_ground = AWAY * (math.cos(down) * math.tan(to_wheels) - math.sin(down))
    return {"Radius": AWAY, "Horizontal": heading, "Vertical": math.degrees(down), "Center": [0, over_ground, 0]}


def cameras_of(name, shot):
    """The race's own, and one before them that keeps the player's rider below the landmark."""
    cameras = read(CONTENT / "templates/race/Cameras.json")
    start = read(CONTENT / "circuits" / name / "Circuit.json")["Grid"][0]
    cameras["children"].append(
        {
            "name": "Card",
            "RaceStateEventListener": {"State": "Race"},
            "ParticipantCamera": {"Camera": "."},
            "on": {"RaceStateEventListener.OnStateStarted": ["ParticipantCamera.Aim", "Begun/Object.SetActive(true)"]},
            "VirtualCamera": {"Rig": "Race", "Priority": 20, "FieldOfView": shot["Lens"]},
            "CameraOrbit": orbit(shot["Lens"], start["Heading"] + shot["Turn"]),
            "children": [{"name": "Begun", "active": False}],
        }
    )
    return cameras


def ride(name, shot, steps):
    """Plays these steps of a script while 22 ride, without what is written over a race."""
    with tempfile.TemporaryDirectory() as folder:
        folder = pathlib.Path(folder)
        subprocess.run(["cp", "-rs", CONTENT, folder / "content"], check=True)
        race = read(CONTENT / "scenes/Race.json")
        del next(child for child in race["children"] if child["name"] == "Hud")["RaceHudLoader"]
        for file, made in {"scenes/Race": race, "templates/race/Cameras": cameras_of(name, shot)}.items():
            (folder / f"content/{file}.json").unlink()
            (folder / f"content/{file}.json").write_text(json.dumps(made))
        (folder / "script.txt").write_text("\n".join(["find Card/Begun 60s", *steps, "quit", ""]))
        size = f"{SIZE}x{SIZE}"
        subprocess.run(
            ["xvfb-run", "-a", "-s", f"-screen 0 {size}x24", f"{ROOT}/build/release/game/gridvane", "--size", size,
             "--content", folder / "content", "--data", folder / "data", "--ride", name, "--seed", str(SEED),
             "--script", folder / "script.txt"],
            check=True, stdout=subprocess.DEVNULL, env=os.environ | {"SDL_AUDIODRIVER": "dummy"},
        )  # fmt: skip


def take(name):
    shot = USUAL | OTHERS.get(name, {})
    out = CONTENT / "pictures/circuits" / f"{name}.png"
    with tempfile.NamedTemporaryFile(suffix=".png") as picture:
        ride(name, shot, [f"wait {shot['At']}", f"picture {picture.name}"])
        subprocess.run(["pngquant", "--force", "--strip", "--speed", "1", "--output", out, picture.name], check=True)
    print(out)


if __name__ == "__main__":
    for circuit in sys.argv[1:] or sorted(path.stem for path in (CONTENT / "pictures/circuits").glob("*.png")):
        take(circuit)
