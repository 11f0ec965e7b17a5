"""What a team puts up behind the box in which its rider waits. He stands at the origin, 2 m before the garages' wall,
and z runs to the pit lane."""

import crew
from pits import TEAM
from sheet import Sheet, around, shade

WALL = -1.9
WHITE, PALE, INSIDE = shade("#E8EAF0"), shade("#C4CBD8"), shade("#535D70")
DARK, STEEL = shade("#1B1F28"), shade("#B9C0CC")
HALF = 3.1  # of its width


def pit_box():
    scenery, lamp, team = Sheet(), Sheet(), Sheet()
    scenery.box(-HALF, HALF, 0, 3.2, WALL - 0.02, WALL, INSIDE)
    # Pale behind the rider, so that he stands out in any colour.
    scenery.box(-HALF, HALF, 1.08, 2.02, WALL, WALL + 0.03, PALE)
    team.box(-HALF, HALF, 2.06, 2.6, WALL, WALL + 0.03, TEAM)
    # An awning, dark from below: the clock is written over it.
    team.box(-HALF - 0.1, HALF + 0.1, 2.82, 3.2, WALL, WALL + 0.75, TEAM)
    scenery.box(-HALF - 0.12, HALF + 0.12, 2.76, 2.82, WALL, WALL + 0.78, DARK)
    for side in (-1, 1):
        x0, x1 = sorted((side * HALF, side * (HALF + 0.1)))
        scenery.box(x0, x1, 0, 2.76, WALL, WALL + 0.7, DARK)
        x0, x1 = sorted((side * (HALF - 0.06), side * HALF))
        lamp.box(x0, x1, 0.1, 2.6, WALL + 0.1, WALL + 0.16, WHITE)
    for x in (-1.75, -0.58, 0.58, 1.75):
        _cabinet(scenery, team, x)
    for x in (-1.6, 0, 1.6):
        _screens(scenery, x)
    for x in (-2.72, 2.72):
        _tyres(scenery, team, x, WALL + 0.36)
    # The floor of his box.
    scenery.floor(-HALF, HALF, WALL, 0.75, shade("#4A505C"), 0.02)
    team.floor(-HALF, HALF, 0.75, 0.87, TEAM, 0.02)
    for side in (-1, 1):
        x0, x1 = sorted((side * HALF, side * (HALF - 0.12)))
        team.floor(x0, x1, WALL, 0.75, TEAM, 0.024)
    crew.mechanic(scenery, team, crew.ARMS_CROSSED, (-1.2, 0, -0.95), 14, shade("#C98F62"))
    crew.mechanic(scenery, team, crew.HAND_UP, (1.2, 0, -0.95), -14, shade("#E8B88F"))
    return {"Scenery": scenery, "Lamp": lamp}, {"Tools": team}


def bike_shadow():
    """Lies softly below the bike, which looks along z: no sun reaches into the garage."""
    sheet, dark = Sheet(), [*shade("#08090C"), 0.45]
    for reach in (0.7, 0.85, 1.0):  # the closer to the middle, the darker
        sheet.ring((0, 0), (reach, 0), dark, fades=True)
    sheet.places = [(0.6 * x, y, 1.35 * z) for x, y, z in sheet.places]
    return {"Shadow": sheet}


def _cabinet(scenery, team, x):
    front = WALL + 0.5
    scenery.box(x - 0.55, x + 0.55, 0.1, 0.98, WALL, front, shade("#2E3542"))
    team.box(x - 0.55, x + 0.55, 0.84, 0.98, front, front + 0.01, TEAM)
    scenery.box(x - 0.53, x + 0.53, 0, 0.1, WALL, front - 0.04, DARK)
    scenery.box(x - 0.58, x + 0.58, 0.98, 1.03, WALL, front + 0.03, STEEL)
    for drawer in range(3):
        y = 0.26 + drawer * 0.2
        scenery.box(x - 0.45, x + 0.45, y, y + 0.03, front, front + 0.03, STEEL)


def _screens(scenery, x):
    """Two with a lap's curves."""
    for middle in (x - 0.36, x + 0.36):
        scenery.box(middle - 0.33, middle + 0.33, 1.48, 1.92, WALL + 0.03, WALL + 0.10, DARK)
        scenery.box(middle - 0.30, middle + 0.30, 1.51, 1.89, WALL + 0.10, WALL + 0.11, shade("#1F4E86"))
        for line, length in enumerate((0.46, 0.30, 0.40)):
            y = 1.80 - line * 0.1
            scenery.box(middle - 0.24, middle - 0.24 + length, y, y + 0.035, WALL + 0.11, WALL + 0.115, shade("#7FD0FF"))


def _tyres(scenery, team, x, z, sides=18):
    """Three on one another, the upper one in its warm cover."""
    for number in range(3):
        sheet, colour = (team, TEAM) if number == 2 else (scenery, shade("#1B1D22"))
        low, high = number * 0.21 + 0.02, number * 0.21 + 0.21
        rings = ((low, 0.25), (low + 0.04, 0.31), (high - 0.04, 0.31), (high, 0.25), (high, 0.14))
        for (y0, r0), (y1, r1) in zip(rings, rings[1:]):
            for i in range(sides):
                corners = [around(r, (i + k) / sides, y) for r, y, k in ((r0, y0, 0), (r0, y0, 1), (r1, y1, 1), (r1, y1, 0))]
                corners = [(x + px, y, z + pz) for px, y, pz in corners]
                sheet.outward(corners, (x, (low + high) / 2, z), colour)
