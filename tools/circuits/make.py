"""Makes a circuit of the game from its short description.

    blender -b -P tools/circuits/make.py                          every circuit
    blender -b -P tools/circuits/make.py -- Harrowfell            this one
    blender -b -P tools/circuits/make.py -- Harrowfell --looks    only what is looked at, and the cameras: no race changes
    blender -b -P tools/circuits/make.py -- Harrowfell --line     only the line, its limits and the markers
    blender -b -P tools/circuits/make.py -- Harrowfell --stylized only the small model
    blender -b -P tools/circuits/make.py -- Harrowfell --seek     with a new racing line: balance its races again

It reads tools/circuits/NAME.json and lines/NAME.json and writes to content/circuits/NAME: Circuit.json (all that the
game reads about it), Circuit.glb (its looks), Collision.glb, Map.png and Stylized.glb, the small
model that is shown before a race, with its template in content/templates/race/tracks. Its row in the table, scenes, light and sky come from the same
description by tools/tables/make.py, its picture by pictures.py beside this file, and its landmark behind the starting
grid in pictures by tools/stage/landmarks.py. On another kind of processor
the last digits of what is ridden on may come out differently: keep to --looks there. Blender
lends its triangulation and its letters. The riders' limits follow from the figures in bike.py and limits.py.
"""

import json
import pathlib
import sys

import numpy as np

HERE = pathlib.Path(__file__).resolve().parent
ROOT = HERE.parents[1]
sys.path[:0] = [str(HERE), str(ROOT / "tools" / "models")]

import ground  # noqa: E402
import markings  # noqa: E402
from cameras import Sight, start_shot, trackside_cameras  # noqa: E402
from chart import draw_map  # noqa: E402
from course import SHAPES_OF_ROAD, Course  # noqa: E402
from field import Field  # noqa: E402
from glb import Model, Sheet, linear  # noqa: E402
from horizon import Horizon  # noqa: E402
from lands import LANDS  # noqa: E402
from layout import Layout  # noqa: E402
from racing_line import RacingLine  # noqa: E402
from record import GAME_TO_REAL, Record, rounded, save  # noqa: E402
from shapes import PATCH, Scenery  # noqa: E402
from stylized import save_stylized  # noqa: E402
from terrain import Terrain  # noqa: E402
from trackside import Trackside  # noqa: E402

LINE_MARGIN = 1.8  # m between the line and the road's edge: riders cut a little inside of it

GROUND_COLOURS = {
    "Asphalt": "#5d6162",
    "Path": "#727576",
    "Concrete": "#a29d92",
    "Rumble": "#e9e6df",
    "Kerb": "#d23a2a",
    "Line": "#f2efe8",
    "Gravel": "#c9b48c",
    "Ground": "#6f8f45",
    "Sand": "#d8b27c",
    "Desert": "#cf9f68",
}
LOOKS = {
    "Asphalt": "Asphalt",
    "Path": "Asphalt",
    "Concrete": "Asphalt",
    "Rumble": "Paint",
    "Kerb": "Paint",
    "Line": "Paint",
}
EARTH = (165, 138, 98)  # red, green, blue


def loose_grounds(description):
    """The colours of what wheels throw up beside the road."""
    colours = {**GROUND_COLOURS, **description["Look"].get("Colours", {})}
    kinds = dict.fromkeys([description["RunOff"]["Ground"], description["RunOff"]["Kind"]])
    return [{"Type": kind, "Color": dust_of(colours[kind])} for kind in kinds if kind not in LOOKS]


def dust_of(ground):
    """Below grass lies earth, and a green cloud would look like smoke."""
    red, green, blue = (int(ground[i : i + 2], 16) for i in (1, 3, 5))
    if green <= red:
        return ground
    return "#%02x%02x%02x" % tuple(
        round(0.3 * shade + 0.7 * earth) for shade, earth in zip((red, green, blue), EARTH)
    )


def speckle(places, seed=0):
    """Soft shades without a pattern, about -1 to 1."""
    x, z = places[:, 0], places[:, 1]
    return (
        np.sin(x / 11 + 2 * np.sin(z / 23 + seed))
        + np.sin(z / 13 + 2 * np.sin(x / 19))
        + np.sin((x + z) / 5.3)
    ) / 3


