"""A picture that wraps around a body, painted in the body's own metres."""

import numpy as np
from PIL import Image

from paint import lettering
from paint.colours import rgb


class Canvas:
    """`points` holds for each pixel the point that it colours: x, y, z, and 1 where the surface
    is seen from above. `pixel` is a pixel's size in metres, about."""

    def __init__(self, points, pixel):
        self.points = points
        self._pixel = pixel

    @property
    def size(self):
        return np.array(self.points.shape[:0:-1])

    def paint(self, base, layers):
        """A picture of `base` with layers of (shape, colour) over it."""
        picture = np.empty((*self.points.shape[1:], 3))
        picture[:] = rgb(base)
        for shape, colour in layers:
            cover = np.clip(shape(self.points) / self._pixel + 0.5, 0, 1)[..., None]
            picture = picture * (1 - cover) + rgb(colour) * cover
        return Image.fromarray((picture * 255 + 0.5).astype(np.uint8))

    def write(self, picture, text, uv, height, stretch=1.0, slope_deg=0.0, longest=6.0):
        """Letters with their middle at uv, in black or white, whichever stands out there.
        `height` is a share of the picture's, `stretch` makes up for pixels that are not square on
        the body. Words longer than `longest` heights get smaller letters."""
        mark = lettering.word(text)
        scale = height * self.size[1] / lettering.LETTER_HEIGHT
        scale *= min(1, longest * lettering.LETTER_HEIGHT / mark.width)
        mark = mark.rotate(slope_deg, Image.BICUBIC, expand=True)
        size = np.array([round(mark.width * scale * stretch), round(mark.height * scale)])
        corner = (np.array([uv[0], 1 - uv[1]]) * self.size - size / 2).astype(int)
        ground = picture.crop((*corner, *(corner + size))).resize((1, 1), Image.BOX)
        red, green, blue = ground.getpixel((0, 0))
        ink = "#17181C" if 0.30 * red + 0.59 * green + 0.11 * blue > 140 else "#FFFFFF"
        picture.paste(ink, tuple(corner), mark.resize(size, Image.LANCZOS))


def save(picture, path):
    path.parent.mkdir(parents=True, exist_ok=True)
    picture.quantize(128, dither=0).save(path, optimize=True)
