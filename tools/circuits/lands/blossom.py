"""Cherry trees and pagodas."""

import numpy as np

from lands.land import Land
from lands.plants import FIRS, BLOSSOMS, BUSHES


class Blossom(Land):
    def build(self):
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
            self.scenery.box(
                frame, [0, base + 3.2, 0], [width + 5, 0.35, width + 5], "#39434d", has_bottom=True
            )
            self.scenery.prism(
                frame,
                [0, base + 3.5, 0],
                (width + 5) * 0.7,
                1.7,
                4,
                "#46545f",
                top_radius=width * 0.42,
                turn=np.pi / 4,
            )
        self.scenery.prism(frame, [0, 1 + floors * 5.0, 0], 0.5, 6, 5, "#e0a52b", top_radius=0)
