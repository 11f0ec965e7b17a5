"""Makes the packs, foil bags with a crimped edge: their pictures, and the model with a material for
each."""

import json
import struct
import sys
from pathlib import Path

TOOLS = Path(__file__).resolve().parents[1]
sys.path[:0] = [str(TOOLS / "cards"), str(TOOLS / "models")]

import numpy as np
from PIL import Image, ImageDraw, ImageFont

import finish
import raster
import still_life
from make_numbers import LETTERS
from make_riders import RIM, save
from shapes.mesh import Finish, Mesh
from shapes.surface import grid_faces

CONTENT = TOOLS.parent / "content"

WIDTH, HEIGHT, BULGE = 0.74, 1.04, 0.105  # of the bag
PAGE = (768, 1080)  # pixels of its print
STRIP = 0.46  # how far above the bag's middle is the strip that is torn off
CRIMP = 0.085  # share of the height at either end

# Light and dark of the foil, its accent, and how many bars its quality has.
FOILS = (
    ("#D5DBE4", "#7C8796", "#3C4654", 1),  # silver
    ("#FFCB4D", "#B8741A", "#6B3A06", 2),  # gold
    ("#BDF3FF", "#3FA9D8", "#0C4F86", 3),  # diamond
    ("#3A3F49", "#14161B", "#FF3B30", 4),  # carbon
    ("#B7A7E8", "#4B4F9E", "#FF9A3D", 5),  # titanium
    ("#FF8A3A", "#B5330F", "#FFE9D2", 0),  # riders only
    ("#3E8BFF", "#123A9C", "#DDEBFF", 0),  # parts only
    ("#FF6B1A", "#1B1D23", "#FFFFFF", 0),  # the first one
)


def tear(u):
    """How high the foil tears at a place across it, as shares of the bag."""
    return 0.885 + 0.007 * np.sin(19 * u) + 0.007 * (abs((u * 21) % 1 - 0.5) * 2 - 0.5)


def bag(columns=81, rows=121, begins=lambda u: 0.0, ends=lambda u: 1.0):
    """Front and back, blown up between two crimped seams; or only what lies between two heights."""
    mesh = Mesh()
    for side in (1, -1):
        points, uvs = [], []
        for share in np.linspace(0, 1, rows):
            for u in np.linspace(0, 1, columns):
                v = begins(u) + share * (ends(u) - begins(u))
                seam = np.clip((min(v, 1 - v) - CRIMP) / (0.5 - CRIMP), 0, 1)
                across = 2 * u - 1
                out = BULGE * seam**0.55 * max(1 - abs(across) ** 2.6, 0) ** 0.75
                # Foil gathers towards the seams.
                pull = np.exp(-((seam - 0.10) / 0.16) ** 2) if seam > 0 else 0
                out += 0.010 * pull * np.sin(17 * across + 5 * np.sin(3 * across) + 9 * v) * (1 - across**4)
                ridge = 0.0045 * np.sin(2 * np.pi * v * 170) if seam == 0 else 0
                narrow = 1 - 0.035 * seam**0.5
                saw = 0.011 * (abs((u * 26) % 1 - 0.5) * 2) * (1 if v in (0, 1) else 0) * (1 if v else -1)
                points.append((-across * WIDTH / 2 * narrow, (v - 0.5) * HEIGHT + saw, side * (out + 0.002) + ridge))
                uvs.append((u if side > 0 else 1 - u, v))
        mesh.add(points, grid_faces(rows, columns), Finish("Label"), uvs, inside=(0, 0, 0))
    return mesh


def emblem(draw, number, middle, size, ink, hole):
    """A wheel between bars; a helmet or a gear on packs that hold nothing else."""
    x, y = middle

    def disc(radius, colour, dx=0.0, dy=0.0):
        cx, cy, r = x + dx * size, y + dy * size, radius * size
        draw.ellipse((cx - r, cy - r, cx + r, cy + r), fill=colour)

    def polygon(points, colour):
        draw.polygon([(x + px * size, y + py * size) for px, py in points], fill=colour)

    if number == 5:
        disc(0.50, ink)
        polygon([(-0.49, 0.05), (0.42, 0.20), (0.44, 0.44), (0.16, 0.56), (-0.42, 0.42)], ink)
        polygon([(-0.02, -0.16), (0.51, -0.14), (0.50, 0.14), (0.10, 0.16)], hole)
        polygon([(0.18, 0.30), (0.40, 0.28), (0.39, 0.36), (0.20, 0.39)], hole)
        return
    if number == 6:
        teeth = 10
        for tooth in range(teeth):
            angle = 2 * np.pi * tooth / teeth
            corners = [(0.40, -0.13), (0.55, -0.08), (0.55, 0.08), (0.40, 0.13)]
            polygon(
                [(r * np.cos(angle) - t * np.sin(angle), r * np.sin(angle) + t * np.cos(angle)) for r, t in corners], ink
            )
        disc(0.44, ink)
        disc(0.19, hole)
        return
    disc(0.50, ink)
    disc(0.385, hole)
    for spoke in range(5):
        angle = 2 * np.pi * spoke / 5 - np.pi / 2
        along, aside = np.array([np.cos(angle), np.sin(angle)]), np.array([-np.sin(angle), np.cos(angle)])
        polygon([tuple(r * along + t * aside) for r, t in ((0.1, 0.05), (0.42, 0.085), (0.42, -0.085), (0.1, -0.05))], ink)
    disc(0.15, ink)
    disc(0.06, hole)


