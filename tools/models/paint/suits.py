"""The riders' leathers, in their teams' colours."""

import numpy as np
from PIL import Image, ImageChops

from paint.canvas import Canvas, save
from paint.colours import rgb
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

SEAM = 0.0032  # metres: finer ones can't be seen in the race's pictures


def paint_all(folder):
    canvas = Canvas(_points(), pixel=0.0016)
    for team in TEAMS:
        picture = canvas.paint(team.Main, (*team.layers(team.Suit), *PANELS, (_flanks, BLACK)))
        picture = _stitched(picture, canvas.points)
        _write_on_torso(canvas, picture, team.Name.upper(), height=1.105, size=0.078, width=0.24)
        _write_on_torso(canvas, picture, team.Sponsor, height=0.99, size=0.050, width=0.165)
        _turn(picture)
        _write_on_torso(canvas, picture, team.Sponsor, height=1.215, size=0.062, width=0.19)
        _turn(picture)
        picture.paste(_trim_colour(team), _pixels(PATCHES["shell"]))
        picture.paste(BLACK, _pixels(PATCHES["collar"]))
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


def _write_on_torso(canvas, picture, text, height, size, width):
    """In the middle of its patch, where his back is unless it was turned. Lengths are metres on a standing
    rider. What is wider than `width` gets smaller letters: his arms hide the rest."""
    torso = PATCHES["torso"]
    uv = torso.uv(0.5, (torso.Top - height) / (torso.Top - torso.Bottom))
    left, bottom, right, top = torso.Area
    tall = (top - bottom) / (torso.Top - torso.Bottom)
    wide = (right - left) / (2 * np.pi * torso.Radius)
    canvas.write(picture, text, uv, size * tall, wide / tall, longest=width / size)


def _flanks(points):
    """Below the arms: what stretches there also lends him a waist."""
    x, y, _, _ = points
    inside = np.minimum(np.abs(x) - 0.142 - 0.10 * np.abs(y - 1.05), 1.20 - y)
    return np.where(_mask(PATCHES["torso"]), inside, -1)


def _turn(picture):
    """Brings the torso's front into the middle of its patch, where its back was, or the other way round."""
    area = _pixels(PATCHES["torso"])
    torso = picture.crop(area)
    picture.paste(ImageChops.offset(torso, torso.width // 2, 0), area)


def _stitched(picture, points):
    """Seams between the panels, and the zip, as darker lines."""
    x, y, z, _ = points
    is_torso, is_sleeve = (_mask(PATCHES[part]) for part in ("torso", "arm"))
    side = np.abs(x)
    lines = (
        (is_torso, np.abs(side - 0.098), 0.4),
        (is_torso, np.abs(y - 1.165 - 0.3 * side), 0.4),
        (is_torso & (z > 0), side * 0.7, 0.6),
        (is_sleeve, np.abs(y - 1.02), 0.4),
        (is_sleeve, np.abs(y - 1.29), 0.4),
    )
    shade = np.ones(x.shape)
    for area, distance, depth in lines:
        shade *= 1 - depth * area * np.clip((SEAM - distance) / 0.0016 + 0.5, 0, 1)
    return Image.fromarray((np.asarray(picture) * shade[..., None] + 0.5).astype(np.uint8))


def _trim_colour(team):
    """Shells stand out from the leather, and from what is dark anyway."""
    return next(c for c in (team.Accent, team.Second, team.Main) if np.dot(rgb(c), (0.3, 0.59, 0.11)) > 0.2)


def _mask(patch):
    left, top, right, bottom = _pixels(patch)
    mask = np.zeros((PICTURE_SIZE, PICTURE_SIZE), dtype=bool)
    mask[top:bottom, left:right] = True
    return mask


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
