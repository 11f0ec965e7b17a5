"""What closes the view: hills around the land, a landmark ahead of the start, an airship behind it."""

import numpy as np
from paint.teams import TEAMS

from glb import linear
from layout import ease
from shapes import Frame
from signs import ink_of, write

RING_STEP = np.radians(4.0)
FOOT, SHOULDER = 130.0, 55.0  # m from the ring's crest inwards
WHITE, GRAPHITE, STEEL, RED = "#e9e6df", "#3a3f47", "#8b929b", "#d8402b"


class Horizon:
    def __init__(self, course, terrain, scenery, look):
        self.course, self.terrain, self.scenery, self.look = course, terrain, scenery, look
        self.random = np.random.default_rng(look["Seed"] + 19)
        self.middle = (terrain.low + terrain.high) / 2
        self.reach = (terrain.high - terrain.low) / 2 - 12

    def build(self):
        for ring in self.look["Horizon"]["Rings"]:
            self.ring(**ring)
        getattr(self, self.look["Horizon"]["Landmark"])(self.ahead())
        if "Airship" in self.look["Horizon"]:
            self.airship(self.look["Horizon"]["Airship"])

    def ahead(self, beyond=0.0):
        """Where the riders look from the grid, at the land's end."""
        start, way = self.course.points[0], self.course.tangents[0]
        for distance in np.arange(200.0, 2000.0, 10.0):
            place = start + way * distance
            if np.linalg.norm((place - self.middle) / self.reach) > 0.97:
                break
        return place + way * beyond

    def frame(self, place, sink=4.0):
        """It faces the start."""
        x, z = self.course.points[0] - place
        return Frame([place[0], self.terrain.height(place)[0] - sink, place[1]], np.degrees(np.arctan2(x, z)))

    def ring(self, Height, Low, High, Rough=0.35, Snow=None, Share=1.0):
        """Hills of about `Height` metres, white above the share `Snow` of it, at this share of the way out."""
        angles = np.arange(0, 2 * np.pi - RING_STEP / 2, RING_STEP)
        count = len(angles)
        wave = sum(
            share * np.sin(angles * turns + self.random.uniform(0, 2 * np.pi))
            for turns, share in ((3, 0.4), (5, 0.35), (11, 0.25))
        )
        height = Height * np.clip(0.75 + 0.45 * wave + self.random.uniform(-Rough, Rough, count), 0.15, None)
        out = np.column_stack([np.sin(angles), np.cos(angles)])
        crest = self.middle + out * self.reach * Share
        height *= ease((crest[:, 1] - self.terrain.shore) / 320)  # down to the water
        rows = []
        for inwards, share in ((FOOT, 0.0), (SHOULDER, 0.5), (0.0, 1.0)):
            places = crest - out * (inwards * self.random.uniform(0.8, 1.2, count))[:, None]
            rise = height * share * self.random.uniform(1 - Rough / 2, 1 + Rough / 2, count) - 3
            rows.append(
                np.column_stack([places[:, 0], self.terrain.rough_height(places) + rise, places[:, 1]])
            )
        low, high, white = linear(Low), linear(High), linear("#eef3f8")
        for here in range(count):
            after = (here + 1) % count
            if not self.terrain.is_dry(crest[[here, after]]).all():
                continue
            for number, (near, far) in enumerate(zip(rows, rows[1:])):
                is_white = Snow is not None and number and height[here] > Height * Snow
                colour = white if is_white else low + (high - low) * (0.35 + 0.5 * number)
                for corners in ((near[here], far[here], far[after]), (near[here], far[after], near[after])):
                    self.scenery.face(corners, colour * self.random.uniform(0.93, 1.07))

    def airship(self, owner):
        """It hangs over the far end of the grid, where the camera looks before the start."""
        team = next(team for team in TEAMS if team.Name == owner)
        ink = ink_of(team)
        ground = self.terrain.height(self.course.points[0])[0]
        x, z = self.course.points[0] - self.course.tangents[0] * 300 + self.course.normals[0] * 26
        frame = Frame([x, ground + 72, z], float(self.course.heading(np.array([0.0]))[0]) + 8)
        turn = np.arange(12) * np.pi / 6
        profile = ((-27, 0.4), (-23, 4.2), (-14, 7.2), (0, 8.2), (13, 7.4), (22, 4.6), (27, 0.4))
        hull = [
            frame(np.column_stack([np.full(12, along), np.cos(turn) * radius, np.sin(turn) * radius]))
            for along, radius in profile
        ]
        for number, (here, there) in enumerate(zip(hull, hull[1:])):
            for i in range(12):
                after = (i + 1) % 12
                colour = team.Main if 0 < number < 5 else ink
                self.scenery.face([here[i], here[after], there[after], there[i]], colour)
        self.scenery.box(frame, [0, -10.4, 0], [11, 2.6, 3.2], GRAPHITE, has_bottom=True)
        fin = np.array([[-15, 5.5], [-22, 10.5], [-28, 10.5], [-26, 1]])
        for up, deep in ((1, 0), (-1, 0), (0, 1), (0, -1)):
            self._both(frame(fin @ [[1, 0, 0], [0, up, deep]]), ink)
        write(self.scenery, frame, team.Sponsor, [0, 0, 8.6], 6.0, 30.0, ink)

    # Landmarks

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

    def volcano(self, _):
        flank, snow = "#4a5c98", "#ffffff"
        profile = ((430, 0, ""), (300, 55, "#4f7070"), (190, 120, flank), (118, 190, flank), (70, 245, snow))
        self.mountain(self.frame(self.ahead(430), 20), (*profile, (36, 290, snow), (26, 278, snow)), 22, 0.07)

    def peak(self, _):
        rock, snow = "#5f7088", "#f1f4f8"
        profile = (
            (330, 0, ""),
            (220, 90, rock),
            (130, 170, rock),
            (72, 235, snow),
            (34, 295, snow),
            (3, 345, snow),
        )
        self.mountain(self.frame(self.ahead(380), 20), profile, 11, 0.2)

    def castle(self, place):
        """Towers and a broken wall on a crag."""
        frame = self.frame(place, 6)
        put, stone, roof = self.scenery.prism, "#a79f90", "#5c6470"
        put(frame, [0, 0, 0], 120, 72, 9, "#6f7d52", top="#7f8d5a", top_radius=58)
        put(frame, [0, 70, 0], 50, 22, 8, "#8a8578", top="#8f9a66", top_radius=42)
        self.scenery.box(frame, [0, 90, 0], [26, 34, 22], stone)
        for x, z, radius, height in ((-30, 10, 7, 34), (30, 8, 7, 28), (-16, -18, 8, 58), (16, 16, 6, 40)):
            put(frame, [x, 90, z], radius, height, 8, stone)
            put(frame, [x, 90 + height, z], radius * 1.25, 13, 8, roof, top_radius=0)
        for x, width, height in ((-15, 30, 15), (14, 28, 12)):
            self.scenery.box(frame, [x, 90, 16], [width, height, 4], stone)

    def hill_town(self, place):
        """Houses climb a hill up to a wall and a bell tower."""
        frame = self.frame(place, 6)
        self.scenery.prism(frame, [0, 0, 0], 170, 46, 11, "#8d8a48", top="#9c9250", top_radius=95)
        self.scenery.prism(frame, [0, 44, 0], 95, 30, 10, "#a3935a", top="#b5a26a", top_radius=52)
        walls, roofs = ("#ecd9b4", "#dcb98c", "#e6c9a0", "#d9a777"), ("#a4512f", "#b8623a", "#8f452c")
        for radius, base, count in ((104, 42, 26), (74, 52, 22), (46, 72, 15), (26, 73, 8)):
            for number in range(count):
                angle = 2 * np.pi * (number + self.random.uniform(-0.2, 0.2)) / count
                height = self.random.uniform(12, 22)
                at = np.array([np.sin(angle) * radius, base - 6, np.cos(angle) * radius])
                house = Frame(frame(at)[0], np.degrees(angle))
                self.scenery.box(house, [0, 0, 0], [13, height, 11], walls[number % 4])
                self.scenery.prism(
                    house, [0, height, 0], 10.5, 5, 4, roofs[number % 3], top_radius=0, turn=np.pi / 4
                )
        self.scenery.box(frame, [0, 70, 0], [13, 52, 13], "#e2c79c")
        self.scenery.box(frame, [0, 122, 0], [16, 3, 16], "#c9a878", has_bottom=True)
        self.scenery.prism(frame, [0, 125, 0], 10, 24, 4, "#a4512f", top_radius=0, turn=np.pi / 4)
        self.balloons()

    def balloons(self):
        """A festival of them over the fields."""
        colours = ("#d8402b", "#f2b01e", "#1f6fd1", "#e9e6df", "#7d2f4f", "#2f8f6b")
        profile = ((1.5, 0), (7.5, 7), (10, 14), (8.5, 20), (4, 24), (0.3, 25))
        angles = np.arange(10) * np.pi / 5
        for number in range(11):
            turn, share = 2 * np.pi * number / 11 + 0.3, self.random.uniform(0.3, 0.75)
            x, z = self.middle + np.array([np.sin(turn), np.cos(turn)]) * self.reach * share
            ground = self.terrain.height(np.array([[x, z]]))[0]
            frame = Frame([x, ground + self.random.uniform(60, 130), z], 0, self.random.uniform(0.9, 1.5))
            rings = [
                frame(
                    np.column_stack([np.sin(angles) * radius, np.full(10, height), np.cos(angles) * radius])
                )
                for radius, height in profile
            ]
            for low, high in zip(rings, rings[1:]):
                for i in range(10):
                    after = (i + 1) % 10
                    colour = colours[(number + i % 2 * 3) % len(colours)]
                    self.scenery.face([low[after], high[after], high[i], low[i]], colour)
            self.scenery.box(frame, [0, -5, 0], [2.2, 2, 2.2], "#7d5c3e", has_bottom=True)

    def skyline(self, place):
        """Glass towers in the haze, one of them like a torch."""
        frame = self.frame(place)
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

    def wheel(self, _):
        """A great wheel over the trees, beside the start's far end."""
        way, right = self.course.tangents[0], self.course.normals[0]
        for ahead, side in ((420, 0), (360, 60), (360, -60), (300, 90), (300, -90), (240, 110), (240, -110)):
            place = self.course.points[0] + way * ahead + right * side
            if self.terrain.gap(place)[0] > 34:
                break
        frame, radius, hub = self.frame(place, 1), 36.0, 43.0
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
                self._both(corners, WHITE)
            for near, far in zip(outer[::2], thin):
                self._both([centre, near, far], WHITE)
            for x in (-17, 17):
                foot = frame([[x - 1.2, 0, z * 3], [x + 1.2, 0, z * 3], [0.8, hub, z], [-0.8, hub, z]])
                self._both(foot, "#b5401f")
        cabins = ("#d8402b", "#f2b01e", "#1f6fd1", "#2f8f6b")
        for number, (x, y, _) in enumerate(rim(radius, 0)):
            self.scenery.box(frame, [x, y - 3.6, 0], [3.4, 3.2, 3.6], cabins[number % 4], has_bottom=True)

    def _both(self, corners, colour):
        """A thin thing is seen from both sides."""
        self.scenery.face(corners, colour)
        self.scenery.face(corners[::-1], colour)

    def bridge(self, place):
        """It crosses the bay on two red towers, with lamps along its deck."""
        level = self.look["WaterLevel"]
        frame = Frame([place[0], level, self.terrain.shore - 330], 0)
        towers, end, deck, top = (-150.0, 150.0), 330.0, 34.0, 118.0
        self.scenery.box(frame, [0, deck, 0], [14, 3, 2 * end], STEEL, has_bottom=True)
        for z in towers:
            for x in (-8, 8):
                self.scenery.box(frame, [x, -2, z], [4, top + 4, 6], RED)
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
            for (z, y), (after, higher) in zip(zip(along, sag), zip(along[1:], sag[1:])):
                cable = [[x, y - 0.8, z], [x, y + 0.8, z], [x, higher + 0.8, after], [x, higher - 0.8, after]]
                self._both(frame(cable), RED)
                self._both(
                    frame([[x, deck, z - 0.2], [x, y, z - 0.2], [x, y, z + 0.2], [x, deck, z + 0.2]]), STEEL
                )
                self.scenery.box(frame, [x, deck + 5, z], [1.2, 1.2, 1.2], "#ffe2a0", material="Lamp Light")

    def pinnacles(self, _):
        """Steep green rocks, as those in the water, rise all over the land behind."""
        for angle in np.arange(0, 2 * np.pi, 0.17):
            share = self.random.uniform(0.78, 0.95)
            place = self.middle + np.array([np.sin(angle), np.cos(angle)]) * self.reach * share
            if not self.terrain.is_dry(place)[0] or self.terrain.gap(place)[0] < 90:
                continue
            frame = self.frame(place, 12)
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
