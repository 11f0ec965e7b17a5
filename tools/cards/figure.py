"""The rider as pictures show him: one closed skin of leather instead of the race's few faces, with
fingers, padding, folds, and a helmet whose visor mirrors the light."""

import bpy
import numpy as np
from PIL import Image
from mathutils import bvhtree, kdtree

import studio
from paint import helmets, lettering
from paint.canvas import Canvas
from paint.colours import rgb
from paint.suits import PANELS
from rider import body, helmet
from rider.chain import Chain
from rider.skeleton import bones_in
from rider.suit_atlas import PATCHES
from shapes import scene
from shapes.loft import Ring, loft
from shapes.mesh import Finish, Mesh
from shapes.surface import grid_faces, spline

INK = "#15161A"

# Padding that rounds the joints off: bone, place (to the outside, along, out of the back), radii.
PADS = (
    ("Chest", (0.092, 0.232, 0.004), (0.100, 0.052, 0.066)),  # from the neck to the shoulder
    ("Chest", (0.165, 0.190, -0.008), (0.070, 0.074, 0.076)),
    ("Chest", (0.075, 0.120, -0.066), (0.088, 0.085, 0.040)),  # breast
    ("Spine", (0.050, 0.060, 0.000), (0.108, 0.130, 0.104)),
    ("Hips", (0.085, -0.010, 0.030), (0.090, 0.090, 0.100)),
)

# Coatings of the visors: smoke, gold, blue, silver, red.
VISORS = ("#12141A", "#B87A1E", "#123F8C", "#59626E", "#7A1A1E")

# Across the hand from the forefinger on, with its length.
FINGERS = ((-0.030, 0.97), (-0.010, 1.04), (0.011, 1.0), (0.031, 0.88))


