"""The pits beside the grid: open garages, dark inside, below a row of windows; the end wall looks at the grid."""

from people import Look, person
from sheet import around, shade

FRONT, BACK, FIRST, BAY, COUNT = -9.8, -15.0, 12.0, 6.0, 12
DOOR = 3.45  # its height

WALL, DARK, ORANGE = shade("#D9DCE4"), shade("#2B3140"), shade("#FF7233")
INSIDE, SHADOW, STEEL = shade("#2A2F3A"), shade("#12151B"), shade("#B9C0CC")
TEAM = shade("#FFFFFF")  # takes the team's colour


def pits(scenery, lamp, tools):
    """`tools` takes what has the team's colour."""
    end = FIRST + COUNT * BAY
    scenery.floor(FRONT - 0.2, -6.9, FIRST - 26, end + 6, shade("#8B8F99"), 0.004)
    scenery.box(-20, BACK, 0, 3.7, FIRST, end, shade("#4A5264"))
    scenery.box(-20, BACK, 1.0, 1.16, FIRST - 0.32, FIRST, ORANGE)
    scenery.floor(BACK, FRONT, FIRST, end, shade("#3A404C"), 0.01)
    scenery.floor(FRONT - 0.25, FRONT - 0.15, FIRST, end, ORANGE, 0.014)
    for i in range(COUNT + 1):
        _partition(scenery, lamp, FIRST + i * BAY)
    for i in range(COUNT):
        _garage(scenery, lamp, tools, FIRST + i * BAY, i)
    scenery.box(-20, FRONT + 0.5, 3.7, 4.9, FIRST - 0.4, end + 0.4, DARK)
    scenery.box(-20, FRONT - 0.4, 4.9, 7.1, FIRST, end, shade("#5F7FA8"))
    for i in range(37):
        z = FIRST + i * 2
        scenery.box(FRONT - 0.42, FRONT - 0.32, 4.9, 7.1, z - 0.06, z + 0.06, WALL)
    for i in range(6):
        x = -19.9 + i * 1.92
        scenery.box(x, x + 0.12, 4.9, 7.1, FIRST - 0.08, FIRST, WALL)
    scenery.box(-20.4, FRONT + 0.9, 7.1, 7.5, FIRST - 0.9, end + 0.5, WALL)
    scenery.box(-20.4, FRONT + 0.95, 7.2, 7.38, FIRST - 0.95, FIRST - 0.9, ORANGE)
    scenery.box(FRONT + 0.9, FRONT + 0.95, 7.2, 7.38, FIRST - 0.95, end + 0.5, ORANGE)
    for i in range(9):
        flag(scenery, FRONT + 0.4, 7.5, FIRST + i * 8, ("#F2F3F7", "#FF7233", "#4A7FCC")[i % 3])


def _partition(scenery, lamp, z):
    """A wall between two garages, and the frames of their doors at its front."""
    scenery.box(BACK, FRONT, 0, 3.7, z - 0.3, z + 0.3, INSIDE)
    scenery.box(FRONT, FRONT + 0.08, 0, 3.7, z - 0.42, z + 0.42, DARK)
    for side in (-1, 1):
        z0, z1 = sorted((z + side * 0.42, z + side * 0.50))
        scenery.box(FRONT - 0.05, FRONT + 0.14, 0, DOOR + 0.08, z0, z1, STEEL)
        z0, z1 = sorted((z + side * 0.30, z + side * 0.33))
        lamp.box(FRONT - 0.32, FRONT - 0.24, 0.1, DOOR, z0, z1, WALL)


