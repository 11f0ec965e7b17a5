"""Writes models as .glb. Everything here is in the game's axes; the file gets glTF's."""

import json
import struct

import numpy as np

# Colours lie in the corners. A material's own colour is their brightest, so that dark ones keep their shades.
MATERIALS = {
    "Asphalt": {"Brightest": 0.30, "Roughness": 0.85},
    "Paint": {"Brightest": 1.0, "Roughness": 0.6},
    "Ground": {"Brightest": 0.75, "Roughness": 1.0},
    "Scenery": {"Brightest": 1.0, "Roughness": 0.8},
    "Glass": {"Brightest": 0.5, "Roughness": 0.15},
    "Water": {"Brightest": 0.5, "Roughness": 0.12},
    "Light": {"Brightest": 1.0, "Roughness": 0.5, "Glow": True},
    "Lamp Light": {"Brightest": 1.0, "Roughness": 0.5},
}


MIRROR = np.float32([-1, 1, 1])
CODES = {"float32": 5126, "uint32": 5125, "uint16": 5123, "uint8": 5121, "int8": 5120}
FINEST_STEP = 2.0**-8  # m


def linear(code):
    """'#rrggbb' as linear shares of light."""
    values = np.array([int(code[i : i + 2], 16) for i in (1, 3, 5)]) / 255
    return np.where(values <= 0.04045, values / 12.92, ((values + 0.055) / 1.055) ** 2.4)


class Sheet:
    """Triangles of one material."""

    uvs = None

    def __init__(self, places, faces, normals=None, colours=None):
        self.places, self.faces = np.asarray(places, np.float32), np.asarray(faces)
        self.normals, self.colours = normals, colours


def grid_of(places):
    """(lowest corner, step) of a grid on which 16 bits reach them all. Neighbours meet: their grids fit together."""
    low = np.floor(places.min(axis=0).astype(float))
    reach = (places.max(axis=0) - low).max()
    return low, max(FINEST_STEP, 2.0 ** np.ceil(np.log2(reach / 65535)))


def without_doubles(lists, faces):
    """The same triangles with each corner once, in the order of their first use."""
    corners = np.column_stack([np.asarray(values, np.int32) for values in lists.values()])
    _, first, same = np.unique(corners, axis=0, return_index=True, return_inverse=True)
    order = np.argsort(first)
    place = np.empty(len(order), int)
    place[order] = np.arange(len(order))
    return {key: values[first[order]] for key, values in lists.items()}, place[same.ravel()][faces]


class Model:
    def __init__(self, is_packed=False):
        """A packed one takes half the room: its places are whole steps of a few millimetres, its normals bytes."""
        self.is_packed = is_packed
        self.binary = bytearray()
        self.document = {
            "asset": {"version": "2.0"},
            "scene": 0,
            "scenes": [{"nodes": []}],
            "nodes": [],
            "meshes": [],
            "materials": [],
            "accessors": [],
            "bufferViews": [],
            "buffers": [{}],
        }
        if is_packed:
            self.document["extensionsUsed"] = self.document["extensionsRequired"] = ["KHR_mesh_quantization"]
        self.material_numbers = {}
        self.triangles = {}

    def add(self, name, sheets):
        """A node of this name; `sheets` maps materials to their triangles."""
        if not sheets:
            return
        node = {"name": name, "mesh": len(self.document["meshes"])}
        if self.is_packed:
            low, step = grid_of(np.vstack([sheet.places for sheet in sheets.values()]) * MIRROR)
            node |= {"translation": low.tolist(), "scale": [step] * 3}
        parts = []
        for material, sheet in sheets.items():
            lists, faces = {"POSITION": sheet.places * MIRROR}, sheet.faces
            if sheet.normals is not None:
                # What is left of a sum that should be 0 differs between processors.
                normals = np.round(np.asarray(sheet.normals), 6) + 0.0
                lists["NORMAL"] = normals.astype(np.float32) * MIRROR
            if sheet.uvs is not None:
                lists["TEXCOORD_0"] = np.asarray(sheet.uvs, np.float32)
            if sheet.colours is not None:
                share = np.clip(sheet.colours / MATERIALS[material]["Brightest"], 0, 1)
                lists["COLOR_0"] = np.full((len(share), 4), 255, np.uint8)
                lists["COLOR_0"][:, :3] = np.round(share * 255)
            if self.is_packed:
                lists["POSITION"] = np.round((lists["POSITION"] - low) / step).astype(np.uint16)
                lists["NORMAL"] = np.round(lists["NORMAL"] * 127).astype(np.int8)
                lists, faces = without_doubles(lists, faces)
            attributes = {key: self._store(values, 34962, key == "POSITION") for key, values in lists.items()}
            kind = np.uint16 if len(lists["POSITION"]) < 65536 else np.uint32
            indices = self._store(faces[:, [0, 2, 1]].astype(kind).ravel(), 34963)
            parts.append({"attributes": attributes, "indices": indices, "material": self._material(material)})
            self.triangles[name.split()[0]] = self.triangles.get(name.split()[0], 0) + len(faces)
        self.document["scenes"][0]["nodes"].append(len(self.document["nodes"]))
        self.document["nodes"].append(node)
        self.document["meshes"].append({"name": name, "primitives": parts})

    def _material(self, name):
        if name not in self.material_numbers:
            look = MATERIALS.get(name, {"Brightest": 0.5, "Roughness": 1.0})
            shade = look["Brightest"]
            material = {
                "name": name,
                "pbrMetallicRoughness": {
                    "baseColorFactor": [shade, shade, shade, 1],
                    "metallicFactor": 0,
                    "roughnessFactor": look["Roughness"],
                },
            }
            if look.get("Glow"):
                material["emissiveFactor"] = [1, 0.05, 0.02]
            self.material_numbers[name] = len(self.document["materials"])
            self.document["materials"].append(material)
        return self.material_numbers[name]

    def _store(self, values, target, has_bounds=False):
        self.binary += b"\0" * (-len(self.binary) % 4)
        width = 1 if values.ndim == 1 else values.shape[1]
        view = {"buffer": 0, "byteOffset": len(self.binary), "byteLength": 0, "target": target}
        accessor = {
            "bufferView": len(self.document["bufferViews"]),
            "componentType": CODES[values.dtype.name],
            "count": len(values),
            "type": "SCALAR" if width == 1 else f"VEC{width}",
        }
        if values.dtype.itemsize == 1:
            accessor["normalized"] = True
        if has_bounds:
            accessor["min"], accessor["max"] = values.min(axis=0).tolist(), values.max(axis=0).tolist()
        spare = -width * values.itemsize % 4
        if width > 1 and spare:  # each corner begins at a multiple of four bytes
            values = np.pad(values, ((0, 0), (0, spare // values.itemsize)))
            view["byteStride"] = values.shape[1] * values.itemsize
        data = np.ascontiguousarray(values).tobytes()
        view["byteLength"] = len(data)
        self.binary += data
        self.document["bufferViews"].append(view)
        self.document["accessors"].append(accessor)
        return len(self.document["accessors"]) - 1

    def save(self, path):
        self.binary += b"\0" * (-len(self.binary) % 4)
        self.document["buffers"][0]["byteLength"] = len(self.binary)
        text = json.dumps(self.document, separators=(",", ":")).encode()
        text += b" " * (-len(text) % 4)
        size = 12 + 8 + len(text) + 8 + len(self.binary)
        path.write_bytes(
            struct.pack("<4sIIII", b"glTF", 2, size, len(text), 0x4E4F534A)
            + text
            + struct.pack("<II", len(self.binary), 0x004E4942)
            + bytes(self.binary)
        )
