"""What lies beside the road: kerbs, run-off, the pit lane, and how far the barriers stand away."""

import numpy as np

from course import smooth_closed

KERB_WIDTH = 1.3  # m
VERGE = 3.5  # m of grass or tarmac between the road and a gravel trap
PIT_LANE_HALF_WIDTH = 3.5  # m
PIT_WALL_AT = 3.2  # m from the road's edge
PIT_LANE_AT = 8.0  # m from the road's edge to the lane's middle
PIT_DEPTH = 15.0  # m from the road's edge to the garages
PIT_RAMP = 60.0  # m along which the lane leaves the road and comes back
PIT_END = 22.0  # m beyond the finishing line before the lane turns back to the road

SIDES = {"left": -1, "right": 1}


def ease(share):
    share = np.clip(share, 0, 1)
    return share * share * (3 - 2 * share)


class Layout:
    """Everything beside the road as functions of the distance along it. Sides are -1 left, 1 right."""

    def __init__(self, course, description, line_offsets):
        self.course = course
        self.half_width = course.half_width
        self.line_offsets = line_offsets  # one for each sample of the course
        self.run_off = description["RunOff"]  # kind, and room beside straights and outside of bends
        self.pit_side = SIDES[description["Pit"]]
        self.pit_begin = -description["PitLength"]
        self.pit_end = PIT_END + PIT_RAMP
        self.kerbs = {side: self._kerbs(side) for side in (-1, 1)}
        bend = smooth_closed(course.curvature, 9.0 / course.step)
        # How much a place lies outside of a bend: where a rider who runs out of road ends up.
        self.outside = {side: np.clip(-side * bend * 42.0, 0, 1) for side in (-1, 1)}
        self.room = {side: self._room(side) for side in (-1, 1)}

    def _kerbs(self, side):
        """Where the line touches the edge of the road in a bend: its apex and its exit."""
        course = self.course
        points = course.points + course.normals * self.line_offsets[:, None]
        ahead, behind = np.roll(points, -4, axis=0), np.roll(points, 4, axis=0)
        bend = np.linalg.norm(ahead - 2 * points + behind, axis=1) / (4 * course.step) ** 2
        bend = smooth_closed(bend, 14.0 / course.step)
        near = self.half_width - side * self.line_offsets < 2.5
        wanted = (near & (bend > 1 / 230)).astype(float)
        return smooth_closed(wanted, 7.0 / course.step) > 0.3

    def _room(self, side):
        course, run_off = self.course, self.run_off
        room = run_off["Straight"] + (run_off["Bend"] - run_off["Straight"]) * self.outside[side]
        room = smooth_closed(room, 8.0 / course.step)
        if side == self.pit_side:
            room = np.maximum(room, PIT_DEPTH * self.pit_share(np.arange(course.count) * course.step))
        return room

    def from_start(self, distance):
        """Metres past the finishing line, negative for what lies before it."""
        length = self.course.length
        return (np.asarray(distance, float) + length / 2) % length - length / 2

    def pit_share(self, distance):
        """How far the pit lane has left the road: 0 on it, 1 beside the garages."""
        at = self.from_start(distance)
        return ease((at - self.pit_begin) / PIT_RAMP) * ease((self.pit_end - at) / PIT_RAMP)

    def pit_offset(self, distance):
        """The middle of the pit lane, in metres to the right of the centre line."""
        on_road = self.half_width - PIT_LANE_HALF_WIDTH
        beside = self.half_width + PIT_LANE_AT
        return self.pit_side * (on_road + (beside - on_road) * self.pit_share(distance))

    def flat(self, distance, side):
        """How far from the road's edge the ground still lies in the road's plane."""
        pit = (side == self.pit_side) * (PIT_DEPTH + 1.0) * (self.pit_share(distance) > 0.0)
        return np.maximum(1.6, pit)

    def trap(self, distance, side):
        """Where a gravel trap or paved run-off begins and ends, in metres from the road's edge."""
        out = self.course.at(self.outside[side], distance)
        room = self.course.at(self.room[side], distance)
        begin = np.full(np.shape(out), VERGE if self.run_off["Kind"] == "Gravel" else KERB_WIDTH)
        return begin, begin + ease((out - 0.25) / 0.35) * np.maximum(room - 0.8 - begin, 0)

    def kinds(self, distance, across, kerb_widths=None):
        """The ground type's name at each place. `kerb_widths` are metres there, for each side."""
        side = np.where(across < 0, -1, 1)
        beyond = np.abs(across) - self.half_width
        kinds = np.full(len(across), self.run_off["Ground"], dtype=object)
        if kerb_widths is None:
            sample = np.round(distance / self.course.step).astype(int) % self.course.count
            kerb_widths = {way: KERB_WIDTH * self.kerbs[way][sample] for way in (-1, 1)}
        for way in (-1, 1):
            here = side == way
            begin, end = self.trap(distance, way)
            kinds[here & (beyond > begin) & (beyond < end)] = self.run_off["Kind"]
            kinds[here & (beyond < kerb_widths[way])] = "Rumble"
        at = self.from_start(distance)
        in_pit = (at > self.pit_begin) & (at < self.pit_end) & (side == self.pit_side) & (beyond < PIT_DEPTH)
        lane = np.abs(across - self.pit_offset(distance)) < PIT_LANE_HALF_WIDTH
        kinds[in_pit & lane] = "Path"
        boxes = in_pit & (beyond > PIT_LANE_AT) & (self.pit_share(distance) > 0.999) & ~lane
        kinds[boxes] = "Concrete"
        kinds[beyond <= 0] = "Asphalt"
        return kinds
