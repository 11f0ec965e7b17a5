#!/usr/bin/env python3
"""Draws the pictures of the interface that are no shapes, into content/pictures.

TextIcons.png holds the icons that texts show among their letters. Each icon is a list of layers, the lowest first: a shape as the distance to its outline, and its colours
at the top and at the bottom. Places are shares of the icon, y down. Needs nothing but Python.
"""
import math
import struct
import zlib
from pathlib import Path

CELL = 96
COLUMNS, ROWS = 4, 3
WEATHER = 192


# Shapes: functions of a point that are below 0 inside.
def circle(x, y, radius):
    return lambda px, py: math.hypot(px - x, py - y) - radius


def box(x, y, half_width, half_height, corner=0.0, turn=0.0):
    c, s = math.cos(math.radians(turn)), math.sin(math.radians(turn))

    def distance(px, py):
        dx, dy = px - x, py - y
        dx, dy = abs(dx * c + dy * s) - half_width + corner, abs(-dx * s + dy * c) - half_height + corner
        return math.hypot(max(dx, 0), max(dy, 0)) + min(max(dx, dy), 0) - corner

    return distance


def polygon(*points):
    def distance(px, py):
        nearest, inside = 9.0, False
        for (ax, ay), (bx, by) in zip(points, points[1:] + points[:1]):
            ex, ey, wx, wy = bx - ax, by - ay, px - ax, py - ay
            t = max(0, min(1, (wx * ex + wy * ey) / (ex * ex + ey * ey)))
            nearest = min(nearest, math.hypot(wx - ex * t, wy - ey * t))
            if (ay > py) != (by > py) and px < ax + ex * (py - ay) / ey:
                inside = not inside
        return -nearest if inside else nearest

    return distance


def star(x, y, outer, inner, count=5, turn=0.0):
    points = []
    for i in range(count * 2):
        angle = math.pi * i / count - math.pi / 2 + math.radians(turn)
        radius = inner if i % 2 else outer
        points.append((x + radius * math.cos(angle), y + radius * math.sin(angle)))
    return polygon(*points)


def line(width, *points):
    def distance(px, py):
        nearest = 9.0
        for (ax, ay), (bx, by) in zip(points, points[1:]):
            ex, ey, wx, wy = bx - ax, by - ay, px - ax, py - ay
            t = max(0, min(1, (wx * ex + wy * ey) / (ex * ex + ey * ey)))
            nearest = min(nearest, math.hypot(wx - ex * t, wy - ey * t))
        return nearest - width / 2

    return distance


def rounded(shape, by):
    return lambda px, py: shape(px, py) - by


def both(a, b):
    return lambda px, py: max(a(px, py), b(px, py))


def either(*shapes):
    return lambda px, py: min(shape(px, py) for shape in shapes)


def without(a, b):
    return lambda px, py: max(a(px, py), -b(px, py))


def hexagon(x, y, radius):
    return polygon(*((x + radius * math.cos(math.pi * i / 3), y + radius * math.sin(math.pi * i / 3)) for i in range(6)))


def coin(light, middle, dark, mark, mark_color):
    """A round coin with a raised edge."""
    return [
        (circle(0.5, 0.53, 0.43), dark, dark),
        (circle(0.5, 0.48, 0.43), light, middle),
        (circle(0.5, 0.48, 0.33), middle, light),
        (mark, mark_color, mark_color),
    ]


def wheel(rim, first, second, hub):
    """A wheel of fortune: wedges in two colours, a rim and a pointer."""
    wedges = either(*(
        polygon((0.5, 0.54), (0.5 + math.cos(a) * 0.5, 0.54 + math.sin(a) * 0.5),
                (0.5 + math.cos(a + math.pi / 4) * 0.5, 0.54 + math.sin(a + math.pi / 4) * 0.5))
        for a in (i * math.pi / 2 for i in range(4))))
    return [
        (circle(0.5, 0.54, 0.41), rim, rim),
        (circle(0.5, 0.54, 0.33), first, first),
        (both(circle(0.5, 0.54, 0.33), wedges), second, second),
        (circle(0.5, 0.54, 0.10), hub, hub),
        (rounded(polygon((0.40, 0.05), (0.60, 0.05), (0.5, 0.22)), 0.02), hub, hub),
    ]


