"""Places from which a camera sees the bikes come, pass and go."""

from functools import cache

import numpy as np
from mathutils.bvhtree import BVHTree

from record import GRID_ROW, GRID_STEP

HEIGHT = 10.0  # m above the ground, over the boards that stand in the same row
BEHIND_BARRIER = 1.2  # m
FARTHEST = 150.0  # m at which a bike is still worth showing
STEP = 5  # m between the tried places
SHORTEST, LONGEST = 24, 54  # steps that a camera shows: three to six seconds
CUT = 12  # steps of a good view that one more camera must be worth
SPEED = 45.0  # m/s at which bikes pass
# m from a step's begin: a tree hides riders for a metre or two only, cameras change a little before a gate, and the
# picture shows two metres more on each side.
ALONG_STEP = range(-5, 8)
ASIDE_ON_ROAD = np.linspace(-1, 1, 7)  # of half its width: riders are everywhere
RIDER = 0.8  # m above the road
FREE_HEIGHTS = (RIDER, 3.8)  # m above the road: the picture around him is to be free as well
UNSEEN = -5.0  # worth of a step in which riders are too far away, or hidden for a moment

BEFORE_GRID = 8.5  # m from the first place
ASIDE = 1.9  # m, between two files
OVER_RIDERS = 3.7  # m above the ground
GRID_LENS = 48  # degrees


def start_shot(grid):
    """The whole grid, face to face, until the followed rider passes the line. The others pass on both sides."""
    places = np.array([place["Position"] for place in grid])
    heading = np.radians(grid[0]["Heading"])
    ahead = np.array([np.sin(heading), 0, np.cos(heading)])
    right = np.array([np.cos(heading), 0, -np.sin(heading)])
    # The first place is a step before the middle of its row.
    eye = places[:GRID_ROW].mean(axis=0) + (BEFORE_GRID + GRID_STEP) * ahead + ASIDE * right + [0, OVER_RIDERS, 0]
    return {
        "Position": np.round(eye, 2).tolist(),
        "View": np.round(places.mean(axis=0), 2).tolist(),
        "Lens": GRID_LENS,
    }


class Sight:
    """Whether the land, or what stands on it or over the road, lies between two places."""

    def __init__(self, ground, scenery):
        sheets = [patch.sheet() for patches in scenery.patches.values() for patch in patches.values()]
        points = [ground.points] + [sheet.places for sheet in sheets]
        starts = np.cumsum([0] + [len(part) for part in points])
        faces = [ground.faces] + [sheet.faces for sheet in sheets]
        self.tree = BVHTree.FromPolygons(
            np.vstack(points).tolist(),
            np.vstack([part + start for part, start in zip(faces, starts)]).tolist(),
            all_triangles=True,
        )

    def is_clear(self, eye, place):
        way = place - eye
        return self.tree.ray_cast(eye, way, np.linalg.norm(way))[0] is None


def trackside_cameras(course, layout, terrain, sight):
    """(x, y, z), and the stretch of road that each one shows, once around the lap without a gap."""
    targets = np.arange(0, course.length, STEP)
    riders, ways = over_road(course, targets, 0.0, RIDER), course.at(course.tangents, targets)
    metres = np.arange(0, course.length)
    shown = np.stack(
        [
            over_road(course, metres, across, height)
            for across in ASIDE_ON_ROAD * course.half_width
            for height in FREE_HEIGHTS
        ],
        1,
    )

    eyes = []
    for side in (-1, 1):
        for at in targets:
            room = float(course.at(layout.room[side], at))
            across = side * (course.half_width + room + BEHIND_BARRIER)
            place = course.place(np.array([at]), np.array([across]))[0]
            if 0.2 < terrain.gap(place)[0] < 4 and not (side == layout.pit_side and layout.pit_share(at) > 0):
                eyes.append(np.array([place[0], terrain.height(place)[0] + HEIGHT, place[1]]))
    worth = np.array([worth_of(eye, riders, ways, shown, sight) for eye in eyes])
    return [
        (eyes[camera], begin * STEP, min(end * STEP, course.length)) for camera, begin, end in best_row(worth)
    ]


def over_road(course, distances, across, height):
    x, z = course.place(distances, np.full(len(distances), across)).T
    return np.column_stack([x, course.surface(distances, across) + height, z])


def worth_of(eye, riders, ways, shown, sight):
    """Of showing riders at each place from there: 1 for those who come, far less than nothing for hidden ones."""
    to_eye = eye - riders
    far = np.linalg.norm(to_eye, axis=1)
    comes = (to_eye[:, [0, 2]] * ways).sum(axis=1) / far
    aside = np.sqrt(1 - comes**2)
    turn = SPEED * aside / far  # rad/s of the camera
    # From far aside they ride in one line, each behind the other.
    worth = 0.85 + 0.15 * comes - aside * far / FARTHEST - 0.3 * np.clip(turn - 1, 0, None)

    @cache
    def is_free(metre):
        return all(sight.is_clear(eye, place) for place in shown[metre])

    for i in range(len(far)):
        if far[i] > FARTHEST or not all(is_free((i * STEP + ahead) % len(shown)) for ahead in ALONG_STEP):
            worth[i] = UNSEEN
    return worth


def best_row(worth):
    """(camera, begin, end) of each, in steps: those that are worth most together."""
    count, sums = worth.shape[1], np.cumsum(np.pad(worth, ((0, 0), (1, 0))), axis=1)
    best, last = np.full(count + 1, -np.inf), [None] * (count + 1)  # up to each step
    best[0] = 0
    for end in range(1, count + 1):
        for begin in range(max(0, end - LONGEST), end - SHORTEST + 1):
            values = sums[:, end] - sums[:, begin]
            camera = int(np.argmax(values))
            value = best[begin] + values[camera] - CUT
            if value > best[end]:
                best[end], last[end] = value, (camera, begin, end)
    row = []
    while count:
        row.append(last[count])
        count = last[count][1]
    return row[::-1]
