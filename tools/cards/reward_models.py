"""Rewards as they lie on a table, in game axes: growing heaps of coins and stones, and boosts."""

import numpy as np

from parts_models import Model, moved, rod, upright
from shapes.mesh import Finish, Mesh
from shapes.solids import plate, tube, turned

COIN, THICK = 0.20, 0.050  # radius and height
FIELD = THICK * 0.31  # how high the coin is within its rim


def rotated(solid, pitch_deg=0.0, yaw_deg=0.0):
    """Tipped about x, then turned about y."""
    points, faces = solid
    pitch, yaw = np.radians([pitch_deg, yaw_deg])
    tip = np.array([[1, 0, 0], [0, np.cos(pitch), np.sin(pitch)], [0, -np.sin(pitch), np.cos(pitch)]])
    turn = np.array([[np.cos(yaw), 0, -np.sin(yaw)], [0, 1, 0], [np.sin(yaw), 0, np.cos(yaw)]])
    return points @ tip @ turn, faces


def rim():
    """Rounded, and sloping down to the field."""
    half, inner = THICK / 2, COIN * 0.80
    side = [(FIELD - 0.004, inner - 0.004), (FIELD, inner - 0.004), (half - 0.003, inner + 0.004), (half, inner + 0.010),
            (half, COIN - 0.006), (half - 0.003, COIN - 0.002), (half - 0.006, COIN)]  # fmt: skip
    return upright(turned(side + [(-x, radius) for x, radius in side[::-1]] + side[:1], 96))


def star():
    """Ten flat facets that rise to its middle."""
    turns = np.pi * np.arange(10) / 5 + np.pi / 2
    reach = np.where(np.arange(10) % 2, 0.056, 0.128)
    edge = np.column_stack([reach * np.cos(turns), np.full(10, FIELD - 0.001), reach * np.sin(turns)])
    points = np.vstack([edge, [0, THICK / 2 + 0.020, 0], [0, 0, 0]])
    upper = [(corner, (corner + 1) % 10, 10) for corner in range(10)]
    return points, upper + [(after, corner, 11) for corner, after, _ in upper]


def add_coin(model, at, pitch_deg=0.0, yaw_deg=0.0, scale=1.0):
    """Lying flat unless tipped."""
    for finish, (points, faces) in (
        ("Gold", upright(rod(2 * FIELD, COIN * 0.82, 96, 0.001))),
        ("Rim", rim()),
        ("Star", star()),
    ):
        model.add(finish, moved(rotated((points * scale, faces), pitch_deg, yaw_deg), at))


def add_stack(model, x, z, count, random):
    for number in range(count):
        slip = random.uniform(-0.014, 0.014, 2)
        add_coin(model, (x + slip[0], (number + 0.5) * THICK, z + slip[1]), 0, random.uniform(0, 72))


def coins(size):
    model, random = Model((20, 24, 24)[size], (20, 24, 26)[size]), np.random.default_rng(size)
    stacks = (
        ((-0.12, 0.22, 2),),
        ((0.0, 0.0, 5), (-0.40, 0.10, 3), (0.30, -0.30, 7)),
        ((0.0, 0.0, 8), (-0.42, 0.02, 6), (0.36, -0.24, 11), (-0.10, -0.42, 13), (0.42, 0.20, 4), (-0.50, -0.38, 9), (-0.18, 0.42, 3)),
    )[size]
    for x, z, count in stacks:
        add_stack(model, x, z, count, random)
    leaning = (
        ((0.07, 0.205, -0.06, 74, 16),),
        ((0.16, 0.215, 0.34, 68, 15), (-0.22, 0.03, 0.50, 0, 30), (0.58, 0.03, 0.12, 0, 10)),
        ((0.16, 0.215, 0.64, 68, 10), (0.62, 0.205, 0.50, 66, 40), (-0.58, 0.21, 0.46, 70, -25), (-0.14, 0.03, 0.82, 0, 20), (0.50, 0.03, 0.86, 0, 50)),
    )[size]  # fmt: skip
    for x, y, z, pitch, yaw in leaning:
        add_coin(model, (x, y, z), pitch, yaw)
    return model


def add_stone(model, at, scale, pitch_deg=0.0, yaw_deg=0.0):
    """A table, 16 facets around it, a narrow girdle and a point below. Neighbours differ in tone."""

    def ring(radius, height, turn=0.0):
        turns = np.pi * (np.arange(8) / 4 + turn)
        return np.column_stack([radius * np.cos(turns), np.full(8, height), radius * np.sin(turns)])

    points = np.vstack([ring(0.135, 0.125, 1 / 8), ring(0.235, 0.030), ring(0.235, 0.012), [0, -0.19, 0]])
    facets = {"Table": [tuple(range(8))], "Light": [], "Deep": [], "Edge": [], "Below": [], "BelowLight": []}
    for here in range(8):
        after = (here + 1) % 8
        facets["Light"].append((here, after, 8 + after))
        facets["Deep"].append((8 + here, here, 8 + after))
        facets["Edge"].append((8 + here, 8 + after, 16 + after, 16 + here))
        facets["BelowLight" if here % 2 else "Below"].append((16 + here, 16 + after, 24))
    points, _ = moved(rotated((points * scale, None), pitch_deg, yaw_deg), at)
    stone = model.Solids.setdefault("Stone", Mesh())
    for tone, faces in facets.items():
        stone.add(points, faces, Finish(tone), inside=at)


