"""The land about the road: one smooth height for every place, and how far it is from the barriers."""

import numpy as np

from course import resample_closed, smooth_closed
from field import MARGIN
from layout import ease

CELL = 4.0  # m
SURROUNDINGS = 420.0  # m of land beyond the outermost road


def spread(values, known, rounds=60):
    """Fills the unknown cells smoothly between the known ones, from coarse to fine."""
    if min(values.shape) > 8:
        padded = tuple((0, size % 2) for size in values.shape)
        weight = np.pad(known.astype(float), padded)
        total = np.pad(np.where(known, values, 0.0), padded)
        blocks = lambda grid: (grid[::2, ::2] + grid[1::2, ::2] + grid[::2, 1::2] + grid[1::2, 1::2])
        count = blocks(weight)
        coarse = spread(blocks(total) / np.maximum(count, 1), count > 0, rounds)
        row, column = (
            np.clip((np.arange(size) - 0.5) / 2, 0, limit - 1)
            for size, limit in zip(values.shape, coarse.shape)
        )
        values = np.where(known, values, read_grid(coarse, row, column))
    values = values.copy()
    for _ in range(rounds):
        padded = np.pad(values, 1, mode="edge")
        mean = (padded[:-2, 1:-1] + padded[2:, 1:-1] + padded[1:-1, :-2] + padded[1:-1, 2:]) / 4
        values = np.where(known, values, mean)
    return values


def read_grid(grid, rows, columns):
    """Reads a grid between its cells, at every row with every column."""
    r0, c0 = np.minimum(rows.astype(int), grid.shape[0] - 2), np.minimum(
        columns.astype(int), grid.shape[1] - 2
    )
    r, c = (rows - r0)[:, None], (columns - c0)[None, :]
    part = lambda dr, dc: grid[np.ix_(r0 + dr, c0 + dc)]
    return (part(0, 0) * (1 - c) + part(0, 1) * c) * (1 - r) + (part(1, 0) * (1 - c) + part(1, 1) * c) * r


def rolling(x, z, seed):
    """Hills without a pattern, between about -1 and 1."""
    random = np.random.default_rng(seed)
    height = np.zeros(np.shape(x))
    for length, share in ((520, 0.6), (280, 0.35), (130, 0.15)):
        for _ in range(3):
            angle, phase = random.uniform(0, 2 * np.pi, 2)
            height += (
                share / 1.7 * np.sin((x * np.cos(angle) + z * np.sin(angle)) * 2 * np.pi / length + phase)
            )
    return height


