"""What always stays on the car: sides, roof, pillars, nose and tail, and what lies under the lids."""

import numpy as np

from car.finishes import part
from car.lines import (
    ARCH_HALF_WIDTH,
    arch,
    end_bulge,
    half_width,
    shoulder,
    sill,
    top,
)
from car.measures import (
    BONNET,
    BOOT,
    DOOR,
    DOOR_BOTTOM,
    GAP,
    HALF_WHEELBASE,
    LID_HALF_WIDTH,
    NOSE,
    SILL,
    TAIL,
)
from car.panels import hollow, sheet, steps
from shapes.mesh import Mesh
from shapes.solids import box, turned
from shapes.surface import grid_faces

MIDDLE = (0, 0.5, 0)
STRIPES = (0.085, 0.215)  # on each side of the middle, over bonnet, roof and boot
CELL = 0.10  # how finely metal is cut, so that it can take dents

# The greenhouse: at the shoulder and at the roof, from the windscreen back to the rear window.
ROOF_HALF_WIDTH, ROOF_HEIGHT = 0.575, 1.275
SCREEN, REAR_WINDOW = (0.66, 0.06), (-1.25, -0.76)
DOOR_WINDOW = ((0.575, 0.005), (-0.405, -0.385))
QUARTER_WINDOW = ((-0.475, -0.445), (-0.99, -0.665))
WINDOW_TOP = 0.93  # share of the height between shoulder and roof

# Dark areas of nose and tail: lower and upper edge, and share of the half width.
GRILLE, INTAKE, TAIL_STRIP = (0.485, 0.655, 0.90), (0.26, 0.32, 0.55), (0.60, 0.755, 0.93)


def striped(middle):
    isStriped = STRIPES[0] < abs(middle[0]) < STRIPES[1]
    return part("stripe" if isStriped else "paint")


def across(half):
    """Cuts from side to side, with the stripes' edges among them."""
    side = [0, *STRIPES, *np.linspace(STRIPES[1], half, 6)[1:]]
    return np.array([-x for x in reversed(side[1:])] + side)


def greenhouse(side, up, edge):
    """A place on the side windows' surface. `edge` holds its z at the shoulder and at the roof."""
    z = edge[0] + (edge[1] - edge[0]) * up
    base = half_width(shoulder(z), z) - 0.022
    x = base + (ROOF_HALF_WIDTH - base) * up + 0.018 * np.sin(np.pi * up)
    return side * x, shoulder(z) + (ROOF_HEIGHT - shoulder(z)) * up, z


def roof(x, along):
    """`along` runs from 0 at the windscreen to 1 at the rear window."""
    curve = 1 - (x / ROOF_HALF_WIDTH) ** 2
    front, back = SCREEN[1] + 0.05 * curve, REAR_WINDOW[1] - 0.03 * curve
    crown = 0.045 * curve + 0.018 * np.sin(np.pi * along)
    return x, ROOF_HEIGHT + crown, front + (back - front) * along


def window(edges, is_front):
    """The surface of the windscreen or the rear window: across from -1 to 1, up from 0 to 1."""
    z = edges[0]
    base = half_width(shoulder(z), z) - 0.022
    bulge = 0.07 if is_front else -0.05

    def at(up, share):
        curve = 1 - share**2
        low = np.array([share * base, shoulder(z) + 0.03 * curve, z + bulge * curve])
        high = np.array(roof(share * ROOF_HALF_WIDTH, 0 if is_front else 1))
        return low + (high - low) * up + [0, 0.012 * np.sin(np.pi * up), 0]

    return at


def build():
    mesh = Mesh()
    half = Mesh()
    _add_side(half)
    _add_arches(half)
    _add_tops(half)
    _add_pillars(half)
    mesh.merge(half)
    mesh.merge(half.mirrored())
    _add_roof(mesh)
    _add_nose(mesh)
    _add_tail(mesh)
    _add_inside(mesh)
    return mesh


def _add_side(mesh):
    """Fenders before and behind the door, and the sill below it."""

    def at(row, z):
        low = arch(z)
        y = low + (shoulder(z) - low) * row
        return half_width(y, z), y, z

    rows = np.linspace(0, 1, 7)
    for back, front in ((DOOR[0] + GAP, NOSE), (TAIL, DOOR[1] - GAP)):
        sheet(mesh, at, rows, _stations(back, front), part("paint"), MIDDLE)

    def below_door(row, z):
        """Reaches behind the door, or light would shine through the gap."""
        y = SILL + (DOOR_BOTTOM + 0.03 - SILL) * row
        return half_width(y, z) - 0.015 * row, y, z

    length = steps(DOOR[1] - GAP, DOOR[0] + GAP, CELL)
    sheet(mesh, below_door, (0, 1), length, part("trim"), MIDDLE)


