"""Takes the picture of the race engineer, who speaks to the player by radio: cap, glasses, beard and headset."""

import sys
from concurrent.futures import ProcessPoolExecutor
from pathlib import Path

TOOLS = Path(__file__).resolve().parents[1]
sys.path[:0] = [str(TOOLS / "cards"), str(TOOLS / "models")]

import numpy as np

import finish
import raster
import tables
from paint.colours import rgb
from sculpture import ball, cut, joined, line, lit_share, normals, openness, rod, shared, trace

CAMERA, TARGET, WIDTH = np.array((9.0, 1.0, 100.0)), np.array((0.0, -2.1, 0.0)), 30.0  # centimetres
WORKERS = 3
TURN_DEG, TILT_DEG = 14, -4  # of his head: he looks at what he says
SHOULDERS = np.array((0, 2.9, 0), dtype=np.float32)  # higher than they were drawn
EYE = np.array((3.15, 1.25, 6.75))

# Colour and gloss.
LOOKS = {
    "Skin": ("#D9A07A", 0.30),
    "Beard": ("#5A3B29", 0.15),
    "Brows": ("#4A3022", 0.10),
    "Lip": ("#B86A58", 0.35),
    "Eyes": ("#F4F1EC", 0.95),
    "Glasses": ("#1B1E26", 0.85),
    "Cap": ("#262C39", 0.15),
    "Brim": ("#FF7233", 0.20),
    "Headset": ("#4B5364", 0.60),
    "Pads": ("#15181F", 0.12),
    "Lamp": ("#FF8A4D", 0.50),
    "Jacket": ("#2D3443", 0.18),
    "Collar": ("#3A4356", 0.18),
}


def turned(degrees, axis):
    """A matrix for rows of points."""
    cosine, sine = np.cos(np.radians(degrees)), np.sin(np.radians(degrees))
    matrix = np.eye(3, dtype=np.float32)
    first, second = [i for i in range(3) if i != axis]
    matrix[first, first] = matrix[second, second] = cosine
    matrix[first, second], matrix[second, first] = sine, -sine
    return matrix


OUT_OF_HEAD = turned(TURN_DEG, 1) @ turned(TILT_DEG, 2)
IN_HEAD = OUT_OF_HEAD.T


def into_head(points):
    """From the room's directions to the head's: right, up, forward from its middle; and the same with
    left and right alike."""
    places = points @ IN_HEAD
    return places, np.column_stack([np.abs(places[:, 0]), places[:, 1:]])


def face(half):
    skull = ball(half, (0, 3.6, -0.6), (7.5, 9.2, 9.2))
    jaw = ball(half, (0, -4.6, 2.0), (5.9, 5.9, 6.5))
    body = joined(skull, jaw, 4.0)
    body = joined(body, ball(half, (3.9, -1.6, 5.5), 2.5), 1.8)  # cheeks
    body = joined(body, rod(half, (0.8, 3.0, 8.0), (4.8, 3.1, 6.6), 0.8), 1.3)  # brow
    body = cut(body, ball(half, (3.2, 1.2, 8.9), (2.1, 1.5, 1.9)), 1.4)  # sockets
    nose = rod(half, (0, 2.2, 8.0), (0, -1.5, 10.0), 0.75, 1.15)
    nose = joined(nose, ball(half, (1.05, -1.9, 8.9), (0.85, 0.7, 1.0)), 0.7)
    body = joined(body, nose, 0.9)
    lids = ball(half, EYE, 1.72)
    opening = ball(half, EYE + (0, -0.10, 1.7), (1.75, 0.80, 1.7))
    body = joined(body, cut(lids, opening, 0.15), 0.35)
    return joined(body, rod(half, (0, -7, -2.0), (0, -18, -3.0), 5.2, 5.6), 1.6)


def smile(half):
    """How far beside his open mouth a point is, as seen from the front."""
    x, y, _ = half.T
    return np.maximum(y + 4.75 - 0.05 * x * x, -5.75 + 0.26 * x * x - y)


