"""How a rider sits, in figures that can be tuned by looking at him."""

from dataclasses import dataclass, field, replace

import numpy as np

from bike.measures import GRIP_INNER, GRIP_OUTER, PEG_INNER, PEG_OUTER


@dataclass(frozen=True)
class Turn:
    """Which way a piece of the back points."""

    Rise: float  # degrees above the horizon, forwards: 90 is upright
    Tilt: float = 0.0  # degrees to the right
    Yaw: float = 0.0  # degrees to the right


@dataclass(frozen=True)
class Limb:
    """Where a hand or a foot is, and where elbow or knee point."""

    End: tuple  # wrist or ankle
    Bend: tuple  # direction
    Direction: tuple  # of the hand or the foot
    Side: tuple = (1, 0, 0)  # of the hand or the foot: its axis from left to right


def on_grip(side, bend=(0.95, -0.35, -0.35)):
    """A hand around the handlebar; `side` is 1 on the right, −1 on the left."""
    bar = GRIP_OUTER - GRIP_INNER
    bar = bar / np.linalg.norm(bar)
    grip = GRIP_INNER + 0.55 * (GRIP_OUTER - GRIP_INNER)
    direction = np.cross(bar, [0, 1, 0]) + [0, -0.30, 0]
    direction = direction / np.linalg.norm(direction)
    wrist = grip - 0.078 * direction + [0, 0.022, 0]
    mirror = np.array([side, 1, 1])
    return Limb(
        tuple(wrist * mirror),
        tuple(np.array(bend) * mirror),
        tuple(direction * mirror),
        tuple(bar * [1, side, side]),
    )


def on_peg(side, bend=(0.30, 0.12, 1.0), toes_out=0.12):
    """The ball of the foot on the peg."""
    peg = PEG_INNER + 0.62 * (PEG_OUTER - PEG_INNER)
    direction = np.array([toes_out, -0.42, 0.90])
    direction = direction / np.linalg.norm(direction)
    ankle = peg + [0, 0.040, 0.012] - 0.150 * direction
    mirror = np.array([side, 1, 1])
    return Limb(
        tuple(ankle * mirror), tuple(np.array(bend) * mirror), tuple(direction * mirror), (1, 0, 0)
    )


@dataclass(frozen=True)
class Pose:
    Hips: tuple = (0, 0.945, -0.435)
    Pelvis: Turn = Turn(52)
    Waist: Turn = Turn(36)
    Chest: Turn = Turn(19)
    Neck: Turn = Turn(48)
    Head: Turn = Turn(80)
    RightHand: Limb = field(default_factory=lambda: on_grip(1))
    LeftHand: Limb = field(default_factory=lambda: on_grip(-1))
    RightFoot: Limb = field(default_factory=lambda: on_peg(1))
    LeftFoot: Limb = field(default_factory=lambda: on_peg(-1))


RIDE = Pose()

# Flat behind the screen.
TUCK = Pose(
    Hips=(0, 0.940, -0.490),
    Pelvis=Turn(34),
    Waist=Turn(13),
    Chest=Turn(0),
    Neck=Turn(16),
    Head=Turn(60),
    RightHand=on_grip(1, bend=(0.75, -0.60, -0.25)),
    LeftHand=on_grip(-1, bend=(0.75, -0.60, -0.25)),
)

# Hangs off to the right, the knee to the ground, the outer leg against the tank.
LEAN_RIGHT = Pose(
    Hips=(0.130, 0.905, -0.405),
    Pelvis=Turn(48, Tilt=10, Yaw=10),
    Waist=Turn(32, Tilt=16, Yaw=14),
    Chest=Turn(14, Tilt=21, Yaw=11),
    Neck=Turn(42, Tilt=10, Yaw=18),
    Head=Turn(80, Tilt=-12, Yaw=26),
    RightHand=on_grip(1, bend=(1.0, -0.65, -0.20)),
    LeftHand=on_grip(-1, bend=(0.80, -0.10, -0.50)),
    RightFoot=on_peg(1, bend=(1.0, -0.10, 0.50), toes_out=0.45),
    LeftFoot=on_peg(-1, bend=(0.05, 0.20, 1.0)),
)

# Stays upright while the bike leans to the right below him.
BALANCE_RIGHT = Pose(
    Hips=(-0.010, 0.950, -0.395),
    Pelvis=Turn(54, Tilt=-6),
    Waist=Turn(40, Tilt=-11),
    Chest=Turn(24, Tilt=-13, Yaw=3),
    Neck=Turn(52, Tilt=-8, Yaw=8),
    Head=Turn(82, Tilt=-12, Yaw=14),
)

