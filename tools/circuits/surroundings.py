"""The land beyond the barriers: hills with woods, a harbour town, a desert."""

import numpy as np

from glb import linear
from shapes import Frame

STEEL, GRAPHITE, WHITE = "#9aa0a6", "#3a3f47", "#e9e6df"


def rings(profile, sides, low_colour, high_colour, jitter=0.0, seed=0):
    """A round thing from (radius, height) pairs, shaded smoothly: places, normals, faces, colours."""
    random = np.random.default_rng(seed)
    angles = np.arange(sides) * 2 * np.pi / sides
    places, shades = [], []
    top = max(height for _, height in profile)
    for number, (radius, height) in enumerate(profile):
        wobble = 1 + random.uniform(-jitter, jitter, sides)
        ring = np.stack(
            [
                np.sin(angles + number * 0.5) * radius * wobble,
                np.full(sides, height),
                np.cos(angles + number * 0.5) * radius * wobble,
            ],
            1,
        )
        places.append(ring)
        share = height / top
        shades.append(np.tile(linear(low_colour) * (1 - share) + linear(high_colour) * share, (sides, 1)))
    places, shades = np.vstack(places), np.vstack(shades)
    faces = []
    for level in range(len(profile) - 1):
        for i in range(sides):
            a, b = level * sides + i, level * sides + (i + 1) % sides
            if profile[level][0] > 0:
                faces.append((b, b + sides, a))
            if profile[level + 1][0] > 0:
                faces.append((b + sides, a + sides, a))
            elif profile[level][0] > 0:
                faces[-1] = (b, a + sides, a)
    middle = np.array([0, top * 0.4, 0])
    normals = places - middle
    normals[:, 1] += 0.25 * top
    return places, normals / np.linalg.norm(normals, axis=1)[:, None], np.array(faces), shades


FIRS = [
    rings([(1.9, 0.3), (0.9, 3.9), (0, 8.2)], 5, low, high, 0.1, seed)
    for seed, (low, high) in enumerate(
        [("#23402c", "#4c7a3c"), ("#1f3a2c", "#41703d"), ("#2a4528", "#5d8440")]
    )
]
BROADLEAVES = [
    rings([(0.3, -0.3), (0.35, 1.6), (2.7, 3.0), (2.1, 5.3), (0, 6.7)], 5, low, high, 0.15, seed)
    for seed, (low, high) in enumerate(
        [("#3b5a2a", "#86993f"), ("#42602c", "#a0a046"), ("#5a5a28", "#c08a3a")]
    )
]
AUTUMN_TREES = [
    rings([(0.3, -0.3), (0.35, 1.6), (2.7, 3.0), (2.2, 5.6), (0, 7.4)], 5, low, high, 0.15, seed)
    for seed, (low, high) in enumerate(
        [("#8a2f1c", "#d9542a"), ("#a0521c", "#ee9a2e"), ("#9a7a1e", "#f0c842"), ("#6e2320", "#b93a2c")]
    )
]
BLOSSOMS = [
    rings([(0.3, -0.3), (0.35, 1.6), (3.1, 3.0), (2.6, 5.0), (0, 6.4)], 6, low, high, 0.15, seed)
    for seed, (low, high) in enumerate([("#a8506f", "#f3a6c0"), ("#b86482", "#f9c6d6"), ("#9c4468", "#e888ac")])
]
CYPRESSES = [rings([(0.5, 0.0), (1.0, 2.5), (0.8, 7.0), (0, 11.0)], 5, "#24402a", "#47683a", 0.08, 9)]
BUSHES = [rings([(1.0, 0.0), (1.1, 0.7), (0, 1.3)], 5, "#6d6a3c", "#a39a58", 0.2, 4)]
ROCKS = [rings([(1.6, -0.4), (1.3, 0.8), (0, 1.5)], 5, "#8a5a3c", "#c48a5c", 0.3, seed) for seed in range(3)]


