"""A quick renderer for cards: it finds once what each pixel shows, and then dresses that in any
colours within a second."""

import json
import struct

import numpy as np

FINE = 3  # pixels a side for each of the finished picture


class Scene:
    """Triangles with a normal and five more figures at each corner, by what they are made of."""

    def __init__(self):
        self.Corners, self.Normals, self.Extras, self.Kinds, self.Names = [], [], [], [], []

    def add(self, name, points, faces, extras=None, uvs=None):
        """`extras` holds five figures a point. `uvs`, where given, replaces the last two by face."""
        points = np.asarray(points, dtype=np.float32)
        triangles, corner_uvs = [], []
        for number, face in enumerate(faces):
            for i in range(1, len(face) - 1):
                triangles.append((face[0], face[i], face[i + 1]))
                if uvs is not None:
                    corner_uvs.append([uvs[number][0], uvs[number][i], uvs[number][i + 1]])
        triangles = np.array(triangles)
        corners = points[triangles]
        # The game's axes are left-handed.
        flat = -np.cross(corners[:, 1] - corners[:, 0], corners[:, 2] - corners[:, 0])
        smooth = np.zeros_like(points)
        for corner in range(3):
            np.add.at(smooth, triangles[:, corner], flat)
        # Points that lie on one another share their light.
        _, same = np.unique(np.round(points * 2500).astype(int), axis=0, return_inverse=True)
        shared = np.zeros((same.max() + 1, 3), dtype=np.float32)
        np.add.at(shared, same.ravel(), smooth)
        smooth = shared[same.ravel()]
        smooth /= np.maximum(np.linalg.norm(smooth, axis=1, keepdims=True), 1e-9)
        flat /= np.maximum(np.linalg.norm(flat, axis=1, keepdims=True), 1e-9)
        normals = smooth[triangles]
        is_edge = (normals * flat[:, None]).sum(axis=-1, keepdims=True) < 0.75
        normals = np.where(is_edge, flat[:, None], normals)
        extras = np.zeros((len(points), 5), dtype=np.float32) if extras is None else np.asarray(extras, dtype=np.float32)
        extras = extras[triangles].copy()
        if uvs is not None:
            extras[..., 3:] = corner_uvs
        if name not in self.Names:
            self.Names.append(name)
        self.Corners.append(corners)
        self.Normals.append(normals)
        self.Extras.append(extras)
        self.Kinds.append(np.full(len(triangles), self.Names.index(name)))

    def add_mesh(self, mesh, names=lambda finish: finish.material, extras=None):
        for name in {names(finish) for finish in mesh.finishes}:
            chosen = [i for i, finish in enumerate(mesh.finishes) if names(finish) == name]
            uvs = None
            if mesh.uvs[chosen[0]] is not None:
                uvs = [mesh.uvs[i] for i in chosen]
            self.add(name, mesh.points, [mesh.faces[i] for i in chosen], extras, uvs)

    def turn(self, lean_deg):
        """Leans everything to the right about the line on the ground between the wheels."""
        lean = np.radians(lean_deg)
        matrix = np.array([[np.cos(lean), -np.sin(lean), 0], [np.sin(lean), np.cos(lean), 0], [0, 0, 1]], dtype=np.float32)
        self.Corners = [corners @ matrix for corners in self.Corners]
        self.Normals = [normals @ matrix for normals in self.Normals]