def lip(half):
    return line(half, ((0, -5.9, 8.75), (0.9, -5.72, 8.5), (1.7, -5.2, 8.0), (2.15, -4.75, 7.6)), 0.27)


def beard(half):
    """Follows jaw and cheeks up to the ears; the moustache runs down into it."""
    x, y, z = half.T
    edge = np.clip((x - 3.2) / 4.0, 0, 1)
    highest = -4.3 + 7.5 * edge * edge * (3 - 2 * edge)
    around = np.arctan2(x, z + 2)
    strands = 0.045 * np.sin(52 * around + 1.4 * np.sin(1.5 * y)) * (0.7 + 0.3 * np.sin(2.1 * y + 9 * around))
    jaw = joined(ball(half, (0, 3.6, -0.6), (7.5, 9.2, 9.2)), ball(half, (0, -5.0, 2.1), (6.1, 6.3, 6.9)), 4.0)
    body = shared(jaw - 0.35, 0.8 * (y - highest), 0.8)
    body = shared(body, -(z + 1.5), 0.8)
    body = cut(body, np.maximum(smile(half) - 0.25, 5 - z), 0.3)
    moustache = rod(half, (0.45, -3.45, 9.0), (2.2, -3.75, 8.3), 0.78, 0.62)
    moustache = joined(moustache, rod(half, (2.2, -3.75, 8.3), (3.4, -5.4, 6.9), 0.62, 0.7), 0.4)
    return joined(body, moustache, 0.7) + strands * np.clip((highest - y) / 2, 0, 1)


def frames(half):
    """Rounded squares before the eyes, the bridge between them, and the arms to the ears."""
    x, y, z = half.T
    ring = np.abs(lens(half))
    rim = np.hypot(ring, z - lens_depth(x)) - 0.20
    bridge = rod(half, (0, 1.75, 9.75), (1.0, 1.5, 9.55), 0.22)
    arms = rod(half, (5.55, 1.9, 8.1), (7.9, 1.9, 0.5), 0.24)
    return np.minimum(np.minimum(rim, bridge), arms)


def lens(half):
    """How far beside its edge, as seen from the front."""
    aside = np.abs(half[:, :2] - (3.25, 1.15)) - (1.15, 0.75)
    return np.linalg.norm(np.maximum(aside, 0), axis=1) + np.minimum(aside.max(axis=1), 0) - 1.1


def lens_depth(x):
    return 9.7 - 0.045 * x * x


def cap(half):
    dome = ball(half, (0, 4.2, -0.8), (8.3, 8.95, 9.9))
    return shared(dome, 5.0 - half[:, 1] + 0.05 * half[:, 2], 0.5)


def brim(half):
    x, y, z = half.T
    sheet = np.abs(y - 6.0 + 0.040 * x * x + 0.10 * (z - 8)) - 0.12
    outline = (np.hypot(x / 7.0, (z - 6.8) / 8.2) - 1) * 6.5
    return shared(0.8 * sheet, np.maximum(outline, 5.5 - z), 0.25) - 0.12


def headset(places, half):
    x, y, z = half.T
    cups = ball(half, (9.0, 0.2, -0.6), (1.5, 3.5, 3.1))
    band = np.hypot(np.hypot(x, 0.9 * np.maximum(y - 1.5, 0)) - 9.9, z + 0.9)
    band = np.where(y > 1.5, band, np.hypot(x - 9.9, z + 0.9)) - 0.55
    band = np.maximum(band, 0.5 - y)
    boom = ((9.3, -1.2, 1.0), (8.9, -3.6, 4.0), (7.4, -5.2, 7.0), (5.0, -6.0, 9.0))
    return np.minimum(joined(cups, band, 0.6), line(places, boom, 0.2))


def jacket(points):
    half = np.column_stack([np.abs(points[:, 0]), points[:, 1:]])
    chest = ball(half, (0, -27, -3), (13.5, 12.5, 10.5))
    body = joined(chest, rod(half, (4, -17.4, -3.6), (17.5, -21.0, -3.6), 4.2, 5.8), 3.0)
    return cut(body, rod(half, (0, -8, -1.5), (0, -18, -1.5), 6.2, 5.6), 0.6)


