"""Flat-shaded shapes with a colour for each face, and how they become a model's file. Everything is in the game's axes
and metres: x right, y up, z forward."""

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

    def blend(self, corners, colours):
        """Four corners with a colour each."""
        self.face(corners, colours[0])
        self.colours[-6:] = [colours[i] for i in (0, 1, 2, 0, 2, 3)]

    def floor(self, x0, x1, z0, z1, colour, y=0.0):
        self.face([(x0, y, z0), (x0, y, z1), (x1, y, z1), (x1, y, z0)], colour)

    def outward(self, corners, middle, colour):
        """A flat polygon that is seen from the side away from `middle`."""
        a, b, c = corners[:3]
        u, v = [b[i] - a[i] for i in range(3)], [c[i] - a[i] for i in range(3)]
        normal = [u[1] * v[2] - u[2] * v[1], u[2] * v[0] - u[0] * v[2], u[0] * v[1] - u[1] * v[0]]
        is_inside_out = sum(n * (corner - m) for n, corner, m in zip(normal, a, middle)) < 0
        self.face(corners[::-1] if is_inside_out else corners, colour)

    def box(self, x0, x1, y0, y1, z0, z1, colour):
        def corner(x, y, z):
            return ((x0, x1)[x], (y0, y1)[y], (z0, z1)[z])

        for side in ("010 011 111 110", "000 100 101 001", "000 010 110 100", "101 111 011 001", "001 011 010 000", "100 110 111 101"):
            self.face([corner(*map(int, c)) for c in side.split()], colour)

    def leave_out_unseen(self, eyes):
        """Leaves out each triangle that turns away from all eyes, and so from everybody between them. Of the rest, the
        nearest come first: what they hide needs no painting."""
        kept = []
        for first in range(0, len(self.places), 3):
            place, normal = self.places[first], self.normals[first]
            if any(sum(n * (e - p) for n, e, p in zip(normal, eye, place)) > 0 for eye in eyes):
                kept.append((max(math.dist(eyes[0], corner) for corner in self.places[first : first + 3]), first))
        kept = [first + i for _, first in sorted(kept) for i in range(3)]
        self.places, self.normals, self.colours = ([rows[i] for i in kept] for rows in (self.places, self.normals, self.colours))

    def pieces(self, length):
        """Sheets of such a length along the grid, left and right of it, so that only what is in view is drawn. What is
        longer than one has a sheet of its own."""
        pieces = {}
        for first in range(0, len(self.places), 3):
            x, _, z = self.places[first]
            row = [corner[2] // length for corner in self.places[first : first + 3]]
            key = f"{'Left' if x < 0 else 'Right'}{z // length:.0f}" if max(row) - min(row) < 2 else "Long"
            piece = pieces.setdefault(key, Sheet())
            for mine, its in zip((self.places, self.normals, self.colours), (piece.places, piece.normals, piece.colours)):
                its += mine[first : first + 3]
        return pieces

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


def write(name, sheets, tints={}, pieces={}):
    """`tints` are the colours of whole sheets, which the game may change; they multiply those of the triangles. `pieces`
    become objects of their own."""
    binary, views, accessors, primitives, materials = bytearray(), [], [], [], []

    def store(rows, form, code, kind, has_limits=False):
        start = len(binary)
        for row in rows:
            binary.extend(struct.pack(f"<{len(row)}{form}", *row))
        binary.extend(b"\0" * (-len(binary) % 4))
        views.append({"buffer": 0, "byteOffset": start, "byteLength": len(binary) - start})
        accessor = {"bufferView": len(views) - 1, "componentType": code, "count": len(rows), "type": kind}
        if has_limits:
            accessor["min"], accessor["max"] = ([f(column) for column in zip(*rows)] for f in (min, max))
        accessors.append(accessor)
        return len(accessors) - 1

    for part, sheet in {**sheets, **pieces}.items():
        # Corners that are the same in all are stored once.
        corners, numbers = {}, []
        for place, normal, colour in zip(sheet.places, sheet.normals, sheet.colours):
            shown = tuple(round(255 * c) for c in [*colour, 1][:4])
            # The game negates x when it reads a model, which also turns the triangles around.
            corner = ((-place[0], *place[1:]), (-normal[0], *normal[1:]), shown)
            numbers.append(corners.setdefault(corner, len(corners)))
        places, normals, colours = zip(*corners)
        indices = [(numbers[i + k],) for i in range(0, len(numbers), 3) for k in (0, 2, 1)]
        attributes = {
            "POSITION": store(places, "f", 5126, "VEC3", True),
            "NORMAL": store(normals, "f", 5126, "VEC3"),
            "COLOR_0": store(colours, "B", 5121, "VEC4"),
        }
        accessors[attributes["COLOR_0"]]["normalized"] = True
        look = {"name": part, "pbrMetallicRoughness": {"baseColorFactor": [*shade(tints.get(part, "#FFFFFF")), 1], "metallicFactor": 0, "roughnessFactor": 0.85}}
        if part in GLOW:
            look["emissiveFactor"] = shade(GLOW[part])
        materials.append(look)
        form, code = ("H", 5123) if len(corners) < 65536 else ("I", 5125)
        primitives.append({"attributes": attributes, "indices": store(indices, form, code, "SCALAR"), "material": len(materials) - 1})

    meshes = [{"name": name, "primitives": primitives[: len(sheets)]}]
    meshes += [{"name": part, "primitives": [primitive]} for part, primitive in zip(pieces, primitives[len(sheets) :])]
    document = {
        "asset": {"version": "2.0"}, "scene": 0, "scenes": [{"nodes": list(range(len(meshes)))}],
        "nodes": [{"name": mesh["name"], "mesh": i} for i, mesh in enumerate(meshes)],
        "meshes": meshes, "materials": materials,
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
