"""What is painted on a paved field: lanes, circles, bays and figures.

Each row of the description runs "Through" some points, or "Around" one or two of them at a "Radius". With a "Width"
it is a line, and with a "Dash" a broken one; without, all inside of it is paved in its "Kind". A "Text" stands "At" a
point, to be read by whoever drives along x. "Times" repeats a row, each time a "Step" further. "For" tells readers
whose place begins there.
"""

import numpy as np

from signs import letters

BOW = 0.01  # m between what is round and the straight lines that stand for it


def outlines(marks):
    """(kind, outline) of all of them, the lowest first."""
    return [
        (mark.get("Kind", "Line"), outline + np.array(mark.get("Step", [0, 0])) * number)
        for mark in marks
        for number in range(mark.get("Times", 1))
        for outline in outlines_of(mark)
    ]


def outlines_of(mark):
    if "Text" in mark:
        points, faces = letters(mark["Text"])
        return (points[:, ::-1] * [mark["Length"], -mark["Length"] / 2] + mark["At"])[faces]
    points = around(mark["Around"], mark["Radius"]) if "Around" in mark else np.array(mark["Through"], float)
    if "Width" not in mark:
        return [points]
    return line(points, mark["Width"], mark.get("Dash"))


def around(middles, radius):
    """Closed, around a point or the stretch between two."""
    first, last = np.array(middles[0], float), np.array(middles[-1], float)
    heading = np.arctan2(*(last - first)[::-1])
    turns = heading + np.linspace(-0.5, 0.5, int(np.pi / np.sqrt(8 * BOW / radius)) + 2) * np.pi
    half = radius * np.column_stack([np.cos(turns), np.sin(turns)])
    points = np.vstack([last + half, first - half, last + half[:1]])
    return points[np.append(True, np.abs(np.diff(points, axis=0)).max(axis=1) > 1e-6)]


def line(points, width, dash=None):
    """A quad for each stretch, or for each dash."""
    is_closed = np.allclose(points[0], points[-1])
    if dash:
        away = np.append(0, np.linalg.norm(np.diff(points, axis=0), axis=1).cumsum())
        count = 2 * round(away[-1] / dash / 2) + (not is_closed)
        at = np.linspace(0, away[-1], count + 1)
        points = np.column_stack([np.interp(at, away, points[:, axis]) for axis in (0, 1)])
    ways = np.diff(points, axis=0)
    ways /= np.linalg.norm(ways, axis=1)[:, None]
    before = np.vstack([ways[-1:] if is_closed else ways[:1], ways])
    after = np.vstack([ways, ways[:1] if is_closed else ways[-1:]])
    mitre = (before + after) / (1 + (before * after).sum(axis=1))[:, None]
    side = np.column_stack([mitre[:, 1], -mitre[:, 0]]) * width / 2
    left, right = points - side, points + side
    return np.stack([left[:-1], left[1:], right[1:], right[:-1]], axis=1)[:: 2 if dash else 1]
