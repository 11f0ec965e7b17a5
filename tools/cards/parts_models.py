"""Bike parts as one would like to hold them, about a metre large, in game axes. Later series add
bores, gears, holes and plates."""

import numpy as np

from shapes.mesh import Finish, Mesh
from shapes.solids import box, plate, tube, turned
from shapes.surface import spline


class Model:
    """Solids by what they are made of, and what is cut out of them."""

    def __init__(self, yaw, pitch, roll=0):
        self.Yaw, self.Pitch, self.Roll = yaw, pitch, roll  # degrees, to its best side
        self.Solids, self.Cuts = {}, {}

    def add(self, finish, solid):
        self.Solids.setdefault(finish, Mesh()).add(*solid, Finish(finish))

    def cut(self, solid, *finishes):
        for finish in finishes or ("Metal",):
            self.Cuts.setdefault(finish, Mesh()).add(*solid, Finish(finish))


def upright(solid):
    """Turned about y instead of x."""
    points, faces = solid
    return points[:, [1, 0, 2]], faces


def forward(solid):
    """Turned about z instead of x."""
    points, faces = solid
    return points[:, [2, 1, 0]], faces


def moved(solid, offset):
    points, faces = solid
    return points + np.asarray(offset, dtype=float), faces


def rod(length, radius, segments=32, chamfer=0.012):
    """A closed cylinder along x, its middle at the origin."""
    half = length / 2
    points, faces = turned(
        [(-half, 1e-4), (-half, radius - chamfer), (chamfer - half, radius),
         (half - chamfer, radius), (half, radius - chamfer), (half, 1e-4)], segments)  # fmt: skip
    return points, faces


def pipe(length, outer, inner, segments=40):
    half = length / 2
    profile = [(-half, inner), (-half, outer), (half, outer), (half, inner), (-half, inner)]
    return turned(profile, segments)


def gear(radius, teeth, thickness, depth=0.045):
    outline = []
    for tooth in range(teeth):
        for share, reach in ((0.0, 0), (0.22, 0), (0.36, depth), (0.64, depth), (0.78, 0)):
            angle = 2 * np.pi * (tooth + share) / teeth
            outline.append(((radius + reach) * np.cos(angle), (radius + reach) * np.sin(angle)))
    return plate(outline, -thickness / 2, thickness / 2)


def bolt(model, place, axis=upright, finish="Bolt", size=0.022):
    model.add(finish, moved(axis(rod(0.05, size, 6, 0.004)), place))


def engine(grade, step):
    """A block with more bores in each league, and more fins with each step."""
    model = Model(34, 38)
    bores, pitch = (1, 2, 3, 4)[grade], (0.46, 0.38, 0.32, 0.27)[grade]
    width, depth = bores * pitch + 0.06, 0.46
    radius = pitch * 0.40
    model.add("Metal", moved(box((0, 0, 0), (width + 0.04, 0.22, depth + 0.06), 0.05), (0, -0.30, 0)))
    fins = 4 + step
    for fin in range(fins):
        height = -0.17 + 0.30 * fin / fins
        model.add("Metal", box((0, height, 0), (width, 0.020, depth), 0.0))
    model.add("Dark", box((0, -0.04, 0), (width - 0.07, 0.34, depth - 0.07)))
    model.add("Metal", box((0, 0.165, 0), (width, 0.07, depth), 0.0))
    for bore in range(bores):
        x = (bore - (bores - 1) / 2) * pitch
        model.cut(moved(upright(rod(0.6, radius, 40)), (x, 0.14, 0)), "Metal", "Dark")
        model.add("Steel", moved(upright(pipe(0.34, radius, radius * 0.89)), (x, 0.045, 0)))
        model.add("Accent", moved(upright(pipe(0.022, radius * 1.12, radius * 1.0)), (x, 0.208, 0)))
        model.add("Steel", moved(upright(rod(0.06, radius * 0.87)), (x, 0.02 + 0.07 * (-1) ** bore, 0)))
        for side in (-1, 1):
            bolt(model, (x + pitch / 2 - 0.02, 0.215, side * (depth / 2 - 0.045)))
    for side in (-1, 1):
        bolt(model, (-width / 2 + 0.035, 0.215, side * (depth / 2 - 0.045)))
    model.add("Steel", moved(rod(0.09, 0.085), (width / 2 + 0.05, -0.30, 0)))
    model.add("Accent", moved(gear(0.105, 14 + 2 * step, 0.035, 0.022), (width / 2 + 0.075, -0.30, 0)))
    model.add("Accent", moved(rod(0.04, 0.10), (-width / 2 - 0.03, -0.30, 0)))
    return model


