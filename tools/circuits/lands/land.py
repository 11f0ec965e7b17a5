"""What every land beyond the barriers needs: free places, and what stands in more than one of them."""

import numpy as np

from shapes import Frame

STEEL, GRAPHITE, WHITE = "#9aa0a6", "#3a3f47", "#e9e6df"


class Land:
    def __init__(self, course, terrain, scenery, taken, look):
        self.course, self.terrain, self.scenery, self.taken, self.look = course, terrain, scenery, taken, look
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
        keep = (gap > low_gap) & (gap < high_gap) & (wave > clumps * 0.9 - 1) & self.terrain.is_dry(places)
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
