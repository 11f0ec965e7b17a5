"""Paints the plates that cards lie on: steel, blue anodised, violet carbon, gold. Glow, bevelled edge
and shadow are in the picture, so that a card is drawn with one image. Rarer plates also have more
corners cut off: one tells them apart without seeing colours."""

import numpy as np
from PIL import Image, ImageChops, ImageDraw, ImageFilter

import finish
import tables

PLATE = (312, 440)  # reference units; a pixel each
MARGIN = 12  # around the plate, for its shadow
FINE = 3  # painted so many times larger
CUT, ROUND = 34, 20

# Light and dark of the metal, its edge, and which corners are cut: top left, top right, bottom
# right, bottom left.
GROUNDS = {
    "COMMON": ("#AEB6C2", "#2F343E", "#E3E8EF", ()),
    "RARE": ("#3E9BF0", "#0B2747", "#A9DAFF", (1,)),
    "EPIC": ("#8B4BEA", "#1A0B38", "#D9BBFF", (1, 3)),
    "LEGENDARY": ("#FFCE55", "#4F2E05", "#FFF0BE", (0, 1, 2, 3)),
}


def colour(text):
    return np.array([int(text[i : i + 2], 16) for i in (1, 3, 5)], dtype=float)


def outline(cut, inset=0.0):
    """The plate's shape as a mask, with its edge moved inwards."""
    width, height = ((side + 2 * MARGIN) * FINE for side in PLATE)
    mask = Image.new("L", (width, height))
    draw = ImageDraw.Draw(mask)
    first = (MARGIN + inset) * FINE
    right, bottom = width - first - 1, height - first - 1
    draw.rounded_rectangle((first, first, right, bottom), (ROUND - inset * 0.5) * FINE, fill=255)
    reach = (CUT - inset * 0.58) * FINE
    corners = ((first, first, 1, 1), (right, first, -1, 1), (right, bottom, -1, -1), (first, bottom, 1, -1))
    for number in cut:
        x, y, across, down = corners[number]
        far = 4 * across, 4 * down
        draw.polygon(
            [(x - far[0], y - far[1]), (x + across * reach, y - far[1]), (x - far[0], y + down * reach)], fill=0
        )
    return mask


def brushed(random, shape, length, slope=0.0):
    """Scratches along the metal."""
    noise = random.normal(size=(shape[0], shape[1] + length))
    total = np.cumsum(noise, axis=1)
    lines = (total[:, length:] - total[:, :-length]) / np.sqrt(length)
    if slope:
        for column in range(shape[1]):
            lines[:, column] = np.roll(lines[:, column], int(slope * column))
    return lines


def carbon(x, y, size):
    """Twill: bundles that run over two and under two."""
    column, row = np.floor(x / size), np.floor(y / size)
    is_warp = (column + row) % 4 < 2
    along = np.where(is_warp, x, y) / size % 1
    return np.where(is_warp, 0.30, -0.22) + 0.30 * np.sin(np.pi * along)


def metal(rarity, x, y, random):
    """Lighter and darker than the plain gradient, as shares. x and y run from 0 to 1."""
    sweep = np.exp(-(((x - 0.72 + 0.45 * y) / 0.10) ** 2)) + 0.6 * np.exp(-(((x - 0.98 + 0.45 * y) / 0.05) ** 2))
    if rarity == "COMMON":
        return 0.050 * brushed(random, x.shape, 260) + 0.16 * sweep
    if rarity == "RARE":
        return 0.030 * brushed(random, x.shape, 420, slope=-0.45) + 0.30 * sweep
    if rarity == "EPIC":
        return 0.26 * carbon(x * 312, y * 440, 13) + 0.24 * sweep
    angle = np.arctan2(y - 0.40, (x - 0.5) * 0.71)
    rays = np.clip(np.sin(angle * 18) * 6, -1, 1)
    return 0.055 * rays + 0.018 * brushed(random, x.shape, 300) + 0.26 * sweep


def paint(rarity):
    light, dark, edge, cut = GROUNDS[rarity]
    plate = outline(cut)
    height, width = plate.height, plate.width
    down, across = np.mgrid[0:height, 0:width].astype(float)
    x = (across / FINE - MARGIN) / PLATE[0]
    y = (down / FINE - MARGIN) / PLATE[1]
    glow = np.exp(-(((x - 0.5) / 0.46) ** 2 + ((y - 0.34) / 0.30) ** 2))
    # The foot is dark: name and bar stand there.
    share = np.clip(0.50 - 0.42 * y + 0.52 * glow - 0.35 * np.clip((y - 0.66) / 0.2, 0, 1), 0.02, 1.15)
    share = share * (1 + metal(rarity, x, y, np.random.default_rng(7)))
    face = colour(dark) + (colour(light) - colour(dark)) * share[..., None]

    def ring(outer, inner):
        return np.asarray(ImageChops.subtract(outline(cut, outer), outline(cut, inner)), dtype=float)[..., None] / 255

    def mix(over, cover):
        return face * (1 - cover) + over * cover

    face = mix(colour(dark) * 0.45, ring(3.2, 4.6) * 0.8)
    shine = np.clip(1.05 - 0.85 * y - 0.25 * np.abs(x - 0.3), 0.18, 1)[..., None]
    face = mix(colour(dark) + (colour(edge) - colour(dark)) * shine, ring(0, 3.2))
    if rarity == "LEGENDARY":
        face = mix(colour(edge) * shine, ring(8, 9.4) * 0.75)

    shadow = ImageChops.offset(plate, 0, 4 * FINE).filter(ImageFilter.GaussianBlur(4.5 * FINE))
    picture = Image.new("RGBA", plate.size, (6, 8, 12, 0))
    picture.putalpha(shadow.point(lambda value: value * 0.62))
    top = Image.fromarray(np.clip(face, 0, 255).astype(np.uint8)).convert("RGBA")
    top.putalpha(plate)
    picture.alpha_composite(top)
    return picture.resize((width // FINE, height // FINE), Image.LANCZOS)


def main():
    for rarity in GROUNDS:
        path = tables.PICTURES / f"cards/BG_{rarity}.png"
        finish.save(paint(rarity), path, colours=256, dither=1)
        finish.set_address(path, f"BG_{rarity}")


if __name__ == "__main__":
    main()
