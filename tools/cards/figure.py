"""The rider as pictures show him: more rings than in the race, fingers, padding, folds, and a helmet
whose visor mirrors the light."""

from dataclasses import replace
from functools import lru_cache

import numpy as np

from paint import helmets, lettering
from paint.canvas import Canvas
from paint.colours import rgb
from paint.suits import PANELS
from rider import body, helmet
from rider.chain import Chain
from rider.skeleton import bones_in
from rider.suit_atlas import PATCHES
from shapes.loft import Ring, loft
from shapes.mesh import Finish, Mesh
from shapes.surface import grid_faces, spline

INK = "#15161A"

# He is slimmer than in the race, because pads cover his joints: metres from the start of the first bone, half
# width, half depth, shift out of the back.
TORSO = (
    (0.590, 0.058, 0.058, 0.000), (0.540, 0.062, 0.060, -0.004), (0.510, 0.105, 0.072, -0.004),
    (0.480, 0.160, 0.092, 0.000), (0.430, 0.184, 0.112, 0.004), (0.350, 0.170, 0.116, 0.002),
    (0.260, 0.146, 0.102, 0.000), (0.165, 0.132, 0.096, 0.000), (0.080, 0.148, 0.110, 0.000),
    (-0.005, 0.168, 0.126, 0.000), (-0.070, 0.158, 0.118, -0.004), (-0.105, 0.105, 0.080, -0.010),
)  # fmt: skip
ARM = (
    (-0.055, 0.050, 0.052, 0.0), (-0.010, 0.074, 0.076, 0.0), (0.050, 0.073, 0.074, 0.0), (0.130, 0.058, 0.060, 0.0),
    (0.215, 0.053, 0.054, 0.0), (0.270, 0.054, 0.054, 0.0), (0.315, 0.053, 0.054, 0.0), (0.370, 0.052, 0.054, 0.0),
    (0.450, 0.043, 0.044, 0.0), (0.520, 0.036, 0.036, 0.0),
)  # fmt: skip

# Padding that rounds the joints off: bone, place (to the outside, along, out of the back), radii.
PADS = (("Chest", (0.092, 0.222, 0.002), (0.098, 0.046, 0.058)),)  # from the neck to the shoulder

HUMP = (
    (0.285, 0.098, 0.030, 0.020), (0.250, 0.112, 0.060, 0.050), (0.195, 0.120, 0.076, 0.062),
    (0.125, 0.112, 0.066, 0.050), (0.060, 0.100, 0.044, 0.030), (0.000, 0.086, 0.016, 0.008),
)  # fmt: skip

# His neck is shorter than in the race by so many metres: seen from close by, the helmet would stand on a stalk.
NECK_SHORTENING = 0.030

# Coatings of the visors: smoke, gold, blue, silver, red.
VISORS = ("#12141A", "#B87A1E", "#123F8C", "#59626E", "#7A1A1E")

# Across the hand from the forefinger on, with its length.
FINGERS = ((-0.030, 0.97), (-0.010, 1.04), (0.011, 1.0), (0.031, 0.88))


def add_figure(scene, pose):
    """Puts a rider into the scene. His leathers know where each point is on a standing rider, because
    suits are painted there."""
    bones = bones_in(pose)
    suit, suit_worn, gear, gear_worn = Mesh(), [], Mesh(), []
    spine = Chain(bones, ("Hips", "Spine", "Chest", "Neck"), joint_length=0.20)
    _add_limb(suit, suit_worn, spine, TORSO, PATCHES["torso"], 1, 72, 0.12)
    pads = Mesh()
    for letter, side in (("R", 1), ("L", -1)):
        arm = Chain(bones, (f"UpperArm_{letter}", f"LowerArm_{letter}"))
        leg = Chain(bones, (f"UpperLeg_{letter}", f"LowerLeg_{letter}"), joint_length=0.15)
        _add_limb(suit, suit_worn, arm, ARM, PATCHES["arm"], side, 48)
        _add_limb(suit, suit_worn, leg, body.LEG, PATCHES["leg"], side, 48)
        _add_limb(gear, gear_worn, leg, body.BOOT, PATCHES["boot"], side, 36)
        _add_foot(gear, gear_worn, bones[f"Foot_{letter}"])
        _add_hand(gear, gear_worn, bones[f"Hand_{letter}"], bones[f"LowerArm_{letter}"], side)
        for bone, (out, along, back), radii in PADS:
            _add_ball(pads, bones[bone], (side * out, along, back), radii)
    hump = [
        Ring(bones["Chest"].at(0, along, out), width * bones["Chest"].Side, height * bones["Chest"].Back)
        for along, out, width, height in _dense(HUMP, 6)
    ]
    pads.add(*loft(hump, 32, True, True)[:2], Finish("Suit"))
    _add(scene, suit, np.concatenate(suit_worn))
    _add(scene, gear, np.concatenate(gear_worn), "Gear")
    _add(scene, pads, np.tile([0.14, 1.385, 0.0], (len(pads.points), 1)))
    for mesh in (*_trim(bones), *_helmet(bones)):
        scene.add_mesh(mesh)
    return bones


def _add(scene, mesh, worn, name="Suit"):
    scene.add_mesh(mesh, lambda finish: name, np.column_stack([worn, np.zeros((len(worn), 2))]))


