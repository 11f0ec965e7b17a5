"""Words and numbers as pictures with a clear ground."""

from functools import lru_cache

from PIL import Image, ImageDraw, ImageFont

BOLD_ITALIC = "/usr/share/fonts/truetype/roboto/unhinted/RobotoCondensed-BoldItalic.ttf"
LETTER_HEIGHT = 160  # pixels; capitals are somewhat lower


@lru_cache(maxsize=None)
def _font(height):
    return ImageFont.truetype(BOLD_ITALIC, height)


def word(text, colour):
    """The word without any margin."""
    font = _font(LETTER_HEIGHT)
    left, top, right, bottom = font.getbbox(text)
    picture = Image.new("RGBA", (right - left, bottom - top), colour + "00")
    ImageDraw.Draw(picture).text((-left, -top), text, colour, font)
    return picture
