"""The bike's materials. The game finds them by these names to dress a bike."""

from shapes.mesh import Finish

LIVERY = Finish("Livery")
NUMBERS = Finish("Pilot_Numbers_MAT")
TYRES = Finish("Tyres")

# Name of a cell of the parts' palette: colour (sRGB), metal share, roughness.
PALETTE = {
    "black": ((0.035, 0.037, 0.042), 0.0, 0.55),
    "carbon": ((0.060, 0.064, 0.072), 0.0, 0.32),
    "engine": ((0.13, 0.135, 0.15), 0.5, 0.50),
    "alloy": ((0.56, 0.58, 0.61), 0.9, 0.38),
    "frame": ((0.25, 0.26, 0.285), 0.7, 0.42),
    "steel": ((0.74, 0.75, 0.77), 1.0, 0.25),
    # A flat ring mirrors one spot of the sky: polished, all of it would turn white at once.
    "disc": ((0.51, 0.52, 0.53), 1.0, 0.60),
    "titanium": ((0.74, 0.75, 0.78), 1.0, 0.30),
    "gold": ((0.82, 0.59, 0.21), 0.25, 0.35),
    "screen": ((0.075, 0.095, 0.125), 0.0, 0.06),
    "seat": ((0.075, 0.078, 0.085), 0.0, 0.85),
    "lamp": ((0.85, 0.05, 0.05), 0.0, 0.25),
    "rim": ((0.16, 0.165, 0.18), 0.7, 0.35),
    "caliper": ((0.80, 0.14, 0.08), 0.2, 0.40),
}


def part(cell):
    assert cell in PALETTE, cell
    return Finish("Parts", cell)
