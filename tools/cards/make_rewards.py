"""Takes the rewards' pictures: growing heaps of coins and stones, and boosts."""

import sys
from pathlib import Path

TOOLS = Path(__file__).resolve().parents[1]
sys.path[:0] = [str(TOOLS / "cards"), str(TOOLS / "models")]

import numpy as np

import finish
import raster
import still_life
import tables
from make_riders import RIM
from parts_models import Model, moved, pipe, rod, upright
from shapes.loft import Ring, loft
from shapes.solids import plate, tube, turned

COIN, THICK = 0.20, 0.050


def rotated(solid, pitch_deg=0.0, yaw_deg=0.0):
    """Tipped about x, then turned about y."""
    points, faces = solid
    pitch, yaw = np.radians([pitch_deg, yaw_deg])
    tip = np.array([[1, 0, 0], [0, np.cos(pitch), np.sin(pitch)], [0, -np.sin(pitch), np.cos(pitch)]])
    turn = np.array([[np.cos(yaw), 0, -np.sin(yaw)], [0, 1, 0], [np.sin(yaw), 0, np.cos(yaw)]])
    return points @ tip @ turn, faces


def add_coin(model, at, pitch_deg=0.0, yaw_deg=0.0, scale=1.0):
    """Lying flat unless tipped, with a raised rim and a star."""
    star = []
    for corner in range(10):
        angle = np.pi * corner / 5 + np.pi / 2
        reach = 0.115 if corner % 2 == 0 else 0.052
        star.append((reach * np.cos(angle), reach * np.sin(angle)))
    for metal, solid in (
        ("Gold", rod(THICK * 0.7, COIN * 0.97, 40, 0.004)),
        ("Rim", pipe(THICK, COIN, COIN * 0.82, 40)),
        ("Rim", plate(star, -THICK / 2, THICK / 2)),
    ):
        points, faces = upright(solid)
        model.add(metal, moved(rotated((points * scale, faces), pitch_deg, yaw_deg), at))


def add_stack(model, x, z, count, random):
    for number in range(count):
        slip = random.uniform(-0.014, 0.014, 2)
        add_coin(model, (x + slip[0], (number + 0.5) * THICK, z + slip[1]), 0, random.uniform(0, 72))


def coins(size):
    model, random = Model(24, 26), np.random.default_rng(size)
    stacks = (
        ((0.0, 0.0, 2),),
        ((0.0, 0.0, 5), (-0.40, 0.10, 3), (0.30, -0.30, 7)),
        ((0.0, 0.0, 8), (-0.42, 0.02, 6), (0.36, -0.24, 11), (-0.10, -0.42, 13), (0.42, 0.20, 4), (-0.50, -0.38, 9), (-0.18, 0.42, 3)),
    )[size]
    for x, z, count in stacks:
        add_stack(model, x, z, count, random)
    leaning = (
        ((0.10, 0.215, 0.30, 70, 20), (-0.33, 0.03, 0.20, 0, 0)),
        ((0.16, 0.215, 0.34, 68, 15), (-0.22, 0.03, 0.50, 0, 30), (0.58, 0.03, 0.12, 0, 10)),
        ((0.16, 0.215, 0.64, 68, 10), (0.62, 0.205, 0.50, 66, 40), (-0.58, 0.21, 0.46, 70, -25), (-0.14, 0.03, 0.82, 0, 20), (0.50, 0.03, 0.86, 0, 50)),
    )[size]  # fmt: skip
    for x, y, z, pitch, yaw in leaning:
        add_coin(model, (x, y, z), pitch, yaw)
    return model


def add_stone(model, at, scale, pitch_deg=0.0, yaw_deg=0.0):
    """Table, crown, girdle and point, with eight sides."""
    rings = [
        Ring(np.array([0, height, 0]), np.array([radius, 0, 0]), np.array([0, 0, radius]))
        for height, radius in ((0.150, 0.125), (0.060, 0.225), (0.035, 0.225), (-0.20, 0.004))
    ]
    points, faces, _ = loft(rings, 8, True, True)
    model.add("Stone", moved(rotated((points * scale, faces), pitch_deg, yaw_deg), at))


def stones(size):
    model = Model(18, 16)
    heap = (
        ((0, 0.2, 0, 1.25, 26, 10), (0.34, 0.10, 0.14, 0.62, -55, 40)),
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
    add_coin(model, (0, 0.05, 0), 90, 0, scale=2.2)
    add_arrows(model, 0.34, -0.34, 0.22)
    return model


def trophy_boost():
    model = Model(16, 10)
    profile = [(0.44, 0.25), (0.46, 0.285), (0.42, 0.285), (0.16, 0.25), (0.0, 0.16), (-0.08, 0.055), (-0.22, 0.05), (-0.27, 0.13), (-0.30, 0.15), (-0.30, 1e-4)]
    inner = [(0.30, 1e-4), (0.30, 0.22), (0.44, 0.25)]
    model.add("Gold", upright(turned(inner + profile[1:], 48)))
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


PICTURES = {
    **{f"REWARD_CURRENCY_SOFT_ICON_{size + 1}": (lambda size=size: coins(size)) for size in range(3)},
    **{f"REWARD_CURRENCY_HARD_ICON_{size + 1}": (lambda size=size: stones(size)) for size in range(3)},
    "REWARD_MODIFIER_SOFT_ICON": coin_boost,
    "REWARD_MODIFIER_TROPHY_ICON": trophy_boost,
    "REWARD_MODIFIER_RP_ICON": flag_boost,
}


def main():
    for name, build in PICTURES.items():
        model, scene = build(), raster.Scene()
        for solids in model.Solids.values():
            scene.add_mesh(solids)
        yaw, pitch = np.radians([model.Yaw, model.Pitch])
        camera = 4 * np.array([np.sin(yaw) * np.cos(pitch), np.sin(pitch), np.cos(yaw) * np.cos(pitch)])
        pixels = still_life.take(scene, finish.REWARDS.Size, camera, RIM["COMMON"])
        path = tables.PICTURES / finish.REWARDS.Folder / f"{name}.png"
        finish.save(finish.faded(pixels, finish.REWARDS), path)
        finish.set_address(path, name)


if __name__ == "__main__":
    main()
