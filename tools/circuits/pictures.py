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
SEED = 3  # the player's riders start eighth and eleventh, so that others ride before and behind them
PER_SECOND = 10  # frames. A film's are evenly apart, so the race goes the same way on any machine.
# When he is in a bend ("At", in seconds from the race's start), and from where he is seen: in the start's direction, in
# which the landmark lies, but for "Turn", and "Away" metres from him. After a hairpin he comes towards the camera. A higher
# landmark has room below a wider "Lens" and a lower "Horizon", which is a share of the picture's height from above.
SHOTS = {
    "Altamarga": {"At": 16.1, "Turn": -16, "Away": 7.8, "Lens": 58, "Horizon": 0.48},
    "Hanamori": {"At": 9.6, "Turn": 0, "Away": 8, "Lens": 54, "Horizon": 0.42},
    "Harrowfell": {"At": 7.9, "Turn": -6, "Away": 7.2, "Lens": 52, "Horizon": 0.41},
    "Lindmere": {"At": 9.4, "Turn": -7, "Away": 7.5, "Lens": 60, "Horizon": 0.43},
    "Marazul": {"At": 19.0, "Turn": -20, "Away": 5.8, "Lens": 67, "Horizon": 0.50},
    "Montarelle": {"At": 14.5, "Turn": -22, "Away": 6.8, "Lens": 60, "Horizon": 0.48},
    "PortCorvane": {"At": 11.3, "Turn": 12, "Away": 7.5, "Lens": 56, "Horizon": 0.40},
    "Qasira": {"At": 15.1, "Turn": 5, "Away": 4.9, "Lens": 76, "Horizon": 0.52},
}
WHEELS = 0.67  # his, as such a share. What is further down lies below the writing on the cards.


def read(path):
    """Our own files begin with a comment."""
    return json.loads(re.sub(r"^\s*//.*$", "", path.read_text(), flags=re.M))


def orbit(shot, start):
    """Around him, so that horizon and wheels lie where they should."""
    per_height = 2 * math.tan(math.radians(shot["Lens"] / 2))
    down = math.atan((0.5 - shot["Horizon"]) * per_height)
    to_wheels = down + math.atan((WHEELS - 0.5) * per_height)
    over_ground = shot["Away"] * (math.cos(down) * math.tan(to_wheels) - math.sin(down))
    return {
        "Radius": shot["Away"],
        "Horizontal": start["Heading"] + shot["Turn"],
        "Vertical": math.degrees(down),
        "Center": [0, over_ground, 0],
    }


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
            "CameraOrbit": orbit(shot, start),
            "children": [{"name": "Begun", "active": False}],
        }
    )
    return cameras


def take(name):
    """While 22 ride, without what is written over a race."""
    out = CONTENT / "pictures/circuits" / f"{name}.png"
    shot = SHOTS[name]
    with tempfile.TemporaryDirectory() as folder:
        folder = pathlib.Path(folder)
        subprocess.run(["cp", "-rs", CONTENT, folder / "content"], check=True)
        race = read(CONTENT / "scenes/Race.json")
        del next(child for child in race["children"] if child["name"] == "Hud")["RaceHudLoader"]
        for file, made in {"scenes/Race": race, "templates/race/Cameras": cameras_of(name, shot)}.items():
            (folder / f"content/{file}.json").unlink()
            (folder / f"content/{file}.json").write_text(json.dumps(made))
        steps = [f"film film {PER_SECOND}", "find Card/Begun 60s", f"wait {shot['At']}", "picture card.png", "quit", ""]
        (folder / "script.txt").write_text("\n".join(steps))
        size = f"{SIZE}x{SIZE}"
        subprocess.run(
            ["xvfb-run", "-a", "-s", f"-screen 0 {size}x24", f"{ROOT}/build/release/game/gridvane", "--size", size,
             "--content", "content", "--data", "data", "--ride", name, "--seed", str(SEED), "--script", "script.txt"],
            cwd=folder, check=True, stdout=subprocess.DEVNULL, env=os.environ | {"SDL_AUDIODRIVER": "dummy"},
        )  # fmt: skip
        picture = ["pngquant", "--force", "--strip", "--speed", "1", "--output", out, folder / "card.png"]
        subprocess.run(picture, check=True)
    print(out)


if __name__ == "__main__":
    for circuit in sys.argv[1:] or SHOTS:
        take(circuit)