def stones(size):
    model = Model(16, 18)
    heap = (
        ((0, 0.25, 0, 1.25, 9, 11), (0.25, 0.10, 0.34, 0.60, 24, -28), (-0.16, 0.07, 0.26, 0.42, 40, 30)),
        ((0, 0.24, 0, 1.35, 24, 12), (-0.40, 0.15, 0.05, 0.95, 50, -30), (0.40, 0.15, 0.02, 0.95, 48, 50), (0.16, 0.09, 0.36, 0.65, 62, 20), (-0.20, 0.09, 0.36, 0.60, 58, -60)),
        ((0, 0.62, -0.05, 1.35, 22, 8), (-0.34, 0.34, 0.02, 1.15, 46, -24), (0.35, 0.34, 0.02, 1.15, 46, 40), (0.02, 0.28, 0.28, 1.1, 52, 10),
         (-0.62, 0.14, 0.10, 0.95, 60, -50), (0.62, 0.14, 0.10, 0.95, 58, 62), (-0.30, 0.12, 0.44, 0.9, 64, -20), (0.32, 0.12, 0.46, 0.85, 60, 30),
         (0.02, 0.08, 0.62, 0.65, 66, 0), (-0.62, 0.07, 0.46, 0.55, 60, -40), (0.66, 0.07, 0.44, 0.55, 62, 50)),
    )[size]  # fmt: skip
    for x, y, z, scale, pitch, yaw in heap:
        add_stone(model, (x, y, z), scale, pitch, yaw)
    return model


def add_arrows(model, x, y, z):
    """Two chevrons that point up: more of it, for a while."""
    for lift in (0.0, 0.19):
        chevron = [(0.0, 0.17), (0.21, -0.02), (0.21, -0.15), (0.0, 0.04), (-0.21, -0.15), (-0.21, -0.02)]
        points, faces = plate(chevron, -0.045, 0.045)
        model.add("Arrow", moved((points[:, [2, 1, 0]], faces), (x, y + lift, z)))


def coin_boost():
    model = Model(16, 8)
    add_coin(model, (0, 0.05, 0), 78, 0, scale=2.2)
    add_arrows(model, 0.34, -0.34, 0.22)
    return model


def trophy_boost():
    model = Model(16, 10)
    profile = [(0.44, 0.25), (0.46, 0.285), (0.42, 0.285), (0.16, 0.25), (0.0, 0.16), (-0.08, 0.055), (-0.22, 0.05), (-0.27, 0.13), (-0.30, 0.15), (-0.30, 1e-4)]
    inner = [(0.30, 1e-4), (0.30, 0.22), (0.44, 0.25)]
    model.add("Gold", upright(turned(inner + profile[1:], 96)))
    model.add("Dark", moved(upright(rod(0.12, 0.20)), (0, -0.36, 0)))
    for side in (-1, 1):
        arc = np.radians(np.linspace(80, -100, 16))
        model.add("Rim", tube([(side * (0.26 + 0.14 * np.cos(a)), 0.22 + 0.14 * np.sin(a), 0) for a in arc], 0.026, 12))
    add_arrows(model, 0.34, -0.34, 0.24)
    return model


def flag_boost():
    model = Model(12, 8)
    model.add("Steel", moved(upright(rod(1.06, 0.024)), (0.42, 0.02, 0)))
    model.add("Gold", moved(upright(rod(0.06, 0.042)), (0.42, 0.56, 0)))
    columns, rows = 6, 4
    for row in range(rows):
        for column in range(columns):
            points = []
            for v in np.linspace(row, row + 1, 5) / rows:
                for u in np.linspace(column, column + 1, 5) / columns:
                    wave = 0.07 * np.sin(6.5 * u + 0.8 * v) * u**0.5
                    points.append((0.40 - 0.86 * u, 0.50 - 0.56 * v + 0.05 * np.sin(5 * u), wave))
            faces = [(i, i + 1, i + 6, i + 5) for r in range(4) for i in range(5 * r, 5 * r + 4)]
            model.add("White" if (row + column) % 2 else "Dark", (np.array(points), faces))
    add_arrows(model, -0.22, -0.30, 0.20)
    return model


MODELS = {
    **{f"REWARD_CURRENCY_SOFT_ICON_{size + 1}": (lambda size=size: coins(size)) for size in range(3)},
    **{f"REWARD_CURRENCY_HARD_ICON_{size + 1}": (lambda size=size: stones(size)) for size in range(3)},
    "REWARD_MODIFIER_SOFT_ICON": coin_boost,
    "REWARD_MODIFIER_TROPHY_ICON": trophy_boost,
    "REWARD_MODIFIER_RP_ICON": flag_boost,
}
