"""Tyres, told apart by the stripe on their side walls. The picture runs from the left bead over
the tread to the right bead, and twice around the wheel."""

import numpy as np
from PIL import Image

from paint.colours import rgb

WIDTH, HEIGHT = 512, 128  # pixels
RUBBER = "#1E1F22"
GROOVE = "#0B0C0E"

# Where the stripe lies, as a share of the way from a bead to the middle of the tread.
STRIPE = (0.17, 0.34)

COMPOUNDS = {
    "SOFT": ("#F0282D", False),
    "MEDIUM": ("#FFD21F", False),
    "HARD": ("#F5F7FA", False),
    "SOFT_RAIN": ("#2FD06A", True),
    "MEDIUM_RAIN": ("#2E8BFF", True),
}


def paint_all(folder):
    folder.mkdir(parents=True, exist_ok=True)
    for name, (stripe, has_grooves) in COMPOUNDS.items():
        _paint(stripe, has_grooves).quantize(32, dither=0).save(
            folder / f"{name}.png", optimize=True
        )


def _paint(stripe, has_grooves):
    around = (np.arange(WIDTH) + 0.5) / WIDTH
    across = ((np.arange(HEIGHT) + 0.5) / HEIGHT)[:, None]
    from_bead = np.minimum(across, 1 - across) * 2
    picture = np.empty((HEIGHT, WIDTH, 3))
    picture[:] = rgb(RUBBER)
    if has_grooves:
        slanted = (around * 9 + np.abs(across - 0.5) * 3.2) % 1.0 < 0.22
        picture[slanted & (from_bead > 0.5) & (from_bead < 0.94)] = rgb(GROOVE)
    # A gap in the stripe shows that the wheel turns.
    striped = (from_bead > STRIPE[0]) & (from_bead < STRIPE[1]) & (around > 0.16)
    picture[striped] = rgb(stripe)
    return Image.fromarray((picture * 255 + 0.5).astype(np.uint8))
