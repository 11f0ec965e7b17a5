"""Places from which a camera sees the bikes come, pass and go."""

import numpy as np

from record import GRID_ROW, GRID_STEP

HEIGHT = 7.0  # m above the ground
OVER_BOARDS = 3.0  # m more, for those that stand in the same row and would fill the foot of the picture
BEHIND_BARRIER = 1.2  # m
FARTHEST = 150.0  # m at which a bike is still worth showing
STEP = 10.0  # m between the tried places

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


def trackside_cameras(course, layout, terrain, longest=260.0):
    """(x, y, z), and the stretch of road that each one shows, once around the lap without a gap."""
    targets = np.arange(0, course.length, STEP)
    points = course.place(targets, np.zeros(len(targets)))
    heights = course.at(course.heights, targets) + 1.0
    seen, places = [], []
    for side in (-1, 1):
        for at in targets:
            room = float(course.at(layout.room[side], at))
            place = course.place(
                np.array([at]), np.array([side * (course.half_width + room + BEHIND_BARRIER)])
            )[0]
            if not 0.2 < terrain.gap(place)[0] < 4 or (side == layout.pit_side and layout.pit_share(at) > 0):
                continue
            eye = np.array([place[0], terrain.height(place)[0] + HEIGHT, place[1]])
            shares = np.linspace(0.06, 0.98, 24)
            rays = place + shares[None, :, None] * (points - place)[:, None, :]
            ground = terrain.rough_height(rays.reshape(-1, 2)).reshape(len(targets), -1)
            sight = eye[1] + shares[None, :] * (heights[:, None] - eye[1])
            gap = terrain.gap(rays.reshape(-1, 2)).reshape(len(targets), -1)
            far = np.linalg.norm(points - place, axis=1)
            seen.append((ground < sight - 0.4).all(axis=1) & (gap < 3.0).all(axis=1) & (far < FARTHEST))
            places.append((eye, at))
    seen = np.array(seen)

    cameras, begin, count = [], 0, len(targets)
    while begin < count:
        reach = np.array([int(np.argmin(np.append(row[begin:], False))) for row in seen])
        reach = np.minimum(reach, int(longest / STEP))
        # Bikes should mostly come towards the camera.
        centre = np.array([(at / STEP - begin) for _, at in places])
        worth = reach - 0.6 * np.abs(centre - reach * 0.7)
        best = int(np.argmax(np.where(reach > 0, worth, -1e9)))
        length = max(int(reach[best]), 1)
        cameras.append(
            (places[best][0] + [0, OVER_BOARDS, 0], begin * STEP, min((begin + length) * STEP, course.length))
        )
        begin += length
    return cameras
