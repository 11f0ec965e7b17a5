"""Dresses the bike in each team's colours."""

import numpy as np

from bike import atlas, fairing
from paint.canvas import Canvas, save
from paint.depth import fill_triangle
from paint.teams import TEAMS
from shapes.mesh import face_normal

SIZE = atlas.PICTURE_SIZE
HEIGHT = atlas.TOP_Y - atlas.BOTTOM_Y
LENGTH = atlas.FRONT_Z - atlas.REAR_Z


def paint_all(folder):
    canvas = Canvas(_points(), LENGTH / SIZE)
    for team in TEAMS:
        picture = canvas.paint(team.Main, team.layers(team.Bike))
        name = team.Name.upper()
        _write(canvas, picture, name, z=0.095, y=0.405, height=0.090, longest=4.4)
        _write(canvas, picture, team.Sponsor, z=0.10, y=0.205, height=0.050)
        _write(canvas, picture, team.Sponsor, z=0.15, y=0.855, height=0.040)
        _write(canvas, picture, name, z=-0.76, y=0.885, height=0.034, slope_deg=-17)
        save(picture, folder / f"{team.Name}.png")


def _write(canvas, picture, text, z, y, height, slope_deg=0.0, longest=6.0):
    """On both sides of the bike, `height` in metres."""
    for view, turn in (("right", 1), ("left", -1)):
        uv = atlas.picture_position([0, y, z], view)[0]
        low, high = atlas.BANDS[view]
        share = height / HEIGHT * (high - low)
        stretch = SIZE / LENGTH / (SIZE * (high - low) / HEIGHT)
        canvas.write(picture, text, uv, share, stretch, slope_deg * turn, longest)


def _points():
    """The point of the bike behind each pixel. Each view knows two of its measures, the third
    comes from the painted panels."""
    points = np.zeros((4, SIZE, SIZE))
    for view in atlas.BANDS:
        _place_view(points, view)
    for view, corners in _painted_faces():
        axis = 1 if view == "above" else 0
        pixels = (atlas.picture_position(corners, view) * [1, -1] + [0, 1]) * SIZE
        for second in range(1, len(corners) - 1):
            triangle = [0, second, second + 1]
            fill_triangle(points[axis], pixels[triangle], corners[triangle, axis])
    return points


def _painted_faces():
    """Each with the view that shows it, the outermost last, as they hide the others."""
    panels = fairing.build_panels(0)
    faces = []
    for face, finish in zip(panels.faces, panels.finishes):
        if finish.material == "Livery":
            view = atlas.view_of(face_normal(panels.points, face))
            faces.append((view, panels.points[list(face)]))
    return sorted(faces, key=lambda face: np.abs(face[1][:, :2]).max())


def _place_view(points, view):
    low, high = atlas.BANDS[view]
    rows = slice(round((1 - high) * SIZE), round((1 - low) * SIZE))
    count = rows.stop - rows.start
    along = (np.arange(SIZE) + 0.5) / SIZE
    if view == "left":
        along = 1 - along
    down = ((np.arange(count) + 0.5) / count)[:, None]
    x, y, z, flat = points[:, rows]
    z[:] = atlas.REAR_Z + along * LENGTH
    if view == "above":
        x[:] = atlas.HALF_WIDTH * (2 * down - 1)
        y[:], flat[:] = 0.9, 1
    else:
        x[:] = 0.2 if view == "right" else -0.2
        y[:] = atlas.TOP_Y - down * HEIGHT
