"""What is painted on the road, as outlines in (s, u): the finishing line and the grid."""

import numpy as np

CHEQUERS = 28  # squares across the road, half a metre long
ROWS = 4


def finishing_line(half_width):
    size = 2 * half_width / CHEQUERS
    squares = []
    for row in range(ROWS):
        for column in range(row % 2, CHEQUERS, 2):
            s, u = row * size, -half_width + column * size
            squares.append(np.array([[s, u], [s + size, u], [s + size, u + size], [s, u + size]]))
    return squares


def grid_place(distance, across, width=1.7, leg=1.5, thick=0.28, deep=0.45):
    """A bracket before the front wheel of a bike that stands at (distance, across).

    Its bar is `deep`: far away one sees the road so flatly that a thin one falls apart.
    """
    s, u, half = distance + 1.2, across, width / 2
    return np.array(
        [
            [s, u - half],
            [s, u + half],
            [s - leg, u + half],
            [s - leg, u + half - thick],
            [s - deep, u + half - thick],
            [s - deep, u - half + thick],
            [s - leg, u - half + thick],
            [s - leg, u - half],
        ]
    )


def is_inside(polygon, s, u):
    inside = np.zeros(len(s), bool)
    for (s0, u0), (s1, u1) in zip(polygon, np.roll(polygon, -1, axis=0)):
        crosses = (u0 > u) != (u1 > u)
        inside ^= crosses & (s < (s1 - s0) * (u - u0) / np.where(u1 == u0, 1, u1 - u0) + s0)
    return inside
