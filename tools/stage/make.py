#!/usr/bin/env python3
"""Makes the menu's stages below content/models/stage: the starting grid behind Home, and the round stage of the wheel.

Everything here is in the game's axes and metres: x right, y up, z forward. The bike stands at the origin.
"""

import json
import math
import pathlib
import struct

GLOW = {"Light": "#A01820", "Lamp": "#FFE9C4"}  # materials that shine by themselves

OUT = pathlib.Path(__file__).resolve().parents[2] / "content/models/stage"


def shade(code, factor=1.0):
    """'#rrggbb' as linear light."""
    values = [int(code[i : i + 2], 16) / 255 for i in (1, 3, 5)]
    return [min(1, factor * (v / 12.92 if v <= 0.04045 else ((v + 0.055) / 1.055) ** 2.4)) for v in values]


def around(radius, turn, y):
    """A point on a circle; `turn` from 0 to 1, clockwise from the front as seen from above."""
    return radius * math.sin(2 * math.pi * turn), y, radius * math.cos(2 * math.pi * turn)


class Sheet:
    """Triangles of one material, each with its own corners, for flat shading. A colour may have an alpha."""

    def __init__(self):
        self.places, self.normals, self.colours = [], [], []

    def face(self, corners, colour):
        """A flat polygon, clockwise as seen from outside."""
        a, b, c = corners[:3]
        u, v = [b[i] - a[i] for i in range(3)], [c[i] - a[i] for i in range(3)]
        normal = [u[1] * v[2] - u[2] * v[1], u[2] * v[0] - u[0] * v[2], u[0] * v[1] - u[1] * v[0]]
        length = math.hypot(*normal)
        for i in range(1, len(corners) - 1):
            for corner in (corners[0], corners[i], corners[i + 1]):
                self.places.append(corner)
                self.normals.append([n / length for n in normal])
                self.colours.append(colour)

    def floor(self, x0, x1, z0, z1, colour, y=0.0):
        self.face([(x0, y, z0), (x0, y, z1), (x1, y, z1), (x1, y, z0)], colour)

    def box(self, x0, x1, y0, y1, z0, z1, colour):
        def corner(x, y, z):
            return ((x0, x1)[x], (y0, y1)[y], (z0, z1)[z])

        for side in ("010 011 111 110", "000 100 101 001", "000 010 110 100", "101 111 011 001", "001 011 010 000", "100 110 111 101"):
            self.face([corner(*map(int, c)) for c in side.split()], colour)


    def ring(self, inner, outer, colour, start=0.0, end=1.0, steps=72, fades=False):
        """Between two circles, each a radius and a height. It may leave out a part, or fade from one to the other."""
        for i in range(steps):
            a, b = (start + (end - start) * k / steps for k in (i, i + 1))
            corners = [around(inner[0], a, inner[1]), around(outer[0], a, outer[1])]
            corners += [around(outer[0], b, outer[1]), around(inner[0], b, inner[1])]
            self.face(corners, colour)
            if not fades:
                continue
            clear = [*colour[:3], 0]
            self.colours[-6:] = [colour, clear, clear, colour, clear, colour]


