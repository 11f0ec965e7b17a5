"""Where the parts of the leathers lie in their picture, and where they are on a standing rider,
so that a suit can be painted as one paints a drawing of a person."""

from dataclasses import dataclass

PICTURE_SIZE = 1024  # pixels, both ways


@dataclass(frozen=True)
class Patch:
    """A part unrolled, as seen from outside: its back is in the middle, its upper end is up."""

    Area: tuple  # left, bottom, right, top, as shares of the picture
    Top: float  # height of its upper end on a standing rider, metres
    Bottom: float
    Middle: float  # its distance from the rider's middle, metres
    Radius: float  # metres

    def uv(self, turn, down):
        left, bottom, right, top = self.Area
        return right - turn * (right - left), top - down * (top - bottom)


# Right and left limbs share their patch.
PATCHES = {
    "torso": Patch((0.005, 0.505, 0.620, 0.995), 1.46, 0.88, 0.0, 0.16),
    "arm": Patch((0.630, 0.505, 0.995, 0.995), 1.44, 0.88, 0.22, 0.06),
    "leg": Patch((0.005, 0.105, 0.400, 0.495), 0.92, 0.32, 0.10, 0.08),
    "boot": Patch((0.410, 0.205, 0.700, 0.495), 0.36, 0.02, 0.10, 0.06),
    "glove": Patch((0.710, 0.205, 0.995, 0.495), 0.93, 0.72, 0.22, 0.05),
    "hump": Patch((0.410, 0.005, 0.700, 0.195), 1.50, 1.22, 0.0, 0.08),
    "slider": Patch((0.710, 0.005, 0.995, 0.195), 0.52, 0.46, 0.16, 0.03),
    "shell": Patch((0.005, 0.005, 0.195, 0.095), 1.42, 1.32, 0.22, 0.05),
    "collar": Patch((0.205, 0.005, 0.400, 0.095), 1.50, 1.42, 0.0, 0.08),
}
