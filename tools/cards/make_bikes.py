"""Takes the bikes' pictures: low from the front for their card, and from the side."""

import sys
from pathlib import Path

TOOLS = Path(__file__).resolve().parents[1]
sys.path[:0] = [str(TOOLS / "cards"), str(TOOLS / "models")]

import finish
import raster
import tables
from make_riders import add_bike, dress, save
from paint.teams import TEAMS

# Address, camera, target, focal length in mm, roll in degrees.
SHOTS = (
    ("IMG_BIKES", (1.25, 0.34, 2.25), (-0.04, 0.49, 0.13), 48, 9),
    ("IMG_SIDE_BIKES", (6.0, 0.75, 0.9), (0, 0.575, 0.0), 97, 0),
)


def main():
    scene = raster.Scene()
    add_bike(scene)
    for address, camera, target, focal_mm, roll_deg in SHOTS:
        view = raster.View(scene, finish.SHEETS[address].Size, camera, target, focal_mm, roll_deg)
        for bike in tables.read("BIKES"):
            team = next(team for team in TEAMS if team.Name == bike["LiveryName"])
            save(dress(view, team, bike["ID"], "COMMON"), address, bike["ID"])


if __name__ == "__main__":
    main()
