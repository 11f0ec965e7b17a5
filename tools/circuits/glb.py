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


class Model:
    def __init__(self):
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
        self.material_numbers = {}
        self.triangles = {}

    def add(self, name, sheets):
        """A node of this name; `sheets` maps materials to their triangles."""
        parts = []
        for material, sheet in sheets.items():
            attributes = {
                "POSITION": self._store(sheet.places * np.float32([-1, 1, 1]), 5126, "VEC3", 34962, True)
            }
            if sheet.normals is not None:
                # What is left of a sum that should be 0 differs between processors.
                normals = np.round(np.asarray(sheet.normals), 6) + 0.0
                attributes["NORMAL"] = self._store(
                    normals.astype(np.float32) * np.float32([-1, 1, 1]), 5126, "VEC3", 34962
                )
            if sheet.uvs is not None:
                attributes["TEXCOORD_0"] = self._store(np.asarray(sheet.uvs, np.float32), 5126, "VEC2", 34962)
            if sheet.colours is not None:
                share = np.clip(sheet.colours / MATERIALS[material]["Brightest"], 0, 1)
                shades = np.full((len(share), 4), 255, np.uint8)
                shades[:, :3] = np.round(share * 255)
                attributes["COLOR_0"] = self._store(shades, 5121, "VEC4", 34962)
            kind, code = (np.uint16, 5123) if len(sheet.places) < 65536 else (np.uint32, 5125)
            indices = self._store(sheet.faces[:, [0, 2, 1]].astype(kind).ravel(), code, "SCALAR", 34963)
            parts.append({"attributes": attributes, "indices": indices, "material": self._material(material)})
            self.triangles[name.split()[0]] = self.triangles.get(name.split()[0], 0) + len(sheet.faces)
        if not parts:
            return
        self.document["scenes"][0]["nodes"].append(len(self.document["nodes"]))
        self.document["nodes"].append({"name": name, "mesh": len(self.document["meshes"])})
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

    def _store(self, values, component, kind, target, has_bounds=False):
        self.binary += b"\0" * (-len(self.binary) % 4)
        data = np.ascontiguousarray(values).tobytes()
        view = {"buffer": 0, "byteOffset": len(self.binary), "byteLength": len(data), "target": target}
        accessor = {
            "bufferView": len(self.document["bufferViews"]),
            "componentType": component,
            "count": len(values),
            "type": kind,
        }
        if component == 5121:
            accessor["normalized"] = True
        if has_bounds:
            accessor["min"], accessor["max"] = values.min(axis=0).tolist(), values.max(axis=0).tolist()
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
