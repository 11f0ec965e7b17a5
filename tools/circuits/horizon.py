"""What closes the view: hills around the land, a landmark ahead of the start, an airship behind it."""

import numpy as np
from paint.teams import TEAMS

from glb import linear
from landmarks import Landmarks
from layout import ease
from shapes import Frame
from signs import ink_of, write

RING_STEP = np.radians(4.0)
FOOT, SHOULDER = 130.0, 55.0  # m from the ring's crest inwards
GRAPHITE = "#3a3f47"


class Horizon:
    def __init__(self, course, terrain, scenery, look):
        self.course, self.terrain, self.scenery, self.look = course, terrain, scenery, look
        self.random = np.random.default_rng(look["Seed"] + 19)
        self.landmarks = Landmarks(scenery, self.random)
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
        """Where the camera looks before the start: so far behind the grid that it shows whole beside the rider, below the
        starting lights."""
        team = next(team for team in TEAMS if team.Name == owner)
        ink = ink_of(team)
        ground = self.terrain.height(self.course.points[0])[0]
        x, z = self.course.points[0] - self.course.tangents[0] * 600 + self.course.normals[0] * 75
        frame = Frame([x, ground + 108, z], float(self.course.heading(np.array([0.0]))[0]) + 8)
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
            self.scenery.thin(frame(fin @ [[1, 0, 0], [0, up, deep]]), ink)
        write(self.scenery, frame, team.Sponsor, [0, 0, 8.6], 6.0, 30.0, ink)

    # Where each landmark stands

    def volcano(self, _):
        self.landmarks.volcano(self.frame(self.ahead(430), 20))

    def peak(self, _):
        self.landmarks.peak(self.frame(self.ahead(380), 20))

    def castle(self, place):
        self.landmarks.castle(self.frame(place, 6))

    def hill_town(self, place):
        self.landmarks.hill_town(self.frame(place, 6))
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
        self.landmarks.skyline(self.frame(place))

    def wheel(self, _):
        """Over the trees, beside the start's far end."""
        way, right = self.course.tangents[0], self.course.normals[0]
        for ahead, side in ((420, 0), (360, 60), (360, -60), (300, 90), (300, -90), (240, 110), (240, -110)):
            place = self.course.points[0] + way * ahead + right * side
            if self.terrain.gap(place)[0] > 34:
                break
        self.landmarks.wheel(self.frame(place, 1))

    def bridge(self, place):
        """Across the bay."""
        self.landmarks.bridge(Frame([place[0], self.look["WaterLevel"], self.terrain.shore - 330], 0))

    def pinnacle(self, _):
        """Steep green rocks, as those in the water, rise all over the land behind."""
        for angle in np.arange(0, 2 * np.pi, 0.17):
            share = self.random.uniform(0.78, 0.95)
            place = self.middle + np.array([np.sin(angle), np.cos(angle)]) * self.reach * share
            if not self.terrain.is_dry(place)[0] or self.terrain.gap(place)[0] < 90:
                continue
            frame = self.frame(place, 12)
            self.landmarks.pinnacle(frame)