def gearbox(grade, step):
    """Two shafts of gears that mesh."""
    model = Model(42, 20)
    pairs = 3 + grade
    gap, width = 0.92 / pairs, 0.38 / pairs
    distance = 0.40
    for shaft, (y, z) in enumerate(((0.12, -0.12), (0.12 - distance * 0.80, -0.12 + distance * 0.60))):
        model.add("Steel", moved(rod(1.10, 0.050), (0, y, z)))
        for end in (-1, 1):
            model.add("Accent", moved(pipe(0.05, 0.088, 0.05), (end * 0.50, y, z)))
        for number in range(pairs):
            share = (number + 0.5 + 0.2 * (step % 2)) / pairs
            radius = (0.115 + 0.150 * share) if shaft == 0 else (0.265 - 0.150 * share)
            x = (number - (pairs - 1) / 2) * gap * 0.92
            teeth = int(radius * (92 + 10 * step))
            model.add("Metal", moved(gear(radius, teeth, width, 0.028), (x, y, z)))
            model.add("Steel", moved(pipe(width * 1.35, radius * 0.52, 0.05), (x, y, z)))
            if radius > 0.17:
                for hole in range(5 + step):
                    angle = 2 * np.pi * hole / (5 + step)
                    place = (x, y + 0.70 * radius * np.sin(angle), z + 0.70 * radius * np.cos(angle))
                    model.cut(moved(rod(width * 3, radius * 0.115, 14), place))
    return model


def brakes(grade, step):
    """A floating disc with its calliper."""
    model = Model(52, 12)
    waves = (0, 8, 10, 12)[grade]
    angles = np.linspace(0, 2 * np.pi, 180, endpoint=False)
    reach = 0.50 + (0.014 * np.cos(waves * angles) if waves else 0)
    model.add("Steel", plate(np.column_stack([reach * np.cos(angles), reach * np.sin(angles)]), -0.016, 0.016))
    model.cut(rod(0.3, 0.325, 64), "Steel")
    rows, count = 2 + (grade > 1), 16 + 3 * step + 2 * grade
    for row in range(rows):
        for hole in range(count):
            angle = 2 * np.pi * (hole + 0.36 * row) / count
            radius = 0.365 + 0.105 * row / (rows - 1)
            hole_place = (0, radius * np.sin(angle), radius * np.cos(angle))
            model.cut(moved(rod(0.1, 0.0135, 10, 0.001), hole_place), "Steel")
    spokes = 5 + grade
    model.add("Metal", pipe(0.05, 0.155, 0.095))
    for spoke in range(2 * spokes):
        angle = np.pi * spoke / spokes
        slant = angle + (0.35 if spoke % 2 else -0.35) * 0.6
        start = (0, 0.14 * np.sin(angle), 0.14 * np.cos(angle))
        end = (0, 0.325 * np.sin(slant), 0.325 * np.cos(slant))
        model.add("Metal", tube([start, end], 0.022, 8))
        model.add("Accent", moved(rod(0.05, 0.026, 16), end))
    arc = np.radians(np.linspace(22, 82 + 4 * grade, 18))
    outline = [(r * np.cos(a), r * np.sin(a)) for r, turn in ((0.60, arc), (0.355, arc[::-1])) for a in turn]
    for side in (-1, 1):
        model.add("Metal", plate(outline, side * 0.026, side * 0.115, 0.022))
    bridge = [(r * np.cos(a), r * np.sin(a)) for r, turn in ((0.615, arc[3:-3]), (0.525, arc[-4:2:-1])) for a in turn]
    model.add("Metal", plate(bridge, -0.08, 0.08))
    pistons = 2 + (grade > 0) + (grade > 2)
    for piston in range(pistons):
        angle = np.radians(22 + (60 + 4 * grade) * (piston + 0.5) / pistons)
        place = np.array([0.118, 0.475 * np.sin(angle), 0.475 * np.cos(angle)])
        model.add("Accent", moved(rod(0.03, 0.056), place))
        model.add("Steel", moved(rod(0.045, 0.026, 6), place))
    return model


