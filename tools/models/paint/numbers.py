"""Race numbers 0 to 99 in one picture, ten in a row, the first at the top left."""

from PIL import Image, ImageDraw

from paint import lettering

TILE = 96  # pixels
INK = 16  # near black
MARGIN = 13
FRAME = 4  # sets a white plate off from a white bike


def paint(path):
    sheet = Image.new("L", (10 * TILE, 10 * TILE), 255)
    for number in range(100):
        sheet.paste(_tile(number), (number % 10 * TILE, number // 10 * TILE))
    sheet.quantize(16).save(path, optimize=True)


def _tile(number):
    tile = Image.new("L", (TILE, TILE), 255)
    ImageDraw.Draw(tile).rectangle((0, 0, TILE - 1, TILE - 1), outline=INK, width=FRAME)
    digits = lettering.word(str(number))
    digits.thumbnail((TILE - 2 * MARGIN, TILE - 2 * MARGIN), Image.LANCZOS)
    tile.paste(INK, ((TILE - digits.width) // 2, (TILE - digits.height) // 2), digits)
    return tile
