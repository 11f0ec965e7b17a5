"""Takes the bikes' pictures: low from the front for their card, and from the side. Run by `make`
inside Blender."""

import sys
from pathlib import Path

TOOLS = Path(__file__).resolve().parents[1]
sys.path[:0] = [str(TOOLS / "cards"), str(TOOLS / "models")]

import studio
import tables
from shown import dress_bike, load_bike, show_level

# Address, size, camera, target, focal length in mm, roll in degrees. The card's edge cuts the
# front wheel: the bike comes towards one.
SHOTS = (
    ("IMG_BIKES", (448, 560), (1.25, 0.34, 2.25), (0.05, 0.60, 0.05), 53, 9),
    ("IMG_SIDE_BIKES", (704, 440), (6.0, 0.75, 0.9), (0, 0.575, 0.0), 101, 0),
)


def main(words):
    bikes = tables.read("BIKES")
    for address, size, camera, target, focal_mm, roll_deg in SHOTS:
        studio.open_studio(*size)
        bike = load_bike()
        studio.glaze(bike)
        show_level(0)
        studio.light(target, 2.3, "COMMON")
        studio.look(camera, target, focal_mm, roll_deg)
        for row in bikes:
            if not words or str(row["ID"]) in words:
                dress_bike(bike, row["LiveryName"], row["ID"])
                studio.shoot(tables.RENDERS / address / f"{row['ID']}.png")


if __name__ == "__main__":
    main(sys.argv[sys.argv.index("--") + 1 :])
