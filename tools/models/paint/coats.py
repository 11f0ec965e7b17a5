"""The car's parts in other colours: pictures that take the place of the row of cells in its model."""

import numpy as np
from PIL import Image

from car.finishes import PALETTE

CELL = 8  # pixels

COATS = {
    "White": {"paint": (0.90, 0.89, 0.86), "stripe": (0.80, 0.06, 0.08)},
    "Green": {"paint": (0.06, 0.46, 0.27), "stripe": (0.95, 0.78, 0.12)},
    "Blue": {"paint": (0.07, 0.20, 0.62), "stripe": (0.93, 0.90, 0.84)},
}


def paint_all(folder):
    folder.mkdir(parents=True, exist_ok=True)
    for name, coat in COATS.items():
        _save(folder / f"{name}.png", [coat.get(cell, colour) for cell, (colour, _, _) in PALETTE.items()])
    _save(folder / "Surface.png", [(0, rough, metal) for _, metal, rough in PALETTE.values()])


def _save(path, cells):
    row = np.repeat(np.round(np.asarray(cells) * 255).astype(np.uint8), CELL, axis=0)
    Image.fromarray(np.repeat(row[None], CELL, axis=0)).save(path, optimize=True)
