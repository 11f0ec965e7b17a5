"""Draws the stats' icons and the teams' badges."""

from PIL import Image, ImageDraw, ImageFilter, ImageFont

import finish
import stats
import tables
from make_numbers import LETTERS

BADGE = 192
FINE = 4


def draw_stat(stat, size=96):
    """White, so that a screen can tint it."""
    picture = Image.new("RGBA", (size, size), "#FFFFFF")
    picture.putalpha(stats.sign(stat, size))
    return picture


def draw_badge(bike, name):
    """A slanted shield in the team's colours with its initial."""
    side = BADGE * FINE
    main, (second, accent) = bike["Color"], bike["SubColors"]

    def shield(inset):
        page = Image.new("L", (side, side))
        points = ((0.16, 0.05), (0.98, 0.05), (0.90, 0.66), (0.48, 0.97), (0.06, 0.70))
        middle = (0.52, 0.47)
        shrunk = [(middle[0] + (x - middle[0]) * (1 - inset), middle[1] + (y - middle[1]) * (1 - inset)) for x, y in points]
        ImageDraw.Draw(page).polygon([(x * side, y * side) for x, y in shrunk], fill=255)
        return page.filter(ImageFilter.GaussianBlur(FINE * 2)).point(lambda value: 255 if value > 127 else 0)

    picture = Image.new("RGBA", (side, side), "#0B0D12")
    picture.putalpha(shield(0.0))
    picture.paste(Image.new("RGBA", (side, side), "#F4F6FA"), mask=shield(0.05))
    face = Image.new("RGBA", (side, side), main)
    draw = ImageDraw.Draw(face)
    draw.polygon([(0, 0.80 * side), (side, 0.52 * side), (side, side), (0, side)], fill=second)
    draw.polygon([(0, 0.74 * side), (side, 0.46 * side), (side, 0.49 * side), (0, 0.77 * side)], fill=accent)
    picture.paste(face, mask=shield(0.13))
    font = ImageFont.truetype(LETTERS, round(0.70 * side))
    ink, edge = ("#FFFFFF", "#14161C") if _light(main) < 0.62 else ("#14161C", "#FFFFFF")
    ImageDraw.Draw(picture).text((0.50 * side, 0.44 * side), name[0], ink, font, "mm", stroke_width=3 * FINE, stroke_fill=edge)
    return picture.resize((BADGE, BADGE), Image.LANCZOS)


def _light(colour):
    return sum(int(colour[i : i + 2], 16) * share for i, share in ((1, 0.3), (3, 0.59), (5, 0.11))) / 255


def cut_currencies():
    """Tickets and spins look in a reward as they do within texts."""
    finish.set_sheet("currencies", "Velomark_SpriteSheet")
    icons, side = Image.open(tables.PICTURES / "TextIcons.png").convert("RGBA"), 96
    for number in (5, 6, 7):
        left, top = number % 4 * side, number // 4 * side
        icon = icons.crop((left, top, left + side, top + side))
        finish.save(icon, tables.PICTURES / f"currencies/{number}.png")


def main():
    cut_currencies()
    finish.set_sheet("stats", "IMG_STATS")
    for stat in stats.SIGNS:
        finish.save(draw_stat(stat), tables.PICTURES / f"stats/{stat}.png", colours=32)
    finish.set_sheet("bikes/teams", "IMG_TEAMS")
    for bike in tables.read("BIKES"):
        finish.save(draw_badge(bike, bike["LiveryName"]), tables.PICTURES / f"bikes/teams/{bike['ID']}.png", colours=64)


if __name__ == "__main__":
    main()
