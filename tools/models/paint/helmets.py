"""Helmets: every rider has a design of his own, numbered from 00, which is the default."""

import numpy as np

from paint.canvas import Canvas, save
from paint.shapes import (
    above,
    ahead,
    bands,
    behind,
    below,
    both,
    checks,
    dots,
    either,
    middle,
    outside,
)
from rider import helmet

WIDTH, HEIGHT = 512, 256  # pixels
VISOR = "#15181E"

# Shapes around the helmet's middle: 0.14 m up is the crown, 0.15 m forward the visor. Each paints
# a second colour, then a third.
PATTERNS = (
    (middle(0.030), both(outside(middle(0.030)), middle(0.042))),
    # The same colour from behind, where one sees a rider in the race, as on his portrait.
    (
        either(below(-0.033, rise=1.7), below(-0.033, rise=-1.7)),
        both(below(0.028, rise=1.7), above(-0.008, rise=1.7)),
    ),
    (above(0.075), both(above(0.055), below(0.066))),
    (both(above(0.0, rise=0.6), outside(middle(0.045))), below(-0.085)),
    (bands(0.07, 0.45, splay=0.9), below(-0.080)),
    (both(checks(0.042), above(0.01)), below(-0.080)),
    (dots(0.05, 0.015), both(middle(0.012), above(0.0))),
    (either(both(ahead(-0.02), above(0.06)), behind(-0.09)), both(behind(-0.075), ahead(-0.09))),
)

# Ground, second, third.
PALETTES = (
    ("#F5F7FA", "#D8231F", "#17181C"),
    ("#17181C", "#FFD21F", "#F5F7FA"),
    ("#1B3FAE", "#F5F7FA", "#FF7A12"),
    ("#FF7A12", "#12355B", "#F5F7FA"),
    ("#12B5B0", "#F3E7C4", "#17181C"),
    ("#F0308F", "#17181C", "#F5F7FA"),
    ("#9BE11D", "#5B2BB5", "#F5F7FA"),
    ("#C7CDD4", "#0E5B38", "#D8231F"),
)
COUNT = 32


def paint_all(folder):
    canvas = Canvas(_points(), pixel=0.0016)
    for number in range(COUNT):
        # Neighbours differ in pattern and in colours; no pair comes twice.
        second, third = PATTERNS[number % len(PATTERNS)]
        ground, *colours = PALETTES[(number + number // len(PATTERNS) * 3) % len(PALETTES)]
        picture = canvas.paint(ground, (*zip((second, third), colours), (_visor, VISOR)))
        save(picture, folder / f"{number:02}.png")


def _visor(points):
    """A little larger than the visor, whose edge thus gets a dark seal."""
    x, y, z, _ = points
    top, bottom = (helmet.shell_point(row, 0)[1] for row in helmet.VISOR_ROWS)
    reach = np.radians(helmet.VISOR_REACH_DEG + 4) - np.abs(np.arctan2(x, z))
    return np.minimum(np.minimum(top + 0.004 - y, y - bottom + 0.004), reach * 0.13)


def _points():
    points = np.zeros((4, HEIGHT, WIDTH))
    for row in range(HEIGHT):
        ring = (row + 0.5) / HEIGHT * (len(helmet.SHELL) - 1)
        for column in range(WIDTH):
            angle = ((column + 0.5) / WIDTH - 0.5) * 360
            points[:3, row, column] = helmet.shell_point(ring, angle)
    return points