def grid():
    """The starting grid before the pits. Late sun; the garages are open and lit."""
    asphalt, scenery, light, lamp = Sheet(), Sheet(), Sheet(), Sheet()
    asphalt.floor(-6, 6, -14, 90, shade("#6B6E76"))
    # Where thousands have braked and started, the lane is darker.
    for x in (-3.6, 0, 3.6):
        for wheel in (-0.16, 0.1):
            asphalt.floor(x + wheel, x + wheel + 0.14, 18, 90, shade("#585B63"), 0.004)

    white = shade("#E8EAF0")
    # The bike turns, so its own place has no bracket.
    for slot, (x, z) in enumerate([(-3.6, 5), (0, 10), (-3.6, 15), (3.6, -5), (3.6, 5), (3.6, 15), (-3.6, -5)]):
        front = z + 1.25
        scenery.floor(x - 1.0, x + 1.0, front, front + 0.12, white, 0.006)
        for side in (-1.0, 0.9):
            scenery.floor(x + side, x + side + 0.1, front - 0.8, front, white, 0.006)
    for edge in (-5.9, 5.75):
        scenery.floor(edge, edge + 0.15, -14, 90, white, 0.005)
    for row in range(3):
        for i in range(24):
            if (i + row) % 2 == 0:
                scenery.floor(-6 + i * 0.5, -5.5 + i * 0.5, 39 + row * 0.5, 39.5 + row * 0.5, white, 0.006)

    # Kerbs and grass on both sides, and a wall in the game's colours before the stand.
    for side in (-1, 1):
        for i in range(52):
            colour = shade("#E23A2E") if i % 2 else white
            x0, x1 = sorted((side * 6.0, side * 6.9))
            scenery.floor(x0, x1, -14 + i * 2, -12 + i * 2, colour, 0.02)
        x0, x1 = sorted((side * 6.9, side * 60.0))
        scenery.floor(x0, x1, -14, 90, shade("#7C9448"), 0.0)
    for i in range(25):
        colour = shade(("#FF7233", "#2B3140", "#E8EAF0")[i % 3])
        scenery.box(8.2, 8.6, 0, 1.1, -12 + i * 4, -8.1 + i * 4, colour)

    # A grandstand with its crowd on the right, and flags above.
    crowd = ["#E0563A", "#F2F3F7", "#F5B84E", "#4A7FCC", "#35A07E", "#6A7080"]
    for row in range(8):
        x, top = 9.6 + row * 1.1, 1.5 + row * 0.85
        scenery.box(x, x + 1.1, 0, top, 16, 84, shade("#858A98"))
        for seat in range(66):
            colour = shade(crowd[(seat * 7 + row * 3 + seat * seat) % len(crowd)])
            spectator(scenery, x + 0.55, top, 16.7 + seat + 0.16 * math.sin(seat * 3.7 + row), colour, seat + row * 5)
    scenery.box(9.2, 19, 10.4, 10.8, 15, 85, shade("#E8EAF0"))
    scenery.box(9.1, 9.2, 10.2, 11.0, 15, 85, shade("#FF7233"))
    for z in (16, 38, 61, 84):
        scenery.box(18.4, 18.9, 0, 10.4, z, z + 0.5, shade("#4A505E"))
    pits(scenery, lamp)
    for i in range(9):
        flag(scenery, 9.6, 10.8, 17 + i * 8, ("#FF7233", "#F2F3F7", "#4A7FCC")[i % 3])

    # The gantry over the line with its five lights.
    for x in (-7.6, 7.2):
        scenery.box(x, x + 0.4, 0, 7.6, 40, 40.4, shade("#2B313D"))
    scenery.box(-7.6, 7.6, 6.4, 7.6, 39.9, 40.5, shade("#1B1F28"))
    scenery.box(-7.6, 7.6, 7.6, 7.75, 39.9, 40.5, shade("#FF7233"))
    for i in range(5):
        x = -2.4 + i * 1.2
        light.box(x - 0.36, x + 0.36, 6.64, 7.36, 39.8, 39.9, shade("#FF2D3C"))

    # Hills around the horizon, and trees before them.
    for ring, (distance, colour) in enumerate([(150, "#7E9457"), (230, "#93A596")]):
        count = 72
        heights = [5 + 2.5 * math.sin(i * 1.7 + ring) + 3 * math.sin(i * 0.6 + ring * 2) + ring * 9 for i in range(count)]
        for i in range(count):
            a, b = (2 * math.pi * k / count for k in (i, i + 1))
            p, q = [(distance * math.sin(t), distance * math.cos(t)) for t in (a, b)]
            scenery.face([(p[0], -1, p[1]), (p[0], heights[i], p[1]), (q[0], heights[(i + 1) % count], q[1]), (q[0], -1, q[1])], shade(colour))
    for i in range(64):
        turn, distance = i / 64 + 0.004 * math.sin(i * 5), 96 + 26 * math.sin(i * 2.3)
        x, _, z = around(distance, turn, 0)
        if abs(x) > 24 or z < -20:
            tree(scenery, x, z, 5 + 2 * math.sin(i * 1.9))
    for x0, x1, z0, z1 in ((-160, 160, 90, 160), (-160, 160, -160, -14), (-160, -60, -14, 90), (60, 160, -14, 90)):
        scenery.floor(x0, x1, z0, z1, shade("#7C9448"), -0.01)
    return {"Asphalt": asphalt, "Scenery": scenery, "Light": light, "Lamp": lamp}


def spectator(sheet, x, y, z, colour, number):
    """Sits, and every fifth one cheers. One seat in nine is free."""
    if number % 9 == 4:
        return
    skin = shade(("#E8B88F", "#C98F62", "#8C5A3C")[number % 3])
    rise = 0.14 if number % 5 == 0 else 0
    sheet.box(x - 0.16, x + 0.16, y, y + 0.56 + rise, z - 0.22, z + 0.22, colour)
    sheet.box(x - 0.11, x + 0.11, y + 0.58 + rise, y + 0.82 + rise, z - 0.11, z + 0.11, skin)
    if rise:
        for side in (-0.3, 0.3):
            sheet.box(x - 0.05, x + 0.05, y + 0.5, y + 1.12, z + side - 0.05, z + side + 0.05, skin)


