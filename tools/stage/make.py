#!/usr/bin/python3
"""Makes the stages below content/models/stage: the starting grid behind Home, the round one of the wheel, a garage in
the pits, and what a bike stands on.

Everything here is in the game's axes and metres: x right, y up, z forward. The bike stands at the origin.
Needs python3-numpy.
"""

import math

from people import Look, far_spectator, person
from pit_box import bike_shadow, pit_box
from pits import flag, pits
from sheet import Sheet, around, shade, write
from stand import stand

CROWD = ("#E0563A", "#F2F3F7", "#F5B84E", "#4A7FCC", "#35A07E", "#6A7080")
NEAR = 30  # how far along the grid one sees arms and legs
CAPS = ("", "#FF7233", "#F2F3F7", "", "#2B3140", "#D8231F", "#FFD21F")
# All cameras on the grid are between these.
EYES = [(x, y, z) for x in (-6, 6) for y in (0.2, 2.5) for z in (-8.5, 4.5)]
# The land's colours, where no circuit gives it others.
LAND = {"Ground": "#7C9448", "FarGround": "#7C9448", "Hills": "#7E9457", "FarHills": "#93A596", "Trees": "#6C8B45"}
WHITE = shade("#FFFFFF")


def grid(tools):
    """The starting grid before the pits, in the late sun. `tools` takes what has the team's colour."""
    asphalt, scenery, light, lamp = Sheet(), Sheet(), Sheet(), Sheet()
    asphalt.floor(-6, 6, -14, 90, shade("#6B6E76"))
    # Where thousands have braked and started, the lane is darker.
    for x in (-3.6, 0, 3.6):
        for wheel in (-0.16, 0.1):
            asphalt.floor(x + wheel, x + wheel + 0.14, 18, 90, shade("#585B63"), 0.004)

    white = shade("#E8EAF0")
    # The bike turns, so its own place has no bracket.
    for slot, (x, z) in enumerate([(-3.6, 5), (0, 10), (-3.6, 15), (3.6, -5), (3.6, 5), (3.6, 15), (-3.6, -5)]):
        front = z + 1.25
        scenery.floor(x - 1.0, x + 1.0, front, front + 0.12, white, 0.006)
        for side in (-1.0, 0.9):
            scenery.floor(x + side, x + side + 0.1, front - 0.8, front, white, 0.006)
    for edge in (-5.9, 5.75):
        scenery.floor(edge, edge + 0.15, -14, 90, white, 0.005)
    for row in range(4):
        for i in range(24):
            if (i + row) % 2 == 0:
                scenery.floor(-6 + i * 0.5, -5.5 + i * 0.5, 39 + row * 0.5, 39.5 + row * 0.5, white, 0.006)

    # Kerbs on both sides, and a wall in the game's colours before the stand.
    for side in (-1, 1):
        for i in range(52):
            colour = shade("#E23A2E") if i % 2 else white
            x0, x1 = sorted((side * 6.0, side * 6.9))
            scenery.floor(x0, x1, -14 + i * 2, -12 + i * 2, colour, 0.02)
    for i in range(50):
        colour = shade(("#FF7233", "#3E475A", "#E8EAF0")[i % 3])
        scenery.box(8.2, 8.6, 0, 1.1, -12 + i * 2, -10.05 + i * 2, colour)

    # A grandstand with its crowd on the right, and flags above.
    for row in range(8):
        x, top = 9.6 + row * 1.1, 1.5 + row * 0.85
        scenery.box(x, x + 1.1, 0, top, 16, 84, shade("#858A98"))
        scenery.box(x, x + 1.1, 0, top + 0.12, 15.8, 16, shade("#2F3747"))
        scenery.box(x, x + 1.1, top + 0.12, top + 0.22, 15.78, 16.02, shade("#FF7233"))
        for seat in range(66):
            z = 16.7 + seat + 0.16 * math.sin(seat * 3.7 + row)
            spectator(scenery, (x + 0.65, top, z), seat * 3 + row * 5 + seat * row, z < NEAR)
    onlookers(scenery)
    scenery.box(9.2, 19, 10.4, 10.8, 15, 85, shade("#E8EAF0"))
    scenery.box(9.1, 9.2, 10.2, 11.0, 15, 85, shade("#FF7233"))
    for z in (16, 38, 61, 84):
        scenery.box(18.4, 18.9, 0, 10.4, z, z + 0.5, shade("#4A505E"))
    pits(scenery, lamp, tools)
    for i in range(9):
        flag(scenery, 9.6, 10.8, 17 + i * 8, ("#FF7233", "#F2F3F7", "#4A7FCC")[i % 3])

    # The gantry over the line with its five lights.
    for x in (-7.6, 7.2):
        scenery.box(x, x + 0.4, 0, 7.6, 40, 40.4, shade("#2B313D"))
    scenery.box(-7.6, 7.6, 6.4, 7.6, 39.9, 40.5, shade("#1B1F28"))
    scenery.box(-7.6, 7.6, 7.6, 7.75, 39.9, 40.5, shade("#FF7233"))
    for i in range(5):
        x = -2.4 + i * 1.2
        scenery.box(x - 0.3, x + 0.3, 5.8, 6.4, 39.9, 40.2, shade("#0B0C10"))
        rim = [around(0.15, k / 16, 0) for k in range(16)]
        light.face([(x + across, 6.1 + up, 39.86) for across, _, up in rim], shade("#FF2D3C"))
    return {"Asphalt": asphalt, "Scenery": scenery, "Light": light, "Lamp": lamp}


