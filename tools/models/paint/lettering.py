"""Words and numbers to be pasted in any colour."""

from functools import lru_cache

from PIL import Image, ImageDraw, ImageFont

BOLD_ITALIC = "/usr/share/fonts/truetype/roboto/unhinted/RobotoCondensed-BoldItalic.ttf"
LETTER_HEIGHT = 160  # pixels; capitals are somewhat lower


@lru_cache(maxsize=None)
def _font(height):
    return ImageFont.truetype(BOLD_ITALIC, height)


def word(text):
    """A mask of the word without any margin."""
    font = _font(LETTER_HEIGHT)
    left, top, right, bottom = font.getbbox(text)
    mask = Image.new("L", (right - left, bottom - top))
    ImageDraw.Draw(mask).text((-left, -top), text, 255, font)
    return mask
