"""Who watches and works beside the grid: simple figures with heads, arms and caps."""

import math
from dataclasses import dataclass

from sheet import shade

SKINS = ("#E8B88F", "#C98F62", "#8C5A3C", "#F0C9A6")
HAIRS = ("#2A1D16", "#5A3A22", "#14151A", "#B98A4A")
TROUSERS = ("#2A3142", "#3C4250", "#1D2029", "#56607A")

# Elbow and hand of the right arm, from the middle of the hips. `Both` arms do it, or only this one.
ARMS = {
    "cheers": ((0.33, 0.70, 0.03), (0.26, 1.00, 0.05)),
    "claps": ((0.29, 0.32, 0.16), (0.04, 0.44, 0.34)),
    "rests": ((0.28, 0.31, 0.08), (0.15, 0.16, 0.30)),
    "hangs": ((0.27, 0.28, 0.00), (0.25, 0.02, 0.06)),
    "hands on hips": ((0.37, 0.30, -0.04), (0.18, 0.12, 0.07)),
}
HIPS = 0.86  # how high they are on who stands


@dataclass(frozen=True)
class Look:
    Shirt: str
    Cap: str = ""  # none: one sees his hair
    Number: int = 0  # chooses skin, hair and trousers


class Figure:
    """Draws around the middle of somebody's hips, who looks along z before he is turned."""

    def __init__(self, sheet, place, turn_deg):
        self._sheet, self._place = sheet, place
        self._sine, self._cosine = math.sin(math.radians(turn_deg)), math.cos(math.radians(turn_deg))

    def at(self, x, y, z):
        return (
            self._place[0] + x * self._cosine + z * self._sine,
            self._place[1] + y,
            self._place[2] - x * self._sine + z * self._cosine,
        )

    def column(self, rings, colours, sides):
        """Rings of a height, half a width, half a depth and how far forward; a colour between each two."""
        corners = [
            [
                self.at(wide * math.sin(2 * math.pi * (i + 0.5) / sides), y, ahead + deep * math.cos(2 * math.pi * (i + 0.5) / sides))
                for i in range(sides + 1)
            ]
            for y, wide, deep, ahead in rings
        ]
        for k, colour in enumerate(colours):
            middle = self.at(0, (rings[k][0] + rings[k + 1][0]) / 2, rings[k][3])
            for i in range(sides):
                side = [corners[k][i], corners[k][i + 1], corners[k + 1][i + 1], corners[k + 1][i]]
                if rings[k + 1][1] == 0:
                    side = side[:3]
                self._sheet.outward(side, middle, colour)

    def limb(self, joints, radii, colours):
        """Three flat sides around a line of joints."""
        for k, colour in enumerate(colours):
            (ax, ay, az), (bx, by, bz) = joints[k], joints[k + 1]
            length = math.dist(joints[k], joints[k + 1])
            along = ((bx - ax) / length, (by - ay) / length, (bz - az) / length)
            side = (1.0, 0.0, 0.0) if abs(along[0]) < 0.8 else (0.0, 0.0, 1.0)
            across = _unit(_cross(along, side))
            third = _cross(along, across)
            ends = []
            for (x, y, z), radius in ((joints[k], radii[k]), (joints[k + 1], radii[k + 1])):
                ring = []
                for i in range(4):
                    c, s = radius * math.cos(2 * math.pi * i / 3), radius * math.sin(2 * math.pi * i / 3)
                    ring.append(self.at(*(p + c * a + s * t for p, a, t in zip((x, y, z), across, third))))
                ends.append(ring)
            middle = self.at((ax + bx) / 2, (ay + by) / 2, (az + bz) / 2)
            for i in range(3):
                self._sheet.outward([ends[0][i], ends[0][i + 1], ends[1][i + 1], ends[1][i]], middle, colour)