def _stations(back, front):
    """Cuts along a side, closer together around the arch. Neighbours are cut at the same places, or
    their edges would part where they are curved."""
    middle = np.sign(back + front) * HALF_WHEELBASE
    around = middle + ARCH_HALF_WIDTH * np.cos(np.linspace(0, np.pi, 13))
    plain = CELL * np.arange(np.ceil(back / CELL + 0.3), front / CELL - 0.3)
    plain = [z for z in plain if abs(z - middle) > ARCH_HALF_WIDTH + 0.03]
    return np.array(sorted([back, front, *around, *plain]))


def _add_arches(mesh):
    """A flare around each wheel, and the dark well behind it."""
    for middle in (HALF_WHEELBASE, -HALF_WHEELBASE):
        turns = np.linspace(0, np.pi, 15)
        edge = []
        for turn in turns:
            z = middle + 0.999 * ARCH_HALF_WIDTH * np.cos(turn)
            edge.append((z, arch(z)))
        edge = np.array(edge)
        centre = np.array([middle, SILL])
        # From the wheel's side over the lip to the fender: distance from the arch, and outwards.
        profile = ((0.0, -0.03), (0.0, 0.030), (0.022, 0.032), (0.062, 0.004))

        def flare(row, number):
            out, lift = profile[row]
            spoke = edge[number] - centre
            z, y = edge[number] + out * spoke / np.linalg.norm(spoke)
            return half_width(max(y, SILL), z) + lift, y, z

        columns = range(len(turns))
        sheet(mesh, flare, range(4), columns, part("paint"), (0, 0.3, middle))

        well = np.array([(x, y, z) for x in (0.46, 0.84) for z, y in edge])
        first = len(mesh.faces)
        mesh.add(well, grid_faces(2, len(edge)), part("dark"), inside=(0.6, 0.25, middle))
        mesh.faces[first:] = [tuple(reversed(face)) for face in mesh.faces[first:]]
        mesh.add(well[: len(edge)], [tuple(columns)], part("dark"), inside=(0, 0.4, middle))


def _add_tops(mesh):
    """Between the lids and the shoulders."""

    def at(row, z):
        outer = half_width(shoulder(z), z)
        x = LID_HALF_WIDTH + GAP + (outer - LID_HALF_WIDTH - GAP) * row
        return x, top(x, z), z

    for back, front in ((SCREEN[0], NOSE), (TAIL, REAR_WINDOW[0])):
        sheet(mesh, at, (0, 0.5, 1), _stations(back, front), part("paint"), MIDDLE)

    def ledge(row, z):
        return half_width(shoulder(z), z) - 0.05 * row, shoulder(z) + 0.002, z

    length = steps(REAR_WINDOW[0], SCREEN[0], CELL)
    sheet(mesh, ledge, (0, 1), length, part("trim"), MIDDLE)


def _add_pillars(mesh):
    def strip(first, last, low, high, finish):
        def at(up, share):
            edge = np.array(first) + (np.array(last) - first) * share
            return greenhouse(1, up, edge)

        sheet(mesh, at, np.linspace(low, high, 5), (0, 0.5, 1), finish, MIDDLE)

    paint, trim = part("paint"), part("trim")
    strip(SCREEN, DOOR_WINDOW[0], 0, 1, paint)
    strip(DOOR_WINDOW[1], QUARTER_WINDOW[0], 0, WINDOW_TOP, trim)
    strip(QUARTER_WINDOW[1], REAR_WINDOW, 0, 1, paint)
    strip(DOOR_WINDOW[0], QUARTER_WINDOW[1], WINDOW_TOP, 1, paint)


def _add_roof(mesh):
    def at(x, along):
        return roof(x, along)

    sheet(mesh, at, across(ROOF_HALF_WIDTH), np.linspace(0, 1, 8), striped, MIDDLE)

    def below(x, along):
        return np.array(roof(x, along)) - [0, 0.03, 0]

    first = len(mesh.faces)
    sheet(mesh, below, (-0.55, 0, 0.55), (0, 0.5, 1), part("seat"), MIDDLE)
    mesh.faces[first:] = [tuple(reversed(face)) for face in mesh.faces[first:]]


def end(is_front):
    """The surface of nose or tail: height, and across from -1 to 1."""
    z, way = (NOSE, 1) if is_front else (TAIL, -1)

    def at(y, share, lift=0.0):
        half = half_width(y, z)
        return share * half, y, z + way * (end_bulge(share, 1) - 0.05 * abs(y - 0.45) + lift)

    return at


