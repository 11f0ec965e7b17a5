"""What stands along every circuit: barriers, the pits, stands, the start gantry, posts and boards."""

import numpy as np
from paint.teams import TEAMS as RACE_TEAMS

from glb import linear
from layout import PIT_DEPTH, PIT_RAMP, PIT_WALL_AT
from shapes import Frame
from signs import ink_of, write

ACCENT = "#ff5a1f"
WHITE = "#e9e6df"
GRAPHITE = "#3a3f47"
STEEL = "#9aa0a6"
TEAMS = [
    "#d8372b",
    "#1f6fd1",
    "#f2b01e",
    "#1f9d63",
    "#7b3fc4",
    "#e8e4da",
    "#ff7a1a",
    "#17b5c4",
    "#2c323b",
    "#d6458c",
    "#8cc63e",
]
SKINS = ["#d9a47e", "#b07a55", "#e3b995", "#7a5138", "#2f2a2a"]
HAIRS = ["#2a211c", "#4a3020", "#e9e6df", "#d23a2a", "#b98d52", "#24303f"]  # and caps
NEAR_THE_LINE = 60  # m: there riders celebrate before the stands
CROWD = [
    linear(code)
    for code in (
        "#c9402f",
        "#e7e2d6",
        "#2f5ea8",
        "#e0a52b",
        "#4a4f57",
        "#2f8f6b",
        "#d9822b",
        "#b9b3a8",
        "#7d4aa0",
    )
]
COLLISION_HEIGHT = 5.0  # m; nothing that slides or tumbles gets over it

TYRES_DEPTH = 1.1  # m


