"""Frame, engine, seat support, foot pegs and exhaust: what is fixed to the body but not painted."""

from bike.finishes import part
from bike.measures import PEG_INNER, PEG_OUTER
from shapes.mesh import Mesh
from shapes.solids import box, plate, tube

# Outlines in side view, (z, y).
FRAME = [(.43, .86), (.30, .74), (-.10, .73), (-.25, .58), (-.28, .36), (-.18, .33), (-.13, .47), (.0, .60), (.30, .62), (.46, .78)]
HEEL_GUARD = [(-.27, .45), (-.30, .385), (-.36, .385), (-.425, .455), (-.40, .52)]
RADIATOR = [(.385, .60), (.35, .61), (.305, .30), (.34, .29)]
SEAT_SUPPORT = [(-.12, .74), (-.24, .60), (-.33, .68), (-.52, .79), (-.40, .80)]

EXHAUST = [(.09, .22, -.06), (.150, .245, -.24), (.180, .305, -.42), (.186, .375, -.60), (.186, .400, -.665)]
EXHAUST_RADII = [.026, .034, .050, .052, .043]


def build(level):
    mesh = Mesh()
    mesh.add(*box((0, 0.42, 0.02), (0.27, 0.40, 0.50)), part("engine"))
    _add_exhaust(mesh, level)
    if level == 2:
        return mesh
    mesh.add(*box((0, 0.80, 0.40), (0.12, 0.17, 0.10)), part("black"))
    mesh.add(*plate(RADIATOR, -0.15, 0.15), part("engine"))

    half = Mesh()
    half.add(*plate(FRAME, 0.10, 0.148, bevel=0.008 if level == 0 else 0), part("frame"))
    half.add(*plate(SEAT_SUPPORT, 0.045, 0.075), part("black"))
    half.add(*tube([PEG_INNER, PEG_OUTER], 0.011, (6, 4)[level]), part("steel"))
    if level == 0:
        half.add(*plate(HEEL_GUARD, 0.140, 0.146), part("carbon"))
    mesh.merge(half)
    mesh.merge(half.mirrored())
    return mesh


def _add_exhaust(mesh, level):
    sides = (10, 6, 4)[level]
    path = EXHAUST if level < 2 else EXHAUST[1::2]
    radii = EXHAUST_RADII if level < 2 else EXHAUST_RADII[1::2]
    mesh.add(*tube(path, radii, sides, ends=level == 2), part("titanium"))
    if level < 2:
        # The dark outlet, a little inside the end.
        mesh.add(*tube([EXHAUST[-2], EXHAUST[-1]], 0.040, sides), part("black"))
