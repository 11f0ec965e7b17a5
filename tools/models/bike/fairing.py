"""Everything that wears the team's colours: nose, side panels, tank and tail."""

import numpy as np

from bike.finishes import LIVERY, NUMBERS, part
from shapes.mesh import Mesh
from shapes.surface import Surface, grid_faces, steps

# Control points (x, y, z) run from the front to the back, rows from the middle outwards and down.
# fmt: off

NOSE = [
    [(0, .835, .865), (0, .88, .81), (0, .945, .7), (0, 1.03, .54), (0, 1.11, .33)],
    [(.055, .83, .86), (.08, .868, .8), (.095, .93, .69), (.108, 1.01, .53), (.115, 1.08, .345)],
    [(.095, .808, .845), (.135, .835, .785), (.168, .875, .675),
     (.185, .93, .54), (.19, .96, .435)],
    [(.108, .77, .835), (.158, .78, .77), (.207, .8, .66), (.23, .815, .55), (.24, .825, .46)],
    [(.085, .722, .825), (.14, .712, .755), (.183, .705, .65),
     (.21, .695, .545), (.222, .69, .445)],
]

SIDE = [
    [(.183, .705, .65), (.21, .695, .53), (.222, .69, .4), (.212, .685, .21), (.18, .675, .02)],
    [(.165, .6, .475), (.217, .597, .36), (.232, .59, .25), (.226, .575, .12), (.198, .555, -.03)],
    [(.15, .45, .365), (.194, .445, .28), (.203, .44, .16), (.197, .43, .03), (.178, .41, -.12)],
    [(.135, .3, .352), (.18, .288, .27), (.194, .28, .12), (.19, .28, -.04), (.168, .29, -.22)],
    [(.085, .175, .375), (.105, .145, .27), (.11, .13, .1), (.11, .135, -.1), (.095, .165, -.32)],
    [(0, .16, .38), (0, .12, .27), (0, .105, .1), (0, .11, -.1), (0, .145, -.34)],
]

TANK = [
    [(0, .9, .385), (0, .975, .3), (0, 1.005, .19), (0, .998, .05), (0, .94, -.1), (0, .85, -.235)],
    [(.07, .895, .38), (.095, .965, .295), (.11, .993, .185),
     (.108, .985, .045), (.085, .93, -.1), (.065, .848, -.235)],
    [(.115, .86, .37), (.155, .905, .285), (.172, .925, .175),
     (.172, .912, .03), (.132, .875, -.11), (.1, .835, -.235)],
    [(.12, .79, .35), (.15, .8, .27), (.16, .805, .16),
     (.15, .795, .015), (.118, .79, -.12), (.1, .8, -.235)],
    [(.115, .7, .33), (.135, .69, .25), (.14, .69, .14),
     (.132, .69, 0), (.112, .71, -.13), (.095, .755, -.235)],
]

TAIL = [
    [(0, .795, -.2), (0, .805, -.37), (0, .825, -.515), (0, .915, -.585),
     (0, .965, -.67), (0, .98, -.82), (0, .972, -.985)],
    [(.075, .795, -.2), (.095, .805, -.37), (.095, .825, -.515), (.085, .905, -.59),
     (.08, .952, -.67), (.066, .967, -.82), (.045, .962, -.98)],
    [(.105, .78, -.2), (.13, .792, -.37), (.138, .812, -.515), (.132, .848, -.59),
     (.122, .882, -.67), (.098, .918, -.82), (.062, .94, -.965)],
    [(.095, .725, -.2), (.115, .745, -.37), (.122, .768, -.515), (.118, .788, -.59),
     (.108, .812, -.67), (.08, .862, -.82), (.048, .905, -.94)],
    [(0, .715, -.2), (0, .735, -.37), (0, .758, -.515), (0, .775, -.59),
     (0, .8, -.67), (0, .85, -.82), (0, .895, -.932)],
]

# Where the slits for the engine's hot air begin, in columns of the side's sheet.
GILLS = (2.70, 3.05, 3.40)

