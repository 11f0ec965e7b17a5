"""A curved sheet through a grid of control points, cut into as many faces as a level needs."""

import numpy as np


class Surface:
    """`grid` is rows × columns × 3. Positions on the sheet are given in rows and columns, so
    (1, 2) is the control point of row 1, column 2."""

    def __init__(self, grid):
        self.grid = np.asarray(grid, dtype=float)

    @property
    def last_row(self):
        return self.grid.shape[0] - 1

    @property
    def last_column(self):
        return self.grid.shape[1] - 1

    def at(self, row, column):
        along_columns = np.array([spline(line, column) for line in self.grid])
        return spline(along_columns, row)

    def normal(self, row, column, step=0.02):
        along = self.at(row, column + step) - self.at(row, column - step)
        across = self.at(row + step, column) - self.at(row - step, column)
        normal = np.cross(along, across)
        return normal / max(np.linalg.norm(normal), 1e-9)

    def cut(self, rows, columns, lift=0.0):
        """Points and faces for the given positions of rows and columns. `lift` moves the copy off
        the sheet along its normal, in metres: one figure, or one for each point."""
        lifts = np.broadcast_to(lift, (len(rows), len(columns)))
        points = [
            self.at(row, column) + lifts[i, j] * self.normal(row, column)
            for i, row in enumerate(rows)
            for j, column in enumerate(columns)
        ]
        return np.array(points), grid_faces(len(rows), len(columns))


def steps(first, last, count):
    """`count` even steps from first to last, both ends included."""
    return np.linspace(first, last, count + 1)


def grid_faces(row_count, column_count, closed=False):
    """Quads between the points of a grid; `closed` joins the last column to the first."""
    faces = []
    for row in range(row_count - 1):
        for column in range(column_count if closed else column_count - 1):
            following = (column + 1) % column_count
            here, above = row * column_count, (row + 1) * column_count
            faces.append((here + column, here + following, above + following, above + column))
    return faces


def spline(points, position):
    """Catmull-Rom through the points, straight on beyond the ends."""
    last = len(points) - 1
    if last == 0:
        return points[0]
    index = int(np.clip(np.floor(position), 0, last - 1))
    t = position - index
    b, c = points[index], points[index + 1]
    a = points[index - 1] if index > 0 else 2 * b - c
    d = points[index + 2] if index + 2 <= last else 2 * c - b
    return 0.5 * (
        2 * b
        + (c - a) * t
        + (2 * a - 5 * b + 4 * c - d) * t**2
        + (3 * b - a - 3 * c + d) * t**3
    )
