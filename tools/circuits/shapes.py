"""Plain solids for scenery, gathered into one mesh for each patch of land."""

import numpy as np

from glb import Sheet, linear

PATCH = 200.0  # m


def shade(colour):
    """Made before, or as "#rrggbb"."""
    return linear(colour) if isinstance(colour, str) else colour


class Frame:
    """A place on the ground and the way it faces: local (right, up, forward) to the world's."""

    def __init__(self, origin, heading=0.0, scale=1.0):
        self.origin, self.scale = np.asarray(origin, float), scale
        angle = np.radians(heading)
        self.axes = (
            np.array([[np.cos(angle), 0, -np.sin(angle)], [0, 1, 0], [np.sin(angle), 0, np.cos(angle)]])
            * scale
        )

    def __call__(self, points):
        return np.atleast_2d(points) @ self.axes + self.origin


class Patch:
    """The triangles of one material in one patch."""

    def __init__(self):
        self.places, self.normals, self.colours, self.faces, self.count = [], [], [], [], 0

    def add(self, places, normals, colours, faces):
        self.places.append(places)
        self.normals.append(normals)
        self.colours.append(colours)
        self.faces.append(np.asarray(faces) + self.count)
        self.count += len(places)

    def sheet(self):
        return Sheet(
            np.vstack(self.places), np.vstack(self.faces), np.vstack(self.normals), np.vstack(self.colours)
        )


class Scenery:
    def __init__(self):
        self.patches = {}

    def _patch(self, place, material):
        key = (int(place[0] // PATCH), int(place[2] // PATCH))
        return self.patches.setdefault(key, {}).setdefault(material, Patch())

    def face(self, corners, colour, material="Scenery"):
        """A flat polygon; its front is where its corners run clockwise on the game's map."""
        corners = np.asarray(corners, float)
        normal = np.cross(corners[1] - corners[0], corners[2] - corners[0])
        length = np.linalg.norm(normal)
        if length < 1e-9:
            return
        count = len(corners)
        self._patch(corners[0], material).add(
            corners,
            np.tile(normal / length, (count, 1)),
            np.tile(shade(colour), (count, 1)),
            [(0, i, i + 1) for i in range(1, count - 1)],
        )

    def thin(self, corners, colour):
        """It is seen from both sides."""
        self.face(corners, colour)
        self.face(corners[::-1], colour)

    def box(self, frame, centre, size, colour, top=None, material="Scenery", has_bottom=False):
        """`centre` is the middle of its underside; `size` is (right, up, forward)."""
        x, y, z = np.asarray(size, float) / (2, 1, 2)
        low = np.array([[-x, 0, -z], [-x, 0, z], [x, 0, z], [x, 0, -z]]) + centre
        high = low + [0, y, 0]
        low, high = frame(low), frame(high)
        self.face(high, top or colour, material)
        if has_bottom:
            self.face(low[::-1], colour, material)
        for i in range(4):
            after = (i + 1) % 4
            self.face([low[after], high[after], high[i], low[i]], colour, material)

    def prism(self, frame, centre, radius, height, sides, colour, top=None, top_radius=None, turn=0.0):
        """A column, a cone when `top_radius` is 0."""
        top_radius = radius if top_radius is None else top_radius
        angles = np.arange(sides) * 2 * np.pi / sides + turn
        ring = np.stack([np.sin(angles), np.zeros(sides), np.cos(angles)], 1)
        low, high = frame(ring * radius + centre), frame(
            ring * top_radius + centre + np.array([0, height, 0])
        )
        for i in range(sides):
            after = (i + 1) % sides
            corners = (
                [low[after], high[after], high[i], low[i]]
                if top_radius > 0
                else [low[after], high[i], low[i]]
            )
            self.face(corners, colour)
        if top_radius > 0:
            self.face(high, top or colour)

    def solid(self, frame, places, normals, faces, colours):
        """A ready-made round thing, shaded smoothly."""
        self._patch(frame.origin, "Scenery").add(
            frame(places), normals @ (frame.axes / np.linalg.norm(frame.axes[1])), colours, faces
        )

    def flat(self, places, normal, faces, colour):
        """A ready-made flat shape."""
        self._patch(places[0], "Scenery").add(
            places, np.tile(normal, (len(places), 1)), np.tile(linear(colour), (len(places), 1)), faces
        )

    def strip(self, lower, upper, colours, closed, material="Scenery"):
        """Quads between two lines of points, one colour each. An upright strip shows to the right of its way."""
        count = len(lower) if closed else len(lower) - 1
        for i in range(count):
            after = (i + 1) % len(lower)
            self.face([lower[i], upper[i], upper[after], lower[after]], colours[i], material)

    def bust(self, frame, rings, colour, top=None, material="Scenery"):
        """Something round without a back: rings from its left over its front to its right, from the lowest to the
        highest. They share their corners, so that it takes no more of them than a folded card."""
        rings = np.asarray(rings, float)
        count, around = rings.shape[:2]
        middle = rings[:, [0, -1]].mean(axis=1, keepdims=True)
        outward = (rings - middle) + [0, 0.02, 0.03]
        outward /= np.linalg.norm(outward, axis=2, keepdims=True)
        faces = [
            triangle
            for low in range(0, (count - 1) * around, around)
            for i in range(low, low + around - 1)
            for triangle in ((i, i + 1, i + around + 1), (i, i + around + 1, i + around))
        ]
        if top:
            self.face(frame(rings[-1]), top, material)
        else:
            last = (count - 1) * around
            faces += [(last, last + i, last + i + 1) for i in range(1, around - 1)]
        places = frame(rings.reshape(-1, 3))
        normals = outward.reshape(-1, 3) @ frame.axes
        shades = np.tile(shade(colour), (len(places), 1))
        self._patch(places[0], material).add(places, normals, shades, faces)

    def add_to(self, model, name):
        for (column, row), patches in sorted(self.patches.items()):
            model.add(
                f"{name} {column} {row}",
                {material: patch.sheet() for material, patch in sorted(patches.items())},
            )
