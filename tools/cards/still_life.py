"""Pictures of things that lie on a table: framed by themselves, plain materials, one printed label."""

import numpy as np

import raster
from paint.colours import rgb

# Colour, metal share, gloss, coat.
MATERIALS = {
    "White": ("#F4F2EC", 0, 0.3, 0.1),
    "Steel": ("#D5D9DF", 0.9, 0.8, 0.2),
    "Gold": ("#F2A91F", 0.7, 0.75, 0.3),
    "Dark": ("#17191F", 0, 0.4, 0.2),
}


def take(scene, size, camera, rim, roll_deg=0.0, label=None, label_surface=(0, 0.6, 0.4), **colours):
    """Rows of colours. `colours` are materials of this thing alone; `label` is a picture for what is
    made of "Label"."""
    view = framed(scene, size, np.array(camera, dtype=float), roll_deg)
    count = len(view.Kind)
    colour, surface = np.zeros((count, 3)), np.zeros((count, 3))
    for name in view.Names:
        chosen = view.is_kind(name)
        if name == "Label":
            colour[chosen] = raster.sampled(np.asarray(label) / 255, *view.Extra[chosen, 3:].T)
            surface[chosen] = label_surface
        else:
            row = (colours[name], 0, 0.6, 0.4) if name in colours else MATERIALS[name]
            colour[chosen], surface[chosen] = rgb(row[0]), row[1:]
    return raster.shrunk(view.lit(colour, rgb(rim) ** 2.2, *surface.T))


def framed(scene, size, camera, roll_deg, margin=1.05):
    """As large as the picture allows."""
    points = np.concatenate(scene.Corners).reshape(-1, 3)
    target, focal_mm = points.mean(axis=0), 50.0
    for _ in range(3):
        right, up, ahead = raster.axes(camera, target, roll_deg)
        away = points - camera
        seen = np.column_stack([away @ right, away @ up]) / (away @ ahead)[:, None]
        low, high = seen.min(axis=0), seen.max(axis=0)
        distance = np.linalg.norm(target - camera)
        target = target + distance * ((low + high) / 2 @ np.stack([right, up]))
        wide, tall = (high - low) * margin
        focal_mm = 36 / max(size) * min(size[0] / wide, size[1] / tall)
    return raster.View(scene, size, camera, target, focal_mm, roll_deg)
