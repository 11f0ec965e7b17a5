"""Vines in fields like a quilt, and cypresses along the road."""

import numpy as np

from glb import linear
from lands.village import VillageLand
from lands.plants import BROADLEAVES, CYPRESSES, BUSHES


class Vineyards(VillageLand):
    def build(self):
        self.village()
        self.cypresses()
        self.vines()
        self.scatter(BROADLEAVES, 260, 90, 330, 1.2, (0.8, 1.4))
        self.scatter(BUSHES, 120, 2.5, 60)

    def vines(self):
        """Fields like a quilt over all the land, each with rows that run its own way."""
        leaves = (
            ("#4f6f2c", "#7f9a3c"),
            ("#5f7a2c", "#93a53c"),
            ("#6b7a2c", "#b3a83c"),
            ("#7a2f35", "#a8483c"),
        )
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
                    line = (
                        np.array([x, z])
                        + ways[1] * row
                        + np.linspace(-size / 2, size / 2, 6)[:, None] * ways[0]
                    )
                    free = [self.is_free(*place, 2) for place in line]
                    self.vine_row(
                        line[(self.terrain.gap(line) > 4) & free], ways[1], linear(low), linear(high)
                    )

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
