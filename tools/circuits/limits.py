"""The speed limits that the riders read along the line, and the lap that such a rider would do.

A rider looks at the limit where he is, opens the throttle or brakes in proportion to the gap, and his
brakes need half a second to bite. So the limit runs ahead of the speed that is wanted.
"""

import numpy as np

import bike
from racing_line import bends, speeds

HIGHEST_LIMIT = 100.0  # m/s; well above the top speed, or the throttle would close on the straights
FULL_INPUT_GAP = 20.0  # m/s between limit and speed at which throttle or brake is full
BRAKE_DELAY = 0.5  # s
FULL_BRAKE = 800.0 * 2 / bike.WHEEL_RADIUS / bike.MASS  # m/s²
STEEPEST_FALL = 18.0  # m/s² at which a limit may sink
BRAKING_LEAD = 1.0  # s by which a falling limit comes early
DRIVING_LEAD = 0.7  # s by which a rising one does


def speed_limits(points, lean, crest):
    """m/s for each evenly spaced waypoint."""
    step, curvature = bends(points)
    reachable = lambda side_grip, brake_grip: speeds(
        step, curvature, lean, crest, side_grip, brake_grip, top_speed=HIGHEST_LIMIT, drives=False
    )
    wanted = reachable(bike.RIDDEN_SIDE_GRIP, bike.RIDDEN_BRAKE_GRIP)
    most = reachable(bike.SIDE_GRIP, bike.BRAKE_GRIP)
    pace = speeds(step, curvature, lean, crest, bike.RIDDEN_SIDE_GRIP, bike.RIDDEN_BRAKE_GRIP)
    count, length = len(wanted), step.sum()
    at = np.arange(count) * length / count
    lowest = lambda first, last: np.min(
        [np.interp(at + pace * lead, at, wanted, period=length) for lead in np.linspace(first, last, 20)],
        axis=0,
    )
    # It falls before a bend, and opens before the bend does as far as the tyres allow.
    limits = np.maximum(lowest(0, BRAKING_LEAD), np.minimum(lowest(DRIVING_LEAD, BRAKING_LEAD), most))
    for here in range(2 * count - 1, -1, -1):
        after = limits[(here + 1) % count]
        limits[here % count] = min(
            limits[here % count], np.sqrt(after**2 + 2 * STEEPEST_FALL * step[here % count])
        )
    return limits


def ride(points, limits, lean, crest, seconds_a_step=0.02):
    """Lap time, and the greatest share of the tyres' side grip used, of a rider who reads the limits."""
    step, curvature = bends(points)
    length = step.sum()
    at = np.arange(len(step)) * length / len(step)
    speed, distance, time, brake = limits[0], 0.0, 0.0, 0.0
    laps, used = [], 0.0
    while len(laps) < 2 and time < 400:
        read = lambda values: np.interp(distance, at, values, period=length)
        gap = read(limits) - speed
        wanted_brake = np.clip(-gap / FULL_INPUT_GAP, 0, 1)
        brake += np.clip(wanted_brake - brake, -1, seconds_a_step / BRAKE_DELAY)
        side = speed**2 * read(curvature) / bike.GRAVITY + read(lean)
        weight = 1 + speed**2 * read(crest) / bike.GRAVITY
        share = min(abs(side) / (bike.SIDE_GRIP * weight), 1.0)
        if laps:
            used = max(used, abs(side) / (bike.SIDE_GRIP * weight))
        spare = np.sqrt(1 - share**2)
        gain = np.clip(gap / FULL_INPUT_GAP, 0, 1) * bike.push(speed) if gap > 0 else -bike.DAMPING * speed
        loss = min(brake * FULL_BRAKE, bike.BRAKE_GRIP * bike.GRAVITY * spare)
        speed = max(speed + (gain - loss) * seconds_a_step, 5.0)
        distance += speed * seconds_a_step
        time += seconds_a_step
        if distance >= length:
            distance -= length
            laps.append(time)
    return laps[1] - laps[0], used