def pits(scenery, lamp):
    """Twelve open garages below a row of windows; the end wall looks at the grid."""
    front, back, first, bay = -9.8, -15.0, 12.0, 6.0
    end = first + 12 * bay
    wall, dark, orange = shade("#D9DCE4"), shade("#2B3140"), shade("#FF7233")
    scenery.floor(front - 0.2, -6.9, first - 26, end + 6, shade("#8B8F99"), 0.004)
    scenery.box(-20, back, 0, 3.7, first, end, wall)
    scenery.floor(back, front, first, end, shade("#A9AEBA"), 0.01)
    for i in range(13):
        z = first + i * bay
        scenery.box(back, front, 0, 3.7, z - 0.35, z + 0.35, shade("#79829A"))
        for height, stripe in ((1.0, orange), (1.25, wall)):
            scenery.box(back, front - 0.3, height, height + 0.18, z - 0.37, z + 0.37, stripe)
        scenery.box(front, front + 0.06, 0, 3.7, z - 0.35, z + 0.35, orange if i % 2 else dark)
    for i in range(12):
        z = first + i * bay
        # Benches and a tool chest along the back, a lamp below the ceiling.
        scenery.box(back, back + 0.1, 0.2, 3.4, z + 0.5, z + bay - 0.5, shade(("#4A7FCC", "#E0563A", "#F5B84E", "#35A07E")[i % 4]))
        scenery.box(back + 0.1, back + 0.9, 0, 0.95, z + 0.8, z + 3.1, dark)
        scenery.box(back + 0.1, back + 0.8, 0, 1.35, z + 3.6, z + 5.0, shade("#E23A2E"))
        for x in (back + 1.2, back + 3.4):
            lamp.box(x, x + 0.25, 3.5, 3.58, z + 0.8, z + bay - 0.8, wall)
    scenery.box(-20, front + 0.5, 3.7, 4.9, first - 0.4, end + 0.4, dark)
    scenery.box(-20, front - 0.4, 4.9, 7.1, first, end, shade("#5F7FA8"))
    for i in range(37):
        z = first + i * 2
        scenery.box(front - 0.42, front - 0.32, 4.9, 7.1, z - 0.06, z + 0.06, wall)
    for i in range(6):
        x = -19.9 + i * 1.92
        scenery.box(x, x + 0.12, 4.9, 7.1, first - 0.08, first, wall)
    scenery.box(-20.4, front + 0.9, 7.1, 7.5, first - 0.9, end + 0.5, wall)
    scenery.box(-20.4, front + 0.95, 7.2, 7.38, first - 0.95, first - 0.9, orange)
    scenery.box(front + 0.9, front + 0.95, 7.2, 7.38, first - 0.95, end + 0.5, orange)
    for i in range(9):
        flag(scenery, front + 0.4, 7.5, first + i * 8, ("#F2F3F7", "#FF7233", "#4A7FCC")[i % 3])


def flag(sheet, x, y, z, colour):
    sheet.box(x, x + 0.07, y, y + 2.6, z, z + 0.07, shade("#E8EAF0"))
    for a, b, near, far in ((0.07, 0.7, 0.0, 0.10), (0.7, 1.4, 0.10, 0.02)):  # it sways in the wind
        corners = [(x + near, y + 1.6, z + a), (x + near, y + 2.55, z + a), (x + far, y + 2.55, z + b), (x + far, y + 1.6, z + b)]
        sheet.face(corners, shade(colour))
        sheet.face(corners[::-1], shade(colour))


def tree(sheet, x, z, height):
    """Two cones of six sides."""
    for low, high, radius, colour in ((0.12, 0.7, 0.34, "#5C7A3C"), (0.45, 1.0, 0.24, "#6C8B45")):
        ring = [around(radius * height, k / 6, low * height) for k in range(7)]
        ring = [(px + x, y, pz + z) for px, y, pz in ring]
        for p, q in zip(ring, ring[1:]):
            sheet.face([p, (x, high * height, z), q], shade(colour))