def suspension(grade, step):
    """A fork: two legs in their clamps."""
    model = Model(30, 14, 34)
    for side in (-1, 1):
        x = side * 0.21
        model.add("Metal", moved(upright(rod(0.62, 0.072)), (x, 0.24, 0)))
        model.add("Gold", moved(upright(rod(0.50, 0.052)), (x, -0.24, 0)))
        model.add("Dark", moved(upright(pipe(0.03, 0.078, 0.052)), (x, -0.075, 0)))
        model.add("Accent", moved(upright(rod(0.045, 0.050, 6)), (x, 0.57, 0)))
        model.add("Steel", moved(upright(rod(0.05, 0.022)), (x, 0.60, 0)))
        foot = [(-0.075, -0.40), (0.075, -0.40), (0.095, -0.56), (0.04, -0.64), (-0.06, -0.64), (-0.09, -0.52)]
        model.add("Metal", moved(plate(foot, -0.062, 0.062, 0.012), (x, 0, 0)))
        model.cut(moved(rod(0.4, 0.036, 24), (x, -0.575, 0.0)))
        for ring in range(grade + 1):
            model.add("Accent", moved(upright(pipe(0.018, 0.0745, 0.06)), (x, 0.05 + 0.045 * ring, 0)))
        if grade > 1:
            model.add("Metal", moved(upright(rod(0.20, 0.034)), (x, -0.44, -0.13)))
            model.add("Accent", moved(upright(rod(0.02, 0.036)), (x, -0.33, -0.13)))
    model.add("Steel", moved(rod(0.60, 0.034), (0, -0.575, 0)))
    for height, depth in ((0.44, 0.10), (0.16 + 0.01 * step, 0.12)):
        clamp = [(-0.34, -0.09), (-0.18, -0.11), (0, -0.04 - depth), (0.18, -0.11), (0.34, -0.09), (0.34, 0.09), (0.12, 0.07 + depth / 3), (-0.12, 0.07 + depth / 3), (-0.34, 0.09)]  # fmt: skip
        points, faces = plate([(z, y) for y, z in clamp], -0.032, 0.032, 0.010)
        model.add("Metal", moved((points[:, [1, 0, 2]], faces), (0, height, 0)))
        for side in (-1, 1):
            model.cut(moved(upright(rod(0.3, 0.0715, 40)), (side * 0.21, height, 0)))
            bolt(model, (side * 0.30, height, 0.09), forward, size=0.018)
        for hole in range(step + 1 if grade else 0):
            model.cut(moved(upright(rod(0.3, 0.018, 16)), (0.05 * (hole - step / 2), height, 0.04)))
    model.add("Steel", moved(upright(rod(0.40, 0.035)), (0, 0.30, -0.06)))
    return model


def chassis(grade, step):
    """A frame: steering head, two beams, and the plates that hold engine and swing arm."""
    model = Model(48, 24)
    head = np.array([0, 0.24, 0.46])
    model.add("Metal", moved(upright(pipe(0.26, 0.095, 0.062)), head))
    for end in (-1, 1):
        model.add("Accent", moved(upright(pipe(0.028, 0.105, 0.062)), head + [0, end * 0.135, 0]))
    for side in (-1, 1):
        path = [(side * 0.05, 0.24, 0.42), (side * 0.19, 0.21, 0.26), (side * 0.25, 0.13, 0.02),
                (side * 0.235, 0.02, -0.26), (side * 0.20, -0.10, -0.40)]  # fmt: skip
        model.add("Metal", tube(path, (0.085, 0.098, 0.092, 0.095, 0.080), 4, flat=0.55))
        outline = [(-0.50, 0.04), (-0.34, 0.08), (-0.28, -0.08), (-0.24, -0.34), (-0.33, -0.44), (-0.44, -0.40), (-0.48, -0.16)]
        model.add("Metal", plate(outline, side * 0.175, side * 0.235, 0.014))
        model.add("Accent", moved(rod(0.04, 0.062), (side * 0.245, -0.14, -0.385)))
        model.add("Steel", moved(rod(0.06, 0.030, 6), (side * 0.25, -0.14, -0.385)))
        for hole in range(1 + grade):
            place = (side * 0.2, -0.24 - 0.055 * hole, -0.365 + 0.012 * hole)
            model.cut(moved(rod(0.2, 0.020, 20), place))
        lower = [(side * 0.06, 0.13, 0.44), (side * 0.20, -0.08, 0.22), (side * 0.21, -0.20, 0.14)]
        model.add("Metal", tube(lower, (0.050, 0.046, 0.040), 10))
        model.add("Accent", moved(rod(0.05, 0.040), (side * 0.22, -0.20, 0.14)))
        for brace in range(grade):
            z = 0.16 - 0.15 * brace - 0.02 * step
            model.add("Steel", tube([(side * 0.21, -0.17, 0.13), (side * 0.235, 0.10, z - 0.05)], 0.020, 10))
        if grade > 1:
            tail = [(side * 0.17, 0.08, -0.36), (side * 0.14, 0.24, -0.60), (side * 0.07, 0.30, -0.78)]
            model.add("Metal", tube(tail, 0.026, 10))
        for number in range(2 + step):
            bolt(model, (side * 0.290, 0.13 - 0.05 * number, 0.05 - 0.13 * number), lambda solid: solid, size=0.016)
    for y, z in ((0.02, -0.40), (-0.36, -0.34)):
        model.add("Metal", moved(rod(0.40, 0.038), (0, y, z)))
    if grade > 1:
        model.add("Accent", moved(rod(0.14, 0.024), (0, 0.30, -0.78)))
    return model


