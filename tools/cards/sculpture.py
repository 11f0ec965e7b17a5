"""Bodies that flow into one another, for faces: each is a function that tells how far points are from its
skin, in centimetres, and negative inside. Points are rows of x, y, z."""

import numpy as np

NEAREST, FARTHEST = 60.0, 130.0  # centimetres from the camera
STEPS = 110


def ball(points, middle, radii):
    away = points - np.array(middle, dtype=np.float32)
    radii = np.broadcast_to(np.array(radii, dtype=np.float32), 3)
    share = np.linalg.norm(away / radii, axis=1)
    slope = np.linalg.norm(away / radii**2, axis=1)
    return share * (share - 1) / np.maximum(slope, 1e-6)


def rod(points, start, end, first, last=None):
    """Round, and as thick at its ends as `first` and `last` say."""
    start, end = np.array(start, dtype=np.float32), np.array(end, dtype=np.float32)
    along = end - start
    share = np.clip((points - start) @ along / (along @ along), 0, 1)
    last = first if last is None else last
    return np.linalg.norm(points - start - share[:, None] * along, axis=1) - (first + (last - first) * share)


def line(points, places, radius):
    return np.min([rod(points, *ends, radius) for ends in zip(places, places[1:])], axis=0)


def joined(first, second, soft):
    """Both, with a fillet so many centimetres wide."""
    near = np.maximum(soft - np.abs(first - second), 0) / soft
    return np.minimum(first, second) - near * near * soft / 4


def shared(first, second, soft):
    """What lies in both, with a rounded edge."""
    return -joined(-first, -second, soft)


def cut(body, hole, soft):
    return shared(body, -hole, soft)


def trace(body, start, ways):
    """How far it is from the point `start` to the body along each of the ways; infinite beside it."""
    reach = np.full(len(ways), NEAREST, dtype=np.float32)
    going = np.arange(len(ways))
    for _ in range(STEPS):
        gap = body(start + ways[going] * reach[going, None])
        reach[going] += 0.8 * gap
        is_going = (gap > 0.004) & (reach[going] < FARTHEST)
        going, gap = going[is_going], gap[is_going]
        if not len(going):
            break
    reach[going[gap > 0.1]] = np.inf  # the others creep along a skin
    reach[reach >= FARTHEST] = np.inf
    return reach


def normals(body, points, step=0.03):
    """By four samples around each point."""
    total = np.zeros_like(points)
    for corner in np.array([(1, -1, -1), (-1, -1, 1), (-1, 1, -1), (1, 1, 1)], dtype=np.float32):
        total += corner * body(points + step * corner)[:, None]
    return total / np.maximum(np.linalg.norm(total, axis=1, keepdims=True), 1e-9)


def openness(body, points, normal):
    """From 0, deep in a crease, to 1."""
    closed = np.zeros(len(points), dtype=np.float32)
    for reach, weight in ((0.25, 0.9), (0.6, 0.55), (1.3, 0.32), (2.8, 0.16)):
        closed += weight * np.clip(reach - body(points + reach * normal), 0, None) / reach
    return np.clip(1 - 0.62 * closed, 0.05, 1)


def lit_share(body, points, way, softness):
    """How much of a lamp in this direction reaches each point."""
    share = np.ones(len(points), dtype=np.float32)
    # Each starts elsewhere: with even steps, shadows would have bands.
    first = np.random.default_rng(0).uniform(0.9, 1.15, (len(points), 1)).astype(np.float32)
    for reach in first * 0.35 * 1.15 ** np.arange(28)[:, None, None]:
        gap = body(points + reach * way)
        share = np.minimum(share, np.clip(0.5 + softness * gap / reach[:, 0], 0, 1))
    return share * share * (3 - 2 * share)
