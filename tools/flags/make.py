#!/usr/bin/env python3
"""Draws the flags of regions, which no package has: content/pictures/flags.

    tools/flags/make.py
"""

import sys
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
sys.path.insert(0, str(ROOT / "tools" / "icons"))
from make_pictures import write_png  # noqa: E402

WIDTH, HEIGHT = 216, 144
GOLD, RED, BLUE, WHITE = (252, 221, 9), (218, 18, 26), (0, 82, 165), (255, 255, 255)


def stripes(x, y):
    """Four red ones on gold."""
    return RED if int(y * 9 / HEIGHT) % 2 else GOLD


def with_shield(x, y):
    """A white shield with a red cross, left of the middle."""
    across, down = x - WIDTH * 0.34, y - HEIGHT * 0.26
    width = 26 if down < 38 else 26 - (down - 38) ** 2 / 26
    if not 0 <= down < 64 or abs(across) > width:
        return stripes(x, y)
    is_edge = down < 3 or abs(across) > width - 3
    is_cross = abs(across) < 4 or abs(down - 28) < 4
    return RED if is_edge or is_cross else WHITE


def with_hoist(x, y):
    """A blue band along the pole, with a red border."""
    if x < WIDTH * 0.22:
        return BLUE
    return RED if x < WIDTH * 0.25 else stripes(x, y)


def main():
    folder = ROOT / "content" / "pictures" / "flags"
    folder.mkdir(exist_ok=True)
    for name, paint in {"Catalonia": stripes, "Aragon": with_shield, "Valencia": with_hoist}.items():
        rows = [bytes(channel for x in range(WIDTH) for channel in (*paint(x, y), 255))
                for y in range(HEIGHT)]
        write_png(folder / f"{name}.png", WIDTH, HEIGHT, rows)


if __name__ == "__main__":
    main()