def electronics(grade, step):
    """A control unit with its loom."""
    model = Model(30, 38)
    width, depth = 0.66, 0.50
    model.add("Metal", box((0, 0, 0), (width, 0.13, depth), 0.03))
    fins = 6 + 2 * step
    for fin in range(fins):
        x = (fin - (fins - 1) / 2) * 0.36 / fins - 0.12
        model.add("Metal", box((x, 0.09, 0.0), (0.014, 0.06, depth - 0.10)))
    model.add("Dark", box((0.195, 0.070, 0.0), (0.20, 0.012, depth - 0.12)))
    for lamp in range(grade + 1):
        model.add("Glow", moved(upright(rod(0.02, 0.016, 16, 0.004)), (0.125 + 0.046 * lamp, 0.078, -0.14)))
    model.add("Accent", box((0.195, 0.078, 0.05), (0.15, 0.008, 0.15)))
    for x in (-1, 1):
        for z in (-1, 1):
            model.add("Metal", moved(upright(rod(0.05, 0.052)), (x * (width / 2 + 0.015), -0.045, z * (depth / 2 - 0.06))))
            bolt(model, (x * (width / 2 + 0.02), -0.01, z * (depth / 2 - 0.06)))
    plugs = 2 + grade
    for plug in range(plugs):
        x = (plug - (plugs - 1) / 2) * 0.56 / plugs
        model.add("Dark", box((x, -0.005, depth / 2 + 0.045), (0.40 / plugs, 0.085, 0.11), 0.012))
        model.add("Accent", box((x, -0.005, depth / 2 + 0.085), (0.43 / plugs, 0.095, 0.02), 0.0))
        for wire in range(3):
            start = x + (wire - 1) * 0.10 / plugs
            bend = 0.10 * np.sin(2.1 * plug + wire + step)
            path = [
                (start, 0.00, depth / 2 + 0.08), (start, 0.01 + 0.012 * wire, depth / 2 + 0.17),
                (start * 0.8 + 0.06, -0.03, depth / 2 + 0.27 + bend * 0.3), (start * 0.35 + 0.22, -0.06 + 0.01 * wire, depth / 2 + 0.30 + bend * 0.4),
                (0.44 + bend * 0.2, -0.06 + 0.02 * plug, depth / 2 + 0.22), (0.54, -0.055 + 0.012 * plug, depth / 2 - 0.06), (0.56, -0.06, -0.20),
            ]  # fmt: skip
            smooth = _curve(path, 6)
            model.add(("Wire", "Accent", "Dark")[wire], tube(smooth, 0.014, 8))
    return model


def _curve(path, steps):
    path = np.array(path, dtype=float)
    return [spline(path, at) for at in np.linspace(0, len(path) - 1, (len(path) - 1) * steps + 1)]


MODELS = {
    "ENGINE": engine,
    "GEARBOX": gearbox,
    "BRAKES": brakes,
    "SUSPENSION": suspension,
    "CHASSIS": chassis,
    "ELECTRONICS": electronics,
}