# Waits on the grid with his left foot on the ground.
GRID = Pose(
    Hips=(-0.045, 0.925, -0.345),
    Pelvis=Turn(64, Tilt=-3),
    Waist=Turn(52),
    Chest=Turn(37),
    Neck=Turn(64),
    Head=Turn(88),
    LeftFoot=Limb((-0.275, 0.088, -0.295), (-0.25, 0, 1), (-0.15, -0.12, 1)),
)

# Before the lights go out: lower than that, and the chin down.
READY = replace(
    GRID,
    Hips=(-0.030, 0.925, -0.365),
    Pelvis=Turn(60, Tilt=-2),
    Waist=Turn(46),
    Chest=Turn(29),
    Neck=Turn(52),
    Head=Turn(82),
)


def cheer(height):
    """The right fist in the air, the left one at the shoulder."""
    left = Limb((-0.47, 1.50, -0.14), (-1, -0.9, -0.2), (0.05, 1, 0.1), (-1, 0, 0))
    return Pose(
        Hips=(0, 0.955, -0.410),
        Pelvis=Turn(80),
        Waist=Turn(80, Yaw=-6),
        Chest=Turn(82, Tilt=-4, Yaw=-10),
        Neck=Turn(86),
        Head=Turn(92, Yaw=8),
        RightHand=Limb((0.36, height, -0.20), (1, 0.1, -0.2), (0.05, 1, 0.1), (-1, 0, 0)),
        LeftHand=left,
    )


def spread(height):
    """Both arms out, as far as they go."""
    wide = Limb((0.72, height, -0.25), (0, -1, -0.2), (1, 0.25, 0))
    return replace(
        cheer(1.6),
        Waist=Turn(84),
        Chest=Turn(90),
        Neck=Turn(94),
        Head=Turn(100),
        RightHand=wide,
        LeftHand=_other_limb(wide),
    )


def tumble(swing):
    """Thrown off, limbs anywhere; `swing` runs from −1 to 1."""
    return Pose(
        Hips=(0, 0.95, -0.42),
        Pelvis=Turn(70 - 12 * swing, Tilt=14 * swing),
        Waist=Turn(58 - 16 * swing, Tilt=10 * swing, Yaw=14 * swing),
        Chest=Turn(48 - 18 * swing, Yaw=24 * swing),
        Neck=Turn(50),
        Head=Turn(66 + 10 * swing, Yaw=-10 * swing),
        RightHand=Limb((0.55, 1.45 + 0.30 * swing, 0.10), (0.4, -1, -0.3), (0.8, 0.5 * swing, 0.5)),
        LeftHand=Limb(
            (-0.60, 1.30 - 0.30 * swing, 0.05), (-0.4, -1, -0.3), (-0.8, -0.5 * swing, 0.5)
        ),
        RightFoot=Limb(
            (0.34, 0.42 + 0.12 * swing, -0.30 - 0.35 * swing), (0.5, 0.2, 1), (0.2, -0.8, 0.5)
        ),
        LeftFoot=Limb(
            (-0.30, 0.42 - 0.12 * swing, -0.30 + 0.35 * swing), (-0.5, 0.2, 1), (-0.2, -0.8, 0.5)
        ),
    )


def breathing(pose):
    """The same with the chest a little fuller."""
    chest = replace(pose.Chest, Rise=pose.Chest.Rise + 1.6)
    return replace(pose, Chest=chest, Neck=replace(pose.Neck, Rise=pose.Neck.Rise + 0.8))


def mirrored(pose):
    """Left for right."""
    turns = {
        name: Turn(turn.Rise, -turn.Tilt, -turn.Yaw)
        for name in ("Pelvis", "Waist", "Chest", "Neck", "Head")
        for turn in (getattr(pose, name),)
    }
    return Pose(
        Hips=_flipped(pose.Hips),
        **turns,
        RightHand=_other_limb(pose.LeftHand),
        LeftHand=_other_limb(pose.RightHand),
        RightFoot=_other_limb(pose.LeftFoot),
        LeftFoot=_other_limb(pose.RightFoot),
    )


def _other_limb(limb):
    x, y, z = limb.Side  # keeps running from left to right
    return Limb(_flipped(limb.End), _flipped(limb.Bend), _flipped(limb.Direction), (x, -y, -z))


def _flipped(vector):
    return (-vector[0], *vector[1:])