def wheel():
    """The bike turns in its middle. What can be won stands on six small podiums around it."""
    ground, rim, lamp = Sheet(), Sheet(), Sheet()
    plain, light, line = shade("#7C8290"), shade("#8D93A1"), shade("#D9DCE4")
    for i in range(6):
        start = (i + 0.5) / 6  # the podiums stand in the middle of their fields
        for inner, outer, colour in ((0, 1.55, plain if i % 2 else light), (1.62, 3.7, light if i % 2 else plain)):
            ground.ring((inner, 0), (outer, 0), colour, start, start + 1 / 6, 12)
    ground.ring((1.55, 0), (1.62, 0), line)
    rim.ring((3.7, 0), (3.82, 0.05), shade("#E8EAF0"))
    rim.ring((3.82, 0.05), (4.0, 0.05), shade("#2B313D"))
    lamp.ring((4.0, 0.05), (4.0, -0.05), shade("#FF7A36"))
    rim.ring((4.0, -0.05), (4.6, -0.12), shade("#20242E"))
    rim.ring((4.6, -0.12), (4.6, -0.3), shade("#14171E"))
    rim.ring((4.6, -0.3), (14, -0.3), shade("#31343E"))
    rim.ring((14, -0.3), (60, -0.3), shade("#2B2E38"), steps=36)
    for i in range(36):
        x, _, z = around(3.91, i / 36, 0)
        lamp.box(x - 0.035, x + 0.035, 0.05, 0.11, z - 0.035, z + 0.035, shade("#FFE2B0"))
    return {"Ground": ground, "Rim": rim, "Light": lamp}


def burn():
    """The black circle that the rear tyre leaves: soft at both edges."""
    rubber, black = Sheet(), [*shade("#0B0B0D"), 1]
    for inner, outer, fades in ((1.0, 0.9, True), (1.0, 1.12, False), (1.12, 1.24, True)):
        rubber.ring((inner, 0), (outer, 0), black, fades=fades)
    return {"Rubber": rubber}


def beam():
    """Light on the ground before the bike, which points at what lies there."""
    glow, warm = Sheet(), [*shade("#FFE9C4"), 0.55]
    glow.ring((0.9, 0), (3.3, 0), warm, -0.045, 0.045, 8, fades=True)
    return {"Glow": glow}


def write(name, sheets):
    binary, views, accessors, primitives, materials = bytearray(), [], [], [], []

    def store(rows, form, code, kind, has_limits=False):
        start = len(binary)
        for row in rows:
            binary.extend(struct.pack(f"<{len(row)}{form}", *row))
        views.append({"buffer": 0, "byteOffset": start, "byteLength": len(binary) - start})
        accessor = {"bufferView": len(views) - 1, "componentType": code, "count": len(rows), "type": kind}
        if has_limits:
            accessor["min"], accessor["max"] = ([f(column) for column in zip(*rows)] for f in (min, max))
        accessors.append(accessor)
        return len(accessors) - 1

    # The game negates x when it reads a model, which also turns the triangles around.
    def mirrored(rows):
        turned = [rows[i + k] for i in range(0, len(rows), 3) for k in (0, 2, 1)]
        return [(-r[0], r[1], r[2]) for r in turned]

    for part, sheet in sheets.items():
        colours = [
            tuple(round(255 * c) for c in [*sheet.colours[i + k], 1][:4]) for i in range(0, len(sheet.colours), 3) for k in (0, 2, 1)
        ]
        attributes = {
            "POSITION": store(mirrored(sheet.places), "f", 5126, "VEC3", True),
            "NORMAL": store(mirrored(sheet.normals), "f", 5126, "VEC3"),
            "COLOR_0": store(colours, "B", 5121, "VEC4"),
        }
        accessors[attributes["COLOR_0"]]["normalized"] = True
        look = {"name": part, "pbrMetallicRoughness": {"baseColorFactor": [1, 1, 1, 1], "metallicFactor": 0, "roughnessFactor": 0.85}}
        if part in GLOW:
            look["emissiveFactor"] = shade(GLOW[part])
        materials.append(look)
        primitives.append({"attributes": attributes, "material": len(materials) - 1})

    document = {
        "asset": {"version": "2.0"}, "scene": 0, "scenes": [{"nodes": [0]}], "nodes": [{"name": name, "mesh": 0}],
        "meshes": [{"name": name, "primitives": primitives}], "materials": materials,
        "accessors": accessors, "bufferViews": views, "buffers": [{"byteLength": len(binary)}],
    }
    text = json.dumps(document, separators=(",", ":")).encode()
    text += b" " * (-len(text) % 4)
    binary.extend(b"\0" * (-len(binary) % 4))
    size = 12 + 8 + len(text) + 8 + len(binary)
    file = OUT / f"{name}.glb"
    file.write_bytes(
        struct.pack("<4sII", b"glTF", 2, size) + struct.pack("<I4s", len(text), b"JSON") + text
        + struct.pack("<I4s", len(binary), b"BIN\0") + binary
    )
    print(file, size, "bytes")


for name, build in {"Grid": grid, "Wheel": wheel, "Burn": burn, "Beam": beam}.items():
    write(name, build())