class View:
    """What each pixel shows: its kind, normal, extras, and how far away it is."""

    def __init__(self, scene, size, camera, target, focal_mm, roll_deg=0.0):
        width, height = size[0] * FINE, size[1] * FINE
        corners = np.concatenate(scene.Corners)
        normals, extras = np.concatenate(scene.Normals), np.concatenate(scene.Extras)
        kinds = np.concatenate(scene.Kinds)
        camera, target = np.array(camera, dtype=float), np.array(target, dtype=float)
        right, up, ahead = axes(camera, target, roll_deg)
        local = (corners - camera) @ np.column_stack([right, up, ahead])
        scale = focal_mm / 36 * max(width, height)
        across = width / 2 + scale * local[..., 0] / local[..., 2]
        down = height / 2 - scale * local[..., 1] / local[..., 2]
        toward = ((camera - corners[:, 0]) * normals.mean(axis=1)).sum(axis=-1)
        is_shown = (toward > -0.15) & (local[..., 2].min(axis=1) > 0.01)
        depth, triangle, share = _nearest(across, down, local[..., 2], np.flatnonzero(is_shown), (height, width))
        self.Covered = triangle >= 0
        depth, triangle = depth[self.Covered], triangle[self.Covered]
        share = share[self.Covered][..., None]
        self.Kind = kinds[triangle]
        self.Normal = _unit((normals[triangle] * share).sum(axis=1))
        self.Extra = (extras[triangle] * share).sum(axis=1)
        self.Place = (corners[triangle] * share).sum(axis=1)
        self.Toward = _unit(camera - self.Place)
        self.Right, self.Up = right, up
        self.Hidden = self._occlusion(depth, scale)
        self.Names = scene.Names

    def is_kind(self, name):
        return self.Kind == self.Names.index(name) if name in self.Names else np.zeros(len(self.Kind), bool)

    def _occlusion(self, depth, scale):
        """How deep a pixel lies below those around it, from 0 to 1."""
        whole = np.zeros(self.Covered.shape)
        whole[self.Covered] = depth
        mask = self.Covered.astype(float)
        total = np.zeros(len(depth))
        for share in (0.006, 0.0175, 0.0425):
            reach = round(share * max(self.Covered.shape))
            mean = _box(whole, reach)[self.Covered] / np.maximum(_box(mask, reach)[self.Covered], 1e-6)
            total += np.clip((depth - mean) / (reach * 1.6 / scale * depth.mean() * 2), 0, 1)
        return np.clip(total / 2.2, 0, 1)

    def lit(self, colour, rarity_colour, metal, gloss, coat):
        """The finished picture. `metal`, `gloss` and `coat` are shares, a figure a pixel."""
        normal, toward = self.Normal, self.Toward
        facing = np.clip((normal * toward).sum(axis=1), 0, 1)
        open_sky = (1 - 0.75 * self.Hidden)[:, None]
        light = np.array([0.20, 0.23, 0.29]) * (0.75 + 0.45 * normal[:, 1:2]) * open_sky
        shine = np.zeros((len(normal), 3))
        lamps = (
            ((-0.75, 0.95, 1.0), (0.98, 0.93, 0.86), 1.0), ((1.1, -0.1, 1.0), (0.14, 0.18, 0.24), 0.4),
            ((0.95, 0.55, -0.95), rarity_colour * 1.9, 1.2), ((-1.0, 0.45, -0.95), np.array((0.45, 0.62, 0.95)), 0.9),
            ((0.0, 1.3, -0.35), (0.26, 0.27, 0.30), 0.5),
        )  # fmt: skip
        for direction, strength, spark in lamps:
            direction, strength = _unit(np.array(direction)), np.array(strength)
            hit = np.clip(((normal @ direction) + 0.12) / 1.12, 0, 1)
            light = light + hit[:, None] * strength * open_sky
            half = _unit(toward + direction)
            sharp = 12 + 240 * gloss**2
            glint = np.clip((normal * half).sum(axis=1), 0, 1) ** sharp * (0.10 + 0.9 * gloss)
            shine = shine + (glint * spark)[:, None] * strength
        mirror = 2 * facing[:, None] * normal - toward
        sky = np.interp(mirror[:, 1], (-1, -0.35, -0.04, 0.10, 0.28, 0.55, 1), (0.16, 0.34, 0.05, 0.06, 0.95, 0.55, 0.85))
        rim = (1 - facing) ** 4
        linear = colour**2.2
        metal, coat = metal[:, None], coat[:, None]
        result = linear * light * (1 - 0.75 * metal) + linear * sky[:, None] * metal * 1.15 * open_sky
        result = result + shine * (1 - metal + metal * linear * 1.6) * open_sky
        result = result + coat * (0.05 + 0.5 * rim)[:, None] * sky[:, None] * open_sky
        pixels = np.zeros((*self.Covered.shape, 4), dtype=np.float32)
        pixels[self.Covered, :3] = np.clip(result, 0, 1) ** (1 / 2.2)
        pixels[self.Covered, 3] = 1
        return pixels


def axes(camera, target, roll_deg):
    """Right, up and ahead, as the camera sees them."""
    ahead = _unit(np.asarray(target, dtype=float) - camera)
    right = _unit(np.cross([0, 1, 0], ahead))
    up = np.cross(ahead, right)
    roll = np.radians(roll_deg)
    return np.cos(roll) * right + np.sin(roll) * up, np.cos(roll) * up - np.sin(roll) * right, ahead


def shrunk(pixels):
    """The picture in its own size, with soft edges."""
    pixels = pixels.copy()
    pixels[..., :3] *= pixels[..., 3:]
    height, width = pixels.shape[0] // FINE, pixels.shape[1] // FINE
    mean = pixels.reshape(height, FINE, width, FINE, 4).mean(axis=(1, 3))
    mean[..., :3] /= np.maximum(mean[..., 3:], 1e-4)
    return np.clip(mean, 0, 1)


def sampled(picture, u, v):
    """Colours of a picture with rows from the top, at texture positions."""
    height, width = picture.shape[:2]
    x = np.clip((u % 1.000001) * width - 0.5, 0, width - 1.001)
    y = np.clip((1 - v) * height - 0.5, 0, height - 1.001)
    left, top = x.astype(int), y.astype(int)
    across, down = (x - left)[:, None], (y - top)[:, None]
    upper = picture[top, left] * (1 - across) + picture[top, left + 1] * across
    lower = picture[top + 1, left] * (1 - across) + picture[top + 1, left + 1] * across
    return upper * (1 - down) + lower * down


