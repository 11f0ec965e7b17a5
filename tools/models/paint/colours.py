"""Colours as they are written down: "#RRGGBB"."""

import numpy as np


def rgb(text):
    """Shares of red, green and blue, as stored in a picture."""
    return np.array([int(text[i : i + 2], 16) for i in (1, 3, 5)]) / 255.0
