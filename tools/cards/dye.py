"""Dyes the rendered parts: each rarity's metal, each series' colour. That takes a moment, where a
render for each card would take minutes. Run by `make`."""

import sys
from functools import cache
from pathlib import Path

sys.path.append(str(Path(__file__).resolve().parents[1] / "models"))

import numpy as np
from PIL import Image

import finish
import tables
from paint.colours import rgb
from paint.teams import TEAMS

KINDS = ("ENGINE", "GEARBOX", "BRAKES", "SUSPENSION", "CHASSIS", "ELECTRONICS")

# Dark, middle and light of each metal.
METALS = {
    "COMMON": ("#14161A", "#7E848D", "#E4E7EB"),
    "RARE": ("#0A1626", "#6F9CCB", "#F2F9FF"),
    "EPIC": ("#150A24", "#8E68B8", "#F6E9FF"),
    "LEGENDARY": ("#1E0F02", "#D8901C", "#FFF0B8"),
}


def ramp(light, colours):
    """Dark, middle and light by brightness."""
    dark, middle, bright = (rgb(colour) for colour in colours)
    light = light[..., None]
    return np.where(light < 0.5, dark + (middle - dark) * light * 2, middle + (bright - middle) * (light * 2 - 1))


def smooth(pixels, reach=3, most_apart=0.05):
    """Without the last grain of the lamps: a pixel is the mean of those around it that look like it."""
    total, weight = np.zeros_like(pixels), np.zeros(pixels.shape[:2])
    for down in range(-reach, reach + 1):
        for across in range(-reach, reach + 1):
            other = np.roll(pixels, (down, across), (0, 1))
            apart = np.abs(other - pixels).max(axis=-1) / most_apart
            share = np.exp(-(apart**2) - (down**2 + across**2) / reach**2)
            total += other * share[..., None]
            weight += share
    return total / weight[..., None]


@cache
def taken(kind, model):
    """What Blender has left of a model: its picture in grey, and its masks."""
    source = tables.RENDERS / f"parts/{kind}_{model}.png"
    render, masks = (
        np.asarray(Image.open(path).convert("RGBA"), dtype=np.float32) / 255
        for path in (source, source.with_stem(source.stem + "_masks"))
    )
    return smooth(render), masks


def dyed(render, masks, rarity, accent):
    """Metal takes the rarity's colours by its brightness, plain metal a breath of them; paint is
    grey paint times its colour. The rest stays as it is."""
    colours, alpha = render[..., :3] * 1.17, render[..., 3:]  # the studio takes them a little dark
    is_metal, is_plain, is_paint = np.moveaxis(masks[..., :3], -1, 0)[..., None]
    light = colours @ (0.35, 0.45, 0.20)
    low, high = np.percentile(light[is_metal[..., 0] > 0.9], (2, 97))
    metal = ramp(np.clip((light - low) / (high - low), 0, 1) ** 0.85, METALS[rarity])
    plain = colours * 0.8 + metal * 0.2
    shade = light[..., None] / 0.86
    paint = np.clip(rgb(accent), 0.12, 0.94) * np.minimum(shade, 1.1) + np.clip(shade - 1.02, 0, 1) * 0.7
    rest = 1 - is_metal - is_plain - is_paint
    result = metal * is_metal + plain * is_plain + paint * is_paint + colours * rest
    return np.concatenate([np.clip(result, 0, 1), alpha], axis=-1)


def part(kind, rarity, series):
    render, masks = taken(kind, (series - 1) // 3 * 3 + 2)  # three series share one
    return finish.scaled(dyed(render, masks, rarity, TEAMS[series - 1].Main), finish.SHEETS["IMG_PARTS"])


def main():
    finish.set_sheet("parts", "IMG_PARTS")
    for row in tables.read("BIKEPARTS"):
        picture = part(row["BikePartType"], row["Rarity"], row["SerieID"])
        finish.save(picture, tables.PICTURES / f"parts/{row['ID']}.png")
    for kind in KINDS:
        path = tables.PICTURES / f"parts/placeholders/IMG_PARTS_PLACEHOLDER_{kind}.png"
        finish.save(part(kind, "COMMON", 5), path)
        finish.set_address(path, path.stem)


if __name__ == "__main__":
    main()