def read_glb(path):
    """Name of material, points, faces and uvs of each piece at the first level of detail, in game
    axes."""
    data = path.read_bytes()
    size = struct.unpack_from("<I", data, 12)[0]
    file, start = json.loads(data[20 : 20 + size]), 28 + size

    def values(number):
        accessor = file["accessors"][number]
        view = file["bufferViews"][accessor["bufferView"]]
        width = {"SCALAR": 1, "VEC2": 2, "VEC3": 3, "VEC4": 4}[accessor["type"]]
        kind = {5121: np.uint8, 5123: np.uint16, 5125: np.uint32, 5126: np.float32}[accessor["componentType"]]
        at = start + view.get("byteOffset", 0) + accessor.get("byteOffset", 0)
        return np.frombuffer(data, kind, accessor["count"] * width, at).reshape(-1, width)

    def walk(number, parent):
        node = file["nodes"][number]
        x, y, z, w = node.get("rotation", (0, 0, 0, 1))
        matrix = np.eye(4)
        matrix[:3, :3] = [
            [1 - 2 * (y * y + z * z), 2 * (x * y - z * w), 2 * (x * z + y * w)],
            [2 * (x * y + z * w), 1 - 2 * (x * x + z * z), 2 * (y * z - x * w)],
            [2 * (x * z - y * w), 2 * (y * z + x * w), 1 - 2 * (x * x + y * y)],
        ]
        matrix[:3, :3] *= node.get("scale", (1, 1, 1))
        matrix[:3, 3] = node.get("translation", (0, 0, 0))
        matrix = parent @ matrix
        if "mesh" in node and "_LOD0" in node["name"]:
            for piece in file["meshes"][node["mesh"]]["primitives"]:
                points = values(piece["attributes"]["POSITION"]) @ matrix[:3, :3].T + matrix[:3, 3]
                faces = values(piece["indices"]).reshape(-1, 3)[:, ::-1]
                uv = values(piece["attributes"]["TEXCOORD_0"]) * [1, -1] + [0, 1]
                yield file["materials"][piece["material"]]["name"], points * [-1, 1, 1], faces[:, ::-1], uv
        for child in node.get("children", ()):
            yield from walk(child, matrix)

    for root in file["scenes"][0]["nodes"]:
        yield from walk(root, np.eye(4))


def _nearest(across, down, away, triangles, size, most=4_000_000):
    """How far away the nearest triangle of each pixel is, its number or -1, and the shares of its corners."""
    height, width = size
    depth = np.full(height * width, np.inf, dtype=np.float32)
    found = np.full(height * width, -1)
    shares = np.zeros((height * width, 3), dtype=np.float32)
    # Pixels whose middle may lie inside.
    left, right = (np.clip(edge[triangles], 0, width).astype(int) for edge in (across.min(1), across.max(1) + 1))
    top, bottom = (np.clip(edge[triangles], 0, height).astype(int) for edge in (down.min(1), down.max(1) + 1))
    counts = (right - left) * (bottom - top)
    chunks = np.cumsum(counts) // most
    for chunk in np.unique(chunks[counts > 0]):
        rows = np.flatnonzero((chunks == chunk) & (counts > 0))
        which = np.repeat(rows, counts[rows])
        step = np.arange(len(which)) - np.repeat(np.cumsum(counts[rows]) - counts[rows], counts[rows])
        wide = (right - left)[which]
        x, y = left[which] + step % wide, top[which] + step // wide
        number = triangles[which]
        px, py, pz = across[number], down[number], away[number]

        def turn(i, j):
            return (px[:, j] - px[:, i]) * (y + 0.5 - py[:, i]) - (py[:, j] - py[:, i]) * (x + 0.5 - px[:, i])

        weights = np.stack([turn(1, 2), turn(2, 0), turn(0, 1)], axis=1)
        total = weights.sum(axis=1)
        with np.errstate(divide="ignore", invalid="ignore"):
            weights /= total[:, None]
        inside = np.flatnonzero((weights > -1e-4).all(axis=1) & (total != 0))
        weights = weights[inside] / pz[inside]
        near = 1 / weights.sum(axis=1)
        pixel = y[inside] * width + x[inside]
        order = np.lexsort((near, pixel))
        pixels, first = np.unique(pixel[order], return_index=True)
        winner = order[first]
        is_nearer = near[winner] < depth[pixels]
        pixels, winner = pixels[is_nearer], winner[is_nearer]
        depth[pixels] = near[winner]
        found[pixels] = number[inside[winner]]
        shares[pixels] = weights[winner] * near[winner, None]
    return depth.reshape(size), found.reshape(size), shares.reshape(*size, 3)


def _box(values, reach):
    padded = np.pad(values, ((reach + 1, reach), (reach + 1, reach)))
    total = padded.cumsum(axis=0).cumsum(axis=1)
    side = 2 * reach + 1
    return total[side:, side:] - total[:-side, side:] - total[side:, :-side] + total[:-side, :-side]


def _unit(vectors):
    return vectors / np.maximum(np.linalg.norm(vectors, axis=-1, keepdims=True), 1e-9)
