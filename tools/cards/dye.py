"""Dyes the rendered parts: each rarity's metal, each series' colour. That takes a moment, where a
render for each card would take a minute. Run by `make`."""

import sys
from pathlib import Path

sys.path.append(str(Path(__file__).resolve().parents[1] / "models"))

import numpy as np
from PIL import Image

import finish
import tables
from paint.colours import rgb
from paint.teams import TEAMS

# The series whose parts are rendered, and the hue of their accents, in degrees.
RENDERED = {1: 1, 9: 178}
KINDS = ("ENGINE", "GEARBOX", "BRAKES", "SUSPENSION", "CHASSIS", "ELECTRONICS")

# Dark, middle and light of each metal.
METALS = {
    "COMMON": ("#14161A", "#7E848D", "#E4E7EB"),
    "RARE": ("#0A1626", "#6F9CCB", "#F2F9FF"),
    "EPIC": ("#150A24", "#8E68B8", "#F6E9FF"),
    "LEGENDARY": ("#1E0F02", "#D8901C", "#FFF0B8"),
}


def hue_of(colours):
    high, low = colours.max(axis=-1), colours.min(axis=-1)
    spread = np.maximum(high - low, 1e-6)
    red, green, blue = np.moveaxis(colours, -1, 0)
    sector = np.where(high == red, (green - blue) / spread % 6, np.where(high == green, (blue - red) / spread + 2, (red - green) / spread + 4))
    return sector * 60, (high - low) / np.maximum(high, 1e-6)


def ramp(light, colours):
    """Dark, middle and light by brightness."""
    dark, middle, bright = (rgb(colour) for colour in colours)
    light = light[..., None]
    return np.where(light < 0.5, dark + (middle - dark) * light * 2, middle + (bright - middle) * (light * 2 - 1))


def dyed(render, accent_hue, rarity, accent):
    pixels = np.asarray(render.convert("RGBA"), dtype=float) / 255
    colours, alpha = pixels[..., :3], pixels[..., 3:]
    hue, saturation = hue_of(colours)
    away = np.abs((hue - accent_hue + 180) % 360 - 180)
    is_accent = (np.clip((26 - away) / 8, 0, 1) * np.clip((saturation - 0.42) / 0.15, 0, 1))[..., None]
    light = colours @ (0.35, 0.45, 0.20)
    seen = light[alpha[..., 0] > 0.9]
    low, high = np.percentile(seen, (3, 97))
    metal = ramp(np.clip((light - low) / (high - low), 0, 1) ** 0.9, METALS[rarity])
    shade = np.clip(colours.max(axis=-1) / 0.85, 0, 1.25)[..., None]
    paint = np.clip(np.maximum(rgb(accent), 0.12) * shade + np.clip(shade - 1, 0, 1) * 0.6, 0, 1)
    result = np.concatenate([metal * (1 - is_accent) + paint * is_accent, alpha], axis=-1)
    return Image.fromarray((np.clip(result, 0, 1) * 255 + 0.5).astype(np.uint8))


def part(kind, rarity, series):
    source = 1 if series < 7 else 9
    render = Image.open(tables.RENDERS / f"parts/{kind}_{source}.png")
    return finish.finished(dyed(render, RENDERED[source], rarity, TEAMS[series - 1].Main), finish.SHEETS["IMG_PARTS"])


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
