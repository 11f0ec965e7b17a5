"""A palace in an autumn wood."""

import numpy as np

from lands.land import Land
from lands.plants import FIRS, AUTUMN_TREES, BUSHES


class Park(Land):
    def build(self):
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
                    [0, height, 0],
                    depth * 0.72,
                    6,
                    4,
                    "#5f9a86",
                    top_radius=depth * 0.3,
                    turn=np.pi / 4,
                )
            self.scenery.prism(frame, [0, 20, 0], 4, 6, 8, "#efe6cf")
            self.scenery.prism(frame, [0, 26, 0], 4.8, 7, 8, "#5f9a86", top_radius=0)
