"""The swing arm, which carries the rear wheel."""

from bike.finishes import part
from shapes.mesh import Mesh
from shapes.solids import box, plate

# Outlines in side view, (z, y).
ARM = [(-.19, .45), (-.19, .35), (-.62, .275), (-.755, .280), (-.765, .335), (-.66, .355), (-.46, .47), (-.36, .475)]
CHAIN = [(-.20, .425), (-.20, .375), (-.70, .215), (-.775, .250), (-.80, .31), (-.775, .37), (-.70, .405)]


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