class Terrain:
    def __init__(self, course, layout, land, field=None):
        self.course, self.layout, self.field = course, layout, field
        self.low = course.points.min(axis=0) - SURROUNDINGS
        self.high = course.points.max(axis=0) + SURROUNDINGS
        columns, rows = np.ceil((self.high - self.low) / CELL).astype(int) + 1
        x, z = np.meshgrid(self.low[0] + np.arange(columns) * CELL, self.low[1] + np.arange(rows) * CELL)
        places = np.stack([x.ravel(), z.ravel()], 1)

        distance, across = course.locate(places)
        beyond = np.abs(across) - course.half_width
        flat = np.where(across < 0, layout.flat(distance, -1), layout.flat(distance, 1))
        pinned = beyond < flat + 6.0
        road = course.surface(
            distance, np.clip(across, -course.half_width - flat - 4, course.half_width + flat + 4)
        )
        heights = spread(road.reshape(x.shape), pinned.reshape(x.shape))
        away = ease((np.maximum(beyond, 0) - 25) / 260).reshape(x.shape)
        self.shore = land.get("Shore", -1e9)  # south of it lies water
        inland = ease((z - self.shore) / 120)
        self.heights = heights + land["Hills"] * away * inland * (0.55 + rolling(x, z, land["Seed"]))
        self.gaps = self._gaps(places).reshape(x.shape)
        if field:
            self.heights *= field.level(places).reshape(x.shape)
            self.gaps = np.minimum(self.gaps, field.gap(places).reshape(x.shape) - MARGIN)

    def _gaps(self, places):
        """Metres from the barriers, negative on the track's side of them."""
        samples = np.arange(0, self.course.count, 3)
        points, normals = self.course.points[samples], self.course.normals[samples]
        room = {side: self.course.half_width + self.layout.room[side][samples] for side in (-1, 1)}
        gaps = np.empty(len(places))
        for begin in range(0, len(places), 128):
            part = places[begin : begin + 128]
            offset = part[:, None, :] - points[None, :, :]
            on_right = (offset * normals[None]).sum(axis=2) > 0
            reach = np.where(on_right, room[1][None], room[-1][None])
            gaps[begin : begin + 128] = (np.sqrt((offset**2).sum(axis=2)) - reach).min(axis=1)
        return gaps

    def _read(self, grid, places):
        position = (np.clip(places, self.low, self.high - 0.01) - self.low) / CELL
        cell = position.astype(int)
        c, r = (position - cell).T
        column, row = cell.T
        row, column = np.minimum(row, grid.shape[0] - 2), np.minimum(column, grid.shape[1] - 2)
        return (grid[row, column] * (1 - c) + grid[row, column + 1] * c) * (1 - r) + (
            grid[row + 1, column] * (1 - c) + grid[row + 1, column + 1] * c
        ) * r

    def gap(self, places):
        return self._read(self.gaps, np.atleast_2d(places))

    def rough_height(self, places):
        """Good enough to see whether the land hides something."""
        return self._read(self.heights, places)

    def height(self, places, located=None):
        places = np.atleast_2d(places)
        distance, across = located if located is not None else self.course.locate(places)
        beyond = np.abs(across) - self.course.half_width
        flat = np.where(across < 0, self.layout.flat(distance, -1), self.layout.flat(distance, 1))
        share = ease((beyond - flat) / 5.0)
        return self.course.surface(distance, across) * (1 - share) + self._read(self.heights, places) * share

    def is_dry(self, places):
        return np.atleast_2d(places)[:, 1] > self.shore

    def barriers(self):
        """The closed lines, in metres, along which the barriers stand."""
        return [loop for loop in contours(self.gaps, self.low, CELL) if len(loop) > 12]


def contours(grid, low, cell):
    """Closed lines of zero through a grid, evenly stepped and smoothed."""
    inside = grid < 0
    links = {}

    def crossing(a, b):
        key = (a, b) if a < b else (b, a)
        share = grid[key[0]] / (grid[key[0]] - grid[key[1]])
        row = key[0][0] + (key[1][0] - key[0][0]) * share
        column = key[0][1] + (key[1][1] - key[0][1]) * share
        return key, (low[0] + column * cell, low[1] + row * cell)

    places = {}
    mixed = inside[:-1, :-1] * 1 + inside[1:, :-1] + inside[:-1, 1:] + inside[1:, 1:]
    for row, column in zip(*np.nonzero((mixed > 0) & (mixed < 4))):
        ring = [(row, column), (row, column + 1), (row + 1, column + 1), (row + 1, column)]
        cuts = []
        for a, b in zip(ring, ring[1:] + ring[:1]):
            if inside[a] != inside[b]:
                key, place = crossing(a, b)
                places[key] = place
                cuts.append((key, inside[a]))
        # Walk with the inside on one hand, so that the pieces join head to tail.
        for index, (key, leaves) in enumerate(cuts):
            if leaves:
                links[key] = cuts[(index + 1) % len(cuts)][0]
    loops = []
    while links:
        first, after = links.popitem()
        loop = [places[first]]
        while after != first and after in links:
            loop.append(places[after])
            after = links.pop(after)
        loops.append(smooth_loop(np.array(loop)))
    return loops


def smooth_loop(points):
    if len(points) < 8:
        return points
    return resample_closed(smooth_closed(resample_closed(points, 1.0), 2.5), 4.0)
