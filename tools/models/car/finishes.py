"""The car's materials. Lamps and panes get theirs in the game, which switches and breaks them."""

import numpy as np

from shapes.mesh import Finish

LAMP = Finish("Lamp")
PANE = Finish("Pane")

# Name of a cell of the parts' palette: colour (sRGB), metal share, roughness.
PALETTE = {
    "paint": ((0.86, 0.24, 0.07), 0.0, 0.22),
    "stripe": ((0.93, 0.90, 0.84), 0.0, 0.28),
    "trim": ((0.045, 0.047, 0.052), 0.0, 0.55),
    "dark": ((0.022, 0.023, 0.026), 0.0, 0.85),
    "chrome": ((0.80, 0.81, 0.83), 1.0, 0.18),
    "alloy": ((0.66, 0.67, 0.70), 0.8, 0.34),
    "engine": ((0.17, 0.175, 0.19), 0.5, 0.50),
    "seat": ((0.20, 0.17, 0.15), 0.0, 0.85),
    "tyre": ((0.050, 0.050, 0.054), 0.0, 0.88),
    "plate": ((0.92, 0.92, 0.89), 0.0, 0.50),
}


def part(cell):
    assert cell in PALETTE, cell
    return Finish("Parts", cell)


def uv_of_face(mesh, number):
    """The middle of the finish's cell; panes and lamps are of one colour anyway."""
    cell = mesh.finishes[number].cell
    column = list(PALETTE).index(cell) + 0.5 if cell else 0
    return np.tile([column / len(PALETTE), 0.5], (len(mesh.faces[number]), 1))
