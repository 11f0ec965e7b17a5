"""The bike's measures, which the rider fits as well. Metres and degrees, game axes."""

import numpy as np

WHEELBASE = 1.40
WHEEL_RADIUS = 0.31
FRONT_AXLE = np.array([0, WHEEL_RADIUS, WHEELBASE / 2])
REAR_AXLE = np.array([0, WHEEL_RADIUS, -WHEELBASE / 2])

FRONT_TYRE_WIDTH = 0.125
REAR_TYRE_WIDTH = 0.195

# The steering axis leans back by the rake and meets the ground ahead of the front wheel's.
RAKE_DEG = 23.0
STEERING_AXIS = np.array([0, np.cos(np.radians(RAKE_DEG)), -np.sin(np.radians(RAKE_DEG))])
STEERING_HEAD = np.array([0, 0.88, 0.426])

SWING_ARM_PIVOT = np.array([0, 0.40, -0.22])

# Right side; the left is its mirror image.
GRIP_INNER = np.array([0.205, 0.868, 0.415])
GRIP_OUTER = np.array([0.325, 0.848, 0.362])
PEG_INNER = np.array([0.135, 0.405, -0.335])
PEG_OUTER = np.array([0.225, 0.415, -0.335])

SEAT_HEIGHT = 0.83
