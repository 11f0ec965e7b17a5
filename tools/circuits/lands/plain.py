"""A high plain."""

from lands.land import Land
from lands.plants import BUSHES, ROCKS


class Plain(Land):
    def build(self):
        """Golden grass as far as one sees, and wind turbines."""
        for x, z in self.spots(16, 60, 330, 0.0, 30):
            self.turbine(x, z)
        self.scatter(BUSHES, 900, 2.5, 260, 0.5, (0.4, 1.0))
        self.scatter(ROCKS, 150, 4, 250, 0.5, (0.4, 1.6), 0.5)
