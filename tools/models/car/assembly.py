"""Puts the car together. Each part is an object of its own and turns about where it is hinged."""

import numpy as np

from car import body, cabin, lamps, parts, solids, wheel
from car.finishes import part, uv_of_face
from car.measures import (
    BONNET,
    BOOT,
    DOOR,
    HALF_TRACK,
    HALF_WHEELBASE,
    STEERING_WHEEL,
    TYRE_WIDTH,
    WHEEL_RADIUS,
)
from shapes import scene

BONNET_HINGE = (0, 0.84, BONNET[1])
BOOT_HINGE = (0, 0.87, BOOT[0])
DOOR_HINGE = (0.80, 0.55, DOOR[0])
FRONT_BUMPER, REAR_BUMPER = (0, 0.40, 1.90), (0, 0.40, -1.90)
AXLE = (HALF_TRACK, WHEEL_RADIUS, HALF_WHEELBASE)


def assemble(materials):
    car = scene.add_pivot("Car")

    def add(name, mesh, pivot=(0, 0, 0)):
        scene.add_object(name, mesh, materials, uv_of_face, car, pivot)

    def add_glass(name, mesh):
        """About its middle, from where its shards fly."""
        middle = (mesh.points.min(axis=0) + mesh.points.max(axis=0)) / 2
        add(name, mesh, tuple(np.round(middle, 2)))

    shell = body.build()
    lamps.add_lamp_rings(shell, part("chrome"))
    add("Body", shell)
    add("Seats", cabin.build_seats())
    add("Dashboard", cabin.build_dashboard())
    add("Engine", cabin.build_engine())
    steering = cabin.build_steering_wheel()
    steering.move(STEERING_WHEEL)
    add("SteeringWheel", steering, STEERING_WHEEL)
    add("Bonnet", parts.build_bonnet(), BONNET_HINGE)
    add("Boot", parts.build_boot(), BOOT_HINGE)
    add("FrontBumper", parts.build_bumper(True), FRONT_BUMPER)
    add("RearBumper", parts.build_bumper(False), REAR_BUMPER)
    add_glass("Windscreen", lamps.build_screen(True))
    add_glass("RearWindow", lamps.build_screen(False))

    for name, side in (("Right", 1), ("Left", -1)):
        hinge = (side * DOOR_HINGE[0], *DOOR_HINGE[1:])
        add("Door" + name, parts.build_door(side), hinge)
        add_glass("DoorWindow" + name, lamps.build_side_window(side, True))
        add_glass("QuarterWindow" + name, lamps.build_side_window(side, False))
        add_glass("HeadLamp" + name, lamps.build_head_lamps(side))
        add_glass("FrontTurn" + name, lamps.build_front_turn(side))
        for kind in lamps.TAIL_LAMPS:
            add_glass(kind + name, lamps.build_tail_lamp(kind, side))

    rolling = wheel.build()
    rolling.move(AXLE)
    add("Wheel", rolling, AXLE)
    form = solids.build_wheel(WHEEL_RADIUS, TYRE_WIDTH)
    form.move(AXLE)
    add("CollisionWheel", form, AXLE)
    for name in solids.PIECES:
        add("Collision" + name, solids.build_body(name))
    add("CollisionCabin", solids.build_cabin())
    return car
