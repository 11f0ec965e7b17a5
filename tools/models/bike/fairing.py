"""Everything that wears the team's colours: nose, side panels, tank and tail."""

import numpy as np

from bike.finishes import LIVERY, NUMBERS, part
from shapes.mesh import Mesh
from shapes.surface import Surface, grid_faces, steps

# Control points run from the front to the back, rows from the middle outwards and down.

NOSE = [
    [(0, .835, .865), (0, .880, .81), (0, .945, .70), (0, 1.030, .54), (0, 1.110, .33)],
    [(.055, .830, .860), (.08, .868, .80), (.095, .93, .69), (.108, 1.010, .53), (.115, 1.080, .345)],
    [(.095, .808, .845), (.135, .835, .785), (.168, .875, .675), (.185, .930, .54), (.190, .960, .435)],
    [(.108, .770, .835), (.158, .780, .77), (.207, .800, .660), (.230, .815, .55), (.240, .825, .46)],
    [(.085, .722, .825), (.140, .712, .755), (.183, .705, .650), (.210, .695, .545), (.222, .690, .445)],
]

SIDE = [
    [(.183, .705, .650), (.210, .695, .53), (.222, .690, .40), (.212, .685, .21), (.180, .675, .02)],
    [(.165, .600, .475), (.217, .597, .36), (.232, .590, .25), (.226, .575, .12), (.198, .555, -.03)],
    [(.150, .450, .365), (.203, .445, .28), (.214, .440, .16), (.208, .430, .03), (.186, .410, -.12)],
    [(.135, .300, .352), (.180, .288, .27), (.194, .280, .12), (.190, .280, -.04), (.168, .290, -.22)],
    [(.085, .175, .375), (.105, .145, .27), (.110, .130, .10), (.110, .135, -.10), (.095, .165, -.32)],
    [(0, .160, .380), (0, .120, .27), (0, .105, .10), (0, .110, -.10), (0, .145, -.34)],
]

TANK = [
    [(0, .900, .385), (0, .975, .30), (0, 1.005, .19), (0, .998, .05), (0, .940, -.10), (0, .850, -.235)],
    [(.070, .895, .380), (.095, .965, .295), (.110, .993, .185), (.108, .985, .045), (.085, .930, -.10), (.065, .848, -.235)],
    [(.115, .860, .370), (.155, .905, .285), (.172, .925, .175), (.172, .912, .030), (.132, .875, -.11), (.100, .835, -.235)],
    [(.120, .790, .350), (.150, .800, .270), (.160, .805, .160), (.150, .795, .015), (.118, .790, -.12), (.100, .800, -.235)],
    [(.115, .700, .330), (.135, .690, .250), (.140, .690, .140), (.132, .690, .0), (.112, .710, -.13), (.095, .755, -.235)],
]

TAIL = [
    [(0, .795, -.20), (0, .805, -.37), (0, .825, -.515), (0, .915, -.585), (0, .965, -.67), (0, .980, -.82), (0, .972, -.985)],
    [(.075, .795, -.20), (.095, .805, -.37), (.095, .825, -.515), (.085, .905, -.590), (.080, .952, -.67), (.066, .967, -.82), (.045, .962, -.980)],
    [(.105, .780, -.20), (.130, .792, -.37), (.138, .812, -.515), (.132, .848, -.590), (.122, .882, -.67), (.098, .918, -.82), (.062, .940, -.965)],
    [(.095, .725, -.20), (.115, .745, -.37), (.122, .768, -.515), (.118, .788, -.590), (.108, .812, -.67), (.080, .862, -.82), (.048, .905, -.940)],
    [(0, .715, -.20), (0, .735, -.37), (0, .758, -.515), (0, .775, -.590), (0, .800, -.67), (0, .850, -.82), (0, .895, -.932)],
]

# Where the slits for the engine's hot air begin, in columns of the side's sheet.
GILLS = (2.70, 3.05, 3.40)

# The upper and the lower plane of the wings beside the nose, and the fin that joins them:
# leading edge, then trailing edge, from the nose outwards.
WING = [
    [(.150, .800, .775), (.235, .790, .745), (.272, .765, .725), (.278, .715, .715), (.250, .690, .715), (.165, .690, .735)],
    [(.180, .812, .690), (.250, .800, .670), (.282, .770, .655), (.286, .715, .650), (.255, .685, .655), (.180, .682, .670)],
]


def build(level):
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
    rows = steps(0, nose.last_row, (12, 8, 4)[level])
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

    _add_intake(mesh, [nose.at(row, 0) for row in rows], inside)
    if level < 2:
        _add_wings(mesh, level)
        _add_plate(mesh, nose, (middle - 1.15, middle + 1.15), (0.55, 1.6), inside, upright=True)


def _add_intake(mesh, rim, inside):
    """The nose ends in a rounded lip around the engine's air intake."""
    rim = np.array(rim)
    middle = rim.mean(axis=0)
    mouth = middle + (rim - middle) * [0.78, 0.66, 1] + [0, 0, 0.012]
    count = len(rim)
    mesh.add(np.concatenate([rim, mouth]), grid_faces(2, count, closed=True), LIVERY, inside=inside)
    mesh.add(mouth, [tuple(range(count))], part("black"), inside=inside)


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
            _add_sheet(half, side, gill_rows, gill_columns, part("black"), inside, lift=0.003)
    mesh.merge(half)
    mesh.merge(half.mirrored())


def _add_tank(mesh, level):
    tank = both_sides(TANK)
    rows = steps(0, tank.last_row, (12, 8, 4)[level])
    columns = steps(0, tank.last_column, (8, 4, 3)[level])
    _add_sheet(mesh, tank, rows, columns, LIVERY, (0, 0.8, 0.05))
    if level == 0:
        cap = [tank.at(4 + 0.42 * np.sin(angle), 2 + 0.33 * np.cos(angle)) for angle in np.arange(8) * np.pi / 4]
        mesh.add(np.array(cap) + [0, 0.006, 0], [tuple(range(8))], part("black"), inside=(0, 0.8, 0.05))


def _add_tail(mesh, level):
    tail = both_sides(TAIL)
    middle = len(TAIL) - 1
    inside = (0, 0.84, -0.65)
    rows = steps(0, tail.last_row, (12, 8, 4)[level])
    columns = (steps(0, 6, 12), np.array([0, 2, 3, 4, 6]), np.array([0, 2, 4, 6]))[level]
    _add_sheet(mesh, tail, rows, columns, LIVERY, inside)

    end = [tail.at(row, tail.last_column) for row in rows]
    mesh.add(end, [tuple(range(len(end)))], part("lamp"), inside=inside)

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
    mesh.add(points, faces, NUMBERS, uvs, inside=inside)


def _outwards(sheet, rows, columns, inside):
    row, column = np.mean(rows), np.mean(columns)
    return np.sign(np.dot(sheet.normal(row, column), sheet.at(row, column) - inside)) or 1.0
