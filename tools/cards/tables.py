"""What the game's tables say about the cards, and where finished and half-finished pictures go."""

import json
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
TABLES = ROOT / "content/resources"
PICTURES = ROOT / "content/pictures"
RENDERS = ROOT / "build/cards"  # as Blender leaves them, for dye.py


def read(table):
    return json.loads((TABLES / f"{table}.json").read_text())


def sprite_name(address):
    """`Teo_Varrick` of `IMG_RIDER_RARE[Teo_Varrick]`."""
    return address[address.index("[") + 1 : -1]
