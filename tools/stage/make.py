#!/usr/bin/env python3
"""Makes the menu's stages below content/models/stage: the starting grid behind Home, and the round stage of the wheel.

Everything here is in the game's axes and metres: x right, y up, z forward. The bike stands at the origin.
"""

import json
import math
import pathlib
import struct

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
    asphalt, scenery, light = Sheet(), Sheet(), Sheet()
    asphalt.floor(-6, 6, -14, 90, shade("#4A4D55"))

    white = shade("#E8EAF0")
    # The bike turns, so its own place has no bracket.
    for slot, (x, z) in enumerate([(-3.6, 5), (0, 10), (-3.6, 15), (3.6, -5), (3.6, 5), (3.6, 15), (-3.6, -5)]):
        front = z + 1.25
        scenery.floor(x - 1.0, x + 1.0, front, front + 0.12, white, 0.006)
        for side in (-1.0, 0.9):
            scenery.floor(x + side, x + side + 0.1, front - 0.8, front, white, 0.006)
    for edge in (-5.9, 5.75):
        scenery.floor(edge, edge + 0.15, -14, 90, white, 0.005)

    # Kerbs, grass and a wall with the game's colours on both sides.
    for side in (-1, 1):
        for i in range(52):
            colour = shade("#E23A2E") if i % 2 else white
            x0, x1 = sorted((side * 6.0, side * 6.9))
            scenery.floor(x0, x1, -14 + i * 2, -12 + i * 2, colour, 0.02)
        x0, x1 = sorted((side * 6.9, side * 60.0))
        scenery.floor(x0, x1, -14, 90, shade("#5E7B3A"), 0.0)
        x0, x1 = sorted((side * 8.2, side * 8.6))
        for i in range(25):
            colour = shade(("#FF7233", "#1E222B", "#E8EAF0")[i % 3])
            scenery.box(x0, x1, 0, 1.1, -12 + i * 4, -8.1 + i * 4, colour)

    # A grandstand with its crowd on the right, pit boxes on the left.
    crowd = ["#D8543C", "#E8EAF0", "#F0B24A", "#3F6FB5", "#2E8B6E", "#5A5F6C"]
    for row in range(8):
        x, top = 9.6 + row * 1.1, 1.5 + row * 0.85
        scenery.box(x, x + 1.1, 0, top, 16, 84, shade("#6E7280"))
        for seat in range(66):
            colour = shade(crowd[(seat * 7 + row * 3 + seat * seat) % len(crowd)])
            scenery.box(x + 0.35, x + 0.75, top, top + 0.75, 16.4 + seat, 16.95 + seat, colour)
    scenery.box(9.2, 19, 10.4, 10.8, 15, 85, shade("#E8EAF0"))
    for z in (16, 38, 61, 84):
        scenery.box(18.4, 18.9, 0, 10.4, z, z + 0.5, shade("#3A3F4B"))
    scenery.box(-20, -9.8, 0, 5.6, 12, 84, shade("#C9CDD6"))
    scenery.box(-20.4, -9.2, 5.6, 6.2, 11.5, 84.5, shade("#FF7233"))
    for i in range(12):
        scenery.box(-9.8, -9.75, 0, 3.6, 13 + i * 6, 17.4 + i * 6, shade("#1E222B"))

    # The gantry over the line with its five lights.
    for x in (-7.6, 7.2):
        scenery.box(x, x + 0.4, 0, 7.6, 40, 40.4, shade("#2B313D"))
    scenery.box(-7.6, 7.6, 6.4, 7.6, 39.9, 40.5, shade("#14171E"))
    for i in range(5):
        x = -2.4 + i * 1.2
        light.box(x - 0.36, x + 0.36, 6.64, 7.36, 39.8, 39.9, shade("#FF2D3C"))

    # Hills around the horizon.
    for ring, (distance, colour) in enumerate([(150, "#64784A"), (230, "#7F8B86")]):
        count = 72
        heights = [5 + 2.5 * math.sin(i * 1.7 + ring) + 3 * math.sin(i * 0.6 + ring * 2) + ring * 9 for i in range(count)]
        for i in range(count):
            a, b = (2 * math.pi * k / count for k in (i, i + 1))
            p, q = [(distance * math.sin(t), distance * math.cos(t)) for t in (a, b)]
            scenery.face([(p[0], -1, p[1]), (p[0], heights[i], p[1]), (q[0], heights[(i + 1) % count], q[1]), (q[0], -1, q[1])], shade(colour))
    for x0, x1, z0, z1 in ((-160, 160, 90, 160), (-160, 160, -160, -14), (-160, -60, -14, 90), (60, 160, -14, 90)):
        scenery.floor(x0, x1, z0, z1, shade("#5E7B3A"), -0.01)
    return {"Asphalt": asphalt, "Scenery": scenery, "Light": light}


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
