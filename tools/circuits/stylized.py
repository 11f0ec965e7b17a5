"""The small model of a circuit over which the game flies before a race, and the way of the light that runs around it."""

import json

import numpy as np
from course import resample_closed
from glb import Model, Sheet
from record import rounded

REACH = 10.0  # from the middle to the farthest bend, in the model's units
HALF_WIDTH = 0.36
HEIGHT = 0.5  # of the lowest stretch above the table
STEEPER = 2.0  # hills are hardly seen at this size
STEP = 0.12  # between two rows of corners
STRIPE = 0.07
LIGHT_STEP = 0.5

TEMPLATE = """// Made by tools/circuits.
{{ "name": "{name}", "use": "race/StylizedTrack",
  "set": {{ "Road/MeshRenderer.Model": "{model}", "Stripes/MeshRenderer.Model": "{model}", "Riders/MeshRenderer.Model": "{model}" }},
  "SplinePlayer": {{ "Points": {points} }} }}
"""


class Ribbon:
    """Rows of corners along the lap, closed at the finishing line."""

    def __init__(self, course):
        self.scale = REACH / float(np.abs(course.points).max())
        count = int(round(course.length * self.scale / STEP))
        self.distance = np.arange(count + 1) * course.length / count
        self.middle = course.at(course.points, self.distance) * self.scale
        self.right = course.at(course.normals, self.distance)
        lowest = float(course.heights.min())
        self.heights = HEIGHT + (course.at(course.heights, self.distance) - lowest) * self.scale * STEEPER

    def row(self, across, lift=0.0, on_table=False):
        places = self.middle + self.right * across
        height = np.zeros(len(places)) if on_table else self.heights + lift
        return np.stack([places[:, 0], height, places[:, 1]], 1)

    def between(self, left, right, normals):
        """The strip from one row to the next, seen from above or from the right."""
        here = np.arange(len(left) - 1)
        away = here + len(left)
        faces = np.vstack(
            [np.column_stack([here, here + 1, away + 1]), np.column_stack([here, away + 1, away])]
        )
        sheet = Sheet(np.vstack([left, right]), faces, np.vstack([normals, normals]))
        share = self.distance / self.distance[-1]
        sheet.uvs = np.stack([np.repeat([0.0, 1.0], len(left)), np.concatenate([share, share])], 1)
        return sheet


def joined(sheets):
    starts = np.cumsum([0] + [len(sheet.places) for sheet in sheets])
    return Sheet(
        np.vstack([sheet.places for sheet in sheets]),
        np.vstack([sheet.faces + start for sheet, start in zip(sheets, starts)]),
        np.vstack([sheet.normals for sheet in sheets]),
    )


def save_stylized(name, course, circuit, model_file, template_file):
    ribbon = Ribbon(course)
    up = np.tile([0.0, 1.0, 0.0], (len(ribbon.distance), 1))
    right = np.stack([ribbon.right[:, 0], np.zeros(len(up)), ribbon.right[:, 1]], 1)
    model = Model()
    road = [
        ribbon.between(ribbon.row(-HALF_WIDTH), ribbon.row(HALF_WIDTH), up),
        ribbon.between(ribbon.row(HALF_WIDTH), ribbon.row(HALF_WIDTH, on_table=True), right),
        ribbon.between(ribbon.row(-HALF_WIDTH, on_table=True), ribbon.row(-HALF_WIDTH), -right),
    ]
    model.add("Road", {"Scenery": joined(road)})
    edges = [
        ribbon.between(ribbon.row(side - STRIPE / 2, 0.01), ribbon.row(side + STRIPE / 2, 0.01), up)
        for side in (-HALF_WIDTH, HALF_WIDTH)
    ]
    model.add("Stripes", {"Light": joined(edges)})
    inner = HALF_WIDTH - STRIPE
    model.add("Riders", {"Light": ribbon.between(ribbon.row(-inner, 0.02), ribbon.row(inner, 0.02), up)})
    model.save(model_file)

    line = np.array([point["Position"] for point in circuit["Lines"][0]["Waypoints"]])
    line = resample_closed(line[:, [0, 2]] * ribbon.scale, LIGHT_STEP)
    at, _ = course.locate(line / ribbon.scale)
    heights = np.interp(at, ribbon.distance, ribbon.heights, period=course.length) + 0.1
    points = rounded(np.stack([line[:, 0], heights, line[:, 1]], 1))
    template_file.parent.mkdir(parents=True, exist_ok=True)
    template_file.write_text(
        TEMPLATE.format(
            name=name,
            model=f"circuits/{name}/Stylized",
            points=json.dumps(points, separators=(",", ":")),
        ),
        encoding="utf-8",
    )
