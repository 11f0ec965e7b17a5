"""The rider's clips: each a row of (second, pose). They all loop."""

from rider.pose import BRAKE, GRID, LEAN_RIGHT, RIDE, TUCK, breathing, cheer, mirrored, tumble


def _held(pose):
    return [(0.0, pose), (1.25, breathing(pose)), (2.5, pose)]


CLIPS = {
    "Ride": _held(RIDE),
    "Tuck": _held(TUCK),
    "LeanRight": _held(LEAN_RIGHT),
    "LeanLeft": _held(mirrored(LEAN_RIGHT)),
    "Brake": _held(BRAKE),
    "Grid": _held(GRID),
    "Celebrate": [
        (0.0, cheer(1.62)),
        (0.25, cheer(1.86)),
        (0.50, cheer(1.62)),
        (0.75, cheer(1.86)),
        (1.0, cheer(1.62)),
    ],
    "Crash": [(0.0, tumble(-1)), (0.5, tumble(1)), (1.0, tumble(-1))],
}
