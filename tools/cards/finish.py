"""Makes pictures as the game loads them: softer at the foot, few colours, each at its address."""

import subprocess
from dataclasses import dataclass

import numpy as np
from PIL import Image, ImageFilter

import tables


@dataclass(frozen=True)
class Sheet:
    """A folder of sprites with one address."""

    Folder: str
    Size: tuple
    FadeFrom: float = 1.0  # share of the height from which a picture fades out: a name stands there


RIDER = (320, 400)
SHEETS = {
    "IMG_RIDER_COMMON": Sheet("riders/common", RIDER, 0.74),
    "IMG_RIDER_RARE": Sheet("riders/rare", RIDER, 0.78),
    "IMG_RIDER_EPIC": Sheet("riders/epic", RIDER, 0.76),
    "IMG_RIDER_LEGENDARY": Sheet("riders/legendary", RIDER, 0.86),
    "IMG_BIKES": Sheet("bikes/cards", RIDER, 0.84),
    "IMG_SIDE_BIKES": Sheet("bikes/sides", (640, 400)),
    "IMG_PARTS": Sheet("parts", (256, 256)),
    "IMG_DRINKS": Sheet("drinks", (240, 320)),
    "IMG_BOOSTER": Sheet("packs", (240, 320)),
}
ENGINEER = Sheet("people", RIDER, 0.86)
REWARDS = Sheet("rewards", (192, 192))  # these have an address each


def save(picture, path, colours=160, dither=0.7):
    """As few bytes as so many colours with their transparency need."""
    path.parent.mkdir(parents=True, exist_ok=True)
    picture.save(path)
    command = ["pngquant", "--force", "--speed", "3", "--strip", f"--floyd={dither}", "--output", path, colours, path]
    subprocess.run([str(word) for word in command], check=True)


def set_sheet(folder, address):
    (tables.PICTURES / folder).mkdir(parents=True, exist_ok=True)
    (tables.PICTURES / folder / "folder.asset").write_text(f'{{ "Sheet": "{address}" }}\n')


def set_address(path, address):
    path.with_name(path.name + ".asset").write_text(f'{{ "Address": "{address}" }}\n')


def calmed(pixels, reach=4, patch=2, strength=0.035):
    """Without the grain of a quick render: each pixel becomes the mean of those nearby whose
    surroundings look like its own."""

    def blurred(values):
        total = np.cumsum(np.pad(values, ((patch + 1, patch), (0, 0)), mode="edge"), axis=0)
        values = total[2 * patch + 1 :] - total[: -2 * patch - 1]
        total = np.cumsum(np.pad(values, ((0, 0), (patch + 1, patch)), mode="edge"), axis=1)
        return (total[:, 2 * patch + 1 :] - total[:, : -2 * patch - 1]) / (2 * patch + 1) ** 2

    height, width = pixels.shape[:2]
    around = np.pad(pixels, ((reach, reach), (reach, reach), (0, 0)), mode="edge")
    result, weights = np.zeros_like(pixels), np.zeros((height, width, 1), dtype=np.float32)
    for down in range(2 * reach + 1):
        for across in range(2 * reach + 1):
            other = around[down : down + height, across : across + width]
            unlike = blurred(((pixels - other) ** 2).mean(axis=-1))
            weight = np.exp(-np.maximum(unlike - strength**2 * 0.5, 0) / strength**2 * 2.5)[..., None]
            result += weight * other
            weights += weight
    return result / weights


def finished(render, sheet):
    """Scaled with its transparency multiplied in, so that no dark edge is left."""
    pixels = np.asarray(render.convert("RGBA"), dtype=np.float32) / 255
    pixels[..., :3] *= pixels[..., 3:]
    pixels = calmed(pixels)
    channels = [
        np.asarray(Image.fromarray(pixels[..., channel]).resize(sheet.Size, Image.LANCZOS)) for channel in range(4)
    ]
    pixels = np.clip(np.stack(channels, axis=-1), 0, 1)
    alpha = pixels[..., 3:]
    pixels[..., :3] = np.where(alpha > 0.002, pixels[..., :3] / np.maximum(alpha, 0.002), 0)
    return faded(pixels, sheet)


def faded(pixels, sheet):
    """A picture of rows of colours, transparent at its foot."""
    down = (np.arange(sheet.Size[1]) + 0.5) / sheet.Size[1]
    gone = np.clip((down - sheet.FadeFrom) / max(0.985 - sheet.FadeFrom, 0.001), 0, 1)
    pixels[..., 3] *= (1 - gone * gone * (3 - 2 * gone))[:, None]
    picture = Image.fromarray((np.clip(pixels, 0, 1) * 255 + 0.5).astype(np.uint8))
    colours = picture.convert("RGB").filter(ImageFilter.UnsharpMask(1.0, 45, 2))
    return Image.merge("RGBA", (*colours.split(), picture.getchannel("A")))
