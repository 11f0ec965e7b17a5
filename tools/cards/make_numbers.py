"""Draws the race numbers that stand large behind the riders."""

import numpy as np
from PIL import Image, ImageDraw, ImageFilter, ImageFont

import finish
import tables

LETTERS = "/usr/share/fonts/truetype/roboto/unhinted/RobotoCondensed-BoldItalic.ttf"
SIZE = (256, 224)
LAST = 25
FINE = 3


def draw(number):
    """White, fading downwards into the metal, with a bright edge."""
    width, height = (side * FINE for side in SIZE)
    font = ImageFont.truetype(LETTERS, 268 * FINE)
    digits = Image.new("L", (width, height))
    text = str(number)
    left, top, right, bottom = font.getbbox(text)
    scale = min(1, (width - 12 * FINE) / (right - left))
    mark = Image.new("L", (right - left, bottom - top))
    ImageDraw.Draw(mark).text((-left, -top), text, 255, font)
    mark = mark.resize((round(mark.width * scale), mark.height), Image.LANCZOS)
    digits.paste(mark, ((width - mark.width) // 2, (height - mark.height) // 2))
    inner = np.asarray(digits.filter(ImageFilter.MinFilter(4 * FINE + 1)), dtype=float) / 255
    outer = np.asarray(digits, dtype=float) / 255
    down = np.linspace(0, 1, height)[:, None]
    alpha = inner * (0.62 - 0.40 * down) + (outer - inner) * (0.95 - 0.45 * down)
    picture = Image.new("RGBA", (width, height), "#FFFFFF")
    picture.putalpha(Image.fromarray((alpha * 255).astype(np.uint8)))
    return picture.resize(SIZE, Image.LANCZOS)


def main():
    finish.set_sheet("numbers", "PILOT_NUM_2026")
    for number in range(1, LAST + 1):
        finish.save(draw(number), tables.PICTURES / f"numbers/{number}.png", colours=64)


if __name__ == "__main__":
    main()