def _trim(bones):
    """Collar, and the hard shells on shoulders, elbows, knuckles and knees."""
    trim, dark = Mesh(), Mesh()
    chest = bones["Chest"]
    for letter, side in (("R", 1), ("L", -1)):
        arm, lower = bones[f"UpperArm_{letter}"], bones[f"LowerArm_{letter}"]
        hand, knee = bones[f"Hand_{letter}"], bones[f"LowerLeg_{letter}"]
        out = _unit(side * chest.Side + 0.55 * chest.Along - 0.1 * chest.Back)
        _add_shell(trim, arm.Start + 0.018 * arm.Along, out, arm.Along, (0.056, 0.044), 0.074)
        _add_shell(trim, lower.Start, -_unit(arm.End * 2 - arm.Start - lower.End), arm.Along, (0.045, 0.034), 0.0)
        _add_shell(trim, hand.at(0, 0.045, 0.012), hand.Back, hand.Side, (0.034, 0.017), 0.022)
        _add_shell(dark, knee.at(0, 0.035, 0), side * knee.Side, knee.Along, (0.048, 0.040), 0.066)
    neck = bones["Neck"]
    middle = neck.at(0, 0.012, 0.002)
    rings = [
        Ring(middle + h * neck.Along, r * neck.Side, r * 1.02 * neck.Back)
        for h, r in _dense([(-0.02, 0.088), (0.020, 0.080), (0.052, 0.076), (0.060, 0.071), (0.050, 0.064)], 4)
    ]
    dark.add(*loft(rings, 48)[:2], Finish("Collar"), inside=middle)
    return trim, dark


def _helmet(bones):
    neck, head = bones["Neck"], bones["Head"]
    head = replace(head, Start=head.Start - NECK_SHORTENING * neck.Along)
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
    return shell, visor, strip


@lru_cache(maxsize=None)
def helmet_picture(number):
    """The rider's design, painted eight times as finely as the race needs it."""
    width, height = 2048, 1024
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
    return np.asarray(Canvas(points, pixel=0.0004).paint(ground, layers)) / 255


def suit_colours(team, worn):
    """The team's leathers with seams, folds and the sponsor on the breast."""
    colours = painted(worn, team.Main, (*team.layers(team.Suit), *PANELS))
    x, y, z = worn.T
    is_breast = (np.abs(x) < 0.125) & (np.abs(y - 1.225) < 0.034) & (z > 0)
    if is_breast.any():
        mark = np.asarray(lettering.word(team.Sponsor), dtype=float) / 255
        tall = min(0.056, 0.165 * mark.shape[0] / mark.shape[1])
        wide = tall * mark.shape[1] / mark.shape[0]
        across = ((0.5 - x[is_breast] / wide) * mark.shape[1]).astype(int)
        down = ((0.5 - (y[is_breast] - 1.225) / tall) * mark.shape[0]).astype(int)
        is_on = (across >= 0) & (across < mark.shape[1]) & (down >= 0) & (down < mark.shape[0])
        cover = np.zeros(len(across))
        cover[is_on] = mark[down[is_on], across[is_on]]
        ink = "#17181C" if colours[is_breast].mean(axis=0) @ (0.3, 0.59, 0.11) > 0.55 else "#FFFFFF"
        plain = colours * stitches(worn)
        plain[is_breast] = plain[is_breast] * (1 - cover[:, None]) + rgb(ink) * cover[:, None]
        colours = plain
    else:
        colours = colours * stitches(worn)
    return np.clip(colours * (1 + 75 * folds(worn))[:, None], 0, 1)


def gear_colours(team, worn):
    boots = (
        (lambda points: 0.025 - np.abs(points[1] - 0.27), team.Main),
        (lambda points: 0.030 - np.abs(points[1] - 0.875), team.Main),
        (lambda points: 0.045 - points[1], "#4A4D55"),
    )
    return painted(worn, INK, boots)


def trim_colour(team):
    accent = team.Accent if light_of(team.Accent) > 0.2 else team.Second
    return accent if light_of(accent) > 0.2 else team.Main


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


def folds(worn):
    """Leather folds where it bends, and ribs of stretch where it must give. Metres."""
    x, y, z = worn.T
    arm = np.abs(x) > 0.155
    elbow = np.where(arm, np.exp(-(((y - 1.135) / 0.055) ** 2)), 0)
    waist = np.where(~arm, np.exp(-(((y - 1.02) / 0.06) ** 2)), 0)
    knee = np.where(~arm, np.exp(-(((y - 0.56) / 0.05) ** 2)), 0)
    waves = np.sin(190 * y + 9 * np.sin(14 * z + 3 * x) + 11 * x)
    soft = np.sin(47 * y + 21 * x) * np.sin(39 * z - 17 * y)
    return 0.0022 * (elbow + 0.8 * waist + knee) * waves + 0.0012 * soft


def painted(worn, ground, layers):
    points = np.vstack([worn.T, np.zeros(len(worn))])
    colours = np.tile(np.array(rgb(ground), dtype=float), (len(worn), 1))
    for shape, colour in layers:
        cover = np.clip(shape(points) / 0.003 + 0.5, 0, 1)[:, None]
        colours = colours * (1 - cover) + np.array(rgb(colour)) * cover
    return colours


def stitches(worn):
    """Seams between the panels, as darker lines."""
    x, y, z = worn.T
    shade = np.ones(len(worn))
    torso = np.abs(x) < 0.16
    for line in (np.where(torso, np.abs(np.abs(x) - 0.098), 1), np.where(torso, np.abs(y - 1.215 - 0.3 * np.abs(x)), 1),
                 np.where(~torso, np.abs(y - 1.02), 1), np.where(~torso, np.abs(y - 1.29), 1)):
        shade *= 1 - 0.45 * np.clip(1.6 - line / 0.002, 0, 1)
    zip_line = np.where(torso & (z > 0), np.abs(x), 1)
    return (shade * (1 - 0.6 * np.clip(1.8 - zip_line / 0.003, 0, 1)))[:, None]


def light_of(colour):
    return float(np.dot(rgb(colour), (0.3, 0.59, 0.11)))


def _unit(vector):
    return np.asarray(vector) / np.linalg.norm(vector)