class GroundPainter:
    def __init__(self, course, terrain, line, marks, colours):
        self.course, self.terrain, self.marks = course, terrain, marks
        self.colours = {**GROUND_COLOURS, **colours}
        self.offsets = line.offsets_at(course.count)

    def split(self, sheet):
        """The visible kinds: paint and the kerbs' second colour stand out from the ground types."""
        kinds = sheet.kinds.copy()
        s, u = sheet.face_distance, sheet.face_across
        half = self.course.half_width
        kinds[(kinds == "Asphalt") & (np.abs(u) > half - ground.LINE_WIDTH)] = "Line"
        block = np.searchsorted(ground.ribs(self.course), s, side="right")
        kinds[(kinds == "Rumble") & (block % 2 == 0)] = "Kerb"
        from_start = (s + self.course.length / 2) % self.course.length - self.course.length / 2
        near = np.nonzero((np.abs(from_start) < 100) & (np.abs(u) < half))[0]
        for mark in self.marks:
            kinds[near[markings.is_inside(mark, from_start[near], u[near])]] = "Line"
        return kinds

    def shades(self, kind, sheet, used):
        places = sheet.places[used]
        colour = np.tile(linear(self.colours[kind]), (len(used), 1))
        if LOOKS.get(kind, "Ground") == "Ground":
            tint = speckle(places)
            if "Far" in self.colours:
                away = np.clip((self.terrain.gap(places) - 60) / 160, 0, 1)[:, None]
                colour = colour * (1 - away) + linear(self.colours["Far"]) * away
            return colour * (1 + 0.16 * tint[:, None]) * (1 + np.outer(speckle(places, 3), [0.08, 0, -0.06]))
        if kind == "Asphalt":
            # Rubber lies where everyone rides.
            gap = sheet.across[used] - self.course.at(self.offsets, sheet.distance[used])
            return colour * (1 - 0.5 * np.exp(-((gap / 1.7) ** 2)) + 0.05 * speckle(places))[:, None]
        return colour

    def add_to(self, model, sheet):
        kinds, normals = self.split(sheet), sheet.normals()
        patch = np.floor(sheet.places[sheet.faces].mean(axis=1) / PATCH).astype(int)
        for column, row in np.unique(patch, axis=0):
            here = (patch == (column, row)).all(axis=1)
            looks = {}
            for kind in np.unique(kinds[here].astype(str)):
                faces = sheet.faces[here & (kinds == kind)]
                used, inverse = np.unique(faces, return_inverse=True)
                looks.setdefault(LOOKS.get(kind, "Ground"), []).append(
                    (
                        sheet.points[used],
                        normals[used],
                        self.shades(kind, sheet, used),
                        inverse.reshape(-1, 3),
                    )
                )
            model.add(f"Ground {column} {row}", {look: join(parts) for look, parts in looks.items()})


def join(parts):
    starts = np.cumsum([0] + [len(part[0]) for part in parts])
    return Sheet(
        np.vstack([part[0] for part in parts]),
        np.vstack([part[3] + start for part, start in zip(parts, starts)]),
        np.vstack([part[1] for part in parts]),
        np.vstack([part[2] for part in parts]),
    )


def collisions(sheet, walls, water):
    """What the physics needs: the ground in one mesh with a part for each ground type, and the barriers."""
    model = Model()
    kinds = {}
    for kind in np.unique(sheet.kinds.astype(str)):
        used, inverse = np.unique(sheet.faces[sheet.kinds == kind], return_inverse=True)
        kinds[kind] = Sheet(sheet.points[used], inverse.reshape(-1, 3))
    if water:
        kinds["Water"] = Sheet(water.places, water.faces)
    model.add("Ground", kinds)
    places, faces, start = [], [], 0
    for low, high, closed in walls:
        count = len(low)
        here = np.arange(count if closed else count - 1)
        after = (here + 1) % count
        places += [low, high]
        faces += [
            np.column_stack([here, here + count, after + count]) + start,
            np.column_stack([here, after + count, after]) + start,
        ]
        start += 2 * count
    model.add("Barriers", {"Barrier": Sheet(np.vstack(places), np.vstack(faces))})
    return model


