"""What one knows each circuit by, from afar."""

import numpy as np

from glb import linear
from shapes import Frame

WHITE, STEEL, RED = "#e9e6df", "#8b929b", "#d8402b"


class Landmarks:
    def __init__(self, scenery, random, is_small=False):
        """Small ones have fewer and thicker wires, which would be seen in pieces."""
        self.scenery, self.random, self.is_small = scenery, random, is_small

    def mountain(self, frame, profile, sides, rough=0.1):
        """Rough bands of rock from (radius, height, colour below) upwards."""
        angles = np.arange(sides) * 2 * np.pi / sides
        rings = []
        for radius, height, _ in profile:
            reach = radius * self.random.uniform(1 - rough, 1 + rough, sides)
            rise = height + radius * rough * self.random.uniform(-0.5, 0.5, sides)
            rings.append(frame(np.column_stack([np.sin(angles) * reach, rise, np.cos(angles) * reach])))
        for low, high, (_, _, colour) in zip(rings, rings[1:], profile[1:]):
            for i in range(sides):
                after = (i + 1) % sides
                shade = linear(colour) * self.random.uniform(0.92, 1.08)
                self.scenery.face([low[after], high[after], high[i]], shade)
                self.scenery.face([low[after], high[i], low[i]], shade)

    def volcano(self, frame):
        flank, snow = "#4a5c98", "#ffffff"
        profile = ((430, 0, ""), (300, 55, "#4f7070"), (190, 120, flank), (118, 190, flank), (70, 245, snow))
        self.mountain(frame, (*profile, (36, 290, snow), (26, 278, snow)), 22, 0.07)

    def peak(self, frame):
        rock, snow = "#5f7088", "#f1f4f8"
        profile = (
            (330, 0, ""),
            (220, 90, rock),
            (130, 170, rock),
            (72, 235, snow),
            (34, 295, snow),
            (3, 345, snow),
        )
        self.mountain(frame, profile, 11, 0.2)

    def castle(self, frame):
        """Towers and a broken wall on a crag."""
        put, stone, roof = self.scenery.prism, "#a79f90", "#5c6470"
        put(frame, [0, 0, 0], 120, 72, 9, "#6f7d52", top="#7f8d5a", top_radius=58)
        put(frame, [0, 70, 0], 50, 22, 8, "#8a8578", top="#8f9a66", top_radius=42)
        self.scenery.box(frame, [0, 90, 0], [26, 34, 22], stone)
        for x, z, radius, height in ((-30, 10, 7, 34), (30, 8, 7, 28), (-16, -18, 8, 58), (16, 16, 6, 40)):
            put(frame, [x, 90, z], radius, height, 8, stone)
            put(frame, [x, 90 + height, z], radius * 1.25, 13, 8, roof, top_radius=0)
        for x, width, height in ((-15, 30, 15), (14, 28, 12)):
            self.scenery.box(frame, [x, 90, 16], [width, height, 4], stone)

    def hill_town(self, frame):
        """Houses climb a hill up to a wall and a bell tower."""
        self.scenery.prism(frame, [0, 0, 0], 170, 46, 11, "#8d8a48", top="#9c9250", top_radius=95)
        self.scenery.prism(frame, [0, 44, 0], 95, 30, 10, "#a3935a", top="#b5a26a", top_radius=52)
        walls, roofs = ("#ecd9b4", "#dcb98c", "#e6c9a0", "#d9a777"), ("#a4512f", "#b8623a", "#8f452c")
        for radius, base, count in ((104, 42, 26), (74, 52, 22), (46, 72, 15), (26, 73, 8)):
            for number in range(count):
                angle = 2 * np.pi * (number + self.random.uniform(-0.2, 0.2)) / count
                height = self.random.uniform(12, 22)
                at = np.array([np.sin(angle) * radius, base - 6, np.cos(angle) * radius])
                house = Frame(frame(at)[0], np.degrees(angle), frame.scale)
                self.scenery.box(house, [0, 0, 0], [13, height, 11], walls[number % 4])
                self.scenery.prism(
                    house, [0, height, 0], 10.5, 5, 4, roofs[number % 3], top_radius=0, turn=np.pi / 4
                )
        self.scenery.box(frame, [0, 70, 0], [13, 52, 13], "#e2c79c")
        self.scenery.box(frame, [0, 122, 0], [16, 3, 16], "#c9a878", has_bottom=True)
        self.scenery.prism(frame, [0, 125, 0], 10, 24, 4, "#a4512f", top_radius=0, turn=np.pi / 4)

    def skyline(self, frame):
        """Glass towers in the haze, one of them like a torch."""
        for _ in range(26):
            x, z = self.random.uniform(-190, 190), self.random.uniform(-60, 50)
            height = self.random.uniform(40, 70) + 95 * np.exp(-((x / 80) ** 2)) * self.random.uniform(0.5, 1)
            width = self.random.uniform(14, 24)
            shade = ("#a9c6d4", "#d5e0e2", "#f0dfc0", "#93b4c6")[self.random.integers(4)]
            self.scenery.box(frame, [x, 0, z], [width, height, width], shade)
            self.scenery.box(frame, [x, height, z], [width * 0.55, height * 0.14, width * 0.55], shade)
        base, profile = 0, ((15, 9, 120), (9, 7.5, 50), (7.5, 13, 42))
        for low, high, height in profile:
            self.scenery.prism(frame, [0, base, 45], low, height, 10, "#dfe8ea", top_radius=high)
            base += height
        self.scenery.prism(frame, [0, base, 45], 13.6, 7, 10, "#f2b01e")
        self.scenery.prism(frame, [0, base + 7, 45], 7, 12, 10, "#93b4c6", top_radius=4)

    def wheel(self, frame):
        """A great one, with cabins."""
        radius, hub = 36.0, 43.0
        spokes = 20
        turn = np.arange(spokes) * 2 * np.pi / spokes
        rim = lambda reach, z: np.column_stack(
            [np.sin(turn) * reach, hub + np.cos(turn) * reach, np.full(spokes, z)]
        )
        for z in (-2.2, 2.2):
            outer, inner = frame(rim(radius, z)), frame(rim(radius - 1.6, z))
            thin, centre = frame(rim(radius, z) + np.array([0.0, 0.5, 0]))[::2], frame([0, hub, z])[0]
            for i in range(spokes):
                corners = [outer[i], outer[(i + 1) % spokes], inner[(i + 1) % spokes], inner[i]]
                self.scenery.thin(corners, WHITE)
            for near, far in zip(outer[::2], thin):
                self.scenery.thin([centre, near, far], WHITE)
            for x in (-17, 17):
                foot = frame([[x - 1.2, 0, z * 3], [x + 1.2, 0, z * 3], [0.8, hub, z], [-0.8, hub, z]])
                self.scenery.thin(foot, "#b5401f")
        cabins = ("#d8402b", "#f2b01e", "#1f6fd1", "#2f8f6b")
        for number, (x, y, _) in enumerate(rim(radius, 0)):
            self.scenery.box(frame, [x, y - 3.6, 0], [3.4, 3.2, 3.6], cabins[number % 4], has_bottom=True)

    def bridge(self, frame):
        """On two red towers, with lamps along its deck, which runs ahead and stands on the water."""
        towers, end, deck, top = (-150.0, 150.0), 330.0, 34.0, 118.0
        foot, gap, wire, rope, lamp, colour = (
            (-30, 3, 0.9, 1.2, 2, RED) if self.is_small else (-2, 1, 0.2, 0.8, 1.2, STEEL)
        )
        self.scenery.box(frame, [0, deck, 0], [14, 3, 2 * end], STEEL, has_bottom=True)
        for z in towers:
            for x in (-8, 8):
                self.scenery.box(frame, [x, foot, z], [4, top + 2 - foot, 6], RED)
            for rise in (deck - 6, 66, 92, top - 6):
                self.scenery.box(frame, [0, rise, z], [14, 5, 4], RED, has_bottom=True)
            self.scenery.box(frame, [0, top, z], [3, 3, 3], "#ff6a50", material="Lamp Light")
        along = np.linspace(-end, end, 45)
        sag = np.where(
            np.abs(along) < towers[1],
            deck + 8 + (top - deck - 8) * (along / towers[1]) ** 2,
            top - (top - deck) * (np.abs(along) - towers[1]) / (end - towers[1]),
        )
        for x in (-8, 8):
            for number, ((z, y), (after, higher)) in enumerate(zip(zip(along, sag), zip(along[1:], sag[1:]))):
                cable = [[x, y - rope, z], [x, y + rope, z], [x, higher + rope, after], [x, higher - rope, after]]
                self.scenery.thin(frame(cable), RED)
                if (number - len(along) // 2) % gap:
                    continue
                hanger = [[x, deck, z - wire], [x, y, z - wire], [x, y, z + wire], [x, deck, z + wire]]
                self.scenery.thin(frame(hanger), colour)
                self.scenery.box(frame, [x, deck + 5, z], [lamp] * 3, "#ffe2a0", material="Lamp Light")

    def pinnacle(self, frame):
        """A steep green rock."""
        radius, height = self.random.uniform(42, 74), self.random.uniform(80, 180)
        green, rock = "#4f8a3c", "#a9a08c"
        profile = (
            (1.3, 0.0, ""),
            (1.1, 0.14, green),
            (0.94, 0.36, rock),
            (0.9, 0.44, green),
            (0.66, 0.68, rock),
            (0.6, 0.75, green),
            (0.34, 0.9, rock),
            (0.04, 1.0, "#6aa548"),
        )
        bands = [(radius * wide, height * share, colour) for wide, share, colour in profile]
        self.mountain(frame, bands, 9, 0.18)
