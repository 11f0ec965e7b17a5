"""The rider's clips: each a row of (second, pose). They all loop."""

from rider.pose import (
    BALANCE_RIGHT,
    GRID,
    LEAN_RIGHT,
    READY,
    RIDE,
    TUCK,
    breathing,
    cheer,
    mirrored,
    spread,
    tumble,
)


def _held(pose):
    return [(0.0, pose), (1.25, breathing(pose)), (2.5, pose)]


def _swung(first, second, seconds):
    """There and back again."""
    return [(0.0, first), (seconds / 2, second), (seconds, first)]


CLIPS = {
    "Ride": _held(RIDE),
    "Tuck": _held(TUCK),
    "LeanRight": _held(LEAN_RIGHT),
    "LeanLeft": _held(mirrored(LEAN_RIGHT)),
    "BalanceRight": _held(BALANCE_RIGHT),
    "BalanceLeft": _held(mirrored(BALANCE_RIGHT)),
    "Grid": _held(GRID),
    "Ready": _held(READY),
    "Celebrate": _swung(cheer(1.62), cheer(1.86), 0.5),
    "CelebrateWide": _swung(spread(1.45), spread(1.62), 1.5),
    "Crash": _swung(tumble(-1), tumble(1), 1.0),
}
