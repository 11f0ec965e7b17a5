"""Circuit.json: all that the game reads about a circuit besides its looks."""

import json

import numpy as np

import limits
from course import resample_closed
from layout import PIT_DEPTH, PIT_RAMP, ease

WAYPOINT_STEP = 4.5  # m
GAME_TO_REAL = 2.35  # one metre of the game stands for so many real ones
ROAD_MARGIN = 0.9  # m that a passing bike keeps from the road's edge
PIT_SPEED = 50.0  # km/h: who comes along the lane can still stop behind a bike that leaves its box
# km/h at the waypoints before it, braking at 0.9 g. The races were balanced on these very figures.
PIT_APPROACH = [
    *(164.3, 161.1, 157.8, 154.5, 151.0, 147.4, 143.8, 140.1, 136.4, 132.4, 128.4, 124.3),
    *(120.0, 115.5, 110.9, 106.1, 100.9, 95.6, 89.9, 83.9, 77.5, 70.4, 62.4, 53.4),
]
PIT_EXIT_SPEED = 216.0  # km/h
PIT_MERGE = 75.0  # m on the road between the racing line and the lane
BIKES = 22
GRID_ROW = 3  # bikes abreast
# m from one place on the grid to the next. Riders who start closer together all ride in one second, and whoever saves his
# strength in the first lap is last.
GRID_STEP = 5.5
BOX_ANGLE = 25  # degrees toward the pit lane, so that a bike leaves its box without touching the next one
TYPE_CELL = 0.5  # m
# The numbers of the game's ground types.
GROUND_TYPES = {
    "Asphalt": 1,
    "Ground": 2,
    "Sand": 3,
    "Gravel": 4,
    "Dirt": 5,
    "Desert": 6,
    "Rumble": 7,
    "Concrete": 8,
    "Water": 9,
    "Snow": 10,
    "Path": 11,
}


def rounded(values, digits=2):
    """Plain numbers, without a minus before zero."""
    return (np.round(np.asarray(values, float), digits) + 0.0).tolist()


