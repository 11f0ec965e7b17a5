"""Houses around a church."""

import numpy as np

from lands.land import Land


class VillageLand(Land):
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
