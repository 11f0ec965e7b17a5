"""Draws the leagues' badges and the sponsors' marks."""

import math

from PIL import Image, ImageDraw, ImageFont

import finish
import tables
from make_numbers import LETTERS

FINE = 4
BADGE = 512
MARK = (512, 104)
INK, EDGE = "#FFFFFF", "#0B0D12"


def _polygon(corners, radius, turn=-90.0, middle=(0.5, 0.5)):
    return [
        (middle[0] + radius * math.cos(math.radians(turn + 360 * i / corners)),
         middle[1] + radius * math.sin(math.radians(turn + 360 * i / corners)))
        for i in range(corners)
    ]


def _cushion(corners, radius):
    """A square with round corners and sides."""
    turns = [2 * math.pi * i / corners for i in range(corners)]
    share = lambda wave: 0.5 + radius * math.copysign(abs(wave) ** 0.4, wave)
    return [(share(math.cos(turn)), share(math.sin(turn))) for turn in turns]


# Each league has an outline of its own, so that its badge is known by its shadow alone.
OUTLINES = (
    _polygon(96, 0.47),
    _cushion(96, 0.44),
    _polygon(6, 0.49),
    [(0.24, 0.06), (0.99, 0.06), (0.76, 0.94), (0.01, 0.94)],
    [(0.06, 0.06), (0.94, 0.06), (0.94, 0.58), (0.50, 0.98), (0.06, 0.58)],
    [point for pair in zip(_polygon(8, 0.50), _polygon(8, 0.40, -67.5)) for point in pair],
)


def _shrunk(points, share):
    return [(0.5 + (x - 0.5) * share, 0.5 + (y - 0.5) * share) for x, y in points]


def _gravel(draw):
    for x, y, r in ((0.36, 0.60, 0.13), (0.64, 0.60, 0.13), (0.50, 0.36, 0.13)):
        draw.polygon(_polygon(7, r, 20, (x, y)))


def _asphalt(draw):
    draw.polygon([(0.40, 0.20), (0.60, 0.20), (0.80, 0.80), (0.20, 0.80)])
    for top, bottom, wide in ((0.26, 0.38, 0.025), (0.46, 0.60, 0.032), (0.67, 0.80, 0.042)):
        draw.polygon([(0.5 - wide, top), (0.5 + wide, top), (0.5 + wide * 1.2, bottom), (0.5 - wide * 1.2, bottom)], hole=True)


def _kerb(draw):
    for i in range(3):
        left = 0.20 + i * 0.22
        draw.polygon([(left + 0.08, 0.32), (left + 0.22, 0.32), (left + 0.14, 0.68), (left, 0.68)])


def _slipstream(draw):
    for top, left, right in ((0.26, 0.40, 0.80), (0.45, 0.20, 0.74), (0.64, 0.34, 0.62)):
        draw.polygon([(left + 0.03, top), (right + 0.03, top), (right, top + 0.11), (left, top + 0.11)])


def _apex(draw):
    arc = lambda radius: [(0.80 - radius * math.cos(a), 0.80 - radius * math.sin(a)) for a in (i * math.pi / 40 for i in range(21))]
    draw.polygon(_moved(arc(0.56) + arc(0.40)[::-1], -0.06, -0.10))
    draw.polygon(_moved(_polygon(24, 0.09, 0, (0.68, 0.68)), -0.06, -0.10))


def _summit(draw):
    draw.polygon([(0.14, 0.74), (0.44, 0.22), (0.58, 0.46), (0.66, 0.36), (0.86, 0.74)])
    draw.polygon([(0.44, 0.33), (0.52, 0.47), (0.44, 0.54), (0.36, 0.47)], hole=True)


def _moved(points, right, down):
    return [(x + right, y + down) for x, y in points]


SIGNS = (_gravel, _asphalt, _kerb, _slipstream, _apex, _summit)


class Stencil:
    """Shapes in shares of a square, drawn into a mask."""

    def __init__(self, side):
        self.side = side
        self.mask = Image.new("L", (side, side))
        self._draw = ImageDraw.Draw(self.mask)

    def polygon(self, points, hole=False):
        self._draw.polygon([(x * self.side, y * self.side) for x, y in points], fill=0 if hole else 255)


def _area(points, side):
    stencil = Stencil(side)
    stencil.polygon(points)
    return stencil.mask


