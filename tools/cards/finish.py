"""Makes pictures as the game loads them: softer at the foot, few colours, each at its address."""

import subprocess
from dataclasses import dataclass

import numpy as np
from PIL import Image

import tables


@dataclass(frozen=True)
class Sheet:
    """A folder of sprites with one address."""

    Folder: str
    Size: tuple
    FadeFrom: float = 1.0  # share of the height from which a picture fades out: a name stands there
    FadeTo: float = 0.985  # and at which nothing is left of it
    FadesAside: bool = False  # what reaches beyond the picture isn't sawn off


RIDER = (640, 800)
FIRST_NAME = 0.895  # share of the height at which it begins
SIDE = 0.1  # share of the width over which it fades aside
SHEETS = {
    "IMG_RIDER_COMMON": Sheet("riders/common", RIDER, 0.67, FIRST_NAME, True),
    "IMG_RIDER_RARE": Sheet("riders/rare", RIDER, 0.71, FIRST_NAME, True),
    "IMG_RIDER_EPIC": Sheet("riders/epic", RIDER, 0.69, FIRST_NAME, True),
    "IMG_RIDER_LEGENDARY": Sheet("riders/legendary", RIDER, 0.78, FIRST_NAME),
    "IMG_BIKES": Sheet("bikes/cards", RIDER, 0.84, FadesAside=True),
    "IMG_SIDE_BIKES": Sheet("bikes/sides", (640, 400)),
    "IMG_PARTS": Sheet("parts", (640, 640)),
    "IMG_DRINKS": Sheet("drinks", (480, 640)),
    "IMG_BOOSTER": Sheet("packs", (480, 640)),
}
ENGINEER = Sheet("people", RIDER, 0.86)
REWARDS = Sheet("rewards", (512, 512))  # these have an address each


def save(picture, path, colours=256, dither=0.45):
    """As few bytes as so many colours with their transparency need."""
    path.parent.mkdir(parents=True, exist_ok=True)
    picture.save(path)
    command = ["pngquant", "--force", "--speed", "1", "--strip", f"--floyd={dither}", "--output", path, colours, path]
    subprocess.run([str(word) for word in command], check=True)


def set_sheet(folder, address):
    (tables.PICTURES / folder).mkdir(parents=True, exist_ok=True)
    (tables.PICTURES / folder / "folder.asset").write_text(f'{{ "Sheet": "{address}" }}\n')


def set_address(path, address):
    path.with_name(path.name + ".asset").write_text(f'{{ "Address": "{address}" }}\n')


def scaled(pixels, sheet):
    """Rows of colours in the sheet's size, with their transparency multiplied in, so that no dark edge
    is left."""
    pixels = np.array(pixels, dtype=np.float32)
    pixels[..., :3] *= pixels[..., 3:]
    channels = [
        np.asarray(Image.fromarray(pixels[..., channel]).resize(sheet.Size, Image.LANCZOS)) for channel in range(4)
    ]
    pixels = np.clip(np.stack(channels, axis=-1), 0, 1)
    alpha = pixels[..., 3:]
    pixels[..., :3] = np.where(alpha > 0.002, pixels[..., :3] / np.maximum(alpha, 0.002), 0)
    return faded(pixels, sheet)


def faded(pixels, sheet):
    """A picture of rows of colours, transparent at its foot and perhaps at its sides."""
    down = (np.arange(sheet.Size[1]) + 0.5) / sheet.Size[1]
    gone = np.clip((down - sheet.FadeFrom) / max(sheet.FadeTo - sheet.FadeFrom, 0.001), 0, 1)
    pixels[..., 3] *= (1 - gone * gone * (3 - 2 * gone))[:, None]
    if sheet.FadesAside:
        across = (np.arange(sheet.Size[0]) + 0.5) / sheet.Size[0]
        there = np.clip(np.minimum(across, 1 - across) / SIDE, 0, 1)
        pixels[..., 3] *= there * there * (3 - 2 * there)
    return Image.fromarray((np.clip(pixels, 0, 1) * 255 + 0.5).astype(np.uint8))