def cover(number):
    """What is printed on the foil."""
    light, dark, accent, bars = FOILS[number]
    width, height = PAGE
    page = Image.new("RGB", PAGE, light)
    draw = ImageDraw.Draw(page)
    if number == 2:  # cut like a stone
        random = np.random.default_rng(3)
        for row in range(9):
            for column in range(7):
                x, y, s = column * 128, row * 128, 128
                for points in (((x, y), (x + s, y), (x, y + s)), ((x + s, y), (x + s, y + s), (x, y + s))):
                    draw.polygon(points, fill=_mix(light, dark, random.uniform(0, 0.45)))
    if number == 3:  # twill
        for row in range(0, height, 24):
            for column in range(0, width, 24):
                if (column + row) // 24 % 4 < 2:
                    draw.rectangle((column, row, column + 23, row + 23), fill=dark)
    if number == 4:  # heat colours
        for row in range(height):
            share = row / height
            colour = _mix("#5B6FD6", "#B45AC8", min(share * 2, 1)) if share < 0.5 else _mix("#B45AC8", "#F0A040", share * 2 - 1)
            draw.line((0, row, width, row), fill=_mix(colour, light, 0.35))

    def stripe(y, thick, colour):
        draw.polygon([(0, y + 190), (width, y), (width, y + thick), (0, y + 190 + thick)], fill=colour)

    stripe(560, 700, dark if number != 3 else "#1B1D23")
    stripe(535, 14, accent)
    stripe(90, 26, dark)
    stripe(135, 8, accent)
    hole = _mix(dark, "#000000", 0.35)
    draw.ellipse((width / 2 - 236, 500 - 236, width / 2 + 236, 500 + 236), fill=accent)
    draw.ellipse((width / 2 - 218, 500 - 218, width / 2 + 218, 500 + 218), fill=hole)
    emblem(draw, number, (width / 2, 500), 350, "#FFFFFF", hole)
    title = Image.new("L", (1000, 220))
    ImageDraw.Draw(title).text((500, 110), "GRIDVANE", 255, ImageFont.truetype(LETTERS, 168), "mm")
    title = title.rotate(13.9, Image.BICUBIC, expand=True).resize((880, 400), Image.LANCZOS)
    page.paste(_mix(dark, "#000000", 0.5), (round(width / 2 - 434), 588), title)
    page.paste("#FFFFFF", (round(width / 2 - 440), 580), title)
    for bar in range(bars):
        x = width / 2 + (bar - (bars - 1) / 2) * 74
        draw.polygon([(x - 18, 908), (x + 30, 908), (x + 18, 958), (x - 30, 958)], fill=accent if number != 0 else "#FFFFFF")
    return page


def _mix(first, second, share):
    parts = [(int(first[i : i + 2], 16), int(second[i : i + 2], 16)) for i in (1, 3, 5)]
    return "#" + "".join(f"{round(a + (b - a) * share):02X}" for a, b in parts)


