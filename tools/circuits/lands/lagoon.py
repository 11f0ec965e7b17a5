"""A white beach."""

import numpy as np

from lands.land import Land
from lands.plants import BROADLEAVES, BUSHES
from shapes import Frame


class Lagoon(Land):
    def build(self):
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
            for wide, narrow, low, high, colour in (
                (1.1, 0.8, 0, 0.5, "#a59c8a"),
                (0.88, 0.56, 0.5, 0.72, "#4f8a3c"),
                (0.5, 0.3, 0.72, 0.88, "#a59c8a"),
                (0.36, 0, 0.88, 1, "#6aa548"),
            ):
                self.scenery.prism(
                    frame,
                    [0, height * low, 0],
                    radius * wide,
                    height * (high - low),
                    7,
                    colour,
                    top_radius=radius * narrow,
                )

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
