#!/usr/bin/env python3
"""Draws the frames around a player's picture: each can be told by its pattern alone, also at the size of a fingernail.
Needs ImageMagick."""

import json
import pathlib
import subprocess

ROOT = pathlib.Path(__file__).resolve().parents[2]
FRAMES = ROOT / "content/pictures/frames"
SIZE = 256
EDGE = 30  # how wide the frame is

HOLE = f"roundrectangle {EDGE},{EDGE} {SIZE - EDGE - 1},{SIZE - EDGE - 1} 14,14"
OUTSIDE = f"roundrectangle 0,0 {SIZE - 1},{SIZE - 1} 36,36"


def draw(name, *pattern):
    """Cuts the frame out of a pattern, and gives it a dark line on both sides."""
    picture = FRAMES / f"{name}.png"
    line = ("-fill", "none", "-stroke", "#0B0D11", "-strokewidth", "5")
    ring = ["(", "-size", f"{SIZE}x{SIZE}", "xc:black", "-fill", "white", "-draw", OUTSIDE,
            "-fill", "black", "-draw", HOLE, "-alpha", "off", ")"]
    subprocess.run(
        ["convert", "-size", f"{SIZE}x{SIZE}", *pattern, *line, "-draw", HOLE, "-draw", OUTSIDE, "+stroke",
         "-alpha", "off", *ring, "-compose", "CopyOpacity", "-composite", "-depth", "8", "-strip", f"PNG32:{picture}"],
        check=True,
    )
    picture.with_name(picture.name + ".asset").write_text(json.dumps({"Address": name}).replace("{", "{ ").replace("}", " }") + "\n")


def fill(colour, shapes):
    return ["-fill", colour, *(word for shape in shapes for word in ("-draw", shape))]


def stripes(width, lean):
    """Every other one of slanted stripes."""
    return [f"polygon {x},0 {x + width},0 {x + width - lean},{SIZE} {x - lean},{SIZE}" for x in range(-width, SIZE + lean + width, 2 * width)]


def squares(side):
    return [f"rectangle {x * side},{y * side} {(x + 1) * side - 1},{(y + 1) * side - 1}"
            for x in range(SIZE // side + 1) for y in range(SIZE // side + 1) if (x + y) % 2]


FRAMES.mkdir(parents=True, exist_ok=True)
draw("IMG_PROFILE_FRAME_PLACEHOLDER", "gradient:#AAB3C5-#6D768A")
draw("IMG_PROFILE_FRAME_KERB", "xc:#F2F4F8", *fill("#E0243A", stripes(32, 96)))
draw("IMG_PROFILE_FRAME_FLAG", "xc:#F2F4F8", *fill("#15171C", squares(16)))
draw("IMG_PROFILE_FRAME_GOLD", "gradient:#FFE58F-#D98B12",
     *fill("#8A4B00", [f"circle {x},{y} {x + 9},{y}" for x in (22, SIZE - 23) for y in (22, SIZE - 23)]))
draw("IMG_PROFILE_FRAME_RAIN", "gradient:#4DA8FF-#1B4FC4", *fill("#B9F3FF", stripes(10, 40)))
