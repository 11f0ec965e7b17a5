#!/usr/bin/env python3
"""Draws the picture that stands for a player who has chosen a team. Needs ImageMagick and Roboto."""

import pathlib
import re
import subprocess

ROOT = pathlib.Path(__file__).resolve().parents[2]
TEAMS = ROOT / "content/pictures/teams"
LETTERS = "/usr/share/fonts/truetype/roboto/unhinted/RobotoCondensed-BoldItalic.ttf"


def draw(*words):
    subprocess.run(["convert", *map(str, words)], check=True)


def mix(colour, other, share):
    parts = [(int(colour[i : i + 2], 16), int(other[i : i + 2], 16)) for i in (1, 3, 5)]
    return "#" + "".join(f"{round(a + (b - a) * share):02X}" for a, b in parts)


def brightness(colour):
    return sum(int(colour[i : i + 2], 16) * weight for i, weight in ((1, 0.3), (3, 0.59), (5, 0.11))) / 255


def draw_team(number, name, main, second, letter):
    size = 256
    ink = "#FFFFFF" if brightness(main) < 0.6 else "#17181C"
    draw(
        "-size", f"{size}x{size}", f"gradient:{mix(main, '#FFFFFF', 0.1)}-{mix(main, '#000000', 0.25)}",
        "-fill", second, "-draw", "polygon 0,240 256,194 256,256 0,256", "-draw", "polygon 0,224 256,178 256,185 0,231",
        "-font", LETTERS, "-pointsize", 172, "-gravity", "center", "-fill", "#00000055", "-annotate", "+2-20", letter,
        "-fill", ink, "-annotate", "-3-26", letter, "-depth", 8, "-strip", f"PNG24:{TEAMS}/{name}_{number}.png",
    )


draw_team(0, "Gridvane", "#242933", "#FF7233", "G")
source = (ROOT / "tools/models/paint/teams.py").read_text()
rows = re.findall(r'Team\("(\w+)", "(#\w+)", "(#\w+)"', source)
for number, (name, main, second) in enumerate(rows, 1):
    draw_team(number, name, main, second, name[0])
