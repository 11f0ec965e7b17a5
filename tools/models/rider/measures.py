"""The rider's build: 1.72 m tall. Metres."""

PELVIS_LENGTH = 0.10
WAIST_LENGTH = 0.17
CHEST_LENGTH = 0.235
NECK_LENGTH = 0.085
HEAD_LENGTH = 0.22

UPPER_ARM_LENGTH = 0.285
LOWER_ARM_LENGTH = 0.255
HAND_LENGTH = 0.09

UPPER_LEG_LENGTH = 0.425
LOWER_LEG_LENGTH = 0.420
FOOT_LENGTH = 0.150  # ankle to ball

# Where arms and legs begin, from the start of their bone: to the side, along it, out of the back.
SHOULDER = (0.178, 0.195, -0.010)
HIP = (0.088, -0.005, -0.015)