def sea(terrain, level, colour):
    """A plain of water from the quay outwards."""
    x = np.arange(terrain.low[0] - 900, terrain.high[0] + 901, 150.0)
    z = np.array([terrain.shore - offset for offset in (1800, 1200, 800, 500, 300, 150, 0)])
    grid_x, grid_z = np.meshgrid(x, z)
    places = np.stack([grid_x.ravel(), np.full(grid_x.size, level), grid_z.ravel()], 1)
    at = lambda row, column: row * len(x) + column
    faces = [
        triangle
        for row in range(len(z) - 1)
        for column in range(len(x) - 1)
        for triangle in (
            (at(row, column), at(row + 1, column), at(row + 1, column + 1)),
            (at(row, column), at(row + 1, column + 1), at(row, column + 1)),
        )
    ]
    return Sheet(
        places,
        np.array(faces),
        np.tile([0.0, 1.0, 0.0], (len(places), 1)),
        np.tile(linear(colour), (len(places), 1)),
    )


def build_scenery(name, course, layout, terrain, look):
    """All that stands on the land, the walls that stop who slides, and the water if there is any."""
    scenery = Scenery()
    trackside = Trackside(course, layout, terrain, scenery, look)
    trackside.barriers()
    trackside.pits()
    trackside.gantry(name)
    for share, colour in look["Arches"]:
        trackside.arch(share * course.length, colour)
    trackside.stands()
    trackside.posts()
    trackside.boards()
    if look.get("HasFloodlights"):
        trackside.floodlights()
    water = None
    if "WaterLevel" in look:
        water = sea(terrain, look["WaterLevel"], look.get("Water", "#2f6677"))
        edge = np.arange(terrain.low[0], terrain.high[0] + 12, 12.0)
        edge = np.column_stack([np.minimum(edge, terrain.high[0]), np.full(len(edge), terrain.shore)])[::-1]
        top = trackside.on_ground(edge)
        bottom = np.column_stack([edge[:, 0], np.full(len(edge), look["WaterLevel"] - 1), edge[:, 1]])
        scenery.strip(bottom, top, [linear(look.get("Bank", "#8a8378"))] * len(edge), False)
        look["WaterAt"] = terrain.shore
    LANDS[look["Land"]](course, terrain, scenery, trackside.taken, look).build()
    if "Horizon" in look:
        Horizon(course, terrain, scenery, look).build()
    return scenery, trackside.walls, water


def line_of(name, course, description, is_sought):
    """The line kept in lines/NAME.json. Races are balanced on it, and seeking it again ends a hair beside it on
    another processor, so that happens only when the road itself has changed, or when asked for."""
    kept = HERE / "lines" / f"{name}.json"
    road = {key: description[key] for key in SHAPES_OF_ROAD if key in description}
    if kept.exists() and not is_sought:
        stored = json.loads(kept.read_text())
        if stored["Road"] == road:
            return RacingLine(course, LINE_MARGIN, handles=np.array(stored["Handles"]))
    print(f"{name}: seeking the racing line")
    line = RacingLine(course, LINE_MARGIN)
    save(kept, {"Road": road, "Handles": line.handles.tolist()})
    return line


def make_stylized(name, course, target):
    circuit = json.loads((target / "Circuit.json").read_text())
    template = ROOT / "content" / "templates" / "race" / "tracks" / f"{name}.json"
    save_stylized(name, course, circuit, target / "Stylized.glb", template)


