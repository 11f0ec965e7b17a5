"""Halves the finished pictures of riders and parts, for cards in long lists: a hundred large ones wouldn't fit
into a phone's memory."""

import numpy as np
from PIL import Image

import finish
import tables

ADDRESSES = ("IMG_RIDER_COMMON", "IMG_RIDER_RARE", "IMG_RIDER_EPIC", "IMG_RIDER_LEGENDARY", "IMG_PARTS")


def halved(picture):
    """Clear pixels lend no colour to those beside them."""
    pixels = np.asarray(picture.convert("RGBA"), dtype=np.float32) / 255
    pixels = np.concatenate([pixels[..., :3] * pixels[..., 3:], pixels[..., 3:]], axis=-1)
    height, width = pixels.shape[0] // 2, pixels.shape[1] // 2
    mean = pixels.reshape(height, 2, width, 2, 4).mean(axis=(1, 3))
    mean[..., :3] /= np.maximum(mean[..., 3:], 1e-4)
    return Image.fromarray((np.clip(mean, 0, 1) * 255 + 0.5).astype(np.uint8))


def main():
    for address in ADDRESSES:
        folder = finish.SHEETS[address].Folder
        finish.set_sheet(f"{folder}/small", f"{address}_SMALL")
        for path in (tables.PICTURES / folder).glob("*.png"):
            finish.save(halved(Image.open(path)), path.parent / "small" / path.name)


if __name__ == "__main__":
    main()