BOLT = polygon((0.56, 0.22), (0.34, 0.53), (0.48, 0.53), (0.43, 0.76), (0.66, 0.43), (0.52, 0.43))
CUP = either(
    polygon((0.26, 0.14), (0.74, 0.14), (0.70, 0.42), (0.60, 0.54), (0.55, 0.58), (0.55, 0.72), (0.45, 0.72),
            (0.45, 0.58), (0.40, 0.54), (0.30, 0.42)),
    without(circle(0.26, 0.29, 0.15), circle(0.26, 0.29, 0.085)),
    without(circle(0.74, 0.29, 0.15), circle(0.74, 0.29, 0.085)))
FLAME = polygon((0.52, 0.06), (0.60, 0.24), (0.74, 0.36), (0.80, 0.56), (0.75, 0.76), (0.62, 0.90), (0.50, 0.93),
                (0.38, 0.90), (0.25, 0.76), (0.20, 0.58), (0.26, 0.42), (0.35, 0.32), (0.38, 0.46), (0.46, 0.38),
                (0.50, 0.22))
INNER_FLAME = polygon((0.51, 0.48), (0.60, 0.60), (0.65, 0.72), (0.60, 0.84), (0.50, 0.88), (0.40, 0.84), (0.35, 0.72),
                      (0.42, 0.62))

ICONS = [
    # Soft currency: a golden coin.
    coin("#FFE08A", "#F5B52E", "#A86A10", rounded(star(0.5, 0.49, 0.22, 0.10), 0.012), "#B87514"),
    # Hard currency: a cut stone.
    [
        (rounded(polygon((0.27, 0.16), (0.73, 0.16), (0.92, 0.40), (0.5, 0.88), (0.08, 0.40)), 0.03), "#35D6FF", "#0C86D8"),
        (polygon((0.27, 0.16), (0.73, 0.16), (0.66, 0.40), (0.34, 0.40)), "#D6F8FF", "#8FEBFF"),
        (polygon((0.34, 0.40), (0.66, 0.40), (0.5, 0.88)), "#6FE3FF", "#1FA6EE"),
        (polygon((0.08, 0.40), (0.34, 0.40), (0.5, 0.88)), "#22B8F2", "#0A74C4"),
    ],
    # Experience: a lightning in a hexagon.
    [
        (rounded(hexagon(0.5, 0.5, 0.42), 0.04), "#7CF08A", "#1E9E57"),
        (rounded(hexagon(0.5, 0.5, 0.33), 0.03), "#1F8F4F", "#157040"),
        (rounded(BOLT, 0.015), "#FFFFFF", "#D8FFE0"),
    ],
    # Trophy.
    [
        (rounded(CUP, 0.025), "#FFD75A", "#E8951A"),
        (box(0.5, 0.80, 0.20, 0.07, 0.03), "#E8951A", "#B9690E"),
        (line(0.05, (0.38, 0.22), (0.40, 0.40)), "#FFF3C4", "#FFF3C4"),
    ],
    # Race point: a chequered flag.
    [
        (line(0.08, (0.20, 0.10), (0.20, 0.92)), "#D5DAE3", "#8B93A3"),
        (box(0.55, 0.34, 0.35, 0.24, 0.02), "#FFFFFF", "#E4E8EF"),
        (either(*(box(0.2875 + 0.175 * i, 0.18 + 0.16 * j, 0.0875, 0.08) for i in range(4) for j in range(3) if (i + j) % 2)),
         "#171A21", "#171A21"),
    ],
    # Season currency: a violet ticket.
    [
        (without(box(0.5, 0.5, 0.44, 0.28, 0.06, -14), either(circle(0.08, 0.61, 0.10), circle(0.92, 0.39, 0.10))), "#C58CFF", "#7A35E0"),
        (rounded(star(0.5, 0.5, 0.19, 0.085, 5, -14), 0.01), "#FFFFFF", "#EBDCFF"),
    ],
    # Wheel spin, and the premium one.
    wheel("#F2F4F8", "#FF6A2B", "#2A2F3A", "#FFFFFF"),
    wheel("#FFD75A", "#8B46F0", "#3B1A78", "#FFE9A8"),
    # Daily streak: a flame.
    [
        (rounded(FLAME, 0.02), "#FF9A2E", "#F0371A"),
        (rounded(INNER_FLAME, 0.02), "#FFE27A", "#FFC23A"),
    ],
    # Arrow to the right, in white, so that a text can colour it.
    [(line(0.13, (0.16, 0.5), (0.82, 0.5)), "#FFFFFF", "#FFFFFF"),
     (line(0.13, (0.56, 0.24), (0.82, 0.5), (0.56, 0.76)), "#FFFFFF", "#FFFFFF")],
    # Team score: two chevrons on a shield.
    [
        (rounded(polygon((0.5, 0.08), (0.86, 0.20), (0.82, 0.58), (0.5, 0.92), (0.18, 0.58), (0.14, 0.20)), 0.03), "#FF8A4C", "#E5440F"),
        (line(0.10, (0.32, 0.44), (0.5, 0.30), (0.68, 0.44)), "#FFFFFF", "#FFFFFF"),
        (line(0.10, (0.32, 0.64), (0.5, 0.50), (0.68, 0.64)), "#FFFFFF", "#FFE3D6"),
    ],
]