def land():
    """Around the grid: grass, trees, and hills at the horizon."""
    ground, far_ground, near_hills, far_hills, trees = Sheet(), Sheet(), Sheet(), Sheet(), Sheet()
    for x0, x1 in ((-60, -6.9), (6.9, 60)):
        ground.floor(x0, x1, -14, 90, WHITE)
    for x0, x1, z0, z1 in ((-160, 160, 90, 160), (-160, 160, -160, -14), (-160, -60, -14, 90), (60, 160, -14, 90)):
        far_ground.floor(x0, x1, z0, z1, WHITE, -0.01)
    for ring, (sheet, distance) in enumerate([(near_hills, 150), (far_hills, 230)]):
        heights = [5 + 2.5 * math.sin(i * 1.7 + ring) + 3 * math.sin(i * 0.6 + ring * 2) + ring * 9 for i in range(72)]
        hills(sheet, distance, heights, WHITE)
    for i in range(64):
        turn, distance = i / 64 + 0.004 * math.sin(i * 5), 96 + 26 * math.sin(i * 2.3)
        x, _, z = around(distance, turn, 0)
        if abs(x) > 24 or z < -20:
            tree(trees, x, z, 5 + 2 * math.sin(i * 1.9))
    return {"Ground": ground, "FarGround": far_ground, "Hills": near_hills, "FarHills": far_hills, "Trees": trees}


def hills(sheet, distance, heights, colour):
    """A ring of them around the middle."""
    count = len(heights)
    for i in range(count):
        a, b = (2 * math.pi * k / count for k in (i, i + 1))
        p, q = [(distance * math.sin(t), distance * math.cos(t)) for t in (a, b)]
        sheet.face([(p[0], -1, p[1]), (p[0], heights[i], p[1]), (q[0], heights[(i + 1) % count], q[1]), (q[0], -1, q[1])], colour)


