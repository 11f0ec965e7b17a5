"""What the bike can do, as far as a lap time needs it. Keep in step with the bike's authored tuning."""

import numpy as np

GRAVITY = 9.81  # m/s²
MASS = 200.0  # kg, with the rider
WHEEL_RADIUS = 0.31  # m
MOTOR_TORQUE = 150.0  # N m
SHIFT_RPM = 6500.0
GEARS = np.array([5.0, 4.3, 3.7, 3.3, 3.0, 2.7])  # gear × final drive
DAMPING = 0.05  # share of the speed lost in a second

SIDE_GRIP = 2.5  # g, the tyres' full grip in a bend
BRAKE_GRIP = 2.2  # g, both wheels braked

# What the riders are asked for: they brake late and lean hard, but not at the last of the grip.
RIDDEN_SIDE_GRIP = 2.3  # g
RIDDEN_BRAKE_GRIP = 1.7  # g

TOP_SPEED = SHIFT_RPM * 2 * np.pi / 60 * WHEEL_RADIUS / GEARS[-1]  # m/s


def push(speed):
    """The best gear's acceleration less the drag, m/s²."""
    gear_speeds = SHIFT_RPM * 2 * np.pi / 60 * WHEEL_RADIUS / GEARS
    gear = np.minimum(np.searchsorted(gear_speeds, speed), len(GEARS) - 1)
    return MOTOR_TORQUE * GEARS[gear] / WHEEL_RADIUS / MASS - DAMPING * speed
