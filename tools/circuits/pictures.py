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
from concurrent.futures import ThreadPoolExecutor

ROOT = pathlib.Path(__file__).resolve().parents[2]
CONTENT = ROOT / "content"
SIZE = 1300  # pixels; the cards show squares, on a tall phone 1288 pixels high
SEED = 3  # of the race, unless a shot has its own
GAMES = 4  # at once
PER_SECOND = 10  # frames. A film's are evenly apart, so the race goes the same way on any machine.
# When the player's rider is in a bend ("At", in seconds from the race's start), and from where he is seen: in the start's
# direction, in which the landmark lies, but for "Turn", and "Away" metres from him, "Aside" of him so that those around
# him show whole: a tall phone cuts 15 % off each side. After a hairpin he comes towards the camera. A higher landmark has
# room below a wider "Lens" and a lower "Horizon", which is a share of the picture's height from above.
SHOTS = {
    "Altamarga": {"At": 17.4, "Turn": -14, "Away": 4.7, "Lens": 62, "Horizon": 0.48, "Seed": 4},
    "Hanamori": {"At": 10.3, "Turn": -6, "Away": 6.2, "Aside": -0.8, "Lens": 54, "Horizon": 0.44},
    "Harrowfell": {"At": 8.3, "Turn": -2, "Away": 6.8, "Aside": -1.15, "Lens": 56, "Horizon": 0.41},
    "Lindmere": {"At": 9.7, "Turn": -6, "Away": 5.4, "Aside": -0.7, "Lens": 62, "Horizon": 0.43},
    "Marazul": {"At": 17.3, "Turn": -26, "Away": 4.7, "Aside": -1.05, "Lens": 75, "Horizon": 0.53},
    "Montarelle": {"At": 17.8, "Turn": -12, "Away": 7.6, "Aside": 0.1, "Lens": 60, "Horizon": 0.46, "Seed": 4},
    "PortCorvane": {"At": 10.8, "Turn": 18, "Away": 6.2, "Aside": 1.2, "Lens": 56, "Horizon": 0.43},
    "Qasira": {"At": 17.0, "Turn": 5, "Away": 4.2, "Aside": -0.2, "Lens": 76, "Horizon": 0.52},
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
    heading = start["Heading"] + shot["Turn"]
    ahead, aside = math.radians(heading), shot.get("Aside", 0)
    return {
        "Radius": shot["Away"],
        "Horizontal": heading,
        "Vertical": math.degrees(down),
        "Center": [aside * math.cos(ahead), over_ground, -aside * math.sin(ahead)],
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


def bare_race():
    """Without what is written over a race."""
    race = read(CONTENT / "scenes/Race.json")
    del next(child for child in race["children"] if child["name"] == "Hud")["RaceHudLoader"]
    return race


def bare_bike():
    """Without the glow that it trails. Those of bikes behind the camera would lie across the road."""
    bike = read(CONTENT / "templates/vehicle/RaceBike.json")
    trail = next(child for child in bike["children"] if child["name"] == "Trail")["TrailRenderer"]
    trail["Width"] = trail["EndWidth"] = 0
    return bike


def take(name):
    """While 22 ride."""
    out = CONTENT / "pictures/circuits" / f"{name}.png"
    shot = SHOTS[name]
    with tempfile.TemporaryDirectory() as folder:
        folder = pathlib.Path(folder)
        subprocess.run(["cp", "-rs", CONTENT, folder / "content"], check=True)
        changed = {
            "scenes/Race": bare_race(),
            "templates/race/Cameras": cameras_of(name, shot),
            "templates/vehicle/RaceBike": bare_bike(),
        }
        for file, made in changed.items():
            (folder / f"content/{file}.json").unlink()
            (folder / f"content/{file}.json").write_text(json.dumps(made))
        steps = [f"film film {PER_SECOND}", "find Card/Begun 60s", f"wait {shot['At']}", "picture card.png", "quit", ""]
        (folder / "script.txt").write_text("\n".join(steps))
        size = f"{SIZE}x{SIZE}"
        subprocess.run(
            ["xvfb-run", "-a", "-s", f"-screen 0 {size}x24", f"{ROOT}/build/release/game/gridvane", "--size", size,
             "--content", "content", "--data", "data", "--ride", name, "--seed", str(shot.get("Seed", SEED)),
             "--script", "script.txt"],
            cwd=folder, check=True, stdout=subprocess.DEVNULL, env=os.environ | {"SDL_AUDIODRIVER": "dummy"},
        )  # fmt: skip
        picture = ["pngquant", "--force", "--strip", "--speed", "1", "--output", out, folder / "card.png"]
        subprocess.run(picture, check=True)
    print(out)


if __name__ == "__main__":
    with ThreadPoolExecutor(GAMES) as games:
        list(games.map(take, sys.argv[1:] or SHOTS))
