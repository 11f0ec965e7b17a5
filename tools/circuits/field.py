"""A paved field beside the road, open to it: room to try out vehicles."""

import numpy as np

import field_marks
from layout import ease

MARGIN = 2.0  # m between the paving and the barriers
SLOPE = 30.0  # m over which the land comes down to it


class Field:
    """An upright rectangle at height 0. Where it reaches over the road, the road stays on top, so
    the corners beside it need height 0 and no banking. Its marks are in the game's coordinates, as are the obstacles
    that scenes put on it."""

    def __init__(self, description, offset):
        self.kind = description["Kind"]
        self.low = np.array(description["From"], float) - offset
        self.high = np.array(description["To"], float) - offset
        self.marks = field_marks.outlines(description["Marks"])

    def gap(self, places):
        """Metres from its edge, negative on it."""
        beyond = np.maximum(self.low - places, places - self.high)
        outside = np.linalg.norm(np.maximum(beyond, 0), axis=-1)
        return outside + np.minimum(beyond.max(axis=-1), 0)

    def level(self, places):
        """How much of its own height the land keeps there: 0 on the field."""
        return ease((self.gap(places) - MARGIN) / SLOPE)

    def outline(self):
        (left, back), (right, front) = self.low, self.high
        return np.array([[left, back], [right, back], [right, front], [left, front]])