class Trackside:
    def __init__(self, course, layout, terrain, scenery, look):
        self.course, self.layout, self.terrain, self.scenery = course, layout, terrain, scenery
        self.look = look
        self.random = np.random.default_rng(look["Seed"])
        self.walls = []  # (lower line, upper line, closed) for collisions, the track on the right
        self.taken = []  # (x, z, radius) where nothing may grow

    def frame(self, distance, across, turn=0.0):
        place = self.course.place(np.array([distance]), np.array([across]))[0]
        height = self.terrain.height(place)[0]
        return Frame([place[0], height, place[1]], float(self.course.heading(np.array([distance]))[0]) + turn)

    def take(self, frame, radius):
        self.taken.append((frame.origin[0], frame.origin[2], radius))

    def on_ground(self, places, rise=0.0):
        return np.column_stack([places[:, 0], self.terrain.height(places) + rise, places[:, 1]])

    # Barriers

    def barriers(self):
        for loop in self.terrain.barriers():
            along = np.roll(loop, -1, axis=0) - np.roll(loop, 1, axis=0)
            right = np.stack([along[:, 1], -along[:, 0]], 1) / np.linalg.norm(along, axis=1)[:, None]
            if np.median(self.terrain.gap(loop + right * 1.5)) > 0:
                loop, right = loop[::-1], -right[::-1]
            self._barrier(loop, right)

    def _barrier(self, loop, right):
        distance, across = self.course.locate(loop)
        sample = np.round(distance / self.course.step).astype(int) % self.course.count
        side = np.where(across < 0, -1, 1)
        outside = np.where(side < 0, self.layout.outside[-1][sample], self.layout.outside[1][sample])
        garages = (side == self.layout.pit_side) & (self.layout.pit_share(distance) > 0.98)
        tyres = (outside > 0.5) & ~garages
        hit = loop + right * TYRES_DEPTH * tyres[:, None]
        self.walls.append((self.on_ground(hit, -0.5), self.on_ground(hit, COLLISION_HEIGHT), True))

        height, thickness = self.look["Barrier"]["Height"], 0.35
        front, back = loop, loop - right * thickness
        count = len(loop)
        number = np.arange(count)
        body = linear(self.look["Barrier"]["Colour"])
        band = np.where((number // 6 % 2 == 0)[:, None], linear(self.look["Barrier"]["Band"]), linear(WHITE))
        base, top = self.on_ground(front, -0.3), self.on_ground(front, height)
        middle = self.on_ground(front, height * 0.62)
        far_top, far_base = self.on_ground(back, height), self.on_ground(back, -0.3)
        for i in number[~garages]:
            after = (i + 1) % count
            face = self.scenery.face
            face([base[i], middle[i], middle[after], base[after]], body)
            face([middle[i], top[i], top[after], middle[after]], band[i])
            face([top[i], far_top[i], far_top[after], top[after]], band[i])
            face([far_base[after], far_top[after], far_top[i], far_base[i]], body * 0.8)
            if tyres[i]:
                self._tyres(front[i], front[after], right[i], i)
            if self.look["Barrier"]["Fence"] or tyres[i]:
                self._fence(back[i], back[after], height, i % 2 == 0)

    def _tyres(self, here, after, right, number):
        """A wrapped wall of tyres before the barrier."""
        colour = self.look["Colours"].get("Kerb", ACCENT) if number % 4 < 2 else WHITE
        inner = self.on_ground(np.array([here, after]) + right * TYRES_DEPTH, -0.2)
        outer = self.on_ground(np.array([here, after]), -0.2)
        up = np.array([0, 1.15, 0])
        face = self.scenery.face
        face([inner[0], inner[0] + up, inner[1] + up, inner[1]], colour)
        face([inner[0] + up, outer[0] + up, outer[1] + up, inner[1] + up], "#2b2d31")

    def _fence(self, here, after, height, has_post):
        ends = self.on_ground(np.array([here, after]))
        for rise in (height + 1.2, height + 2.4):
            low, high = np.array([0, rise, 0]), np.array([0, rise + 0.07, 0])
            self.scenery.face([ends[0] + low, ends[0] + high, ends[1] + high, ends[1] + low], STEEL)
            self.scenery.face([ends[1] + low, ends[1] + high, ends[0] + high, ends[0] + low], STEEL)
        if has_post:
            self.scenery.prism(Frame(ends[0]), np.zeros(3), 0.08, height + 2.6, 3, "#7c8288")

    # The pits

    def pits(self):
        layout, course = self.layout, self.course
        side, half = layout.pit_side, course.half_width
        first, last = layout.pit_begin + PIT_RAMP, layout.pit_end - PIT_RAMP
        heading = 90.0 * -side  # garages face the road

        wall = np.arange(first, last + 0.1, 4.0)
        for offset, way in ((-0.2, 1), (0.2, -1)):
            edge = course.place(wall, np.full(len(wall), side * (half + PIT_WALL_AT + offset)))
            line = edge[::-1] if side * way > 0 else edge
            low, high = self.on_ground(line, -0.2), self.on_ground(line, 1.15)
            colours = [linear(ACCENT if i // 3 % 2 else WHITE) for i in range(len(line))]
            self.scenery.strip(low, high, colours, False)
            self.walls.append((low, self.on_ground(line, 2.5), False))
        for i in range(len(wall) - 1):
            frame = self.frame(wall[i] + 2.0, side * (half + PIT_WALL_AT))
            self.scenery.box(frame, [0, 1.15, 0], [0.5, 0.08, 4.05], GRAPHITE)

        modules = len(TEAMS)
        length = (last - first) / modules
        for number, colour in enumerate(TEAMS):
            frame = self.frame(first + (number + 0.5) * length, side * (half + PIT_DEPTH), heading)
            self.take(frame, 16)
            box = lambda centre, size, shade, **more: self.scenery.box(frame, centre, size, shade, **more)
            box([0, -1, -6.5], [length, 5.2, 13], WHITE)
            for door in (-0.24, 0.24):
                box([door * length, 0, 0.02], [length * 0.38, 3.0, 0.1], "#23262b")
            box([0, 3.25, 0.1], [length * 0.96, 0.7, 0.25], colour)
            box([0, 4.2, -7.5], [length, 3.0, 10], "#4b6272", material="Glass")
            box([0, 7.2, -6.6], [length, 0.35, 14], GRAPHITE, has_bottom=True)
            box([length * 0.5 - 0.1, 4.2, -2.4], [0.2, 3.0, 0.2], GRAPHITE)
            # The teams' stands at the pit wall.
            post = self.frame(first + (number + 0.5) * length, side * (half + PIT_WALL_AT + 0.9), heading)
            self.scenery.box(post, [0, 0, 0], [3.0, 1.0, 0.9], GRAPHITE)
            self.scenery.box(post, [0, 2.7, 0.1], [3.4, 0.12, 1.5], colour, has_bottom=True)
            for x in (-1.5, 1.5):
                self.scenery.box(post, [x, 1.0, -0.3], [0.08, 1.7, 0.08], STEEL)
        tower = self.frame(last + 7, side * (half + PIT_DEPTH + 7), heading)
        self.take(tower, 12)
        self.scenery.box(tower, [0, -1, 0], [8, 15, 8], WHITE)
        self.scenery.box(tower, [0, 14, 0], [11, 3.4, 11], "#4b6272", material="Glass", has_bottom=True)
        self.scenery.box(tower, [0, 17.4, 0], [12, 0.5, 12], ACCENT, has_bottom=True)

    # The start

    def gantry(self, name):
        half, scenery = self.course.half_width, self.scenery
        frame = self.frame(1.5, 0.0)
        reach = half + 2.1
        for side in (-1, 1):
            scenery.box(frame, [side * reach, -0.5, 0], [0.7, 8.3, 0.9], GRAPHITE)
        scenery.box(frame, [0, 6.0, 0], [2 * reach + 1.4, 1.8, 1.0], GRAPHITE, has_bottom=True)
        scenery.box(frame, [0, 7.8, 0], [2 * reach + 1.4, 0.22, 1.1], ACCENT, has_bottom=True)
        for z in (-0.53, 0.53):  # readable from both sides
            write(self.scenery, frame, name.upper(), [0, 6.9, z], 1.0, 2 * reach - 1.5, WHITE)
        for light in range(5):
            x = (light - 2) * 1.1
            scenery.box(frame, [x, 5.0, -0.3], [0.8, 1.0, 0.3], "#17191c", has_bottom=True)
            scenery.box(frame, [x, 5.25, -0.48], [0.5, 0.5, 0.1], "#ff2010", material="Light")

    # Spectators

    def stand(self, distance, side, length, rows=8, gap=5.0, has_roof=True):
        sample = int(round(distance / self.course.step)) % self.course.count
        across = side * (self.course.half_width + self.layout.room[side][sample] + gap)
        frame = self.frame(distance, across, -90.0 * side)
        edges = frame(
            [[-length / 2, 0, 0], [length / 2, 0, 0], [-length / 2, 0, -rows], [length / 2, 0, -rows]]
        )
        blocks = frame([[share * length, 0, -rows * 0.5] for share in (-0.42, -0.25, 0, 0.25, 0.42)])[
            :, [0, 2]
        ]
        if self.terrain.gap(edges[:, [0, 2]]).min() < 1.2 or any(
            np.hypot(*(block - (x, z))) < radius + 3 for block in blocks for x, z, radius in self.taken
        ):
            return False
        self.taken += [(*block, length * 0.1 + 2) for block in blocks]
        # It stands on the highest ground under it; the foot fills what is lower.
        frame.origin[1] = self.terrain.height(edges[:, [0, 2]]).max()
        face, half = self.scenery.face, length / 2
        put = lambda *points: frame(np.array(points, float))
        tread, riser, base = 0.95, 0.5, 1.3
        is_near = abs(self.layout.from_start(distance)) < NEAR_THE_LINE
        face(put([half, -3, 0], [half, base, 0], [-half, base, 0], [-half, -3, 0]), self.look["Stand"])
        for row in range(rows):
            y, z = base + row * riser, -row * tread
            face(put([-half, y, z], [half, y, z], [half, y, z - tread], [-half, y, z - tread]), "#8d9196")
            face(
                put(
                    [half, y, z - tread],
                    [half, y + riser, z - tread],
                    [-half, y + riser, z - tread],
                    [-half, y, z - tread],
                ),
                "#b7b9b8",
            )
            seats = np.arange(-half + 0.6, half - 0.6, 0.72)
            for x in seats[self.random.random(len(seats)) < 0.8]:
                tall, lean = self.random.uniform(0.85, 1.15), self.random.uniform(-0.08, 0.08)
                shirt = CROWD[self.random.integers(len(CROWD))]
                self.spectator(frame, [x, y, z - 0.55], tall, lean, shirt, is_near)
        high, deep = base + rows * riser, rows * tread
        face(
            put([-half, -3, -deep], [-half, high + 1, -deep], [half, high + 1, -deep], [half, -3, -deep]),
            self.look["Stand"],
        )
        for x, turned in ((-half, False), (half, True)):
            corners = put([x, -3, 0], [x, -3, -deep], [x, high + 1, -deep], [x, base, 0])
            face(corners if turned else corners[::-1], self.look["Stand"])
        if has_roof:
            lift = high + 2.6
            for x in np.linspace(-half + 0.5, half - 0.5, max(2, int(length // 12) + 1)):
                self.scenery.box(frame, [x, high, -deep + 0.2], [0.3, lift - high + 0.8, 0.3], GRAPHITE)
            top = put(
                [-half - 1, lift, 1.5],
                [-half - 1, lift + 1.2, -deep - 1],
                [half + 1, lift + 1.2, -deep - 1],
                [half + 1, lift, 1.5],
            )
            face(top[::-1], WHITE)
            face(top - [0, 0.25, 0], "#70757b")
            edge = np.array([0, 0.45, 0])
            face([top[3] - edge, top[3] + edge * 0.3, top[0] + edge * 0.3, top[0] - edge], ACCENT)
        return True

    def spectator(self, frame, seat, tall, lean, shirt, is_near):
        """From afar, chest and head are folded along their middle, so that both have a width from every side."""

        def ring(middle, height, half, fall=0.0):
            """Its front lies lower by `fall`."""
            front = height - fall
            places = [(-1, height, -0.05), (-0.55, front, 0.75 * half), (0.55, front, 0.75 * half), (1, height, -0.05)]
            return [seat + np.array([middle + x * half, y, z]) for x, y, z in places]

        def part(low, high, low_half, high_half, middle, colour):
            for side in (-1, 1):
                corners = [
                    [middle, low, 0.14],
                    [middle + side * low_half, low, 0],
                    [middle + side * high_half, high, 0],
                    [middle, high, 0.14],
                ]
                places = frame(np.array(corners) + seat)
                self.scenery.face(places if side > 0 else places[::-1], colour)

        number = int(tall * 1000)
        skin = SKINS[number % len(SKINS)]
        if is_near:
            neck = 0.64 * tall
            self.scenery.bust(frame, [ring(lean * 0.5, 0, 0.19), ring(lean, neck, 0.23, fall=0.09)], shirt)
            head = [ring(lean, neck - 0.06, 0.085), ring(lean, neck + 0.25, 0.1, fall=0.1)]
            self.scenery.bust(frame, head, skin, top=HAIRS[number % len(HAIRS)])
        else:
            part(0.0, 0.66 * tall, 0.17, 0.25, lean * 0.5, shirt)
            part(0.7 * tall, 0.7 * tall + 0.27, 0.1, 0.12, lean, skin)
        if abs(lean) < 0.055:
            return
        for side in (-1, 1):  # he cheers
            arm = [[0.25, 0.5], [0.25, 0.64], [0.36, 1.08], [0.44, 1.04]]
            places = frame(np.array([[lean + side * x, y * tall, 0.05] for x, y in arm]) + seat)
            self.scenery.face(places if side < 0 else places[::-1], shirt)

    def stands(self):
        """One long row beside the start, and one outside of each great braking zone."""
        start_side = -self.layout.pit_side
        for distance in (-92, -46, 0, 46):
            self.stand(distance % self.course.length, start_side, 42, rows=10, gap=3.5)
        for distance, side in self.braking_bends()[:5]:
            self.stand(distance, side, 34, rows=7, has_roof=False)
            self.stand((distance - 42) % self.course.length, side, 34, rows=7, has_roof=False)

    def braking_bends(self):
        """(distance, outer side) of the sharpest bends, the sharpest first."""
        found = []
        bend = np.abs(self.course.curvature)
        for sample in np.argsort(-bend):
            gaps = [abs(self.layout.from_start(sample * self.course.step - at)) for at, _ in found]
            if bend[sample] < 1 / 95 or len(found) > 11:
                break
            if all(gap > 90 for gap in gaps):
                found.append((sample * self.course.step, -int(np.sign(self.course.curvature[sample]))))
        return found

    # Posts and boards

    def posts(self):
        for distance in np.arange(60, self.course.length - 30, 210.0):
            sample = int(distance / self.course.step) % self.course.count
            side = (
                -self.layout.pit_side
                if abs(self.layout.from_start(distance)) < 260
                else (1 if sample % 2 else -1)
            )
            across = side * (self.course.half_width + self.layout.room[side][sample] + 1.8)
            frame = self.frame(distance, across, -90.0 * side)
            if self.terrain.gap(frame.origin[[0, 2]])[0] < 1.0:
                continue
            self.take(frame, 4)
            self.scenery.box(frame, [0, -1, 0], [2.0, 2.4, 1.6], WHITE)
            self.scenery.box(frame, [0, 1.4, -0.6], [2.0, 1.3, 0.4], ACCENT)
            self.scenery.box(frame, [0, 2.7, 0], [2.6, 0.15, 2.2], ACCENT, has_bottom=True)
            self.scenery.box(frame, [0.9, 1.4, 0.7], [0.08, 1.3, 0.08], GRAPHITE)
            self.scenery.box(frame, [-0.9, 1.4, 0.7], [0.08, 1.3, 0.08], GRAPHITE)

    def boards(self):
        """Three boards count down to each sharp bend, and hoardings stand behind its run-off."""
        for number, (distance, side) in enumerate(self.braking_bends()):
            for bars in (3, 2, 1):
                at = (distance - 25 - bars * 25) % self.course.length
                if abs(float(self.course.at(self.course.curvature, at))) > 1 / 200:
                    continue
                sample = int(at / self.course.step) % self.course.count
                room = self.layout.room[side][sample]
                if self.layout.pit_share(at) > 0 and side == self.layout.pit_side:
                    continue
                frame = self.frame(at, side * (self.course.half_width + room + 0.7))
                self.scenery.box(frame, [0, 0, 0], [0.12, 1.6, 0.12], GRAPHITE)
                self.scenery.box(frame, [0, 1.5, 0], [1.5, 1.5, 0.12], WHITE, has_bottom=True)
                for bar in range(bars):
                    x = (bar - (bars - 1) / 2) * 0.42
                    self.scenery.face(
                        frame(
                            [
                                [x - 0.22, 1.65, -0.08],
                                [x + 0.02, 2.85, -0.08],
                                [x + 0.22, 2.85, -0.08],
                                [x - 0.02, 1.65, -0.08],
                            ]
                        ),
                        GRAPHITE,
                    )
            for step in (-1, 0, 1):
                self.hoarding((distance + step * 17) % self.course.length, side, number + step)

    def hoarding(self, distance, side, number):
        sample = int(distance / self.course.step) % self.course.count
        across = side * (self.course.half_width + self.layout.room[side][sample] + 2.2)
        frame = self.frame(distance, across, -90.0 * side)
        if self.terrain.gap(frame.origin[[0, 2]])[0] < 1.2:
            return
        for x, _, z in frame([[0, 0, 0]]):
            if any(np.hypot(x - a, z - b) < radius for a, b, radius in self.taken):
                return
        for end in (-4, 4):  # nothing grows through it
            self.taken.append((*frame([[end, 0, 0]])[0][[0, 2]], 2.5))
        team = RACE_TEAMS[number % len(RACE_TEAMS)]
        self.scenery.box(frame, [0, 2.2, 0], [12, 2.4, 0.25], team.Main, has_bottom=True)
        for x in (-5, 0, 5):
            self.scenery.box(frame, [x, -1, -0.2], [0.2, 3.4, 0.2], GRAPHITE)
        write(self.scenery, frame, team.Sponsor, [0, 3.4, 0.14], 1.6, 10.6, ink_of(team))

    def floodlights(self):
        """Masts behind the barriers, each turned to the road."""
        for number, distance in enumerate(np.arange(20, self.course.length - 20, 38.0)):
            side = -1 if number % 2 else 1
            sample = int(distance / self.course.step) % self.course.count
            frame = self.frame(
                distance, side * (self.course.half_width + self.layout.room[side][sample] + 2.6), -90.0 * side
            )
            x, _, z = frame.origin
            if self.terrain.gap(frame.origin[[0, 2]])[0] < 1.5 or any(
                np.hypot(x - a, z - b) < radius for a, b, radius in self.taken
            ):
                continue
            self.take(frame, 1.5)
            self.scenery.prism(frame, [0, -1, 0], 0.22, 15, 5, GRAPHITE, top_radius=0.14)
            self.scenery.box(frame, [0, 13.2, 0.2], [4.2, 1.7, 0.4], GRAPHITE, has_bottom=True)
            for row in (13.35, 14.15):
                for lamp in (-1.5, -0.5, 0.5, 1.5):
                    self.scenery.box(
                        frame, [lamp, row, 0.45], [0.8, 0.6, 0.1], "#fff3d2", material="Lamp Light"
                    )

    def arch(self, distance, colour):
        """A bridge or a gate across the track that marks a place."""
        sample = int(distance / self.course.step) % self.course.count
        reach = [self.course.half_width + self.layout.room[side][sample] + 1.6 for side in (-1, 1)]
        middle, width = (reach[1] - reach[0]) / 2, reach[0] + reach[1]
        frame = self.frame(distance, 0.0)
        for x in (-reach[0], reach[1]):
            self.taken.append((*frame([x, 0, 0])[0][[0, 2]], 5))
        if self.look.get("Gates") == "Wooden":
            return self._wooden_gate(frame, middle, width, colour)
        for x in (-reach[0], reach[1]):
            self.scenery.box(frame, [x, -4, 0], [1.6, 11.0, 2.6], WHITE)
        self.scenery.box(frame, [middle, 7.0, 0], [width + 1.6, 2.0, 2.6], colour, has_bottom=True)
        self.scenery.box(frame, [middle, 9.0, 0], [width + 2.2, 0.25, 3.0], GRAPHITE, has_bottom=True)
        for x in np.arange(-reach[0] + 2, reach[1] - 3, 4.0):
            for z, way in ((-1.32, 1), (1.32, -1)):
                corners = frame([[x, 7.1, z], [x + 0.9, 8.9, z], [x + 2.1, 8.9, z], [x + 1.2, 7.1, z]])
                self.scenery.face(corners if way > 0 else corners[::-1], WHITE)

    def _wooden_gate(self, frame, middle, width, colour):
        """Two round posts under a beam whose ends rise."""
        for side in (-1, 1):
            post = [middle + side * width / 2, -4, 0]
            self.scenery.prism(frame, post, 1.0, 16.5, 8, colour, top_radius=0.8)
            self.scenery.prism(frame, post, 1.3, 5.2, 8, GRAPHITE)
        self.scenery.box(frame, [middle, 8.2, 0], [width + 3, 1.2, 1.0], colour, has_bottom=True)
        self.scenery.box(frame, [middle, 9.4, 0], [1.4, 2.4, 0.8], colour)
        along = np.linspace(-1, 1, 9)
        x, rise = middle + along * (width / 2 + 5), 11.6 + 2.4 * along**4
        for low, high, deep, shade in ((0.0, 1.3, 0.8, colour), (1.3, 1.9, 1.3, GRAPHITE)):
            for i in range(len(along) - 1):
                ring = [
                    frame(
                        [
                            [x[j], rise[j] + y, z]
                            for y, z in ((low, -deep), (high, -deep), (high, deep), (low, deep))
                        ]
                    )
                    for j in (i, i + 1)
                ]
                for a in range(4):
                    b = (a + 1) % 4
                    self.scenery.face([ring[0][a], ring[0][b], ring[1][b], ring[1][a]], shade)