def spectator(sheet, place, number, is_near):
    """Sits on the stand and looks at the grid. One seat in nine is free."""
    if number % 9 == 4:
        return
    arms = {0: ("cheers", "cheers"), 2: ("cheers", "rests"), 3: ("claps", "claps")}.get(number % 5, ("rests", "rests"))
    look = Look(CROWD[(number * 7 + number // 8) % len(CROWD)], CAPS[number * 3 % len(CAPS)], number)
    turn = -90 - 14 * math.sin(number)
    if is_near:
        person(sheet, place, turn, look, arms, is_seated=True)
    else:
        far_spectator(sheet, place, turn, look, "cheers" in arms)


def onlookers(sheet):
    """People who stand right behind the wall."""
    for i in range(17):
        z = -11 + i * 1.55 + 0.3 * math.sin(i * 2.1)
        arms = (("cheers", "hangs"), ("claps", "claps"), ("hangs", "hangs"), ("cheers", "cheers"), ("hands on hips", "hangs"))[i * 3 % 5]
        look = Look(CROWD[i * 5 % len(CROWD)], CAPS[(i * 2 + 1) % len(CAPS)], i + 3)
        person(sheet, (9.0 + 0.25 * math.sin(i * 3.3), 0, z), -90 + 22 * math.sin(i * 1.7), look, arms)


def tree(sheet, x, z, height):
    """Two cones of six sides."""
    for low, high, radius, colour in ((0.12, 0.7, 0.34, shade("#FFFFFF", 0.75)), (0.45, 1.0, 0.24, WHITE)):
        ring = [around(radius * height, k / 6, low * height) for k in range(7)]
        ring = [(px + x, y, pz + z) for px, y, pz in ring]
        for p, q in zip(ring, ring[1:]):
            sheet.face([p, (x, high * height, z), q], colour)


def wheel():
    """The bike turns in its middle. What can be won stands on six small podiums around it. The ring comes first: it
    turns golden for those who pay."""
    ring, ground, rim, band = Sheet(), Sheet(), Sheet(), Sheet()
    plain, light = shade("#7C8290", 0.24), shade("#8D93A1", 0.24)
    for i in range(6):
        start = (i + 0.5) / 6  # the podiums stand in the middle of their fields
        for inner, outer, colour in ((0, 1.55, plain if i % 2 else light), (1.62, 3.7, light if i % 2 else plain)):
            ground.ring((inner, 0), (outer, 0), colour, start, start + 1 / 6, 12)
    ring.ring((1.55, 0), (1.62, 0), shade("#9AA2B4"))
    ring.ring((3.7, 0), (3.72, 0.05), shade("#E8EAF0"))
    ring.ring((3.72, 0.05), (3.82, 0.05), shade("#E8EAF0"))
    rim.ring((3.82, 0.05), (4.0, 0.05), shade("#2B313D"))
    band.ring((4.0, 0.05), (4.0, -0.05), shade("#FF7A36"))
    rim.ring((4.0, -0.05), (4.6, -0.12), shade("#20242E"))
    rim.ring((4.6, -0.12), (4.6, -0.3), shade("#14171E"))
    rim.ring((4.6, -0.3), (14, -0.3), shade("#31343E"))
    rim.ring((14, -0.3), (900, -0.3), shade("#2B2E38"), steps=36)  # up to the horizon
    hills(rim, 300, [6 + 2.5 * math.sin(i * 1.7) + 2 * math.sin(i * 0.6) for i in range(72)], shade("#2B2E38"))
    for i in range(36):
        bulb(ring, around(3.91, i / 36, 0.05), 0.05, shade("#FFE2B0"))
    return {"Ring": ring, "Ground": ground, "Rim": rim, "Light": band}


def bulb(sheet, foot, radius, colour):
    """A lamp like half a ball."""
    rows = [[around(radius * math.cos(rise), k / 8, radius * math.sin(rise)) for k in range(9)] for rise in (0, math.pi / 4, math.pi / 2)]
    for low, high in zip(rows, rows[1:]):
        for a, b, c, d in zip(low, high, high[1:], low[1:]):
            corners = [tuple(p + f for p, f in zip(corner, foot)) for corner in ((a, b, c, d) if high is not rows[-1] else (a, b, d))]
            sheet.outward(corners, foot, colour)


def burn():
    """The black circle that the rear tyre leaves: soft at both edges."""
    rubber, black = Sheet(), [*shade("#0B0B0D"), 1]
    for inner, outer, fades in ((1.0, 0.9, True), (1.0, 1.12, False), (1.12, 1.24, True)):
        rubber.ring((inner, 0), (outer, 0), black, fades=fades)
    return {"Rubber": rubber}


def beam():
    """Light on the ground before the bike, which points at what lies there."""
    glow, warm = Sheet(), [*shade("#FFE9C4"), 0.55]
    glow.ring((0.9, 0), (3.3, 0), warm, -0.045, 0.045, 8, fades=True)
    return {"Glow": glow}


def cove():
    """The shade in which the studio's floor and its three walls meet, so that one sees no edge."""
    sheet, dark = Sheet(), shade("#08090C")
    half, back, front = 5.0, 3.6, -6.4  # of the room
    steps = ((0.0, 1.0), (0.5, 0.82), (1.3, 0.30), (2.4, 0.0))  # away from the edge, and how dark
    for (near, strong), (far, weak) in zip(steps, steps[1:]):
        colours = [[*dark, strong], [*dark, strong], [*dark, weak], [*dark, weak]]
        low, high = near * 0.7, far * 0.7
        sheet.blend([(-half, 0.004, back - near), (half, 0.004, back - near), (half, 0.004, back - far), (-half, 0.004, back - far)], colours)
        sheet.blend([(-half, low, back - 0.01), (half, low, back - 0.01), (half, high, back - 0.01), (-half, high, back - 0.01)], colours)
        for side in (-1, 1):
            x, wall = side * half, side * (half - 0.01)
            sheet.blend([(x - side * d, 0.005, z) for d, z in ((near, front), (near, back), (far, back), (far, front))], colours)
            sheet.blend([(wall, y, z) for y, z in ((low, front), (low, back), (high, back), (high, front))], colours)
    return {"Shade": sheet}


def rim():
    """A line of light behind the bike in the showroom, open to who looks at it. The scene gives it the bike's colour."""
    line = Sheet()
    line.ring((1.62, 0.01), (1.68, 0.01), shade("#FFFFFF"), -0.27, 0.27, 40)
    return {"Rim": line}


team = Sheet()
near, far = grid(team), land()
for sheet in (team, *near.values(), *far.values()):
    sheet.leave_out_unseen(EYES)
write("Asphalt", {"Asphalt": near.pop("Asphalt")})
write("Grid", near, pieces=near.pop("Scenery").pieces(14))
write("Tools", {"Tools": team})
write("Land", far, LAND)
for name, build in {"Wheel": wheel, "Burn": burn, "Beam": beam, "Cove": cove, "Rim": rim, "Shadow": bike_shadow, "Stand": stand}.items():
    write(name, build())
scenery, painted = pit_box()
write("PitBox", scenery, pieces=painted)