CLOUD = either(circle(0.30, 0.56, 0.19), circle(0.52, 0.42, 0.25), circle(0.74, 0.56, 0.18), box(0.52, 0.64, 0.30, 0.11, 0.10))
SMALL_CLOUD = lambda px, py: CLOUD((px - 0.5) / 0.92 + 0.5, (py - 0.5) / 0.92 + 0.64) * 0.92
RAYS = either(*(
    line(0.075, *((0.5 + math.cos(a) * r, 0.5 + math.sin(a) * r) for r in (0.34, 0.45)))
    for a in (i * math.pi / 4 for i in range(8))))


def drop(x, y):
    return line(0.085, (x + 0.03, y), (x - 0.03, y + 0.13))


WEATHERS = {
    "Sunny": ("WEATHER_ICON_SUNNY[ICON_WEATHER_SUN]",
              [(RAYS, "#FFC53D", "#FFA51F"), (circle(0.5, 0.5, 0.25), "#FFD75A", "#FFB02E")]),
    "Cloudy": ("WEATHER_ICON_CLOUDY[ICON_WEATHER_CLOUD]",
               [(circle(0.66, 0.34, 0.20), "#FFD75A", "#FFB02E"), (CLOUD, "#FFFFFF", "#C3CDDC")]),
    "LightRain": ("WEATHER_ICON_LIGHT_RAIN[ICON_WEATHER_RAIN]",
                  [(SMALL_CLOUD, "#FFFFFF", "#B9C6DA"), (either(drop(0.36, 0.74), drop(0.62, 0.74)), "#5CB8FF", "#3A9BF2")]),
    "HeavyRain": ("WEATHER_ICON_HEAVY_RAIN[ICON_WEATHER_STORM]",
                  [(SMALL_CLOUD, "#AAB6CA", "#76839B"),
                   (either(drop(0.24, 0.72), drop(0.42, 0.80), drop(0.60, 0.72), drop(0.78, 0.80)), "#5CB8FF", "#3A9BF2")]),
}


def rgb(text):
    return [int(text[i:i + 2], 16) for i in (1, 3, 5)]


def pixel(layers, px, py, side=CELL):
    red, green, blue, alpha = 0.0, 0.0, 0.0, 0.0
    for shape, upper, lower in layers:
        share = max(0.0, min(1.0, 0.5 - shape(px, py) * side))
        if share <= 0:
            continue
        top, bottom = rgb(upper), rgb(lower)
        color = [a + (b - a) * py for a, b in zip(top, bottom)]
        total = share + alpha * (1 - share)
        red, green, blue = ((c * share + old * alpha * (1 - share)) / total for c, old in zip(color, (red, green, blue)))
        alpha = total
    return bytes((round(red), round(green), round(blue), round(alpha * 255)))


