"""Puts the bike together: one tree of pivots, and under them each part at three levels of detail.

The pivots sit where the parts turn or slide: the handlebar turns about its own y axis, the fork
slides along it, the swing arm and the wheels turn about x. Two more nodes on the handlebar show
where the rider's hands belong when he steers.
"""

from bike import atlas, chassis, fairing, steering, swing_arm, wheel
from bike.measures import (
    FRONT_AXLE,
    FRONT_TYRE_WIDTH,
    RAKE_DEG,
    REAR_AXLE,
    REAR_TYRE_WIDTH,
    STEERING_HEAD,
    SWING_ARM_PIVOT,
)
from rider.armature import bone_matrix
from rider.pose import RIDE
from rider.skeleton import bones_in
from shapes import scene

LEVELS = 3


def assemble(materials):
    bike = scene.add_pivot("Bike")
    handlebar = scene.add_pivot("Handlebar", STEERING_HEAD, bike, pitch_deg=-RAKE_DEG)
    front_fork = scene.add_pivot("FrontFork", FRONT_AXLE, handlebar, pitch_deg=-RAKE_DEG)
    rear_fork = scene.add_pivot("RearFork", SWING_ARM_PIVOT, bike)

    hands = bones_in(RIDE)
    for name, bone in (("RightHandIk", "Hand_R"), ("LeftHandIk", "Hand_L")):
        scene.add_marker(name, bone_matrix(hands[bone]), handlebar)

    for level in range(LEVELS):
        moving = {
            "Handlebar": (steering.build_handlebar(level), handlebar),
            "FrontFork": (steering.build_fork(level), front_fork),
            "RearFork": (swing_arm.build(level), rear_fork),
        }
        body = fairing.build(level)
        body.merge(chassis.build(level))
        if level == LEVELS - 1:  # from afar nobody sees them move
            for mesh, _ in moving.values():
                body.merge(mesh)
            moving = {}
        for name, (mesh, parent) in {"Body": (body, bike), **moving}.items():
            scene.add_object(f"{name}_LOD{level}", mesh, materials, atlas.uv_of_face, parent)
        _add_wheels(level, materials, front_fork, rear_fork)
    return bike


def _add_wheels(level, materials, front_fork, rear_fork):
    for name, parent, axle, width, disc_radius, disc_offsets in (
        ("Wheel_F", front_fork, FRONT_AXLE, FRONT_TYRE_WIDTH, 0.160, (-0.066, 0.066)),
        ("Wheel_R", rear_fork, REAR_AXLE, REAR_TYRE_WIDTH, 0.105, (0.070,)),
    ):
        mesh = wheel.build(level, width, disc_radius, disc_offsets)
        mesh.move(axle)
        scene.add_object(
            f"{name}_LOD{level}", mesh, materials, atlas.uv_of_face, parent, pivot=axle
        )
