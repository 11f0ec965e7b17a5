"""Simple solids: tubes, turned parts, plates. All return points and faces for `Mesh.add`."""

import numpy as np

from shapes.surface import grid_faces


def tube(path, radii, sides, ends=True, flat=1.0):
    """A tube along the path. `radii` holds one radius a path point, `flat` squeezes the section
    sideways to its own up."""
    path = np.asarray(path, dtype=float)
    radii = np.broadcast_to(radii, len(path))
    directions = np.gradient(path, axis=0)
    points = []
    side = _perpendicular(directions[0])
    for centre, direction, radius in zip(path, directions, radii):
        direction = direction / np.linalg.norm(direction)
        side = side - direction * np.dot(side, direction)
        side = side / np.linalg.norm(side)
        up = np.cross(direction, side)
        for angle in np.arange(sides) * 2 * np.pi / sides + np.pi / sides:
            points.append(centre + radius * (flat * np.cos(angle) * side + np.sin(angle) * up))
    faces = grid_faces(len(path), sides, closed=True)
    if ends:
        last = (len(path) - 1) * sides
        faces.append(tuple(reversed(range(sides))))
        faces.append(tuple(range(last, last + sides)))
    return np.array(points), faces


def turned(profile, segments, centre=(0, 0, 0), arc_deg=(0, 360)):
    """Turns a profile of (x, radius) about the x axis through `centre`. Angle 0 points forward,
    90 degrees up."""
    whole = arc_deg[1] - arc_deg[0] >= 360
    count = segments if whole else segments + 1
    angles = np.radians(arc_deg[0] + (arc_deg[1] - arc_deg[0]) * np.arange(count) / segments)
    points = [
        (x, radius * np.sin(angle), radius * np.cos(angle))
        for x, radius in profile
        for angle in angles
    ]
    return np.array(points) + centre, grid_faces(len(profile), count, closed=whole)


def plate(outline, inner_x, outer_x, bevel=0.0):
    """An outline of (z, y) in side view, as thick as from inner_x to outer_x; its outer edge is
    bevelled by `bevel`."""
    outline = np.asarray(outline, dtype=float)
    count = len(outline)
    rings = [(outline, inner_x)]
    if bevel:
        rings.append((outline, outer_x - np.sign(outer_x - inner_x) * bevel))
        rings.append((shrunk(outline, bevel), outer_x))
    else:
        rings.append((outline, outer_x))
    points = [(x, y, z) for ring, x in rings for z, y in ring]
    faces = grid_faces(len(rings), count, closed=True)
    last = (len(rings) - 1) * count
    faces.append(tuple(range(last, last + count)))
    faces.append(tuple(reversed(range(count))))
    return np.array(points), faces


def box(centre, size, bevel=0.0):
    """A box whose edges along its longest side are cut off by `bevel`."""
    half = np.asarray(size, dtype=float) / 2
    long_axis = int(np.argmax(half))
    across = [axis for axis in range(3) if axis != long_axis]
    a, b = half[across[0]], half[across[1]]
    if bevel:
        c = bevel
        ring = [
            (a, b - c),
            (a - c, b),
            (c - a, b),
            (-a, b - c),
            (-a, c - b),
            (c - a, -b),
            (a - c, -b),
            (a, c - b),
        ]
    else:
        ring = [(a, b), (-a, b), (-a, -b), (a, -b)]
    points = []
    for end in (-half[long_axis], half[long_axis]):
        for first, second in ring:
            point = np.zeros(3)
            point[long_axis], point[across[0]], point[across[1]] = end, first, second
            points.append(point + centre)
    count = len(ring)
    faces = grid_faces(2, count, closed=True)
    faces += [tuple(reversed(range(count))), tuple(range(count, 2 * count))]
    return np.array(points), faces


def shrunk(outline, distance):
    """The outline with every corner moved inwards, so that its edges keep the distance."""
    outline = np.asarray(outline, dtype=float)
    before, after = np.roll(outline, 1, axis=0), np.roll(outline, -1, axis=0)
    into, out = _unit(outline - before), _unit(after - outline)
    x, y = outline.T
    area = np.sum(x * np.roll(y, -1) - np.roll(x, -1) * y)
    left = np.array([[0, 1], [-1, 0]]) * np.sign(area)
    normals = _unit(into @ left + out @ left)
    reach = distance / np.clip(np.sum(normals * (into @ left), axis=1), 0.4, 1)
    return outline + normals * reach[:, None]


def _unit(vectors):
    return vectors / np.maximum(np.linalg.norm(vectors, axis=1, keepdims=True), 1e-9)


def _perpendicular(direction):
    helper = (
        np.array([1.0, 0, 0])
        if abs(direction[0]) < 0.7 * np.linalg.norm(direction)
        else np.array([0, 1.0, 0])
    )
    return helper
