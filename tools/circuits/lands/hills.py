"""Wooded hills with a village and wind turbines."""

from lands.village import VillageLand
from lands.plants import FIRS, BROADLEAVES, BUSHES


class Hills(VillageLand):
    def build(self):
        self.village()
        for x, z in self.spots(4, 130, 300, 0.0, 30):
            self.turbine(x, z)
        self.scatter(FIRS, 1500, 6, 130, 1.3, (0.8, 1.6))
        self.scatter(FIRS, 700, 100, 330, 1.2, (1.1, 2.0))
        self.scatter(BROADLEAVES, 520, 5, 120, 0.9, (0.7, 1.25))
        self.scatter(BUSHES, 120, 2.5, 40)