# The right wing beside the nose: leading edge, then trailing edge, from the nose outwards and
# down along its end plate.
WING = [
    [(.14, .795, .78), (.225, .795, .735), (.272, .788, .705), (.283, .765, .695), (.281, .7, .69)],
    [(.195, .815, .64), (.24, .808, .63), (.276, .798, .62),
     (.287, .775, .612), (.284, .715, .625)],
]
# fmt: on


def build(level):
    mesh = build_panels(level)
    if level < 2:
        _add_wings(mesh, level)
    return mesh


def build_panels(level):
    """All but the wings, which wear what is painted on the nose behind them."""
    mesh = Mesh()
    _add_nose(mesh, level)
    _add_sides(mesh, level)
    _add_tank(mesh, level)
    _add_tail(mesh, level)
    return mesh


def _add_nose(mesh, level):
    nose = both_sides(NOSE)
    middle = len(NOSE) - 1
    inside = (0, 0.80, 0.55)
    rows = steps(0, nose.last_row, (16, 8, 4)[level])
    front, back = steps(0, 1.9, (3, 2, 1)[level]), steps(1.9, 4, (4, 2, 1)[level])
    _add_sheet(mesh, nose, rows, front, LIVERY, inside)

    # The screen takes the upper half of the rear part.
    screen = [row for row in rows if abs(row - middle) <= 2]
    left = [row for row in rows if row <= screen[0]]
    right = [row for row in rows if row >= screen[-1]]
    _add_sheet(mesh, nose, screen, back, part("screen"), inside)
    _add_sheet(mesh, nose, left, back, LIVERY, inside)
    _add_sheet(mesh, nose, right, back, LIVERY, inside)
    _add_lining(mesh, nose, rows, np.concatenate([front, back[1:]]), inside)

    _add_opening(mesh, [nose.at(row, 0) for row in rows], 0.012, "black", inside)
    if level < 2:
        _add_plate(mesh, nose, (middle - 1.15, middle + 1.15), (0.55, 1.6), inside, upright=True)


def _add_opening(mesh, rim, depth, cell, inside):
    """A panel's end: a rounded lip around what lies within, set back by `depth`."""
    rim = np.array(rim)
    middle = rim.mean(axis=0)
    mouth = middle + (rim - middle) * [0.78, 0.66, 1] + [0, 0, depth]
    count = len(rim)
    mesh.add(np.concatenate([rim, mouth]), grid_faces(2, count, closed=True), LIVERY, inside=inside)
    mesh.add(mouth, [tuple(range(count))], part(cell), inside=inside)


def _add_wings(mesh, level):
    wing = Surface(WING)
    rows, columns = (0, 0.4, 1), steps(0, wing.last_column, (7, 3)[level])
    thickness = np.zeros((3, len(columns)))
    thickness[1] = 0.006
    upper, faces = wing.cut(rows, columns, thickness)
    lower, _ = wing.cut(rows, columns, -thickness)
    faces += [tuple(len(upper) + corner for corner in reversed(face)) for face in faces]
    half = Mesh()
    half.add(np.concatenate([upper, lower]), faces, LIVERY)
    mesh.merge(half)
    mesh.merge(half.mirrored())


def _add_sides(mesh, level):
    side = Surface(SIDE)
    inside = (0, 0.40, 0.10)
    half = Mesh()
    rows = steps(0, side.last_row, (10, 5, 3)[level])
    columns = steps(0, side.last_column, (7, 4, 2)[level])
    _add_sheet(half, side, rows, columns, LIVERY, inside)
    if level < 2:
        _add_lining(half, side, rows, columns, inside)
        for gill in GILLS[:: level + 1]:
            gill_rows, gill_columns = steps(0.40, 1.45, (2, 1)[level]), steps(gill, gill + 0.2, 1)
            _add_sheet(
                half,
                side,
                gill_rows,
                gill_columns,
                part("black"),
                inside,
                lift=(0.003, 0.012)[level],
            )
    mesh.merge(half)
    mesh.merge(half.mirrored())