class Surroundings:
    def __init__(self, course, terrain, scenery, taken, look, is_dry):
        self.course, self.terrain, self.scenery, self.taken, self.look = course, terrain, scenery, taken, look
        self.is_dry = is_dry  # tells of places whether they are land
        self.room = terrain.layout.room
        self.random = np.random.default_rng(look["Seed"] + 7)
        self.lamps = np.random.default_rng(look["Seed"] + 8)

    def ground(self, x, z, heading=0.0, scale=1.0, sink=0.0):
        return Frame([x, self.terrain.height(np.array([[x, z]]))[0] - sink, z], heading, scale)

    def is_free(self, x, z, radius):
        return all((x - a) ** 2 + (z - b) ** 2 > (r + radius) ** 2 for a, b, r in self.taken)

    def spots(self, count, low_gap, high_gap, clumps=0.0, radius=2.0):
        """Free places at such distances from the barriers, in clumps where `clumps` is near 1."""
        places = self.random.uniform(
            self.terrain.low + 10, self.terrain.high - 10, (max(count * 20, 4000), 2)
        )
        gap = self.terrain.gap(places)
        wave = (
            np.sin(places[:, 0] / 41 + 1.3)
            + np.sin(places[:, 1] / 37)
            + np.sin((places[:, 0] + places[:, 1]) / 67)
        ) / 3
        keep = (gap > low_gap) & (gap < high_gap) & (wave > clumps * 0.9 - 1) & self.is_dry(places)
        found = []
        for x, z in places[keep]:
            if self.is_free(x, z, radius):
                found.append((x, z))
                if len(found) == count:
                    break
        return found

    def scatter(self, kinds, count, low_gap, high_gap, clumps=0.0, scale=(0.8, 1.4), sink=0.2):
        for x, z in self.spots(count, low_gap, high_gap, clumps):
            kind = kinds[self.random.integers(len(kinds))]
            frame = self.ground(x, z, self.random.uniform(0, 360), self.random.uniform(*scale), sink)
            self.scenery.solid(frame, kind[0], kind[1], kind[2], kind[3])

    def build(self):
        getattr(self, self.look["Land"])()

    # Hills

    def hills(self):
        self.village()
        for x, z in self.spots(4, 130, 300, 0.0, 30):
            self.turbine(x, z)
        self.scatter(FIRS, 1500, 6, 130, 1.3, (0.8, 1.6))
        self.scatter(FIRS, 700, 100, 330, 1.2, (1.1, 2.0))
        self.scatter(BROADLEAVES, 520, 5, 120, 0.9, (0.7, 1.25))
        self.scatter(BUSHES, 120, 2.5, 40)

    def house(self, x, z, heading, size, wall, roof):
        frame = self.ground(x, z, heading)
        self.taken.append((x, z, max(size) * 0.8))
        width, height, depth = size
        self.scenery.box(frame, [0, -3, 0], [width, height + 3, depth], wall)
        self.roof(frame, height, width + 0.8, depth + 0.8, width * 0.42, roof)
        for side in (-1, 1):
            for share in (-0.28, 0.28):
                self.scenery.box(
                    frame, [side * width / 2, height * 0.4, share * depth], [0.1, 1.2, 1.0], "#39434d"
                )

    def roof(self, frame, base, width, depth, rise, colour):
        x, z = width / 2, depth / 2
        a, b, c, d = frame([[-x, base, -z], [-x, base, z], [x, base, z], [x, base, -z]])
        front, back = frame([[0, base + rise, z], [0, base + rise, -z]])
        face = self.scenery.face
        face([a, b, front, back], colour)
        face([c, d, back, front], colour)
        face([b, c, front], "#d9cdb8")
        face([d, a, back], "#d9cdb8")

    def village(self):
        spots = self.spots(1, 60, 110, 0.0, 45) or [(0, 0)]
        x, z = spots[0]
        church = self.ground(x, z, 20)
        self.taken.append((x, z, 12))
        self.scenery.box(church, [0, -3, 0], [9, 10, 18], "#e5dcc8")
        self.roof(church, 7, 10, 19, 5, "#8a4a35")
        self.scenery.box(church, [0, -3, 11], [5.5, 20, 5.5], "#e5dcc8")
        self.scenery.prism(church, [0, 17, 11], 4.2, 9, 4, "#6f3c2e", top_radius=0, turn=np.pi / 4)
        for _ in range(60):
            distance, angle = self.random.uniform(18, 65), self.random.uniform(0, 2 * np.pi)
            a, b = x + distance * np.cos(angle), z + distance * np.sin(angle)
            size = (self.random.uniform(6, 8), self.random.uniform(3.5, 6), self.random.uniform(8, 12))
            if self.terrain.gap(np.array([[a, b]]))[0] > 16 and self.is_free(a, b, 9):
                wall = ["#e9dfca", "#d8c6a4", "#cfb899", "#f0ead9"][self.random.integers(4)]
                self.house(
                    a,
                    b,
                    self.random.integers(4) * 45 + 20,
                    size,
                    wall,
                    ["#9a4f36", "#85432f", "#a8603f"][self.random.integers(3)],
                )

    def turbine(self, x, z):
        frame = self.ground(x, z, 215)
        self.taken.append((x, z, 6))
        self.scenery.prism(frame, [0, -3, 0], 1.5, 51, 6, WHITE, top_radius=0.8)
        self.scenery.box(frame, [0, 47, 0], [2, 2, 5], WHITE, has_bottom=True)
        start = self.random.uniform(0, 2)
        for blade in range(3):
            angle = start + blade * 2 * np.pi / 3
            along, over = np.array([np.sin(angle), np.cos(angle), 0]), np.array(
                [np.cos(angle), -np.sin(angle), 0]
            )
            hub = np.array([0, 48, 2.8])
            corners = frame(
                [hub - over * 0.9, hub + along * 21, hub + along * 21 + over * 0.3, hub + over * 0.9]
            )
            self.scenery.face(corners, WHITE)
            self.scenery.face(corners[::-1], WHITE)

    # Harbour

    def harbour(self):
        self.quay()
        self.town()
        self.palms(150, 2.2, 45)
        self.scatter(BROADLEAVES, 140, 3, 60, 0.6, (0.5, 0.8))

    def tower(self, x, z, heading, width, depth, height, wall):
        """A block of flats: floors of wall and glass."""
        frame = self.ground(x, z, heading)
        self.taken.append((x, z, np.hypot(width, depth) / 2 + 1))
        floor = 3.6 if height < 25 else 5.4
        floors = max(1, int(height // floor))
        self.scenery.box(frame, [0, -3, 0], [width, 4.4, depth], GRAPHITE)
        self.walls(frame, [0, 1.4, 0], [width - 0.5, floors * floor, depth - 0.5], "#5b7386", "Glass", False)
        for number in range(floors):
            self.walls(
                frame,
                [0, 1.4 + (number + 0.55) * floor, 0],
                [width, floor * 0.45, depth],
                wall,
                "Scenery",
                number == floors - 1,
            )
            if self.lamps.random() < 0.5:
                self.lit_windows(frame, width - 0.4, depth - 0.4, 1.4 + number * floor, floor * 0.55)
        if self.random.random() < 0.5:
            self.scenery.box(
                frame, [width * 0.15, 1.4 + floors * floor, 0], [width * 0.35, 2.5, depth * 0.4], STEEL
            )

    def lit_windows(self, frame, width, depth, base, height):
        """Behind some of a floor's windows it is already light."""
        for x, z, out in ((0, depth / 2, (0, 1)), (0, -depth / 2, (0, -1)), (width / 2, 0, (1, 0)), (-width / 2, 0, (-1, 0))):
            span = (width if out[1] else depth) / 5
            for pane in range(-2, 3):
                if self.lamps.random() < 0.6:
                    continue
                near, far = (pane - 0.42) * span, (pane + 0.42) * span
                side = np.array([-out[1], 0, out[0]], float)
                corners = [
                    np.array([x, base + rise, z]) + side * at
                    for at, rise in ((near, 0.3), (near, height), (far, height), (far, 0.3))
                ]
                shade = ("#ffd991", "#ffc46b", "#ffe9bd")[self.lamps.integers(3)]
                self.scenery.face(frame(corners), shade, "Lamp Light")

    def walls(self, frame, centre, size, colour, material, has_top):
        x, y, z = np.array(size) / (2, 1, 2)
        low = np.array([[-x, 0, -z], [-x, 0, z], [x, 0, z], [x, 0, -z]]) + centre
        low, high = frame(low), frame(low + [0, y, 0])
        for i in range(4):
            after = (i + 1) % 4
            self.scenery.face([low[after], high[after], high[i], low[i]], colour, material)
        if has_top:
            self.scenery.face(high, "#a39c90", material)

    def town(self):
        walls = ["#e8d9bf", "#d9a679", "#c97b5a", "#efe6d6", "#b9c4c4", "#d8b98f", "#a9b6bf"]
        built = 0
        for x in np.arange(self.terrain.low[0] + 130, self.terrain.high[0] - 130, 31):
            for z in np.arange(self.terrain.low[1] + 130, self.terrain.high[1] - 130, 31):
                place = np.array([[x, z]])
                gap = self.terrain.gap(place)[0]
                width, depth = self.random.uniform(13, 21, 2)
                if (
                    gap < 13
                    or gap > 170
                    or not self.is_dry(place - [[0, 18]])[0]
                    or not self.is_free(x, z, 10)
                ):
                    continue
                if self.random.random() < (0.12 if gap < 60 else 0.42):
                    continue
                tall = self.random.uniform(9, 20) if gap < 45 else self.random.uniform(14, 58)
                self.tower(x, z, 0, width, depth, tall, walls[self.random.integers(len(walls))])
                built += 1

    def palms(self, count, low_gap, high_gap):
        for x, z in self.spots(count, low_gap, high_gap, 0.0, 1.5):
            frame = self.ground(x, z, self.random.uniform(0, 360), self.random.uniform(0.8, 1.25))
            tall, bend = 6.5, 0.7
            trunk = frame([[-0.2, -0.5, 0], [0.2, -0.5, 0], [0, -0.5, 0.25], [bend, tall, 0]])
            for a, b in ((0, 1), (1, 2), (2, 0)):
                self.scenery.face([trunk[a], trunk[3], trunk[b]], "#8a6a48")
            for leaf in range(7):
                angle = leaf * 2 * np.pi / 7 + self.random.uniform(-0.2, 0.2)
                along, over = np.array([np.cos(angle), 0, np.sin(angle)]), np.array(
                    [-np.sin(angle), 0, np.cos(angle)]
                )
                top = np.array([bend, tall, 0])
                middle, tip = top + along * 1.5 + [0, 0.55, 0], top + along * 3.1 + [0, -0.7, 0]
                corners = frame([top, middle + over * 0.5, tip, middle - over * 0.5])
                normal = np.cross(corners[1] - corners[0], corners[2] - corners[0])
                corners = corners if normal[1] > 0 else corners[::-1]
                self.scenery.face(corners, "#5f8a3a" if leaf % 2 else "#79a046")
                self.scenery.face(corners[::-1], "#3f6430")

    def quay(self):
        """Cranes and containers at the water, ships on it."""
        edge = self.look["WaterAt"]
        level = self.look["WaterLevel"]
        low, high = self.course.points[:, 0].min(), self.course.points[:, 0].max()
        colours = ["#c4472f", "#2f6fa8", "#d9922b", "#3d8c62", "#8d9196", "#b5a642"]
        for x in (low - 95, low - 50, high + 60, high + 110):
            frame = Frame([x, 0, edge + 9], 180)
            self.taken.append((x, edge + 9, 22))
            for a in (-7, 7):
                for b in (-6, 6):
                    self.scenery.box(frame, [a, -1, b], [1.1, 26, 1.1], "#d8622b")
                self.scenery.box(frame, [a, 14, 0], [1.0, 1.2, 13], "#d8622b", has_bottom=True)
            self.scenery.box(frame, [0, 25, 8], [2.4, 1.8, 58], "#d8622b", has_bottom=True)
            self.scenery.box(frame, [0, 22, 6], [4, 3, 5], WHITE, has_bottom=True)
            self.scenery.box(frame, [0, 26, 0], [1.2, 12, 1.2], "#d8622b")
            for stack in range(9):
                a, b, tall = (
                    self.random.uniform(-16, 16),
                    self.random.uniform(14, 40),
                    self.random.integers(1, 4),
                )
                spot = np.array([x + a, edge + b])
                if self.terrain.gap(spot)[0] < 7:
                    continue
                for level_number in range(tall):
                    self.scenery.box(
                        Frame([spot[0], 0, spot[1]], 0),
                        [0, level_number * 2.6, 0],
                        [12, 2.5, 2.5],
                        colours[self.random.integers(len(colours))],
                    )
        for x, z, size, colour in (
            (low + 40, edge - 75, 1.3, "#23405e"),
            (low + 330, edge - 120, 1.7, "#8c3428"),
            (high - 60, edge - 70, 1.0, "#2c4b48"),
        ):
            self.ship(Frame([x, level, z], 90, size), colour, colours)
        for x in np.arange(low + 20, high - 30, 26):
            boat = Frame(
                [x + self.random.uniform(-5, 5), level, edge - 13 - self.random.uniform(0, 5)],
                self.random.uniform(-8, 8),
                self.random.uniform(0.7, 1.2),
            )
            self.hull(boat, 3.2, 12, 1.4, WHITE)
            self.scenery.box(boat, [0, 1.2, -1], [2.2, 1.3, 4.5], "#4b6272")
            self.scenery.box(boat, [0, 2.5, -1.2], [2.5, 0.15, 4.2], WHITE)
            if self.random.random() < 0.6:
                self.scenery.box(boat, [0, 1.2, 1.6], [0.16, 13, 0.16], WHITE)
        light = Frame([high + 20, level, edge - 130])
        self.scenery.prism(light, [0, -1, 0], 11, 4.5, 8, "#8d8a83")
        for band in range(5):
            self.scenery.prism(
                light,
                [0, 3.5 + band * 4.2, 0],
                3.0 - band * 0.25,
                4.2,
                8,
                "#c8402f" if band % 2 else WHITE,
                top_radius=2.75 - band * 0.25,
            )
        self.scenery.prism(light, [0, 24.5, 0], 2.3, 2.6, 8, "#f4d58a")
        self.scenery.prism(light, [0, 27.1, 0], 2.6, 2.2, 8, "#c8402f", top_radius=0)

    def hull(self, frame, width, length, height, colour):
        x, z = width / 2, length / 2
        deck = np.array(
            [
                [-x, height, -z],
                [-x, height, z * 0.4],
                [0, height * 1.15, z],
                [x, height, z * 0.4],
                [x, height, -z],
            ]
        )
        keel = deck * [0.7, 0, 0.9] - [0, 0.5, 0]
        deck, keel = frame(deck), frame(keel)
        self.scenery.face(deck, "#b9a88c")
        for i in range(5):
            after = (i + 1) % 5
            self.scenery.face([keel[after], deck[after], deck[i], keel[i]], colour)

    def ship(self, frame, colour, cargo):
        self.hull(frame, 15, 92, 8, colour)
        self.scenery.box(frame, [0, 8, -34], [12, 15, 9], WHITE)
        self.scenery.box(frame, [0, 19, -33], [14, 2.2, 8], "#4b6272")
        self.scenery.box(frame, [0, 23, -37], [4, 5, 4], "#d8622b")
        for row in range(7):
            for column in (-1, 0, 1):
                for level in range(self.random.integers(1, 4)):
                    self.scenery.box(
                        frame,
                        [column * 4.2, 8 + level * 2.7, -22 + row * 7.2],
                        [4, 2.6, 6.8],
                        cargo[self.random.integers(len(cargo))],
                    )

    # Desert

    def desert(self):
        for x, z in self.spots(11, 150, 400, 0.0, 45):
            self.mesa(x, z)
        self.camp()
        self.palms(90, 4, 60)
        self.scatter(BUSHES, 420, 2.5, 160, 0.4, (0.5, 1.3))
        self.scatter(ROCKS, 260, 3, 220, 0.5, (0.5, 3.2), 0.5)

    def mesa(self, x, z):
        frame = self.ground(x, z, self.random.uniform(0, 90), sink=4)
        radius, height = self.random.uniform(22, 55), self.random.uniform(18, 46)
        self.taken.append((x, z, radius + 4))
        level = 0.0
        for share, step, colour in (
            (1.5, 0.3, "#b9794e"),
            (1.0, 0.3, "#c98a5a"),
            (0.92, 0.14, "#a9623f"),
            (0.88, 0.26, "#d19a68"),
        ):
            slope = 0.7 if level == 0 else 0.97
            self.scenery.prism(
                frame,
                [0, level, 0],
                radius * share,
                height * step,
                9,
                colour,
                top="#dba878",
                top_radius=radius * share * slope,
            )
            level += height * step

    def camp(self):
        """White sails and a water tower in the infield."""
        for x, z in self.spots(16, 12, 55, 0.0, 9):
            frame = self.ground(x, z, self.random.uniform(0, 90))
            self.taken.append((x, z, 8))
            self.scenery.prism(frame, [0, 3.0, 0], 6.5, 3.4, 4, "#efe4cf", top_radius=0)
            for corner in range(4):
                angle = corner * np.pi / 2
                self.scenery.box(
                    frame, [6.2 * np.sin(angle), -0.5, 6.2 * np.cos(angle)], [0.2, 3.7, 0.2], GRAPHITE
                )
        for x, z in self.spots(2, 25, 60, 0.0, 10):
            frame = self.ground(x, z)
            self.taken.append((x, z, 8))
            for a in (-2.6, 2.6):
                for b in (-2.6, 2.6):
                    self.scenery.box(frame, [a, -1, b], [0.4, 15, 0.4], STEEL)
            self.scenery.prism(frame, [0, 14, 0], 4.4, 6, 8, "#d7d2c6")
            self.scenery.prism(frame, [0, 20, 0], 4.8, 2, 8, "#c4472f", top_radius=0)

    # Vineyards

    def vineyards(self):
        self.village()
        self.cypresses()
        self.vines()
        self.scatter(BROADLEAVES, 260, 90, 330, 1.2, (0.8, 1.4))
        self.scatter(BUSHES, 120, 2.5, 60)

    def vines(self):
        """Fields like a quilt over all the land, each with rows that run its own way."""
        leaves = (("#4f6f2c", "#7f9a3c"), ("#5f7a2c", "#93a53c"), ("#6b7a2c", "#b3a83c"), ("#7a2f35", "#a8483c"))
        size = 46.0
        for x in np.arange(self.terrain.low[0] + 60, self.terrain.high[0] - 60, size + 6):
            for z in np.arange(self.terrain.low[1] + 60, self.terrain.high[1] - 60, size + 6):
                gap = self.terrain.gap(np.array([[x, z]]))[0]
                if not -8 < gap < 210 or self.random.random() < 0.12 or not self.is_free(x, z, 12):
                    continue
                low, high = leaves[self.random.choice(4, p=(0.35, 0.3, 0.2, 0.15))]
                ways = np.eye(2)[:: self.random.choice((1, -1))]
                spacing = 4.2 if gap < 70 else 6.5
                for row in np.arange(spacing / 2 - size / 2, size / 2, spacing):
                    line = np.array([x, z]) + ways[1] * row + np.linspace(-size / 2, size / 2, 6)[:, None] * ways[0]
                    free = [self.is_free(*place, 2) for place in line]
                    self.vine_row(line[(self.terrain.gap(line) > 4) & free], ways[1], linear(low), linear(high))

    def vine_row(self, line, over, low, high):
        if len(line) < 2:
            return
        at = lambda places, rise: np.column_stack(
            [places[:, 0], self.terrain.height(places) + rise, places[:, 1]]
        )
        if np.cross(line[-1] - line[0], over) < 0:  # the faces look outwards
            over = -over
        left, right, top = at(line - over * 0.75, -0.2), at(line + over * 0.75, -0.2), at(line, 1.9)
        for i in range(len(line) - 1):
            self.scenery.face([left[i], top[i], top[i + 1], left[i + 1]], low)
            self.scenery.face([right[i + 1], top[i + 1], top[i], right[i]], high)

    def cypresses(self):
        """They stand in rows along the road, as they do along an old lane."""
        for distance in np.arange(0, self.course.length, 13.0):
            if int(distance / 130) % 3 == 0:
                continue
            for side in (-1, 1):
                sample = int(distance / self.course.step) % self.course.count
                across = side * (self.course.half_width + self.room[side][sample] + 5)
                x, z = self.course.place(np.array([distance]), np.array([across]))[0]
                if self.terrain.gap(np.array([[x, z]]))[0] > 3 and self.is_free(x, z, 2):
                    frame = self.ground(x, z, distance, self.random.uniform(0.7, 1.15), 0.2)
                    self.scenery.solid(frame, *CYPRESSES[0])

    # Park

    def park(self):
        self.palace()
        self.scatter(AUTUMN_TREES, 1300, 5, 45, 0.7, (0.9, 1.6))
        self.scatter(AUTUMN_TREES, 900, 40, 130, 1.0, (1.0, 1.8))
        self.scatter(AUTUMN_TREES, 800, 120, 330, 1.0, (1.3, 2.3))
        self.scatter(FIRS, 160, 30, 300, 1.3, (0.9, 1.6))
        self.scatter(BUSHES, 160, 2.5, 40)

    def palace(self):
        """A long white house with wings and a green roof, seen from half the lap."""
        for x, z in self.spots(1, 50, 120, 0.0, 45):
            frame = self.ground(x, z, 200)
            self.taken.append((x, z, 48))
            for centre, width, height, depth in ((0, 26, 15, 18), (-28, 32, 10, 13), (28, 32, 10, 13)):
                self.scenery.box(frame, [centre, -4, 0], [width, height + 4, depth], "#efe6cf")
                for floor in (2.0, 6.4):
                    for window in np.arange(-width / 2 + 2.5, width / 2 - 1, 4.0):
                        for side in (-1, 1):
                            place = [centre + window, floor, side * depth / 2]
                            self.scenery.box(frame, place, [1.6, 2.8, 0.2], "#4b6272")
                self.scenery.prism(
                    self.ground(*frame([centre, 0, 0])[0][[0, 2]], 200),
                    [0, height, 0], depth * 0.72, 6, 4, "#5f9a86", top_radius=depth * 0.3, turn=np.pi / 4,
                )
            self.scenery.prism(frame, [0, 20, 0], 4, 6, 8, "#efe6cf")
            self.scenery.prism(frame, [0, 26, 0], 4.8, 7, 8, "#5f9a86", top_radius=0)

    # High plain

    def plain(self):
        """Golden grass as far as one sees, and wind turbines."""
        for x, z in self.spots(16, 60, 330, 0.0, 30):
            self.turbine(x, z)
        self.scatter(BUSHES, 900, 2.5, 260, 0.5, (0.4, 1.0))
        self.scatter(ROCKS, 150, 4, 250, 0.5, (0.4, 1.6), 0.5)

    # Cherry trees

    def blossom(self):
        for x, z in self.spots(7, 22, 130, 0.0, 20):
            self.pagoda(x, z, self.random.integers(3, 6))
        self.scatter(BLOSSOMS, 1300, 5, 50, 0.7, (0.9, 1.5))
        self.scatter(BLOSSOMS, 700, 45, 180, 1.0, (1.1, 1.9))
        self.scatter(FIRS, 700, 110, 330, 1.0, (1.2, 2.2))
        self.scatter(BUSHES, 120, 2.5, 40)

    def pagoda(self, x, z, floors):
        frame = self.ground(x, z, self.random.integers(4) * 22.5)
        self.taken.append((x, z, 12))
        self.scenery.box(frame, [0, -4, 0], [15, 5, 15], "#b9b2a6")
        for floor in range(floors):
            width, base = 10 - floor * 1.3, 1 + floor * 5.0
            self.scenery.box(frame, [0, base, 0], [width, 3.4, width], "#c8402f" if floor % 2 else "#efe6d6")
            self.scenery.box(frame, [0, base + 3.2, 0], [width + 5, 0.35, width + 5], "#39434d", has_bottom=True)
            self.scenery.prism(
                frame, [0, base + 3.5, 0], (width + 5) * 0.7, 1.7, 4, "#46545f", top_radius=width * 0.42, turn=np.pi / 4
            )
        self.scenery.prism(frame, [0, 1 + floors * 5.0, 0], 0.5, 6, 5, "#e0a52b", top_radius=0)

    # Lagoon

    def lagoon(self):
        """Palms on white sand, huts on stilts, and steep green rocks that stand in the water."""
        self.stacks()
        self.huts()
        self.palms(620, 2.5, 60)
        self.palms(380, 50, 200)
        self.scatter(BROADLEAVES[:2], 700, 70, 330, 1.0, (1.0, 2.0))
        self.scatter(BUSHES, 160, 2.5, 60)

    def stacks(self):
        edge, level = self.look["WaterAt"], self.look["WaterLevel"]
        low, high = self.course.points[:, 0].min() - 250, self.course.points[:, 0].max() + 250
        for x in np.arange(low, high, 62.0):
            place = [x + self.random.uniform(-25, 25), level - 2, edge - self.random.uniform(110, 420)]
            frame = Frame(place, self.random.uniform(0, 90))
            radius, height = self.random.uniform(13, 30), self.random.uniform(30, 85)
            self.scenery.prism(frame, [0, 0, 0], radius, height * 0.55, 7, "#a59c8a", top_radius=radius * 0.95)
            self.scenery.prism(
                frame, [0, height * 0.55, 0], radius * 1.04, height * 0.3, 7, "#4f8a3c", top_radius=radius * 0.75
            )
            self.scenery.prism(frame, [0, height * 0.85, 0], radius * 0.75, height * 0.15, 7, "#6aa548", top_radius=0)

    def huts(self):
        edge, level = self.look["WaterAt"], self.look["WaterLevel"]
        for x in np.arange(self.course.points[:, 0].min(), self.course.points[:, 0].max(), 24.0):
            frame = Frame([x, level, edge - 22 - self.random.uniform(0, 14)], self.random.uniform(-12, 12))
            for a in (-2.6, 2.6):
                for b in (-2.6, 2.6):
                    self.scenery.box(frame, [a, -2, b], [0.3, 4.6, 0.3], "#7d5c3e")
            self.scenery.box(frame, [0, 2.4, 0], [7.5, 0.3, 7.5], "#a67c50", has_bottom=True)
            self.scenery.box(frame, [0, 2.7, 0], [5, 2.6, 5], "#e8d2a4")
            self.scenery.prism(frame, [0, 5.2, 0], 5.2, 3.4, 4, "#b98d4c", top_radius=0, turn=np.pi / 4)