def _add_end(mesh, is_front, areas):
    surface = end(is_front)
    z = NOSE if is_front else TAIL
    heights = sorted({sill(z), 0.40, *(y for low, high, _ in areas for y in (low, (low + high) / 2, high))})

    def at(row, share):
        is_edge = row == len(heights)
        return surface(top(share * half_width(shoulder(z), z), z) if is_edge else heights[row], share)

    def finish(middle):
        x, y, _ = middle
        is_dark = any(low < y < high and abs(x) < half * half_width(y, z) for low, high, half in areas)
        return part("dark" if is_dark else "paint")

    edges = [side * half for _, _, half in areas for side in (-1, 1)]
    shares = np.array(sorted([*across(1), *edges]))
    sheet(mesh, at, range(len(heights) + 1), shares, finish, (0, 0.5, 0))

    lid = BONNET[0] if is_front else BOOT[1]

    lid_share = (LID_HALF_WIDTH + GAP) / half_width(shoulder(z), z)

    def rim(row, share):
        """From the edge back to the lid, or to the fender's top beside it."""
        x = share * half_width(shoulder(z), z)
        bulge = (0.06 if is_front else -0.045) * (1 - share**2)
        back = lid + bulge if abs(share) <= lid_share else z
        edge = np.array(at(len(heights), share))
        return edge + (np.array([x, top(x, back), back]) - edge) * row

    inner = [share for share in shares if abs(share) < lid_share]
    inner = [-lid_share, *inner, lid_share]
    sheet(mesh, rim, (0, 1), inner, striped if is_front else part("paint"), (0, 0.3, 0))
    for side in (-1, 1):
        outer = side * np.linspace(lid_share + 0.001, 1, 4)
        sheet(mesh, rim, (0, 1), outer, part("paint"), (0, 0.3, 0))
    return surface


def _add_nose(mesh):
    surface = _add_end(mesh, True, (INTAKE, GRILLE))
    for y in (GRILLE[0], sum(GRILLE[:2]) / 2, GRILLE[1]):
        bar = [surface(y, share, 0.012) for share in np.linspace(-0.90, 0.90, 13)]
        _add_bar(mesh, bar, 0.006, "chrome")


def _add_tail(mesh):
    _add_end(mesh, False, (TAIL_STRIP,))
    mesh.add(*box((0, 0.53, TAIL - 0.085), (0.46, 0.11, 0.03)), part("plate"))
    for x in (0.42, 0.49):
        points, faces = turned([(-0.06, 0.026), (0.06, 0.026), (0.06, 0.018), (-0.05, 0.018)], 10)
        pipe = points[:, [2, 1, 0]] * [1, 1, -1] + [x, 0.285, TAIL - 0.06]
        mesh.add(pipe, faces, part("chrome"))


def _add_bar(mesh, path, half_height, cell):
    points = []
    for x, y, z in path:
        points += [(x, y - half_height, z), (x, y, z + 0.008), (x, y + half_height, z)]
    mesh.add(points, grid_faces(len(path), 3), part(cell), inside=(0, 0.5, 0))


def _add_inside(mesh):
    """Floor, engine bay and boot: seen through the windows, and where a part is missing."""
    hollow(mesh, (-0.46, 0.26, BONNET[1] - 0.02), (0.46, 0.62, NOSE - 0.04))
    hollow(mesh, (-0.46, 0.34, TAIL + 0.04), (0.46, 0.62, BOOT[0]))
    hollow(mesh, (-0.74, 0.22, -0.84), (0.74, 0.30, BONNET[1] - 0.02))
    for side in (-1, 1):
        for back, front in ((BONNET[1] - 0.04, NOSE - 0.04), (TAIL + 0.04, BOOT[0] + 0.04)):
            ledge = [(side * x, 0.62, z) for z in (back, front) for x in (0.46, 0.70)]
            mesh.add(ledge, [(0, 1, 3, 2)], part("dark"), inside=(0, 0, 0))
    wall = [(x, y, BONNET[1] - 0.02) for y in (0.22, 0.80) for x in (-0.74, 0.74)]
    mesh.add(wall, [(0, 1, 3, 2)], part("dark"), inside=(0, 0.5, 0))
    mesh.add(wall, [(0, 1, 3, 2)], part("dark"), inside=(0, 0.5, 9))
    shelf = [(x, 0.80, z) for z in (-1.30, -0.98) for x in (-0.70, 0.70)]
    mesh.add(shelf, [(0, 1, 3, 2)], part("seat"), inside=(0, 0, 0))
    # The car's underside, for when it lies on its roof.
    for half, back, front in ((0.74, TAIL, NOSE), (0.795, -0.85, 0.85)):
        under = [(x, 0.32 if z < -1 else 0.25, z) for z in (back, front) for x in (-half, half)]
        mesh.add(under, [(0, 1, 3, 2)], part("dark"), inside=(0, 1, 0))
