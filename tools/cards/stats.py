"""The ten stats: a colour and a sign for each, on icons and on drinks."""

import math

from PIL import Image, ImageDraw

COLOURS = {
    "SPEED": "#FF4B3A",
    "CORNERING": "#FF9A1F",
    "STABILITY": "#12B5B0",
    "TIRE_DEGRADATION": "#8C96A6",
    "BRAKING": "#E0287D",
    "QUALIFICATION": "#9A4DFF",
    "RACE_START": "#2ECC5E",
    "OVERTAKING": "#FFD21F",
    "DEFENDING": "#2F7BFF",
    "STAMINA": "#9BE11D",
}


class Pen:
    """Draws in shares of the picture, y down, much too large: shrinking makes it smooth."""

    FINE = 4

    def __init__(self, size):
        self._side = size * self.FINE
        self._size = size
        self._page = Image.new("L", (self._side, self._side))
        self._draw = ImageDraw.Draw(self._page)

    def polygon(self, *points, ink=255):
        self._draw.polygon([(x * self._side, y * self._side) for x, y in points], fill=ink)

    def disc(self, x, y, radius, ink=255):
        side = self._side
        self._draw.ellipse(((x - radius) * side, (y - radius) * side, (x + radius) * side, (y + radius) * side), fill=ink)

    def box(self, left, top, right, bottom, corner=0.0, ink=255):
        edges = [edge * self._side for edge in (left, top, right, bottom)]
        self._draw.rounded_rectangle(edges, corner * self._side, fill=ink)

    def line(self, width, *points, ink=255):
        for (ax, ay), (bx, by) in zip(points, points[1:]):
            length = math.hypot(bx - ax, by - ay) or 1
            dx, dy = (ay - by) / length * width / 2, (bx - ax) / length * width / 2
            self.polygon((ax + dx, ay + dy), (bx + dx, by + dy), (bx - dx, by - dy), (ax - dx, ay - dy), ink=ink)
        for x, y in points:
            self.disc(x, y, width / 2, ink)

    def arc(self, width, x, y, radius, start_deg, end_deg, ink=255):
        """Clockwise from 3 o'clock."""
        steps = [math.radians(start_deg + (end_deg - start_deg) * i / 48) for i in range(49)]
        self.line(width, *((x + radius * math.cos(a), y + radius * math.sin(a)) for a in steps), ink=ink)

    def mask(self):
        return self._page.resize((self._size, self._size), Image.LANCZOS)


def speed(pen):
    pen.arc(0.10, 0.5, 0.58, 0.36, 150, 390)
    for angle in (190, 230, 270, 310):
        a = math.radians(angle)
        pen.disc(0.5 + 0.22 * math.cos(a), 0.58 + 0.22 * math.sin(a), 0.028)
    pen.polygon((0.46, 0.63), (0.53, 0.52), (0.76, 0.38), (0.55, 0.66))
    pen.disc(0.5, 0.59, 0.075)


def cornering(pen):
    pen.line(0.15, (0.24, 0.88), (0.24, 0.60))
    pen.arc(0.15, 0.50, 0.60, 0.26, 180, 270)
    pen.line(0.15, (0.50, 0.34), (0.62, 0.34))
    pen.polygon((0.60, 0.10), (0.90, 0.34), (0.60, 0.58))


def stability(pen):
    pen.box(0.42, 0.12, 0.58, 0.78, 0.08)
    pen.line(0.07, (0.20, 0.88), (0.80, 0.88))
    for start, end in ((130, 230), (-50, 50)):
        pen.arc(0.075, 0.5, 0.45, 0.34, start, end)


def tire_degradation(pen):
    for tooth in range(14):
        angle = 2 * math.pi * tooth / 14
        pen.disc(0.5 + 0.39 * math.cos(angle), 0.5 + 0.39 * math.sin(angle), 0.055)
    pen.disc(0.5, 0.5, 0.385)
    pen.disc(0.5, 0.5, 0.215, 0)
    pen.disc(0.5, 0.5, 0.075)


def braking(pen):
    pen.disc(0.47, 0.53, 0.37)
    pen.disc(0.47, 0.53, 0.15, 0)
    for hole in range(9):
        angle = 2 * math.pi * hole / 9
        pen.disc(0.47 + 0.26 * math.cos(angle), 0.53 + 0.26 * math.sin(angle), 0.028, 0)
    pen.arc(0.30, 0.47, 0.53, 0.32, -72, -8, 0)
    pen.arc(0.20, 0.47, 0.53, 0.34, -68, -12)


def qualification(pen):
    pen.disc(0.5, 0.57, 0.36)
    pen.disc(0.5, 0.57, 0.265, 0)
    pen.box(0.40, 0.06, 0.60, 0.14, 0.03)
    pen.box(0.46, 0.10, 0.54, 0.24)
    pen.line(0.09, (0.78, 0.25), (0.82, 0.21))
    pen.line(0.075, (0.5, 0.57), (0.62, 0.43))


def race_start(pen):
    pen.box(0.08, 0.28, 0.92, 0.72, 0.10)
    for lamp in range(3):
        pen.disc(0.235 + 0.265 * lamp, 0.5, 0.095, 0)
    pen.disc(0.765, 0.5, 0.06)
    pen.box(0.22, 0.10, 0.29, 0.30)
    pen.box(0.71, 0.10, 0.78, 0.30)


def overtaking(pen):
    for lift in (0.0, 0.30):
        pen.polygon((0.5, 0.12 + lift), (0.86, 0.42 + lift), (0.86, 0.60 + lift), (0.5, 0.31 + lift), (0.14, 0.60 + lift), (0.14, 0.42 + lift))


def defending(pen):
    outline = ((0.5, 0.06), (0.86, 0.18), (0.84, 0.52), (0.72, 0.76), (0.5, 0.94), (0.28, 0.76), (0.16, 0.52), (0.14, 0.18))
    pen.polygon(*outline)
    pen.polygon(*((0.5 + (x - 0.5) * 0.70, 0.49 + (y - 0.49) * 0.72) for x, y in outline), ink=0)
    pen.polygon(*((0.5 + (x - 0.5) * 0.45, 0.49 + (y - 0.49) * 0.48) for x, y in outline))


def stamina(pen):
    pen.disc(0.32, 0.34, 0.21)
    pen.disc(0.68, 0.34, 0.21)
    pen.polygon((0.125, 0.42), (0.32, 0.30), (0.68, 0.30), (0.875, 0.42), (0.5, 0.90))
    pen.line(0.06, (0.10, 0.50), (0.36, 0.50), (0.44, 0.34), (0.55, 0.64), (0.62, 0.50), (0.90, 0.50), ink=0)


SIGNS = {
    "SPEED": speed,
    "CORNERING": cornering,
    "STABILITY": stability,
    "TIRE_DEGRADATION": tire_degradation,
    "BRAKING": braking,
    "QUALIFICATION": qualification,
    "RACE_START": race_start,
    "OVERTAKING": overtaking,
    "DEFENDING": defending,
    "STAMINA": stamina,
}


def sign(stat, size):
    """A mask of the stat's sign."""
    pen = Pen(size)
    SIGNS[stat](pen)
    return pen.mask()