class Figure:
    """A rider in one pose. `dress` gives him another team's leathers and another helmet."""

    def __init__(self, pose, materials, voxel=0.0035, is_bust=False):
        self.Bones = bones_in(pose)
        self._is_bust = is_bust
        self._materials = materials
        self.Nodes = []
        self._suit, self._worn = self._build_suit(voxel)
        self._gear, self._gear_worn = self._build_gear(voxel * 0.75)
        self._build_trim()
        self._build_helmet()
        chest = self.Bones["Chest"]
        self._add_decal("Sponsor", chest.at(0, 0.108, 0), -chest.Back, chest.Along, (0.180, 0.050))

    def dress(self, team, number):
        layers = (*team.layers(team.Suit), *PANELS)
        colours = _painted(self._worn, team.Main, layers)
        _colour(self._suit, colours * _stitches(self._worn))
        boots = (
            (lambda points: 0.025 - np.abs(points[1] - 0.27), team.Main),
            (lambda points: 0.030 - np.abs(points[1] - 0.875), team.Main),
            (lambda points: 0.045 - points[1], "#4A4D55"),
        )
        _colour(self._gear, _painted(self._gear_worn, INK, boots))
        accent = team.Accent if _light(team.Accent) > 0.2 else team.Second
        _set_colour(self._materials["Trim"], accent if _light(accent) > 0.2 else team.Main)
        _dress_helmet(self._materials["Helmet"], number)
        _write(self._materials["Sponsor"], team.Sponsor, _ink_on(colours, self._worn))
        visor = self._materials["Visor"].node_tree.nodes["Principled BSDF"].inputs["Base Color"]
        visor.default_value = (*(rgb(VISORS[number % len(VISORS)]) ** 2.2), 1)

    def _build_suit(self, voxel):
        mesh, worn = Mesh(), []
        bones = self.Bones
        spine = Chain(bones, ("Hips", "Spine", "Chest", "Neck"), joint_length=0.20)
        _add_limb(mesh, worn, spine, body.TORSO, PATCHES["torso"], 1, 96, 0.12)
        for letter, side in (("R", 1), ("L", -1)):
            arm = Chain(bones, (f"UpperArm_{letter}", f"LowerArm_{letter}"))
            leg = Chain(bones, (f"UpperLeg_{letter}", f"LowerLeg_{letter}"), joint_length=0.15)
            _add_limb(mesh, worn, arm, body.ARM, PATCHES["arm"], side, 56)
            if not self._is_bust:
                _add_limb(mesh, worn, leg, body.LEG, PATCHES["leg"], side, 64)
        painted = (mesh.points, np.concatenate(worn))
        for bone, (out, along, back), radii in PADS:
            for side in (1, -1):
                _add_ball(mesh, bones[bone], (side * out, along, back), radii)
        outline = [
            (0.285, 0.098, 0.030, 0.020), (0.250, 0.112, 0.060, 0.050), (0.195, 0.120, 0.076, 0.062),
            (0.125, 0.112, 0.066, 0.050), (0.060, 0.100, 0.044, 0.030), (0.000, 0.086, 0.016, 0.008),
        ]  # fmt: skip
        hump = [
            Ring(bones["Chest"].at(0, a, out), w * bones["Chest"].Side, h * bones["Chest"].Back)
            for a, out, w, h in _dense(outline, 6)
        ]
        mesh.add(*loft(hump, 32, True, True)[:2], Finish("Suit"))
        node = self._skin("Suit", mesh, voxel, smoothing=7)
        worn = _nearest(node, *painted)
        _displace(node, _folds(worn))
        return node, worn

    def _build_gear(self, voxel):
        """Gloves and boots."""
        mesh, worn = Mesh(), []
        for letter, side in (("R", 1), ("L", -1)):
            if not self._is_bust:
                leg = Chain(self.Bones, (f"UpperLeg_{letter}", f"LowerLeg_{letter}"), joint_length=0.15)
                _add_limb(mesh, worn, leg, body.BOOT, PATCHES["boot"], side, 40)
                _add_foot(mesh, worn, self.Bones[f"Foot_{letter}"])
            _add_hand(mesh, worn, self.Bones[f"Hand_{letter}"], self.Bones[f"LowerArm_{letter}"], side)
        node = self._skin("Gear", mesh, voxel, smoothing=3)
        return node, _nearest(node, mesh.points, np.concatenate(worn))

    def _build_trim(self):
        """Collar, and the hard shells on shoulders, elbows, knuckles and knees."""
        trim, dark = Mesh(), Mesh()
        chest = self.Bones["Chest"]
        for letter, side in (("R", 1), ("L", -1)):
            arm, lower = self.Bones[f"UpperArm_{letter}"], self.Bones[f"LowerArm_{letter}"]
            hand, knee = self.Bones[f"Hand_{letter}"], self.Bones[f"LowerLeg_{letter}"]
            out = _unit(side * chest.Side + 0.55 * chest.Along - 0.1 * chest.Back)
            _add_shell(trim, arm.Start + 0.018 * arm.Along, out, arm.Along, (0.056, 0.044), 0.074)
            _add_shell(trim, lower.Start, -_unit(arm.End * 2 - arm.Start - lower.End), arm.Along, (0.045, 0.034), 0.0)
            _add_shell(trim, hand.at(0, 0.045, 0.012), hand.Back, hand.Side, (0.034, 0.017), 0.022)
            _add_shell(dark, knee.at(0, 0.035, 0), side * knee.Side, knee.Along, (0.048, 0.040), 0.066)
        neck = self.Bones["Neck"]
        middle = neck.at(0, 0.012, 0.002)
        rings = [
            Ring(middle + h * neck.Along, r * neck.Side, r * 1.02 * neck.Back)
            for h, r in _dense([(-0.02, 0.088), (0.020, 0.080), (0.052, 0.076), (0.060, 0.071), (0.050, 0.064)], 4)
        ]
        dark.add(*loft(rings, 48)[:2], Finish("Collar"), inside=middle)
        self._add("Trim", trim)
        self._add("Dark", dark)

    def _build_helmet(self):
        head = self.Bones["Head"]
        shell, visor, strip = Mesh(), Mesh(), Mesh()
        rows, angles = np.linspace(0, 8, 65), np.linspace(-180, 180, 145)
        _add_sheet(shell, head, rows, angles, _shell_lift, "Helmet")
        top, bottom = helmet.VISOR_ROWS
        reach = helmet.VISOR_REACH_DEG
        _add_sheet(visor, head, np.linspace(top, bottom, 18), np.linspace(-reach, reach, 61), _visor_lift, "Visor")
        _add_sheet(strip, head, np.linspace(top, top + 0.62, 5), np.linspace(-reach, reach, 61),
                   lambda row, angle: _visor_lift(row, angle) + 0.0008, "VisorStrip")
        crown = [_helmet_place(head, helmet_point(0, angle)) for angle in angles[:-1]]
        uvs = [helmet.uv(0, angle) for angle in angles[:-1]]
        shell.add(crown, [tuple(range(len(crown)))], Finish("Helmet"), uvs, _helmet_place(head, (0, 0, 0)))
        for side in (-1, 1):
            pivot = _helmet_place(head, helmet_point(4.15, side * (reach + 5), 0.004))
            across = _unit(pivot - _helmet_place(head, (0, 0.01, 0)))
            _add_shell(strip, pivot - 0.004 * across, across, head.Along, (0.015, 0.015), 0.004, "Collar")
        lip = [(2.2, 0.0), (2.9, 0.018), (3.35, 0.034), (3.6, 0.030), (4.3, 0.0)]
        edge = np.linspace(118, 242, 41)
        swell = np.sin(np.linspace(0, np.pi, 41)) ** 0.6
        points = [
            _helmet_place(head, helmet_point(row, angle, 0.001 + out * swollen))
            for row, out in _dense(lip, 4)
            for angle, swollen in zip(edge, swell)
        ]
        uvs = [
            helmet.uv(row, angle - 360 if angle > 180 else angle)
            for row, _ in _dense(lip, 4)
            for angle in edge
        ]
        shell.add(points, grid_faces(len(points) // 41, 41), Finish("Helmet"), uvs, _helmet_place(head, (0, 0, 0)))
        for name, mesh in (("Helmet", shell), ("Visor", visor), ("Strip", strip)):
            self._add(name, mesh)

    def _add_decal(self, name, middle, out, up, size):
        """Print that lies on the suit where it is met from outside."""
        tree = bvhtree.BVHTree.FromObject(self._suit, bpy.context.evaluated_depsgraph_get())
        across = np.cross(out, up)
        columns, rows = 33, 9
        points, uvs = [], []
        # An arm in front of the breast isn't to be printed on.
        nearest = tree.ray_cast(scene.to_blender(middle + 0.3 * out), scene.to_blender(-out))[3] - 0.012
        for row in np.linspace(0, 1, rows):
            for column in np.linspace(0, 1, columns):
                start = middle + (column - 0.5) * size[0] * across + (row - 0.5) * size[1] * up + 0.3 * out
                hit, _, _, distance = tree.ray_cast(scene.to_blender(start), scene.to_blender(-out))
                points.append(start - (max(distance if hit else 0.2, nearest) - 0.0022) * out)
                uvs.append((column, row))
        mesh = Mesh()
        mesh.add(points, grid_faces(rows, columns), Finish(name), uvs, inside=middle - out)
        self._add(name, mesh)

    def _add(self, name, mesh):
        node = scene.add_object(
            name, mesh, self._materials, lambda mesh, face: [(0, 0)] * len(mesh.faces[face]), smooth_deg=60
        )
        self.Nodes.append(node)
        return node

    def _skin(self, name, mesh, voxel, smoothing):
        node = self._add(name, mesh)
        bpy.context.view_layer.objects.active = node
        node.data.remesh_voxel_size = voxel
        node.data.use_remesh_preserve_volume = False
        bpy.ops.object.voxel_remesh()
        smooth = node.modifiers.new("Smooth", "SMOOTH")
        smooth.factor, smooth.iterations = 0.6, smoothing
        bpy.ops.object.modifier_apply(modifier=smooth.name)
        for polygon in node.data.polygons:
            polygon.use_smooth = True
        node.data.use_auto_smooth = False
        node.data.materials.clear()
        node.data.materials.append(self._materials[name])
        return node


def helmet_point(row, angle_deg, lift=0.0):
    """As the race's helmet, with rounder steps from ring to ring."""
    height, width, front, back = spline(np.array(helmet.SHELL), row)
    angle = np.radians(angle_deg)
    out = np.cos(angle)
    reach = front if out > 0 else back
    scale = 1 + lift / 0.13
    return np.array([width * np.sin(angle) * scale, height, reach * out * scale])


def _shell_lift(row, angle):
    """Eye port, chin vent and the ridge over the visor."""
    top, bottom = helmet.VISOR_ROWS
    reach = helmet.VISOR_REACH_DEG + 3
    port = min(row - top + 0.15, bottom - row + 0.15, (reach - abs(angle)) / 12)
    lift = -0.006 * np.clip(port * 5, 0, 1)
    vent = min(0.42 - abs(row - 6.35), (24 - abs(angle)) / 14)
    lift -= 0.012 * np.clip(vent * 4, 0, 1)
    brow = 1 - abs(row - 2.55) / 0.35
    return lift + 0.003 * np.clip(brow, 0, 1) * np.clip((70 - abs(angle)) / 20, 0, 1)


def _visor_lift(row, angle):
    return 0.0035


def _add_sheet(mesh, head, rows, angles, lift, finish):
    points, uvs = [], []
    for row in rows:
        for angle in angles:
            points.append(_helmet_place(head, helmet_point(row, angle, lift(row, angle))))
            uvs.append(helmet.uv(row, angle))
    mesh.add(points, grid_faces(len(rows), len(angles)), Finish(finish), uvs, _helmet_place(head, (0, 0, 0)))


def _helmet_place(head, point):
    right, up, forward = point
    return head.at(right, up + helmet.MIDDLE[0], -forward - helmet.MIDDLE[1])


def _dress_helmet(material, number):
    """Repaints the rider's design four times as finely as the race needs it."""
    width, height = 1024, 512
    rings = (np.arange(height) + 0.5) / height * (len(helmet.SHELL) - 1)
    up, across, front, back = (
        np.interp(rings, range(len(helmet.SHELL)), column)[:, None] for column in np.transpose(helmet.SHELL)
    )
    angle = np.radians(((np.arange(width) + 0.5) / width - 0.5) * 360)
    points = np.zeros((4, height, width))
    points[0], points[1] = across * np.sin(angle), up
    points[2] = np.where(np.cos(angle) > 0, front, back) * np.cos(angle)
    second, third = helmets.PATTERNS[number % len(helmets.PATTERNS)]
    palette = helmets.PALETTES
    ground, *colours = palette[(number + number // len(helmets.PATTERNS) * 3) % len(palette)]
    layers = (*zip((second, third), colours), (helmets._visor, helmets.VISOR))
    picture = np.asarray(Canvas(points, pixel=0.0008).paint(ground, layers)) / 255
    studio.show(material, picture)


def _write(material, text, ink):
    """The text as print, as large as the material's picture allows."""
    width, height = 512, 136
    mark = lettering.word(text)
    scale = min(width / mark.width, height / mark.height) * 0.98
    mark = mark.resize((round(mark.width * scale), round(mark.height * scale)), Image.LANCZOS)
    page = Image.new("L", (width, height))
    page.paste(mark, ((width - mark.width) // 2, (height - mark.height) // 2))
    pixels = np.empty((height, width, 4), dtype=np.float32)
    pixels[..., :3] = rgb(ink)
    pixels[..., 3] = np.asarray(page) / 255
    studio.show(material, pixels)


def _ink_on(colours, worn):
    """Black or white, whichever stands out on the breast."""
    x, y, z = worn.T
    breast = colours[(np.abs(x) < 0.12) & (np.abs(y - 1.235) < 0.03) & (z > 0)]
    return "#17181C" if breast.mean(axis=0) @ (0.3, 0.59, 0.11) > 0.55 else "#FFFFFF"


def _dense(rows, steps):
    """More rows on a smooth line through the given ones."""
    rows = np.array(rows, dtype=float)
    return [spline(rows, at) for at in np.linspace(0, len(rows) - 1, (len(rows) - 1) * steps + 1)]


def _add_limb(mesh, worn, chain, rings, patch, side, sides, squareness=0.0):
    """`worn` collects where each point is on a standing rider: suits are painted there."""
    dense = _dense(rings, 9)
    made = []
    for distance, width, depth, shift in dense:
        place = chain.at(distance)
        made.append(Ring(place.Centre + shift * place.Back, width * place.Side, depth * place.Back, squareness))
    points, faces, uvs = loft(made, sides, True, True)
    turn, down = uvs.T
    mesh.add(points, faces, Finish("Suit"))
    worn.append(
        np.column_stack([
            side * patch.Middle + patch.Radius * np.sin(2 * np.pi * turn),
            patch.Top - down * (patch.Top - patch.Bottom),
            patch.Radius * np.cos(2 * np.pi * turn),
        ])
    )  # fmt: skip


def _add_foot(mesh, worn, foot):
    outline = [
        (-0.078, -0.030, 0.026, 0.030), (-0.050, -0.022, 0.037, 0.046), (0.020, -0.014, 0.042, 0.048),
        (0.100, -0.004, 0.046, 0.036), (0.160, -0.002, 0.044, 0.028), (0.204, 0.000, 0.022, 0.014),
    ]  # fmt: skip
    rings = [
        Ring(foot.at(0, along, height), width * foot.Side, depth * foot.Back, 0.25)
        for along, height, width, depth in _dense(outline, 6)
    ]
    points, faces, _ = loft(rings, 32, True, True)
    mesh.add(points, faces, Finish("Gear"))
    worn.append(np.tile([0.1, 0.12, 0.0], (len(points), 1)))


def _add_hand(mesh, worn, hand, arm, side):
    """A gloved fist around the grip; the thumb closes it from the bike's side."""

    def add(path, radii, flat=1.0, height=0.8):
        path = np.array([hand.at(*point) for point in _dense(path, 5)])
        radii = [radius[0] for radius in _dense([(r,) for r in radii], 5)]
        directions = np.gradient(path, axis=0)
        rings = []
        for centre, along, radius in zip(path, directions, radii):
            along = _unit(along)
            across = _unit(hand.Side - along * np.dot(hand.Side, along))
            rings.append(Ring(centre, radius * flat * across, radius * np.cross(along, across)))
        points, faces, _ = loft(rings, 20, True, True)
        mesh.add(points, faces, Finish("Gear"))
        worn.append(np.tile([0.2, height, 0.0], (len(points), 1)))

    add([(0, -0.030, 0.002), (0, 0.010, 0.008), (0, 0.050, 0.008), (0, 0.066, 0.000)],
        (0.025, 0.026, 0.024, 0.016), flat=1.72)  # fmt: skip
    for across, length in FINGERS:
        finger = [(0.045, 0.010), (0.078, 0.006), (0.099 * length, -0.020), (0.088 * length, -0.046), (0.058, -0.050)]
        add([(across, along, out) for along, out in finger], (0.0125, 0.0125, 0.012, 0.0115, 0.010))
    inner = -side
    thumb = [(0.026 * inner, 0.005, -0.006), (0.046 * inner, 0.028, -0.020),
             (0.040 * inner, 0.056, -0.038), (0.020 * inner, 0.068, -0.056)]  # fmt: skip
    add(thumb, (0.017, 0.0155, 0.0135, 0.011))
    start, end = hand.Start - 0.085 * arm.Along, hand.Start + 0.012 * arm.Along
    rings = [
        Ring(start + (end - start) * share, radius * arm.Side, radius * arm.Back)
        for share, radius in _dense([(0, 0.047), (0.3, 0.046), (0.7, 0.040), (1, 0.034)], 4)
    ]
    points, faces, _ = loft(rings, 28, True, True)
    mesh.add(points, faces, Finish("Gear"))
    worn.append(np.column_stack([np.full(len(points), 0.2), np.linspace(0.90, 0.82, len(points)), np.zeros(len(points))]))


def _add_ball(mesh, bone, place, radii):
    centre = bone.at(*place)
    rings = [
        Ring(
            centre + np.cos(angle) * radii[1] * bone.Along,
            np.sin(angle) * radii[0] * bone.Side,
            np.sin(angle) * radii[2] * bone.Back,
        )
        for angle in np.linspace(0.05, np.pi - 0.05, 14)
    ]
    mesh.add(*loft(rings, 24, True, True)[:2], Finish("Suit"))


def _add_shell(mesh, centre, out, along, radii, distance, finish="Trim"):
    """A bulging oval plate that lies on the body, `distance` out from the centre."""
    along = _unit(along - out * np.dot(along, out))
    across = np.cross(out, along)
    centre = centre + distance * out
    rings = [
        Ring(centre + (0.016 * np.cos(angle) - 0.010) * out, radii[0] * np.sin(angle) * along, radii[1] * np.sin(angle) * across, 0.12)
        for angle in np.linspace(0.02, np.pi / 2, 9)
    ] + [Ring(centre - 0.030 * out, radii[0] * along, radii[1] * across, 0.12)]
    mesh.add(*loft(rings, 32)[:2], Finish(finish), inside=centre - 0.02 * out)


def _points_of(node):
    points = np.empty(len(node.data.vertices) * 3)
    node.data.vertices.foreach_get("co", points)
    return points.reshape(-1, 3)


def _nearest(node, points, worn):
    """Where the skin's points are on a standing rider, from the four nearest that are known."""
    known = points @ np.array(scene.BLENDER_FROM_GAME).T
    tree = kdtree.KDTree(len(known))
    for number, point in enumerate(known):
        tree.insert(point, number)
    tree.balance()
    result = np.empty((len(node.data.vertices), 3))
    for number, point in enumerate(_points_of(node)):
        found = tree.find_n(point, 4)
        shares = np.array([1 / (distance + 1e-4) for _, _, distance in found])
        result[number] = shares @ worn[[index for _, index, _ in found]] / shares.sum()
    return result


def _folds(worn):
    """Leather folds where it bends, and ribs of stretch where it must give. Metres."""
    x, y, z = worn.T
    arm = np.abs(x) > 0.155
    elbow = np.where(arm, np.exp(-(((y - 1.135) / 0.055) ** 2)), 0)
    waist = np.where(~arm, np.exp(-(((y - 1.02) / 0.06) ** 2)), 0)
    knee = np.where(~arm, np.exp(-(((y - 0.56) / 0.05) ** 2)), 0)
    waves = np.sin(190 * y + 9 * np.sin(14 * z + 3 * x) + 11 * x)
    soft = np.sin(47 * y + 21 * x) * np.sin(39 * z - 17 * y)
    return 0.0022 * (elbow + 0.8 * waist + knee) * waves + 0.0012 * soft


def _displace(node, distance):
    normals = np.empty(len(node.data.vertices) * 3)
    node.data.vertices.foreach_get("normal", normals)
    moved = _points_of(node) + normals.reshape(-1, 3) * distance[:, None]
    node.data.vertices.foreach_set("co", moved.ravel())
    node.data.update()


def _painted(worn, ground, layers):
    points = np.vstack([worn.T, np.zeros(len(worn))])
    colours = np.tile(np.array(rgb(ground), dtype=float), (len(worn), 1))
    for shape, colour in layers:
        cover = np.clip(shape(points) / 0.003 + 0.5, 0, 1)[:, None]
        colours = colours * (1 - cover) + np.array(rgb(colour)) * cover
    return colours


def _stitches(worn):
    """Seams between the panels, as darker lines."""
    x, y, z = worn.T
    shade = np.ones(len(worn))
    torso = np.abs(x) < 0.16
    for line in (np.where(torso, np.abs(np.abs(x) - 0.098), 1), np.where(torso, np.abs(y - 1.215 - 0.3 * np.abs(x)), 1),
                 np.where(~torso, np.abs(y - 1.02), 1), np.where(~torso, np.abs(y - 1.29), 1)):
        shade *= 1 - 0.45 * np.clip(1.6 - line / 0.002, 0, 1)
    zip_line = np.where(torso & (z > 0), np.abs(x), 1)
    return (shade * (1 - 0.6 * np.clip(1.8 - zip_line / 0.003, 0, 1)))[:, None]


def _colour(node, colours):
    data = node.data
    layer = data.color_attributes.get("Paint") or data.color_attributes.new("Paint", "FLOAT_COLOR", "POINT")
    linear = np.where(colours <= 0.04045, colours / 12.92, ((colours + 0.055) / 1.055) ** 2.4)
    layer.data.foreach_set("color", np.column_stack([linear, np.ones(len(linear))]).ravel())
    data.update()


def _set_colour(material, colour):
    linear = np.array(rgb(colour)) ** 2.2
    material.node_tree.nodes["Principled BSDF"].inputs["Base Color"].default_value = (*linear, 1)


def _light(colour):
    return float(np.dot(rgb(colour), (0.3, 0.59, 0.11)))


def _unit(vector):
    return np.asarray(vector) / np.linalg.norm(vector)
