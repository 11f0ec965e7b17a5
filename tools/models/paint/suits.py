"""The riders' leathers, in their teams' colours."""

import numpy as np

from paint.canvas import Canvas, save
from paint.shapes import above, below, both, middle, outside
from paint.teams import TEAMS
from rider.suit_atlas import PATCHES, PICTURE_SIZE

BLACK = "#1A1B1F"

# Dark stretch panels inside the legs and the arms, so that the figure keeps its shape in any
# colour.
PANELS = (
    (both(below(0.84), middle(0.055)), BLACK),
    (both(middle(0.188), outside(middle(0.163))), BLACK),
)
GEAR = ("boot", "glove", "slider")


def paint_all(folder):
    canvas = Canvas(_points(), pixel=0.0016)
    for team in TEAMS:
        picture = canvas.paint(team.Main, (*team.layers(team.Suit), *PANELS))
        _write_on_back(canvas, picture, team.Name.upper(), height=1.105, size=0.078, width=0.24)
        _write_on_back(canvas, picture, team.Sponsor, height=0.99, size=0.050, width=0.165)
        gear = canvas.paint(
            BLACK,
            (
                (both(below(0.30), above(0.22)), team.Main),  # boots
                (below(0.045), "#4A4D55"),
                (both(below(0.53), above(0.40)), "#9AA0A9"),  # sliders
                (above(0.865), team.Main),  # cuffs
            ),
        )
        for part in GEAR:
            area = _pixels(PATCHES[part])
            picture.paste(gear.crop(area), area)
        save(picture, folder / f"{team.Name}.png")


def _write_on_back(canvas, picture, text, height, size, width):
    """Lengths are metres on a standing rider. What is wider than `width` gets smaller letters: from behind,
    his arms hide the rest."""
    torso = PATCHES["torso"]
    uv = torso.uv(0.5, (torso.Top - height) / (torso.Top - torso.Bottom))
    left, bottom, right, top = torso.Area
    tall = (top - bottom) / (torso.Top - torso.Bottom)
    wide = (right - left) / (2 * np.pi * torso.Radius)
    canvas.write(picture, text, uv, size * tall, wide / tall, longest=width / size)


def _points():
    """The point of a standing rider behind each pixel."""
    points = np.zeros((4, PICTURE_SIZE, PICTURE_SIZE))
    for patch in PATCHES.values():
        left, top, right, bottom = _pixels(patch)
        down = np.linspace(0, 1, bottom - top)[:, None]
        turn = np.linspace(1, 0, right - left)
        x, y, z, _ = points[:, top:bottom, left:right]
        x[:] = patch.Middle + patch.Radius * np.sin(2 * np.pi * turn)
        y[:] = patch.Top - down * (patch.Top - patch.Bottom)
        z[:] = patch.Radius * np.cos(2 * np.pi * turn)
    return points


def _pixels(patch):
    """Left, top, right, bottom."""
    left, bottom, right, top = patch.Area
    return tuple(round(edge * PICTURE_SIZE) for edge in (left, 1 - top, right, 1 - bottom))
