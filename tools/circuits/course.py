"""The course: where the road runs, how high, how wide and how it leans.

All coordinates are the game's: x right, y up, z forward, in metres. On the course a place is (s, u):
s metres along the centre line, u metres to its right.
"""

import numpy as np

SAMPLE_STEP = 1.0  # m between the samples of the centre line
# Banking that comes and goes too fast is a ramp for whoever rides along the edge.
LEAN_SMOOTHING = 24.0  # m
# Of a circuit's description, all that the road follows from.
SHAPES_OF_ROAD = ("Corners", "Width", "StartAt", "Smoothing", "HeightSmoothing", "Banking")


def smooth_closed(values, sigma):
    """A closed run of evenly spaced values, blurred by a bell of `sigma` samples."""
    frequency = np.fft.fftfreq(len(values))
    bell = np.exp(-2.0 * (np.pi * frequency * sigma) ** 2)
    shape = (-1,) + (1,) * (values.ndim - 1)
    return np.fft.ifft(np.fft.fft(values, axis=0) * bell.reshape(shape), axis=0).real


def resample_closed(points, step):
    """The same closed polyline with points `step` apart, or as near to it as closes evenly."""
    closed = np.vstack([points, points[:1]])
    lengths = np.linalg.norm(np.diff(closed, axis=0), axis=1)
    distance = np.concatenate([[0.0], np.cumsum(lengths)])
    count = max(3, int(round(distance[-1] / step)))
    at = np.arange(count) * distance[-1] / count
    return np.stack([np.interp(at, distance, closed[:, axis]) for axis in range(points.shape[1])], 1)


def rounded_corners(corners):
    """The polyline through the corners, each cut by an arc of its radius."""
    places = np.array([corner["At"] for corner in corners], float)
    points = []
    for index, corner in enumerate(corners):
        here, before = places[index], places[index - 1]
        after = places[(index + 1) % len(places)]
        incoming = (here - before) / np.linalg.norm(here - before)
        outgoing = (after - here) / np.linalg.norm(after - here)
        turn = np.arctan2(incoming[1] * outgoing[0] - incoming[0] * outgoing[1], incoming @ outgoing)
        radius = corner["Radius"]
        reach = radius * np.tan(abs(turn) / 2)
        right = np.array([incoming[1], -incoming[0]]) * np.sign(turn)
        centre = here - incoming * reach + right * radius
        for angle in np.linspace(0, abs(turn), max(2, int(abs(turn) * radius))):
            points.append(centre - right * radius * np.cos(angle) + incoming * radius * np.sin(angle))
    return np.array(points)


class Course:
    """The centre line in samples of one metre, and the surface of the road about it."""

    def __init__(self, description):
        corners = description["Corners"]
        self.half_width = description["Width"] / 2
        path = resample_closed(rounded_corners(corners), SAMPLE_STEP)
        path = smooth_closed(path, description.get("Smoothing", 7.0) / SAMPLE_STEP)
        path = resample_closed(path, SAMPLE_STEP)

        places = np.array([corner["At"] for corner in corners], float)
        last, first = places[-1], places[0]
        start = last + (first - last) * description["StartAt"]
        path = np.roll(path, -int(np.argmin(np.linalg.norm(path - start, axis=1))), axis=0)
        # The map's picture is centred on the world's origin.
        self.offset = (path.min(axis=0) + path.max(axis=0)) / 2
        self.points = path - self.offset

        self.count = len(path)
        steps = np.linalg.norm(np.roll(self.points, -1, axis=0) - self.points, axis=1)
        self.length = float(steps.sum())
        self.step = self.length / self.count
        ahead, behind = np.roll(self.points, -1, axis=0), np.roll(self.points, 1, axis=0)
        along = ahead - behind
        self.tangents = along / np.linalg.norm(along, axis=1)[:, None]
        self.normals = np.stack([self.tangents[:, 1], -self.tangents[:, 0]], 1)
        bend = (ahead - 2 * self.points + behind) / self.step**2
        self.curvature = (bend * self.normals).sum(axis=1)  # positive turns right

        self.corner_at = np.array(
            [np.argmin(np.linalg.norm(self.points + self.offset - place, axis=1)) for place in places]
        )
        self.heights = self._heights(corners, description.get("HeightSmoothing", 32.0))
        self.lean = self._lean(corners, description.get("Banking", 3.0))
        grade = (np.roll(self.heights, -1) - np.roll(self.heights, 1)) / (2 * self.step)
        self.grade = grade
        self.vertical_curvature = (np.roll(grade, -1) - np.roll(grade, 1)) / (2 * self.step)

    def _heights(self, corners, sigma):
        order = np.argsort(self.corner_at)
        heights = np.array([corner.get("Height", 0.0) for corner in corners])[order]
        raw = np.interp(np.arange(self.count), self.corner_at[order], heights, period=self.count)
        return smooth_closed(raw, sigma / self.step)

    def _lean(self, corners, usual):
        """Metres the road rises for each metre to the right: bends are low on their inside."""
        gap = np.abs(np.arange(self.count)[:, None] - self.corner_at[None, :])
        nearest = np.minimum(gap, self.count - gap).argmin(axis=1)
        degrees = np.array([corner.get("Banking", usual) for corner in corners])[nearest]
        share = np.clip(self.curvature * 45.0, -1, 1)
        return smooth_closed(-np.tan(np.radians(degrees)) * share, LEAN_SMOOTHING / self.step)

    def locate(self, places):
        """(s, u) of each place by the nearest stretch of road."""
        places = np.atleast_2d(places)
        index = np.empty(len(places), int)
        squares, pointers = (self.points**2).sum(axis=1), -2 * self.points.T
        for begin in range(0, len(places), 256):  # small parts stay in the processor's cache
            part = slice(begin, begin + 256)
            index[part] = (places[part] @ pointers + squares).argmin(axis=1)
        gap = places - self.points[index]
        along = (gap * self.tangents[index]).sum(axis=1)
        across = (gap * self.normals[index]).sum(axis=1)
        across -= 0.5 * self.curvature[index] * along**2
        along = along / np.maximum(1 - self.curvature[index] * across, 0.2)
        return index * self.step + np.clip(along, -self.step, self.step), across

    def at(self, values, distance):
        """A value for each sample, read between them."""
        position = np.asarray(distance, float) / self.step
        low = np.floor(position).astype(int)
        share = position - low
        if values.ndim > 1:
            share = share[..., None]
        return values[low % self.count] * (1 - share) + values[(low + 1) % self.count] * share

    def place(self, distance, across):
        """The (x, z) of a place on the course."""
        across = np.asarray(across, float)
        return self.at(self.points, distance) + self.at(self.normals, distance) * across[..., None]

    def surface(self, distance, across):
        """The height of the road, and of its plane carried on beside it."""
        return self.at(self.heights, distance) + self.at(self.lean, distance) * across

    def heading(self, distance):
        """Degrees from forward to the right."""
        tangent = self.at(self.tangents, distance)
        return np.degrees(np.arctan2(tangent[..., 0], tangent[..., 1])) % 360
