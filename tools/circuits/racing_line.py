"""The line that a racer rides, and how fast it can be ridden."""

import numpy as np

import bike

STATION_STEP = 3.0  # m between the places where a lap is timed
KNOT_STEP = 9.0  # m between the handles that bend the line


def spline_weights(stations, knots):
    """A closed uniform cubic spline: the share of each knot in each station."""
    position = np.arange(stations) * knots / stations
    first = np.floor(position).astype(int)
    t = position - first
    shares = [(1 - t) ** 3, 3 * t**3 - 6 * t**2 + 4, -3 * t**3 + 3 * t**2 + 3 * t + 1, t**3]
    weights = np.zeros((stations, knots))
    for ahead, share in enumerate(shares):
        np.add.at(weights, (np.arange(stations), (first + ahead - 1) % knots), share / 6)
    return weights


def least_within(hessian, slope, low, high, rounds=1500):
    """The lowest point of a bowl inside a box (alternating directions)."""
    stiffness = np.trace(hessian) / len(hessian) * 0.03
    inverse = np.linalg.inv(hessian + stiffness * np.eye(len(hessian)))
    inside, debt = np.clip(np.zeros(len(slope)), low, high), np.zeros(len(slope))
    for _ in range(rounds):
        free = inverse @ (stiffness * (inside - debt) - slope)
        inside = np.clip(free + debt, low, high)
        debt += free - inside
    return inside


def bends(points):
    """Step to the next point and signed curvature (right is positive) of closed lines [..., n, 2]."""
    ahead, behind = np.roll(points, -1, axis=-2), np.roll(points, 1, axis=-2)
    outgoing, incoming = ahead - points, points - behind
    step = np.linalg.norm(outgoing, axis=-1)
    cross = incoming[..., 1] * outgoing[..., 0] - incoming[..., 0] * outgoing[..., 1]
    chord = np.linalg.norm(ahead - behind, axis=-1)
    return step, 2 * cross / (np.roll(step, 1, axis=-1) * step * chord)


def bend_speed(curvature, lean, crest, side_grip, top_speed):
    """The speed at which the tyres give all they have. Banking helps, a crest takes weight away."""
    inward = -np.sign(curvature) * lean
    need = np.abs(curvature) - side_grip * crest
    return np.minimum(np.sqrt(bike.GRAVITY * (side_grip + inward) / np.maximum(need, 1e-4)), top_speed)


def speeds(step, curvature, lean, crest, side_grip, brake_grip, top_speed=bike.TOP_SPEED, drives=True):
    """The fastest speeds at which every bend is reached in time; the last axis runs round the lap."""
    limit = bend_speed(curvature, lean, crest, side_grip, top_speed)
    count = limit.shape[-1]
    slowest = int(np.argmin(limit.reshape(-1, count)[0]))
    order = (np.arange(count) + slowest) % count
    speed = limit.copy()

    def spare(at, speed_there):
        used = (speed_there / limit[..., at]) ** 4 * (limit[..., at] < top_speed - 0.01)
        return np.sqrt(np.clip(1 - used, 0, 1))

    for here, after in zip(order[::-1], np.roll(order, -1)[::-1]):
        late = speed[..., after]
        slowing = brake_grip * bike.GRAVITY * spare(after, late) + bike.DAMPING * late
        speed[..., here] = np.minimum(speed[..., here], np.sqrt(late**2 + 2 * slowing * step[..., here]))
    if drives:
        for before, here in zip(order, np.roll(order, -1)):
            early = speed[..., before]
            gain = np.minimum(bike.push(early), side_grip * bike.GRAVITY * spare(before, early))
            reached = np.sqrt(np.maximum(early**2 + 2 * gain * step[..., before], 1.0))
            speed[..., here] = np.minimum(speed[..., here], reached)
    return speed


def lap_time(step, speed):
    return (2 * step / (speed + np.roll(speed, -1, axis=-1))).sum(axis=-1)


class RacingLine:
    """First the straightest way round, then bent by small steps until no bend of it saves time."""

    def __init__(self, course, margin, rounds=40, handles=None):
        self.course = course
        self.stations = int(round(course.length / STATION_STEP))
        knots = int(round(course.length / KNOT_STEP))
        self.distance = np.arange(self.stations) * course.length / self.stations
        self.centre = course.at(course.points, self.distance)
        self.normals = course.at(course.normals, self.distance)
        self.lean = course.at(course.lean, self.distance)
        self.crest = course.at(course.vertical_curvature, self.distance)
        self.weights = spline_weights(self.stations, knots)

        room = course.half_width - margin
        second = (
            np.roll(np.eye(self.stations), 1, axis=1)
            + np.roll(np.eye(self.stations), -1, axis=1)
            - 2 * np.eye(self.stations)
        )
        sideways = [second @ (self.normals[:, axis : axis + 1] * self.weights) for axis in (0, 1)]
        bowl = sum(part.T @ part for part in sideways)
        slope = sum(part.T @ (second @ self.centre[:, axis]) for axis, part in enumerate(sideways))
        self.handles = handles  # metres to the right of the centre line, one each KNOT_STEP
        if handles is None:
            self.handles = self._quicken(least_within(bowl, slope, -room, room), bowl, room, rounds)
        step, speed = self._pace(self.handles[None])
        self.ideal_time = float(lap_time(step, speed)[0])
        self.top_speed = float(speed.max())  # m/s

    def _time(self, handles):
        return lap_time(*self._pace(handles))

    def _pace(self, handles):
        offsets = handles @ self.weights.T
        step, curvature = bends(self.centre + offsets[..., None] * self.normals)
        speed = speeds(step, curvature, self.lean, self.crest, bike.SIDE_GRIP, bike.BRAKE_GRIP)
        return step, speed

    def _quicken(self, handles, bowl, room, rounds):
        nudge = 0.02
        time = self._time(handles[None])[0]
        caution = 0.3
        for _ in range(rounds):
            tries = handles + np.vstack([np.eye(len(handles)), -np.eye(len(handles))]) * nudge
            times = self._time(tries)
            slope = (times[: len(handles)] - times[len(handles) :]) / (2 * nudge)
            while caution < 1e4:
                move = least_within(
                    caution * (bowl + 1e-3 * np.eye(len(handles))),
                    slope,
                    -room - handles,
                    room - handles,
                    400,
                )
                better = self._time((handles + move)[None])[0]
                if better < time - 1e-4:
                    handles, time, caution = handles + move, better, caution * 0.6
                    break
                caution *= 2.5
            else:
                break
        return handles

    def offsets_at(self, count):
        """Metres to the right of the centre line at `count` even steps along it."""
        return spline_weights(count, len(self.handles)) @ self.handles
