"""What a rider's and a bike's figures are worth at the finish, by the reports of duels."""

from statistics import fmean

RIDERS_FIGURES = ("QUALIFICATION", "RACE_START", "OVERTAKING", "DEFENDING", "STAMINA")
BIKES_FIGURES = ("SPEED", "CORNERING", "BRAKING", "STABILITY", "TIRE_DEGRADATION")
FIGURES = RIDERS_FIGURES + BIKES_FIGURES
POINTS = 10
_measured = {}  # by the duels


def places_for_points(duels):
    """How many places POINTS more of each figure win while all others are equal, and the standard error."""
    key = tuple(map(id, duels))
    if key not in _measured:
        _measured[key] = _least_squares([_against_the_field(duel) for duel in duels])
    return _measured[key]


def _against_the_field(duel):
    """Each rider's figures and place, less the mean of his race."""
    rows = [[bike["Figures"].get(name, 0) for name in FIGURES] + [-bike["Position"]] for bike in duel["Bikes"]]
    means = [fmean(column) for column in zip(*rows)]
    return [[value - middle for value, middle in zip(row, means)] for row in rows]


def _least_squares(races):
    size = range(len(FIGURES))
    riders = [row for race in races for row in race]
    columns = list(zip(*riders))
    inverse = _inverse([[_dot(columns[i], columns[j]) for j in size] for i in size])
    worth = [_dot(row, [_dot(columns[i], columns[-1]) for i in size]) for row in inverse]
    # Who gains a place takes it from somebody, so a race counts as one piece of luck, and not each of its riders.
    variances = [0.0 for _ in size]
    for race in races:
        luck = [row[-1] - _dot(worth, row) for row in race]
        pulls = [_dot(column, luck) for column in zip(*race)]
        for i in size:
            variances[i] += _dot(inverse[i], pulls) ** 2
    return {name: (POINTS * worth[i], POINTS * variances[i] ** 0.5) for i, name in enumerate(FIGURES)}


def _dot(first, second):
    """The shorter one decides how far."""
    return sum(a * b for a, b in zip(first, second))


def _inverse(matrix):
    size = len(matrix)
    rows = [[*row, *(float(i == j) for j in range(size))] for i, row in enumerate(matrix)]
    for i in range(size):
        pivot = max(range(i, size), key=lambda j: abs(rows[j][i]))
        rows[i], rows[pivot] = rows[pivot], rows[i]
        rows[i] = [value / (rows[i][i] or 1e-9) for value in rows[i]]
        for j in range(size):
            if j != i:
                rows[j] = [value - rows[j][i] * own for value, own in zip(rows[j], rows[i])]
    return [row[size:] for row in rows]
