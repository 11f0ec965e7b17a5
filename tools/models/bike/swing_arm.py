"""The swing arm, which carries the rear wheel."""

from bike.finishes import part
from shapes.mesh import Mesh
from shapes.solids import box, plate

# Outlines in side view, (z, y).
ARM = [
    (-0.19, 0.45),
    (-0.19, 0.35),
    (-0.62, 0.275),
    (-0.755, 0.280),
    (-0.765, 0.335),
    (-0.66, 0.355),
    (-0.46, 0.47),
    (-0.36, 0.475),
]
CHAIN = [
    (-0.20, 0.425),
    (-0.20, 0.375),
    (-0.70, 0.215),
    (-0.775, 0.250),
    (-0.80, 0.31),
    (-0.775, 0.37),
    (-0.70, 0.405),
]


def build(level):
    mesh = Mesh()
    half = Mesh()
    half.add(*plate(ARM, 0.105, 0.138, bevel=0.007 if level == 0 else 0), part("alloy"))
    mesh.merge(half)
    mesh.merge(half.mirrored())
    mesh.add(*box((0, 0.41, -0.25), (0.215, 0.075, 0.07)), part("alloy"))
    if level == 0:
        mesh.add(*plate(CHAIN, -0.098, -0.090), part("gold"))
    return mesh
