"""Writes a value that is known at the corners of a triangle to all pixels of that triangle."""

import numpy as np

# Beyond its edges, a triangle also fills this many pixels, for smaller copies of the picture.
MARGIN = 4


def fill_triangle(picture, corners, values):
    """`corners` are (column, row) in pixels."""
    low = np.clip(np.floor(corners.min(axis=0)).astype(int) - MARGIN, 0, picture.shape[::-1])
    high = np.clip(np.ceil(corners.max(axis=0)).astype(int) + MARGIN, 0, picture.shape[::-1])
    columns, rows = np.meshgrid(np.arange(low[0], high[0]) + 0.5, np.arange(low[1], high[1]) + 0.5)
    a, b, c = corners
    area = _cross(b - a, c - a)
    if abs(area) < 1e-6 or columns.size == 0:
        return
    here = np.stack([columns, rows], axis=-1)
    of_b = _cross(here - a, c - a) / area
    of_c = _cross(b - a, here - a) / area
    of_a = 1 - of_b - of_c
    reach = (
        MARGIN
        * max(np.linalg.norm(c - b), np.linalg.norm(b - a), np.linalg.norm(c - a))
        / abs(area)
    )
    inside = np.minimum(np.minimum(of_a, of_b), of_c) > -reach
    found = of_a * values[0] + of_b * values[1] + of_c * values[2]
    picture[low[1] : high[1], low[0] : high[0]][inside] = found[inside]


def _cross(a, b):
    return a[..., 0] * b[..., 1] - a[..., 1] * b[..., 0]
