"""A town of flats behind a quay."""

import numpy as np

from lands.land import GRAPHITE, Land, STEEL, WHITE
from lands.plants import BROADLEAVES
from shapes import Frame


class Harbour(Land):
    def build(self):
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
        for x, z, out in (
            (0, depth / 2, (0, 1)),
            (0, -depth / 2, (0, -1)),
            (width / 2, 0, (1, 0)),
            (-width / 2, 0, (-1, 0)),
        ):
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
                    or not self.terrain.is_dry(place - [[0, 18]])[0]
                    or not self.is_free(x, z, 10)
                ):
                    continue
                if self.random.random() < (0.12 if gap < 60 else 0.42):
                    continue
                tall = self.random.uniform(9, 20) if gap < 45 else self.random.uniform(14, 58)
                self.tower(x, z, 0, width, depth, tall, walls[self.random.integers(len(walls))])
                built += 1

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
