"""The car's measures, which its template in content/templates/vehicle repeats. Metres, game axes."""

HALF_WHEELBASE = 1.25
HALF_TRACK = 0.75
WHEEL_RADIUS = 0.32
TYRE_WIDTH = 0.205

SILL = 0.20  # height of the body's lower edge
NOSE, TAIL = 1.80, -1.84  # where the sides end

# What comes off, front and back edge. Between panels is a gap.
GAP = 0.008
DOOR = (0.70, -0.42)
DOOR_BOTTOM = 0.29
BONNET = (1.74, 0.76)
BOOT = (-1.36, -1.82)
LID_HALF_WIDTH = 0.66  # of bonnet and boot

DRIVER_X = -0.36
STEERING_WHEEL = (DRIVER_X, 0.83, 0.36)
STEERING_WHEEL_PITCH_DEG = 62.0
DIAL_X, DIAL_Y, DIAL_Z = 0.066, 0.870, 0.416  # from the driver's middle to that of a dial
DIAL_RADIUS = 0.058
