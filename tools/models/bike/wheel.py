"""A wheel around the middle of its axle: slick tyre, spoked rim and brake discs."""

import numpy as np

from bike.finishes import TYRES, part
from bike.measures import WHEEL_RADIUS
from shapes.mesh import Mesh
from shapes.solids import turned
from shapes.surface import grid_faces

RIM_RADIUS = 0.216
SPOKE_PAIRS = 5
DISC_WIDTH = 0.036
DISC_ARMS = 6
DISC_HOLES = 36

# Half a tyre's section, from the bead to the middle: shares of the half width, and radii.
SECTION = [(0.74, 0.218), (0.97, 0.244), (0.95, 0.270), (0.66, 0.297), (0.0, WHEEL_RADIUS)]


def build(level, width, disc_radius, disc_offsets):
    """`disc_offsets` holds the x of each brake disc."""
    mesh = Mesh()
    segments = (30, 16, 10)[level]
    _add_tyre(mesh, segments, width / 2, level)
    if level == 2:
        _add_sides(mesh, segments, 0.85 * width / 2)
    else:
        _add_rim(mesh, segments, 0.72 * width / 2)
        _add_spokes(mesh, 0.38 * width / 2)
        for offset in disc_offsets:
            _add_disc(mesh, (36, 12)[level], disc_radius, offset)
            if level == 0:
                _add_carrier(mesh, disc_radius - DISC_WIDTH, offset)
                _add_holes(mesh, disc_radius, offset)
    return mesh


def _add_tyre(mesh, segments, half_width, level):
    kept = (range(5), (0, 2, 4), (2, 4))[level]
    half = [(SECTION[i][0] * half_width, SECTION[i][1], i / 8) for i in kept]
    section = half + [(-x, radius, 1 - across) for x, radius, across in half[-2::-1]]
    points, _ = turned([(x, radius) for x, radius, _ in section], segments)

    # The picture runs twice around the wheel, so its seam needs points of its own.
    rings = points.reshape(len(section), segments, 3)
    rings = np.concatenate([rings, rings[:, :1]], axis=1)
    around = np.tile(np.linspace(0, 2, segments + 1), len(section))
    across = np.repeat([across for _, _, across in section], segments + 1)
    mesh.add(
        rings.reshape(-1, 3),
        grid_faces(len(section), segments + 1),
        TYRES,
        np.column_stack([around, across]),
    )


def _add_sides(mesh, segments, half_width):
    """From afar a wheel is a tyre around a dark plate."""
    for x in (half_width, -half_width):
        points, _ = turned([(x, SECTION[2][1])], segments)
        mesh.add(points, [tuple(range(segments))], part("black"), inside=(0, 0, 0))


def _add_rim(mesh, segments, half_width):
    lip, well = RIM_RADIUS + 0.006, RIM_RADIUS - 0.022
    for side in (1, -1):
        profile = [(side * half_width, lip), (side * half_width * 0.86, well), (0, well - 0.008)]
        points, faces = turned(profile, segments)
        mesh.add(points, faces, part("rim"), inside=(0, 0, 0))
        _face_the_axle(mesh, len(faces))


def _face_the_axle(mesh, count):
    """A rim is seen from within."""
    mesh.faces[-count:] = [tuple(reversed(face)) for face in mesh.faces[-count:]]


def _add_spokes(mesh, half_width):
    points, faces = turned(
        [
            (half_width * 1.5, 0.012),
            (half_width * 1.5, 0.034),
            (-half_width * 1.5, 0.034),
            (-half_width * 1.5, 0.012),
        ],
        10,
    )
    mesh.add(points, faces, part("rim"))
    for pair in range(SPOKE_PAIRS):
        for lean in (-1, 1):
            angle = 2 * np.pi * pair / SPOKE_PAIRS
            _add_rod(
                mesh,
                (angle + lean * 0.22, 0.028, 0, half_width, 0.013),
                (angle + lean * 0.20, RIM_RADIUS - 0.018, 0, half_width * 0.6, 0.012),
                "rim",
            )


def _add_rod(mesh, inner, outer, cell):
    """Away from the axle. Each end is an angle, a radius, an x, and half its thickness and width."""
    points = []
    for angle, radius, middle, thickness, width in (inner, outer):
        out = np.array([0, np.sin(angle), np.cos(angle)])
        along = np.array([0, np.cos(angle), -np.sin(angle)])
        for x, side in ((thickness, 0), (0, width), (-thickness, 0), (0, -width)):
            points.append(out * radius + along * side + [middle + x, 0, 0])
    mesh.add(points, grid_faces(2, 4, closed=True), part(cell))


def _add_disc(mesh, segments, radius, offset):
    for side in (1, -1):
        x = offset + side * 0.0025
        points, faces = turned([(x, radius - DISC_WIDTH), (x, radius)], segments)
        mesh.add(points, faces, part("disc"), inside=(offset, 0, 0))


def _add_carrier(mesh, radius, offset):
    """Holds the disc on the hub."""
    side = np.sign(offset)
    inner, outer = offset - side * 0.006, offset + side * 0.005
    hub = [(0, 0.030), (inner, 0.042), (outer, 0.036), (outer, 0.010)]
    points, faces = turned(hub, 12)
    mesh.add(points, faces, part("gold"), inside=(inner, 0, 0))
    for arm in range(DISC_ARMS):
        angle = 2 * np.pi * arm / DISC_ARMS
        _add_rod(
            mesh,
            (angle - 0.45, 0.034, inner, 0.007, 0.014),
            (angle, radius + 0.009, offset, 0.006, 0.010),
            "gold",
        )


def _add_holes(mesh, radius, offset):
    """Two rows of them in the disc's outer side."""
    x = offset + np.sign(offset) * 0.0032
    for hole in range(DISC_HOLES):
        angle = 2 * np.pi * hole / DISC_HOLES
        middle = radius - DISC_WIDTH * (0.3, 0.66)[hole % 2]
        corners = [(angle, 0.0045), (angle + 0.0045 / middle, 0), (angle, -0.0045), (angle - 0.0045 / middle, 0)]
        points = [(x, (middle + up) * np.sin(turn), (middle + up) * np.cos(turn)) for turn, up in corners]
        mesh.add(points, [(0, 1, 2, 3)], part("black"), inside=(0, 0, 0))