class Record:
    def __init__(self, course, layout, terrain, line):
        self.course, self.layout, self.terrain, self.line = course, layout, terrain, line

    def spot(self, distance, across):
        """A place on the ground that looks along the road."""
        place = self.course.place(np.array([distance]), np.array([across]))[0]
        height = self.terrain.height(place)[0]
        return {
            "Position": rounded([place[0], height, place[1]]),
            "Heading": rounded(self.course.heading(np.array([distance]))[0], 1),
        }

    def waypoints(self, places, speed_limits, left, right):
        heights = self.terrain.height(places)
        return [
            {
                "Position": rounded([place[0], height, place[1]]),
                "OvertakeZoneLeft": rounded(zone_left),
                "OvertakeZoneRight": rounded(zone_right),
                "SpeedLimit": rounded(limit * 3.6, 1),
            }
            for place, height, limit, zone_left, zone_right in zip(places, heights, speed_limits, left, right)
        ]

    def racing_line(self):
        course = self.course
        offsets = self.line.offsets_at(course.count)
        places = resample_closed(course.points + course.normals * offsets[:, None], WAYPOINT_STEP)
        distance, across = course.locate(places)
        lean = course.at(course.lean, distance)
        crest = course.at(course.vertical_curvature, distance)
        speed_limits = limits.speed_limits(places, lean, crest)
        self.ridden_time, self.used_grip = limits.ride(places, speed_limits, lean, crest)
        self.ridden_line = places
        # Fast bends leave less room beside the line: a wide rider is soon off the road.
        bend = np.abs(course.at(course.curvature, distance)) * np.minimum(speed_limits, 78) ** 2 / 25.0
        margin = ROAD_MARGIN + 0.8 * np.clip(bend, 0, 1)
        room = course.half_width - margin
        return {
            "Name": "Racing Line",
            "IsPerfectPath": True,
            "LoopedPath": True,
            "MaxSpeedLimit": 360,
            "Waypoints": self.waypoints(
                places, speed_limits, np.maximum(room + across, 0), np.maximum(room - across, 0)
            ),
        }

    def pit_line(self):
        course, layout = self.course, self.layout
        offsets = self.line.offsets_at(course.count)
        # It leaves the racing line and comes back to it, and goes on for whoever is late to change over.
        at = np.arange(layout.pit_begin - PIT_MERGE, layout.pit_end + PIT_MERGE + 50.0, WAYPOINT_STEP)
        on_line = course.at(offsets, at)
        leaving = ease(
            np.minimum(at - layout.pit_begin + PIT_MERGE, layout.pit_end + PIT_MERGE - at) / PIT_MERGE
        )
        across = on_line * (1 - leaving) + layout.pit_offset(at) * leaving
        pace = np.where(at < layout.pit_end - PIT_RAMP / 2, PIT_SPEED, PIT_EXIT_SPEED)
        pace[: len(PIT_APPROACH)] = PIT_APPROACH
        none = np.zeros(len(at))
        return {
            "Name": "Pit Lane",
            "IsPerfectPath": False,
            "LoopedPath": False,
            "MaxSpeedLimit": 360,
            "Waypoints": self.waypoints(course.place(at, across), pace / 3.6, none, none),
        }

    def grid(self):
        """Three abreast, each a little behind his neighbour, the first on the line's side."""
        pole = np.sign(self.line.offsets_at(self.course.count)[0]) or 1.0
        return [
            self.spot(-(7.0 + place * GRID_STEP), pole * (1 - place % GRID_ROW) * 3.9)
            for place in range(BIKES)
        ]

    def boxes(self):
        across = self.layout.pit_side * (self.course.half_width + PIT_DEPTH - 2.0)
        first, last = self.layout.pit_begin + PIT_RAMP, self.layout.pit_end - PIT_RAMP
        boxes = [self.spot(last - (place + 0.5) * (last - first) / BIKES, across) for place in range(BIKES)]
        for box in boxes:
            box["Heading"] = rounded((box["Heading"] - self.layout.pit_side * BOX_ANGLE) % 360, 1)
        return boxes

    def gate(self, distance, beyond=3.0):
        """A plane across the whole track, run-off included."""
        sample = int(round(distance / self.course.step)) % self.course.count
        left = self.course.half_width + self.layout.room[-1][sample] + beyond
        right = self.course.half_width + self.layout.room[1][sample] + beyond
        return {**self.spot(distance, (right - left) / 2), "Width": rounded(left + right, 1)}

    def checkpoints(self):
        """Four equal parts of the lap; the last one ends at the finishing line."""
        return [self.gate(self.course.length * part / 4) for part in (1, 2, 3, 4)]

    def line_gates(self):
        """Where a bike that leaves the pits goes back to the racing line. Nobody rides into them."""
        back = self.layout.pit_end + PIT_MERGE
        on_line = float(self.course.at(self.line.offsets_at(self.course.count), back))
        return [{"Line": "Racing Line", **self.spot(back, on_line), "Width": 5.0}]

    def ground_map(self, places, faces, kinds):
        """The ground type of each cell, column by column, as runs of (type, cells)."""
        from PIL import Image, ImageDraw

        low = self.course.points.min(axis=0) - 45
        size = int(np.ceil((self.course.points.max(axis=0) + 45 - low).max() / TYPE_CELL))
        usual = GROUND_TYPES[self.layout.run_off["Ground"]]
        picture = Image.new("L", (size, size), usual)
        draw = ImageDraw.Draw(picture)
        cells = (places - low) / TYPE_CELL - 0.5
        for face, kind in zip(faces, kinds):
            if GROUND_TYPES[kind] != usual:
                draw.polygon([tuple(cells[corner]) for corner in face], fill=GROUND_TYPES[kind])
        # Neighbours also paint their shared border; the road is drawn last and keeps it.
        for face, kind in zip(faces, kinds):
            if kind == "Asphalt":
                draw.polygon([tuple(cells[corner]) for corner in face], fill=GROUND_TYPES[kind])
        types = np.array(picture).T.ravel()  # z runs fastest
        begins = np.concatenate([[0], np.nonzero(np.diff(types))[0] + 1])
        counts = np.diff(np.concatenate([begins, [len(types)]]))
        return {
            "Origin": rounded(low),
            "CellSize": TYPE_CELL,
            "Width": size,
            "Runs": np.stack([types[begins], counts], 1).ravel().tolist(),
        }

    def outline(self):
        samples = resample_closed(self.course.points, 8.0)
        return rounded(samples, 1)


def save(path, data):
    """One line for each entry of a list, so that a change shows where it is."""
    compact = lambda value: json.dumps(value, separators=(",", ":"), ensure_ascii=False)
    lines = []
    for key, value in data.items():
        if isinstance(value, list) and value and isinstance(value[0], dict):
            entries = []
            for entry in value:
                inner = []
                for name, part in entry.items():
                    is_long = isinstance(part, list) and part and isinstance(part[0], dict)
                    rows = (
                        "[\n" + ",\n".join("    " + compact(row) for row in part) + "]"
                        if is_long
                        else compact(part)
                    )
                    inner.append(compact(name) + ":" + rows)
                entries.append("  {" + ",".join(inner) + "}")
            lines.append(compact(key) + ": [\n" + ",\n".join(entries) + "]")
        else:
            lines.append(compact(key) + ": " + compact(value))
    path.write_text("{\n" + ",\n".join(lines) + "\n}\n", encoding="utf-8")