def _add_tank(mesh, level):
    tank = both_sides(TANK)
    rows = steps(0, tank.last_row, (12, 8, 4)[level])
    columns = steps(0, tank.last_column, (8, 4, 3)[level])
    _add_sheet(mesh, tank, rows, columns, LIVERY, (0, 0.8, 0.05))
    if level == 0:
        cap = [
            tank.at(4 + 0.42 * np.sin(angle), 2 + 0.33 * np.cos(angle))
            for angle in np.arange(8) * np.pi / 4
        ]
        mesh.add(
            np.array(cap) + [0, 0.006, 0], [tuple(range(8))], part("black"), inside=(0, 0.8, 0.05)
        )


def _add_tail(mesh, level):
    tail = both_sides(TAIL)
    middle = len(TAIL) - 1
    inside = (0, 0.84, -0.65)
    rows = steps(0, tail.last_row, (12, 8, 4)[level])
    columns = (steps(0, 6, 12), np.array([0, 2, 3, 4, 6]), np.array([0, 2, 4, 6]))[level]
    _add_sheet(mesh, tail, rows, columns, LIVERY, inside)

    _add_opening(mesh, [tail.at(row, tail.last_column) for row in rows], 0.010, "lamp", inside)

    _add_seat(mesh, tail, level)
    if level < 2:
        _add_plate(mesh, tail, (middle - 0.95, middle + 0.95), (4.1, 5.5), inside, upright=False)


def _add_seat(mesh, tail, level):
    """A foam pad on the tail, thick in the middle and along the rider's back."""
    middle = len(TAIL) - 1
    inside = (0, 0.5, -0.4)
    rows = np.array([-1.75, -1.4, 0, 1.4, 1.75]) + middle
    columns = np.array([0.15, 0.35, 1.2, 2.0, 2.85, 3.0])
    if level > 0:
        rows, columns = rows[::2], columns[[0, 3, 5]]
    lift = np.full((len(rows), len(columns)), 0.024 if level == 0 else 0.016)
    if level == 0:
        lift[[0, -1]], lift[:, [0, -1]] = 0, 0
    points, faces = tail.cut(rows, columns, lift * _outwards(tail, rows, columns, inside))
    mesh.add(points, faces, part("seat"), inside=inside)


def both_sides(half):
    """A sheet across the bike from the grid of its right half, whose first row is the middle."""
    half = np.asarray(half, dtype=float)
    return Surface(np.concatenate([half[:0:-1] * [-1, 1, 1], half]))


def _add_sheet(mesh, sheet, rows, columns, finish, inside, lift=0.0):
    points, faces = sheet.cut(rows, columns, _outwards(sheet, rows, columns, inside) * lift)
    mesh.add(points, faces, finish, inside=inside)


def _add_lining(mesh, sheet, rows, columns, inside):
    """The dark inner side of a panel, seen from behind and through the wheel's arch."""
    lift = -0.006 * _outwards(sheet, rows, columns, inside)
    points, faces = sheet.cut(rows, columns, lift)
    lining = Mesh()
    lining.add(points, faces, part("black"), inside=inside)
    lining.faces = [tuple(reversed(face)) for face in lining.faces]
    mesh.merge(lining)


def _add_plate(mesh, sheet, rows, columns, inside, upright):
    """A number plate that follows the sheet. `upright` reads from the front, else from behind."""
    row_steps, column_steps = steps(*rows, 4), steps(*columns, 2)
    lift = 0.003 * _outwards(sheet, row_steps, column_steps, inside)
    points, faces = sheet.cut(row_steps, column_steps, lift)
    across = np.repeat(np.linspace(0, 1, len(row_steps)), len(column_steps))
    down = np.tile(np.linspace(0, 1, len(column_steps)), len(row_steps))
    # From the front the bike's right is on the left, and its rear end is up.
    uvs = np.column_stack([1 - across, down] if upright else [across, 1 - down])
    # The game's material finds the number's tile in the sheet.
    mesh.add(points, faces, NUMBERS, uvs, inside=inside)


def _outwards(sheet, rows, columns, inside):
    row, column = np.mean(rows), np.mean(columns)
    return np.sign(np.dot(sheet.normal(row, column), sheet.at(row, column) - inside)) or 1.0
