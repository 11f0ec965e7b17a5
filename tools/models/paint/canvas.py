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

    def write(self, picture, text, colour, uv, height, stretch=1.0, slope_deg=0.0):
        """Letters with their middle at uv. `height` is a share of the picture's, `stretch` makes
        up for pixels that are not square on the body."""
        mark = lettering.word(text, colour).rotate(slope_deg, Image.BICUBIC, expand=True)
        scale = height * self.size[1] / lettering.LETTER_HEIGHT
        size = (round(mark.width * scale * stretch), round(mark.height * scale))
        stamp = mark.resize(size, Image.LANCZOS)
        middle = self._pixel_at(uv)
        picture.paste(stamp, tuple(int(m - s / 2) for m, s in zip(middle, size)), stamp)

    def ink_on(self, picture, uv):
        """Black or white, whichever stands out from what is painted there."""
        red, green, blue = picture.getpixel(tuple(int(p) for p in self._pixel_at(uv)))
        return "#17181C" if 0.30 * red + 0.59 * green + 0.11 * blue > 150 else "#FFFFFF"

    def _pixel_at(self, uv):
        return np.array([uv[0], 1 - uv[1]]) * self.size


def save(picture, path):
    path.parent.mkdir(parents=True, exist_ok=True)
    picture.quantize(128, dither=0).save(path, optimize=True)