def write_png(path, width, height, rows):
    def chunk(kind, data):
        return struct.pack(">I", len(data)) + kind + data + struct.pack(">I", zlib.crc32(kind + data))

    raw = b"".join(b"\0" + row for row in rows)
    path.write_bytes(b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", struct.pack(">IIBBBBB", width, height, 8, 6, 0, 0, 0)) +
                     chunk(b"IDAT", zlib.compress(raw, 9)) + chunk(b"IEND", b""))


def draw_text_icons(folder):
    margin = 3  # pixels, so that icons don't touch their neighbours
    rows = []
    for y in range(ROWS * CELL):
        row = bytearray()
        for x in range(COLUMNS * CELL):
            index = y // CELL * COLUMNS + x // CELL
            scale = CELL - 2 * margin
            px, py = (x % CELL + 0.5 - margin) / scale, (y % CELL + 0.5 - margin) / scale
            row += pixel(ICONS[index], px, py) if index < len(ICONS) else b"\0\0\0\0"
        rows.append(bytes(row))
    write_png(folder / "TextIcons.png", COLUMNS * CELL, ROWS * CELL, rows)


def draw_weathers(folder):
    folder.mkdir(exist_ok=True)
    for name, (address, layers) in WEATHERS.items():
        places = [(i + 0.5) / WEATHER for i in range(WEATHER)]
        rows = [b"".join(pixel(layers, x, y, WEATHER) for x in places) for y in places]
        write_png(folder / f"{name}.png", WEATHER, WEATHER, rows)
        (folder / f"{name}.png.asset").write_text(f'{{ "Address": "{address}" }}\n')


def draw_white(folder, name, size, opacity):
    """A white picture by its opacity at each place, in shares from the middle."""
    rows = []
    for y in range(size):
        row = bytearray()
        for x in range(size):
            share = opacity((x + 0.5) / size * 2 - 1, (y + 0.5) / size * 2 - 1)
            row += bytes((255, 255, 255, round(255 * max(0.0, min(1.0, share)))))
        rows.append(bytes(row))
    write_png(folder / name, size, size, rows)


def spinner(x, y):
    """A ring that fades out against the clock."""
    ring = 0.5 + (0.10 - abs(math.hypot(x, y) - 0.82)) * 64
    turn = math.atan2(x, -y) / (2 * math.pi) % 1
    return min(ring, 1) * turn


def glow(x, y):
    return max(0.0, 1 - math.hypot(x, y)) ** 2


def rays(x, y):
    """Light that streams from behind something, broad and narrow by turns."""
    turn = math.atan2(x, y)
    edge = math.cos(12 * turn) + 0.45 * math.cos(6 * turn)
    return max(0.0, min(1.0, 0.5 + 1.6 * edge)) * max(0.0, 1 - math.hypot(x, y)) ** 1.25


def ring(x, y):
    """The edge of a box with round corners: stretched between them, it marks what is chosen."""
    half, radius, width = 1.0, 0.62, 0.17
    dx, dy = abs(x) - half + radius, abs(y) - half + radius
    outside = math.hypot(max(dx, 0), max(dy, 0)) + min(max(dx, dy), 0) - radius
    return min(0.5 - outside * 32, 0.5 + (outside + width) * 32)


def gauge(x, y):
    """A plain ring, to be filled around."""
    return 0.5 + (0.075 - abs(math.hypot(x, y) - 0.9)) * 128


def main():
    folder = Path(__file__).resolve().parents[2] / "content" / "pictures"
    folder.mkdir(parents=True, exist_ok=True)
    draw_text_icons(folder)
    draw_weathers(folder / "weather")
    draw_white(folder, "Spinner.png", 128, spinner)
    draw_white(folder, "Glow.png", 64, glow)
    draw_white(folder, "Rays.png", 256, rays)
    draw_white(folder, "Ring.png", 64, ring)
    draw_white(folder, "Gauge.png", 256, gauge)
    draw_white(folder, "White.png", 4, lambda x, y: 1)


if __name__ == "__main__":
    main()