def write_model(path):
    """The bag as the game turns it, with few enough triangles, and the strip that is torn off it."""
    pieces = {"Bag": bag(43, 45, ends=tear), "Strip": bag(43, 9, begins=tear)}
    pieces["Strip"].points = np.asarray(pieces["Strip"].points) - [0, STRIP, 0]  # it turns about its own middle
    views, accessors, binary = [], [], b""
    for mesh in pieces.values():
        blocks = _blocks(mesh)
        for block, kind in zip(blocks, ("VEC3", "VEC3", "VEC2", "SCALAR")):
            is_index = kind == "SCALAR"
            views.append({"buffer": 0, "byteOffset": len(binary), "byteLength": block.nbytes, "target": 34963 if is_index else 34962})
            accessors.append({
                "bufferView": len(views) - 1, "componentType": 5123 if is_index else 5126, "type": kind,
                "count": block.size if is_index else len(block),
            })  # fmt: skip
            binary += block.tobytes() + b"\0" * (-block.nbytes % 4)
        accessors[-4] |= {"min": blocks[0].min(axis=0).tolist(), "max": blocks[0].max(axis=0).tolist()}
    document = {
        "asset": {"version": "2.0"}, "scene": 0, "scenes": [{"nodes": [*range(len(pieces))]}],
        "nodes": [{"name": name, "mesh": i} for i, name in enumerate(pieces)],
        "meshes": [{"name": name, "primitives": [{
            "attributes": {"POSITION": 4 * i, "NORMAL": 4 * i + 1, "TEXCOORD_0": 4 * i + 2}, "indices": 4 * i + 3, "material": 0}]}
            for i, name in enumerate(pieces)],
        "materials": [{"name": "Pack", "pbrMetallicRoughness": {"metallicFactor": 0.4, "roughnessFactor": 0.35}}],
        "accessors": accessors, "bufferViews": views, "buffers": [{"byteLength": len(binary)}],
    }  # fmt: skip
    text = json.dumps(document).encode()
    text += b" " * (-len(text) % 4)
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_bytes(
        struct.pack("<4sII", b"glTF", 2, 28 + len(text) + len(binary))
        + struct.pack("<I4s", len(text), b"JSON") + text
        + struct.pack("<I4s", len(binary), b"BIN\0") + binary
    )  # fmt: skip


def _blocks(mesh):
    """Points, normals, texture positions and corners of triangles."""
    faces = np.array([(face[0], face[i], face[i + 1]) for face in mesh.faces for i in (1, 2)])
    uvs = np.zeros((len(mesh.points), 2))
    for face, corners in zip(mesh.faces, mesh.uvs):
        uvs[list(face)] = corners
    # The file has glTF's axes, which turn x and the picture's height around.
    points = (mesh.points * [-1, 1, 1]).astype(np.float32)
    normals = np.zeros_like(points)
    corners = points[faces]
    flat = np.cross(corners[:, 1] - corners[:, 0], corners[:, 2] - corners[:, 0])
    for corner in range(3):
        np.add.at(normals, faces[:, corner], flat)
    normals /= np.maximum(np.linalg.norm(normals, axis=1, keepdims=True), 1e-9)
    return points, normals, (uvs * [1, -1] + [0, 1]).astype(np.float32), faces.astype(np.uint16)


def write_material(number, name):
    finish.save(cover(number), CONTENT / f"models/pack/{name}.png", colours=128)
    path = CONTENT / f"materials/packs/{name}.json"
    path.parent.mkdir(parents=True, exist_ok=True)
    path.write_text(f'{{ "Surface": "Pack", "Picture": "models/pack/{name}", "Values": {{ "_Gloss": 0.75 }} }}\n')
    finish.set_address(path, name)


def write_backdrop(size=192):
    """The wall of the dark stage: a lamp's light that fades towards the edges."""
    across = np.linspace(-1, 1, size)
    away = np.hypot(across[None, :], across[:, None] * 0.85)
    light = 8 + 92 * np.exp(-((away / 0.34) ** 2)) + 20 * np.exp(-((away / 0.8) ** 2))
    # Without grain, so dark a gradient shows its steps.
    light += np.random.default_rng(9).uniform(-0.9, 0.9, light.shape)
    grey = np.clip(np.round(light), 0, 255).astype(np.uint8)
    Image.fromarray(grey).convert("RGB").save(CONTENT / "models/pack/Backdrop.png", optimize=True)


def main():
    scene = raster.Scene()
    scene.add_mesh(bag())
    size = finish.SHEETS["IMG_BOOSTER"].Size
    rims = ("COMMON", "LEGENDARY", "RARE", "COMMON", "EPIC", "LEGENDARY", "RARE")
    for number, rim in enumerate(rims):
        surface = (0.45, 0.75, 0.5)
        pixels = still_life.take(scene, size, (1.15, 0.45, 4.0), RIM[rim], 7, cover(number), surface)
        save(pixels, "IMG_BOOSTER", number)
        write_material(number, f"M_Booster_{number}")
    write_material(len(rims), "M_StarterBooster")
    write_model(CONTENT / "models/pack/Pack.glb")
    write_backdrop()


if __name__ == "__main__":
    main()