def make(name, has_model=True, only_looks=False, is_stylized=False, is_sought=False):
    description = json.loads((HERE / f"{name}.json").read_text())
    target = ROOT / "content" / "circuits" / name
    target.mkdir(parents=True, exist_ok=True)

    course = Course(description)
    if is_stylized:
        return make_stylized(name, course, target)
    line = line_of(name, course, description, is_sought)
    layout = Layout(course, description, line.offsets_at(course.count))
    land = dict(description["Land"])
    if "Shore" in land:
        land["Shore"] -= float(course.offset[1])
    field = Field(description["Field"], course.offset) if "Field" in description else None
    terrain = Terrain(course, layout, land, field)

    look = {**description["Look"], "Seed": land["Seed"]}
    scenery, walls, water = build_scenery(description["Name"], course, layout, terrain, look)
    ridden = ground.GroundSheet(course, layout, terrain, [], is_fine=False)

    record = Record(course, layout, terrain, line)
    racing_line = record.racing_line()
    cameras = trackside_cameras(course, layout, terrain, Sight(ridden, scenery))
    grid = record.grid()
    shots = [start_shot(grid)]
    shots += [
        {
            "Position": rounded(eye),
            "From": rounded(begin, 1),
            "To": rounded(end, 1),
            "Gate": record.gate(begin, 0.0),
        }
        for eye, begin, end in cameras
    ]
    marks = markings.finishing_line(course.half_width)
    spots = np.array([[spot["Position"][0], spot["Position"][2]] for spot in grid])
    for s, u in zip(*course.locate(spots)):
        marks.append(markings.grid_place(float(layout.from_start(s)), u))

    map_size = round(float(np.abs(course.points).max())) + 40
    is_raced = not field  # nobody is shown a ground for trials before a race
    kept = target / "Circuit.json"
    if only_looks:
        save(kept, json.loads(kept.read_text()) | {"Cameras": shots})
    else:
        if is_raced:
            draw_map(target / "Map.png", course, map_size)
        save(
            kept,
            {
                "Name": description["Name"],
                "Length": rounded(
                    sum(
                        np.linalg.norm(
                            np.diff(np.vstack([record.ridden_line, record.ridden_line[:1]]), axis=0), axis=1
                        )
                    )
                ),
                "RealLength": int(round(course.length * GAME_TO_REAL, -1)),
                "Width": description["Width"],
                "Laps": description["Laps"],
                "TurnCount": len(description["Corners"]),
                "TopSpeed": int(round(max(line.top_speed, 0) * 3.6)),
                "IdealLapTime": rounded(line.ideal_time, 3),
                "RiddenLapTime": rounded(record.ridden_time, 3),
                "GroundColors": loose_grounds(description),
                "MapSize": map_size,
                "Lines": [racing_line, record.pit_line()],
                "Grid": grid,
                "PitBoxes": record.boxes(),
                "Checkpoints": record.checkpoints(),
                "LineGates": record.line_gates(),
                "Cameras": shots,
                "Outline": record.outline(),
                "GroundTypes": record.ground_map(ridden.places, ridden.faces, ridden.kinds),
            },
        )
    print(
        f"{name}: line {line.ideal_time:.2f} s at full grip, "
        f"{record.ridden_time:.2f} s ridden by its limits with {record.used_grip:.2f} of the side grip, "
        f"{len(cameras)} cameras"
    )
    if is_raced and not only_looks:
        make_stylized(name, course, target)
    if not has_model:
        return

    model = Model(is_packed=True)
    painter = GroundPainter(course, terrain, line, marks, look.get("Colours", {}))
    painter.add_to(model, ground.GroundSheet(course, layout, terrain, marks, is_fine=True))
    scenery.add_to(model, "Scenery")
    if water:
        model.add("Water", {"Water": water})
    made = {"Circuit": model}
    if not only_looks:
        made["Collision"] = collisions(ridden, walls, water)
    for file, part in made.items():
        part.save(target / f"{file}.glb")
        print(
            f"{name}: {file} {part.triangles}, {sum(part.triangles.values())} triangles, "
            f"{(target / f'{file}.glb').stat().st_size / 1e6:.2f} MB"
        )


if __name__ == "__main__":
    arguments = sys.argv[sys.argv.index("--") + 1 :] if "--" in sys.argv else []
    names = [argument for argument in arguments if not argument.startswith("--")]
    for circuit in names or sorted(file.stem for file in HERE.glob("*.json")):
        make(
            circuit,
            has_model="--line" not in arguments,
            only_looks="--looks" in arguments,
            is_stylized="--stylized" in arguments,
            is_sought="--seek" in arguments,
        )
