"""The lines that all panels follow, so that they meet: where the body's surface is at each place."""

import numpy as np

from car.measures import HALF_WHEELBASE, NOSE, SILL, TAIL

ARCH_HALF_WIDTH, ARCH_TOP = 0.405, 0.685

# Along the car, from the tail to the nose: heights of the shoulder, and shares of the full width.
_SHOULDER = [(TAIL, 0.845), (-1.30, 0.860), (-0.40, 0.835), (0.70, 0.815), (1.30, 0.775), (NOSE, 0.69)]
_PLAN = [(TAIL, 0.885), (-1.55, 0.955), (-1.15, 0.99), (0, 1), (1.10, 0.985), (1.50, 0.95), (NOSE, 0.865)]
# Its lower edge rises toward both ends, so that the wheels show from above.
_SILL = [(TAIL, 0.31), (-1.66, 0.25), (-0.84, SILL), (0.84, SILL), (1.66, 0.22), (NOSE, 0.24)]
# Up the side, from the sill to the shoulder: shares of that height, and half widths.
_SIDE = [(0, 0.795), (0.30, 0.838), (0.62, 0.850), (0.84, 0.838), (1, 0.785)]


def _along(keys, position, softness):
    """Between the keys in straight lines, with rounded corners."""
    places, values = np.array(keys).T
    around = position + softness * np.linspace(-1, 1, 9)
    return float(np.interp(around, places, values).mean())


def shoulder(z):
    return _along(_SHOULDER, z, 0.16)


def sill(z):
    places, heights = np.array(_SILL).T
    return float(np.interp(z, places, heights))


def half_width(y, z):
    height = (y - SILL) / (shoulder(z) - SILL)
    return _along(_SIDE, height, 0.10) * _along(_PLAN, z, 0.14)


def top(x, z):
    """Height of bonnet and boot, which bulge a little toward the middle."""
    across = x / half_width(shoulder(z), z)
    return shoulder(z) + 0.045 * (1 - across**2)


def arch(z):
    """Height of the wheel arch over this place; the sill's where there is none."""
    out = abs(abs(z) - HALF_WHEELBASE) / ARCH_HALF_WIDTH
    rise = (ARCH_TOP - SILL) * (1 - out**2.3) ** 0.5 if out < 1 else 0
    return max(sill(z), SILL + rise)


def end_bulge(x, half):
    """How far the middle of the nose and of the tail stands out."""
    return 0.075 * (1 - (x / half) ** 2)