def _garage(scenery, lamp, tools, z, number):
    middle = z + BAY / 2
    scenery.box(FRONT - 0.05, FRONT + 0.14, DOOR, DOOR + 0.08, z + 0.42, z + BAY - 0.42, STEEL)
    scenery.box(BACK, FRONT, DOOR + 0.08, 3.7, z + 0.3, z + BAY - 0.3, SHADOW)
    lamp.box(FRONT - 0.32, FRONT - 0.24, DOOR + 0.02, DOOR + 0.08, z + 0.33, z + BAY - 0.33, WALL)
    lamp.box(BACK + 1.6, BACK + 1.75, DOOR - 0.02, DOOR + 0.07, z + 0.9, z + BAY - 0.9, WALL)

    # The board at the back, with a pale stripe, and a bench below it.
    tools.box(BACK, BACK + 0.06, 1.25, 2.95, z + 0.6, z + BAY - 0.6, TEAM)
    scenery.box(BACK + 0.06, BACK + 0.08, 1.45, 1.55, z + 0.6, z + BAY - 0.6, WALL)
    scenery.box(BACK + 0.06, BACK + 0.75, 0.86, 0.94, z + 0.6, z + BAY - 0.6, STEEL)
    scenery.box(BACK + 0.06, BACK + 0.65, 0, 0.86, z + 0.7, z + BAY - 0.7, SHADOW)

    # Along the wall that one sees from the grid: a stripe, cabinets with drawers, a screen, tyres.
    wall = z + BAY - 0.3
    tools.box(BACK + 0.1, FRONT - 0.4, 2.45, 2.75, wall - 0.03, wall, TEAM)
    if number > 6:
        return  # the wall before it hides the rest
    for x in (-13.9, -12.7):
        _cabinet(scenery, tools, x, wall)
    scenery.box(-13.4, -12.2, 1.35, 2.15, wall - 0.10, wall, SHADOW)
    scenery.box(-13.3, -12.3, 1.43, 2.07, wall - 0.12, wall - 0.10, shade("#3F78B8"))
    for line, length in enumerate((0.8, 0.55, 0.7, 0.35)):
        y = 1.92 - line * 0.13
        scenery.box(-13.2, -13.2 + length, y, y + 0.05, wall - 0.13, wall - 0.12, WALL)
    for x in (-11.3, -10.6):
        _tyres(scenery, tools, x, wall - 0.42, 10 if number < 2 else 6)

    # A trolley and the crew before the door.
    if number < 5:
        _trolley(scenery, tools, FRONT + 0.75, z + 0.9)
        crew = ((FRONT + 0.7, middle + 0.3, 80, ("hands on hips", "hands on hips")), (FRONT - 0.9, middle + 1.4, 120, ("hangs", "claps")))
        for x, at, turn, arms in crew[: 2 - number % 2]:
            person(scenery, (x, 0, at), turn, Look("#FFFFFF", "#1D2029", number + 1), arms, shirts=tools)


def _cabinet(scenery, tools, x, wall):
    tools.box(x - 0.55, x + 0.55, 0.12, 1.02, wall - 0.62, wall, TEAM)
    scenery.box(x - 0.55, x + 0.55, 0, 0.12, wall - 0.58, wall, SHADOW)
    scenery.box(x - 0.58, x + 0.58, 1.02, 1.08, wall - 0.65, wall, STEEL)
    for drawer in range(4):
        y = 0.26 + drawer * 0.2
        scenery.box(x - 0.45, x + 0.45, y, y + 0.03, wall - 0.65, wall - 0.62, STEEL)


def _trolley(scenery, tools, x, z):
    tools.box(x - 0.3, x + 0.3, 0.18, 0.88, z - 0.45, z + 0.45, TEAM)
    scenery.box(x - 0.33, x + 0.33, 0.88, 0.94, z - 0.48, z + 0.48, STEEL)
    for drawer in range(3):
        y = 0.32 + drawer * 0.19
        for side, out in ((z - 0.47, z - 0.45), (z + 0.45, z + 0.47)):
            scenery.box(x - 0.22, x + 0.22, y, y + 0.03, side, out, STEEL)
        scenery.box(x + 0.3, x + 0.32, y, y + 0.03, z - 0.36, z + 0.36, STEEL)
    for wheel in (-0.36, 0.30):
        scenery.box(x - 0.26, x + 0.26, 0, 0.16, z + wheel, z + wheel + 0.08, SHADOW)


def _tyres(scenery, tools, x, z, sides):
    """Four of them on one another, one in its warm cover."""
    rubber = shade("#1B1D22")
    for number in range(4):
        low, high = number * 0.24 + 0.02, number * 0.24 + 0.24
        for bottom, top, inner, outer in ((low, low + 0.05, 0.27, 0.31), (low + 0.05, high - 0.05, 0.31, 0.31), (high - 0.05, high, 0.31, 0.27)):
            for i in range(sides):
                (ax, _, az), (bx, _, bz) = around(1, i / sides, 0), around(1, (i + 1) / sides, 0)
                corners = [(x + r * px, y, z + r * pz) for px, pz, r, y in ((ax, az, inner, bottom), (bx, bz, inner, bottom), (bx, bz, outer, top), (ax, az, outer, top))]
                (tools if number == 3 else scenery).outward(corners, (x, (bottom + top) / 2, z), TEAM if number == 3 else rubber)
    scenery.box(x - 0.19, x + 0.19, 0.9, 0.985, z - 0.19, z + 0.19, STEEL)


def flag(sheet, x, y, z, colour):
    sheet.box(x, x + 0.07, y, y + 2.6, z, z + 0.07, shade("#E8EAF0"))
    for a, b, near, far in ((0.07, 0.7, 0.0, 0.10), (0.7, 1.4, 0.10, 0.02)):  # it sways in the wind
        corners = [(x + near, y + 1.6, z + a), (x + near, y + 2.55, z + a), (x + far, y + 2.55, z + b), (x + far, y + 1.6, z + b)]
        sheet.face(corners, shade(colour))
        sheet.face(corners[::-1], shade(colour))