def collar(points):
    x, y, z = points.T
    away = np.hypot(x, (z + 1.6) * 0.95)
    wall = np.abs(away - 7.2 - 0.22 * (-11 - y)) - 0.42
    highest = -11.8 - 0.20 * (z + 1.6)
    body = shared(wall, np.maximum(y - highest, -20 - y), 0.4)
    gap = np.abs(x) - 0.35 - 0.60 * np.maximum(y + 17.5, 0)
    return shared(body, np.where(z > 0, -gap, -9.0), 0.3)


def parts(points):
    """How far each point is from each of the things that have a look."""
    places, half = into_head(points)
    return {
        "Skin": face(half),
        "Beard": beard(half),
        "Brows": line(half, ((1.5, 3.65, 8.85), (3.3, 4.15, 8.3), (4.9, 3.65, 7.35)), 0.36),
        "Lip": lip(half),
        "Eyes": ball(half, EYE, 1.55),
        "Glasses": frames(half),
        "Cap": cap(half),
        "Brim": brim(half),
        "Headset": headset(places, half),
        "Pads": np.minimum(
            ball(half, (8.1, 0.2, -0.6), (1.3, 3.9, 3.5)), ball(places, (4.4, -6.1, 9.4), (1.0, 0.75, 0.8))
        ),
        "Lamp": ball(half, (10.3, 0.2, -0.6), (0.5, 1.3, 1.2)),
        "Jacket": jacket(points - SHOULDERS),
        "Collar": collar(points - SHOULDERS),
    }


def body(points):
    return np.min(list(parts(points).values()), axis=0)


def painted(names, kind, points):
    """Each point's colour, in shares of light."""
    places, half = into_head(points)
    colours = np.array([rgb(LOOKS[name][0]) for name in names])[kind]
    x, y, z = half.T

    skin = kind == names.index("Skin")
    blush = np.exp(-(((x - 4.0) / 1.9) ** 2) - ((y + 1.4) / 1.5) ** 2) * 0.5
    blush += np.exp(-((x / 1.5) ** 2) - ((y + 1.6) / 1.1) ** 2) * 0.5
    colours[skin] = colours[skin] * (1 - np.outer(blush[skin], (0.04, 0.22, 0.24)))

    colours[skin & (smile(half) < 0)] = rgb("#F3EEE6")

    eyes = kind == names.index("Eyes")
    gaze = (CAMERA - TARGET) @ IN_HEAD
    toward = places - EYE * np.column_stack([np.sign(places[:, 0]), np.ones((len(places), 2))])
    toward /= np.linalg.norm(toward, axis=1, keepdims=True)
    off = np.arccos(np.clip(toward @ (gaze / np.linalg.norm(gaze)), -1, 1))
    for reach, colour in ((0.56, "#3A2416"), (0.49, "#80502C"), (0.28, "#0E0A08")):
        colours[eyes & (off < reach)] = rgb(colour)

    front = kind == names.index("Cap")
    mark = np.abs(y - 8.9 + 0.55 * x) < 0.55
    colours[front & (z > 0) & (x < 2.0) & mark] = rgb("#FF7233")
    seam = (x < 0.07) | (np.abs(x - 0.55 * (12.7 - y)) < 0.07)
    colours[front & seam] *= 0.6
    side, height = np.abs(points[:, 0]), points[:, 1] - SHOULDERS[1]
    piping = (side < 0.3) | ((np.abs(height + 18.6 + 0.28 * (side - 8)) < 0.4) & (side > 6.5))
    colours[(kind == names.index("Jacket")) & piping] = rgb("#FF7233")
    return colours**2.2