def _gradient(upper, lower, side):
    """From light to deep, as the game draws its areas."""
    column = Image.new("RGB", (1, 2))
    column.putdata([tuple(int(colour[i : i + 2], 16) for i in (1, 3, 5)) for colour in (upper, lower)])
    return column.resize((side, side), Image.BILINEAR)


def draw_league(league):
    side = BADGE * FINE
    outline = OUTLINES[league["ID"]]
    picture = Image.new("RGBA", (side, side), EDGE)
    picture.putalpha(_area(outline, side))
    picture.paste(Image.new("RGB", (side, side), league["GradientColor"][0]), mask=_area(_shrunk(outline, 0.93), side))
    picture.paste(_gradient(*league["GradientColor"], side), mask=_area(_shrunk(outline, 0.82), side))
    sign = Stencil(side)
    SIGNS[league["ID"]](sign)
    small = round(side * 0.88)
    corner = (side - small) // 2
    picture.paste(Image.new("RGB", (small, small), INK), (corner, corner), sign.mask.resize((small, small), Image.LANCZOS))
    return picture.resize((BADGE, BADGE), Image.LANCZOS)


def _emblem(number, side):
    """The sign before a sponsor's name."""
    emblem = Stencil(side)
    if number == 0:  # a flame of two strokes
        emblem.polygon([(0.10, 0.90), (0.52, 0.08), (0.66, 0.36), (0.38, 0.90)])
        emblem.polygon([(0.50, 0.90), (0.72, 0.48), (0.94, 0.90)])
    elif number == 1:  # a ring, open to the right
        emblem.polygon(_polygon(48, 0.44))
        emblem.polygon(_polygon(48, 0.24), hole=True)
        emblem.polygon([(0.5, 0.5), (1.0, 0.28), (1.0, 0.72)], hole=True)
    elif number == 2:  # three bricks
        for box in ((0.08, 0.14, 0.92, 0.42), (0.08, 0.54, 0.46, 0.86), (0.56, 0.54, 0.92, 0.86)):
            emblem.polygon([(box[0], box[1]), (box[2], box[1]), (box[2], box[3]), (box[0], box[3])])
    elif number == 3:  # a sun
        for i in range(8):
            emblem.polygon(_moved(_polygon(3, 0.12, 45 * i, (0.5 + 0.36 * math.cos(math.radians(45 * i)), 0.5 + 0.36 * math.sin(math.radians(45 * i)))), 0, 0))
        emblem.polygon(_polygon(32, 0.22))
    elif number == 4:  # a needle that points north
        emblem.polygon([(0.50, 0.04), (0.74, 0.94), (0.50, 0.74), (0.26, 0.94)])
    else:  # two waves
        for top in (0.22, 0.54):
            crest = [(0.06 + 0.88 * i / 24, top + 0.09 * math.sin(i / 24 * 4 * math.pi)) for i in range(25)]
            emblem.polygon(crest + _moved(crest, 0, 0.18)[::-1])
    return emblem.mask


def draw_sponsor(season):
    width, height = MARK[0] * FINE, MARK[1] * FINE
    picture = Image.new("RGBA", (width, height), INK)
    ink = Image.new("L", (width, height))
    side = round(height * 0.78)
    gap = (height - side) // 2
    emblem = _emblem(season["ID"], side)
    ink.paste(emblem, (0, gap))
    start = side + gap * 2
    name, size = season["SponsorName"].upper(), round(height * 0.92)
    while ImageFont.truetype(LETTERS, size).getlength(name) > width - start - gap:
        size -= FINE
    ImageDraw.Draw(ink).text((start, height * 0.5), name, 255, ImageFont.truetype(LETTERS, size), "lm")
    # Names differ in length, and screens centre the picture.
    mark = ink.crop(ink.getbbox())
    ink = Image.new("L", (width, height))
    ink.paste(mark, ((width - mark.width) // 2, (height - mark.height) // 2))
    picture.putalpha(ink)
    return picture.resize(MARK, Image.LANCZOS)


def main():
    for league in tables.read("LEAGUES"):
        path = tables.PICTURES / f"leagues/{league['ID']}.png"
        finish.save(draw_league(league), path, colours=128)
        finish.set_address(path, league["IconAddress"])
    for season in tables.read("SEASONS"):
        path = tables.PICTURES / f"sponsors/{season['SponsorName']}.png"
        finish.save(draw_sponsor(season), path, colours=16)
        finish.set_address(path, season["SponsorLogo"])


if __name__ == "__main__":
    main()
