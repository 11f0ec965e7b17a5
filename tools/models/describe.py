"""Prints what a .glb file holds, as the game finds it: python3 describe.py FILE.glb"""

import json
import struct
import sys


def read_header(path):
    with open(path, "rb") as file:
        _, _, _, length, _ = struct.unpack("<5I", file.read(20))
        return json.loads(file.read(length))


def main(path):
    gltf = read_header(path)
    materials = [material["name"] for material in gltf["materials"]]
    joints = {joint for skin in gltf.get("skins", []) for joint in skin["joints"]}

    def show(number, depth):
        node = gltf["nodes"][number]
        line = "  " * depth + node["name"] + (" (bone)" if number in joints else "")
        if "mesh" in node:
            parts = gltf["meshes"][node["mesh"]]["primitives"]
            triangles = sum(gltf["accessors"][part["indices"]]["count"] // 3 for part in parts)
            names = ", ".join(materials[part["material"]] for part in parts)
            line += f": {triangles} triangles; {names}"
        print(line)
        for child in node.get("children", []):
            show(child, depth + 1)

    for root in gltf["scenes"][0]["nodes"]:
        show(root, 0)
    for clip in gltf.get("animations", []):
        inputs = {sampler["input"] for sampler in clip["samplers"]}
        print(f"clip {clip['name']}: {max(gltf['accessors'][i]['max'][0] for i in inputs):.2f} s")


main(sys.argv[1])