def shone_on(points, normal, toward, colour, gloss):
    """The light of a warm lamp at the front left, of the room, and of two lamps behind him."""
    open_share = openness(body, points, normal)[:, None]
    light = np.array((0.30, 0.33, 0.40)) * (0.75 + 0.35 * normal[:, 1:2]) * open_share
    shine = np.zeros_like(light)
    for way, strength, softness in (
        ((-0.62, 0.62, 1.0), (1.12, 1.02, 0.90), 5), ((1.1, 0.05, 0.9), (0.20, 0.24, 0.32), 0),
        ((0.95, 0.45, -0.75), (0.75, 0.95, 1.30), 0), ((-1.0, 0.35, -0.85), (0.95, 0.60, 0.40), 0),
    ):  # fmt: skip
        way = np.array(way, dtype=np.float32) / np.linalg.norm(way)
        reached = lit_share(body, points, way, softness)[:, None] if softness else open_share
        hit = np.clip((normal @ way + 0.15) / 1.15, 0, 1)[:, None]
        light = light + hit * reached * strength
        half = toward + way
        half /= np.linalg.norm(half, axis=1, keepdims=True)
        glint = np.clip((normal * half).sum(axis=1), 0, 1) ** (8 + 220 * gloss**2)
        shine = shine + (glint * (0.03 + 0.7 * gloss**1.5))[:, None] * reached * strength
    return colour * light + shine


def with_lenses(seen, start, ways, reach):
    """Two pale streaks on the glass."""
    origin, along = start @ IN_HEAD, ways @ IN_HEAD
    place = origin + along * ((9.2 - origin[2]) / along[:, 2])[:, None]
    half = np.column_stack([np.abs(place[:, 0]), place[:, 1:]])
    is_before = (lens(half) < -0.05) & (np.linalg.norm(place - origin, axis=1) < reach)
    across = place[:, 0] - 3.25 * np.sign(place[:, 0]) + 0.7 * place[:, 1]
    streak = 0.05 + 0.16 * ((across > 1.5) & (across < 2.3)) + 0.10 * ((across > 2.6) & (across < 2.9))
    return seen + (is_before * streak)[:, None] * np.array((0.85, 0.93, 1.0))


def portrait(size, fine):
    """Rows of colours."""
    width, height = size[0] * fine, size[1] * fine
    right, up, ahead = raster.axes(CAMERA, TARGET, 0)
    x, y = np.meshgrid((np.arange(width) + 0.5) / width - 0.5, (np.arange(height) + 0.5) / width - height / width / 2)
    distance = np.linalg.norm(TARGET - CAMERA)
    ways = ahead + WIDTH / distance * (x[..., None] * right - y[..., None] * up)
    ways = (ways / np.linalg.norm(ways, axis=-1, keepdims=True)).reshape(-1, 3).astype(np.float32)
    with ProcessPoolExecutor(WORKERS) as workers:
        pixels = list(workers.map(seen_from_camera, np.array_split(ways, len(ways) // 60000 + 1)))
    return np.concatenate(pixels).reshape(height, width, 4)


def seen_from_camera(ways):
    """A colour for each way, or nothing where it meets nothing."""
    pixels = np.zeros((len(ways), 4), dtype=np.float32)
    start = CAMERA.astype(np.float32)
    reach = trace(body, start, ways)
    is_hit = np.isfinite(reach)
    if not is_hit.any():
        return pixels
    ways, reach = ways[is_hit], reach[is_hit]
    points = start + reach[:, None] * ways
    found = parts(points)
    names = list(found)
    kind = np.argmin(list(found.values()), axis=0)
    gloss = np.array([LOOKS[name][1] for name in names])[kind]
    seen = shone_on(points, normals(body, points), -ways, painted(names, kind, points), gloss)
    pixels[is_hit, :3] = np.clip(with_lenses(seen, start, ways, reach), 0, 1) ** (1 / 2.2)
    pixels[is_hit, 3] = 1
    return pixels


def main():
    pixels = raster.shrunk(portrait(finish.RIDER, raster.FINE))
    folder = tables.PICTURES / finish.ENGINEER.Folder
    folder.mkdir(exist_ok=True)
    finish.save(finish.faded(pixels, finish.ENGINEER), folder / "Engineer.png")


if __name__ == "__main__":
    main()
