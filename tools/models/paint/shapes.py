"""Shapes that liveries are painted with.

A shape tells for each point of a body how far it lies inside, in metres, so edges come out
smooth at any size of the picture. Points are arrays of x, y and z in game axes; shapes are the
same on both sides of the bike.
"""

import numpy as np


def ahead(z, lean=0.0, splay=0.0):
    """All that lies ahead of z. `lean` shifts the edge forward by so many metres a metre of
    height, `splay` by so many a metre from the middle."""
    return lambda points: points[2] - z - lean * (points[1] - 0.6) - splay * np.abs(points[0])


def behind(z, lean=0.0, splay=0.0):
    return outside(ahead(z, lean, splay))


def above(y, rise=0.0, splay=0.0):
    """All that lies above a line at height y. It rises by so many metres a metre forward and, as
    seen from the front, by `splay` a metre from the middle."""
    return lambda points: points[1] - y - rise * points[2] - splay * np.abs(points[0])


def below(y, rise=0.0, splay=0.0):
    return outside(above(y, rise, splay))


def middle(half_width):
    """A stripe along the middle, as seen from above."""
    return lambda points: half_width - np.abs(points[0])


def bands(spacing, share, lean=0.0, splay=0.0):
    """Stripes across the bike, `share` of each spacing wide."""

    def inside(points):
        along = points[2] - lean * (points[1] - 0.6) - splay * np.abs(points[0])
        phase = np.abs((along / spacing) % 1.0 - 0.5)
        return (share / 2 - phase) * spacing

    return inside


def zigzag(y, height, length):
    """All that lies below a zigzag line along the bike."""

    def inside(points):
        wave = np.abs((points[2] / length) % 1.0 - 0.5) * 2
        return y + height * wave - points[1]

    return inside


def checks(size):
    """A chequered flag's squares, on the sides and from above alike."""

    def inside(points):
        across = np.where(points[3] > 0, points[0], points[1])
        waves = np.sin(np.pi * points[2] / size) * np.sin(np.pi * across / size)
        return waves * size / np.pi

    return inside


def dots(spacing, radius, growth=0.0, start=0.0):
    """Round dots; their radius grows by `growth` a metre behind `start`."""

    def inside(points):
        across = np.where(points[3] > 0, points[0], points[1])
        row = np.floor(across / spacing)
        along = (points[2] + row * spacing / 2) / spacing
        distance = np.hypot((along % 1.0 - 0.5), (across / spacing) % 1.0 - 0.5) * spacing
        return radius + growth * (start - points[2]) - distance

    return inside


def both(*shapes):
    """Where all of the shapes are."""
    return lambda points: np.minimum.reduce([shape(points) for shape in shapes])


def either(*shapes):
    return lambda points: np.maximum.reduce([shape(points) for shape in shapes])


def outside(shape):
    return lambda points: -shape(points)