def far_spectator(sheet, place, turn_deg, look, cheers):
    """Somebody on the stand whom one sees as a few dots: a shirt, a face, what is on his head, and arms in the air."""
    skin, shirt = shade(SKINS[look.Number % 4]), shade(look.Shirt)
    on_top = shade(look.Cap or HAIRS[look.Number // 2 % 4])
    body = Figure(sheet, (place[0], place[1] + 0.09, place[2]), turn_deg)
    body.column([(-0.06, 0.16, 0.11, 0), (0.56, 0.20, 0.11, 0)], [shirt], 4)
    body.column([(0.56, 0.08, 0.08, 0.01), (0.76, 0.095, 0.11, 0.01), (0.87, 0.085, 0.095, 0)], [skin, on_top], 4)
    if not cheers:
        return
    seen = Figure(sheet, (place[0], place[1] + 0.09, place[2]), 180)  # from the grid's end, so flat arms do
    for side in (-1, 1):
        for colour, (x0, y0), (x1, y1) in ((shirt, (0.16, 0.46), (0.26, 0.72)), (skin, (0.26, 0.72), (0.21, 1.03))):
            corners = [seen.at(side * x, y, 0) for x, y in ((x0 - 0.04, y0), (x1 - 0.04, y1), (x1 + 0.04, y1), (x0 + 0.04, y0))]
            sheet.outward(corners, seen.at(0, 0.5, -1), colour)


def person(sheet, place, turn_deg, look, arms, is_seated=False, shirts=None):
    """`place` is where he stands or sits. `arms` names what the right one and the left one do. Shirts may go to a
    sheet of their own."""
    skin, hair = shade(SKINS[look.Number % 4]), shade(HAIRS[look.Number // 2 % 4])
    trousers, shirt = shade(TROUSERS[look.Number % 3]), shade(look.Shirt)
    hips = (place[0], place[1] + (0.09 if is_seated else HIPS), place[2])
    body, clothes = Figure(sheet, hips, turn_deg), Figure(shirts or sheet, hips, turn_deg)
    trunk = [(-0.06, 0.16, 0.11, 0), (0.34, 0.15, 0.11, 0.01), (0.52, 0.20, 0.11, 0), (0.59, 0.07, 0.06, 0)]
    clothes.column(trunk, [shirt] * 3, 6)
    on_top = shade(look.Cap) if look.Cap else hair
    head = [(0.58, 0.05, 0.05, 0.01), (0.66, 0.085, 0.095, 0.02), (0.76, 0.095, 0.11, 0.01), (0.77, 0.105, 0.12, 0), (0.84, 0.085, 0.095, 0), (0.88, 0, 0, 0)]
    body.column(head, [skin, skin, on_top, on_top, on_top], 6)
    if look.Cap:
        brim = [body.at(x, y, z) for x, y, z in ((-0.075, 0.775, 0.09), (0.075, 0.775, 0.09), (0.06, 0.755, 0.21), (-0.06, 0.755, 0.21))]
        sheet.face(brim, on_top)
        sheet.face(brim[::-1], on_top)

    for side, does in zip((1, -1), arms):
        elbow, hand = ((side * x, y, z) for x, y, z in ARMS[does])
        clothes.limb([(side * 0.18, 0.50, 0), elbow], (0.055, 0.045), [shirt])
        body.limb([elbow, hand], (0.040, 0.045), [skin])
    for side in (-0.09, 0.09):
        if is_seated:
            body.limb([(side, 0, 0), (side * 1.3, 0.06, 0.42), (side * 1.3, -0.40, 0.44)], (0.085, 0.07, 0.05), [trousers] * 2)
        else:
            body.limb([(side, 0, 0), (side * 1.2, -0.42, 0.02), (side * 1.3, -HIPS + 0.03, 0)], (0.085, 0.065, 0.05), [trousers] * 2)
            body.limb([(side * 1.3, -HIPS + 0.04, -0.06), (side * 1.5, -HIPS + 0.04, 0.17)], (0.05, 0.04), [shade("#14161C")])


def _cross(a, b):
    return a[1] * b[2] - a[2] * b[1], a[2] * b[0] - a[0] * b[2], a[0] * b[1] - a[1] * b[0]


def _unit(vector):
    length = math.hypot(*vector)
    return tuple(v / length for v in vector)
