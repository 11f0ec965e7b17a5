"""Race numbers 0 to 99 in one picture, ten in a row, the first at the top left."""

from PIL import Image

from paint import lettering

TILE = 96  # pixels
INK = 16  # near black
MARGIN = 9  # keeps the neighbours' digits out of small copies


def paint(path):
    sheet = Image.new("L", (10 * TILE, 10 * TILE), 255)
    for number in range(100):
        digits = lettering.word(str(number))
        scale = min((TILE - 2 * MARGIN) / digits.width, (TILE - 2 * MARGIN) / digits.height)
        digits = digits.resize(
            (round(digits.width * scale), round(digits.height * scale)), Image.LANCZOS
        )
        corner = (
            number % 10 * TILE + (TILE - digits.width) // 2,
            number // 10 * TILE + (TILE - digits.height) // 2,
        )
        sheet.paste(INK, corner, digits)
    sheet.quantize(16).save(path, optimize=True)
