"""Table mountains, a camp and palms on sand."""

import numpy as np

from lands.land import GRAPHITE, Land, STEEL
from lands.plants import BUSHES, ROCKS


class Desert(Land):
    def build(self):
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
