"""Words on boards, in the colours of the teams' sponsors."""

import functools

import numpy as np

from glb import linear

FONT = "/usr/share/fonts/truetype/roboto/unhinted/RobotoCondensed-BoldItalic.ttf"


@functools.cache
def letters(text):
    """The text as a flat mesh one unit high: points (right, up) and triangles."""
    import bpy

    curve = bpy.data.curves.new("Text", "FONT")
    curve.body, curve.resolution_u = text, 1
    curve.font = bpy.data.fonts.load(FONT, check_existing=True)
    thing = bpy.data.objects.new("Text", curve)
    bpy.context.scene.collection.objects.link(thing)
    bpy.context.view_layer.update()
    mesh = thing.evaluated_get(bpy.context.evaluated_depsgraph_get()).to_mesh()
    mesh.calc_loop_triangles()
    points = np.array([vertex.co[:2] for vertex in mesh.vertices])
    faces = np.array([triangle.vertices[:] for triangle in mesh.loop_triangles])
    bpy.data.objects.remove(thing)
    low, high = points.min(axis=0), points.max(axis=0)
    return (points - [(low[0] + high[0]) / 2, low[1]]) / (high[1] - low[1]), faces


def write(scenery, frame, text, middle, height, width, colour):
    """On a board's front or back, as the sign of its place tells; no wider than `width`."""
    points, faces = letters(text)
    size = min(height, width / np.ptp(points[:, 0]))
    x, y, z = middle
    way = np.sign(z)
    places = np.column_stack(
        [x - points[:, 0] * size * way, y + (points[:, 1] - 0.5) * size, np.full(len(points), z)]
    )
    corners = frame(places)
    outward = (frame([[0, 0, way]]) - frame.origin)[0]
    a, b, c = corners[faces[0]]
    is_outward = np.cross(b - a, c - a) @ outward > 0
    scenery.flat(corners, outward, faces if is_outward else faces[:, ::-1], colour)


def ink_of(team):
    """The one of its colours that is read best on its main one."""
    light = lambda code: np.log(linear(code) @ [0.21, 0.72, 0.07] + 0.05)
    return max(team.Second, team.Accent, key=lambda code: abs(light(code) - light(team.Main)))
