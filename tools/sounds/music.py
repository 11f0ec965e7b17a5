"""The pieces of the game, written as patterns: a row is a bar, a step a sixteenth."""

import numpy as np

from instruments import (bass, brass, clap, crash, guitar, hat, keys, kick, lead, pad, pluck, shaker, snare,
                         swell, tom)
from synth import RATE, Track, echo, fall, high, low, room, shape


class Piece:
    """A loop of bars, with a track for each way of being treated at the end."""

    def __init__(self, beats_a_minute, bars):
        beat = 60 * RATE / beats_a_minute
        assert beat == int(beat), "a beat must be a whole number of samples, or the loop has a seam"
        self.step = beat / 4
        self.beat = int(beat)
        self.bars = bars
        self.size = int(beat) * 4 * bars
        self.tracks = {}
        self.kicks = []

    def __getitem__(self, name):
        return self.tracks.setdefault(name, Track(self.size))

    def at(self, bar, step=0.0):
        return (16 * bar + step) * self.step

    def length(self, steps):
        return steps * self.step / RATE

    def duck(self, depth, half=0.07):
        """Makes room for each kick, so that low notes and drums don't fight."""
        time = np.arange(self.beat * 2) / RATE
        dip = Track(self.size)
        for start in self.kicks:
            dip.lay(np.stack([fall(time, half)] * 2), start)
        return 1 - depth * np.clip(dip.samples, 0, 1)


def menu_music():
    """F major, warm and forward-looking: 40 bars at 112 beats a minute."""
    piece = Piece(112, 40)
    # Root, and a voicing whose tones move little from chord to chord.
    verse = [(34, (58, 62, 65, 69, 72)), (36, (60, 62, 64, 67, 72)),
             (38, (57, 60, 65, 69, 76)), (33, (57, 60, 64, 67, 74))]
    bridge = [(31, (58, 62, 65, 69, 74)), (33, (57, 60, 64, 67, 72)),
              (34, (58, 62, 65, 69, 74)), (36, (58, 60, 65, 67, 74))]
    # (bar, step, note, steps)
    tune = [(0, 4, 69, 2), (0, 6, 72, 2), (0, 8, 77, 5), (0, 14, 76, 2), (1, 0, 74, 4), (1, 6, 72, 8),
            (2, 4, 69, 2), (2, 6, 72, 2), (2, 8, 74, 3), (2, 11, 72, 3), (2, 14, 69, 2), (3, 0, 67, 10),
            (4, 4, 69, 2), (4, 6, 72, 2), (4, 8, 77, 5), (4, 14, 79, 2), (5, 0, 81, 4), (5, 6, 79, 6),
            (6, 0, 77, 3), (6, 3, 76, 3), (6, 6, 72, 6), (6, 14, 74, 2), (7, 0, 72, 12)]
    answer = [(0, 0, 74, 6), (0, 8, 77, 4), (1, 0, 76, 6), (1, 8, 72, 6), (2, 0, 74, 6), (2, 8, 77, 3),
              (2, 12, 81, 4), (3, 0, 79, 12)]

    for bar in range(piece.bars):
        section, inside = divmod(bar, 8)
        root, chord = (bridge if section == 3 else verse)[bar % 4]
        is_quiet = section == 4 and inside < 4
        has_groove = section in (1, 2, 3) or (section == 4 and not is_quiet)

        piece["pad"].lay(pad(chord, piece.length(16)), piece.at(bar), 0.38)
        for step in range(16):
            order = (0, 2, 4, 1, 3, 2, 4, 3)
            if section == 2 and step % 2: continue
            note = chord[order[(step + 3 * (bar % 2)) % 8]] + (12 if step % 8 == 6 else 0)
            accent = (1.0, 0.45, 0.7, 0.5)[step % 4]
            piece["pluck"].lay(pluck(note, 0.6 + 0.25 * accent), piece.at(bar, step), 0.32 * accent,
                               side=0.5 * (-1) ** step)

        if section > 0 or inside >= 4:
            line = ((0, 3, 0), (3, 2, 0), (6, 2, 12), (8, 3, 0), (11, 2, 0), (14, 2, 7))
            if is_quiet: line = ((0, 14, 0),)
            for step, steps, up in line:
                piece["bass"].lay(bass(root + up, piece.length(0.9 * steps), 0.7), piece.at(bar, step), 0.42)
        if has_groove:
            for step, steps, force in ((0, 3, 1.0), (6, 2, 0.7), (10, 4, 0.85)):
                for note in chord[:4]:
                    piece["keys"].lay(keys(note, piece.length(steps), force), piece.at(bar, step),
                                      0.18 * force, side=(note - 64) / 20)

        if not is_quiet:
            for step in (0, 4, 8, 12):
                piece.kicks.append(piece.at(bar, step))
                piece["drums"].lay(kick(), piece.at(bar, step), 0.72)
        if has_groove:
            for step in (4, 12):
                piece["drums"].lay(clap(), piece.at(bar, step), 0.5)
        for step in range(16):
            # A little late every second sixteenth: it walks instead of marching.
            late = 0.16 if step % 2 else 0
            volume = (0.17, 0.12, 0.26, 0.14)[step % 4]
            if section > 0 or inside >= 2:
                piece["drums"].lay(shaker(6 + step % 3), piece.at(bar, step + late), volume, side=0.4)
            if has_groove and step % 4 == 2:
                piece["drums"].lay(hat(0.03), piece.at(bar, step), 0.2, side=-0.3)
        if inside == 7 and section != 4:
            piece["air"].lay(swell(piece.length(16)), piece.at(bar), 0.10)

    for start, phrase in ((16, tune), (24, answer), (28, answer)):
        for bar, step, note, steps in phrase:
            piece["lead"].lay(lead(note, piece.length(0.95 * steps)), piece.at(start + bar, step), 0.26)

    duck = piece.duck(0.45)
    treated = {
        "pad": shape(piece["pad"].samples, high(160)) * duck,
        "bass": shape(piece["bass"].samples, low(2500)) * duck,
        "keys": piece["keys"].samples,
        "drums": piece["drums"].samples,
        "air": piece["air"].samples,
        "pluck": piece["pluck"].samples + 0.8 * echo(piece["pluck"].samples, 3 * piece.step),
        "lead": piece["lead"].samples + 0.7 * echo(piece["lead"].samples, 3 * piece.step, cutoff=2200),
    }
    sends = {"pad": 0.35, "keys": 0.3, "pluck": 0.4, "lead": 0.45, "drums": 0.07, "air": 0.5}
    return mix(treated, sends, room_length=2.2)


def tutorial_music():
    """The menu's harmony before the day begins: no drums, a piano that takes its time. 16 bars at 84 beats a minute."""
    piece = Piece(84, 16)
    verse = [(34, (58, 62, 65, 69)), (36, (60, 62, 64, 67)), (38, (57, 60, 65, 69)), (33, (57, 60, 64, 67))]
    # (bar, step, note, steps)
    tune = [(0, 4, 77, 4), (0, 8, 76, 4), (0, 12, 72, 6), (1, 8, 74, 8), (2, 4, 72, 4), (2, 8, 69, 10), (3, 8, 72, 8),
            (4, 4, 77, 4), (4, 8, 79, 4), (4, 12, 81, 6), (5, 8, 79, 8), (6, 4, 77, 4), (6, 8, 76, 4), (6, 12, 72, 12)]

    for bar in range(piece.bars):
        root, chord = verse[bar % 4]
        piece["pad"].lay(pad(chord, piece.length(16), 700), piece.at(bar), 0.42)
        for step, steps in ((0, 10), (10, 6)):
            piece["bass"].lay(bass(root, piece.length(0.95 * steps), 0.3), piece.at(bar, step), 0.30)
        for index, step in enumerate((0, 3, 6, 8, 11, 14)):
            note = chord[(0, 2, 3, 1, 2, 3)[index]]
            piece["keys"].lay(keys(note, piece.length(5), 0.5), piece.at(bar, step), 0.2, side=(note - 64) / 16)
        if bar % 8 >= 4:
            for step in range(0, 16, 4):
                piece["pluck"].lay(pluck(chord[step // 4] + 12, 0.6), piece.at(bar, step + 2), 0.13,
                                   side=0.5 * (-1) ** (step // 4))
                piece["air"].lay(shaker(6 + step % 3), piece.at(bar, step + 2), 0.08, side=0.4)

    for bar, step, note, steps in tune:
        piece["tune"].lay(keys(note, piece.length(steps), 0.8), piece.at(8 + bar, step), 0.34)

    treated = {
        "pad": shape(piece["pad"].samples, high(160)),
        "bass": shape(piece["bass"].samples, low(1200)),
        "keys": piece["keys"].samples,
        "air": piece["air"].samples,
        "pluck": piece["pluck"].samples + 0.8 * echo(piece["pluck"].samples, 3 * piece.step),
        "tune": piece["tune"].samples + 0.5 * echo(piece["tune"].samples, 6 * piece.step, cutoff=2200),
    }
    return mix(treated, {"pad": 0.4, "keys": 0.4, "pluck": 0.5, "tune": 0.5, "air": 0.3}, room_length=2.6)


def race_music():
    """E minor, hard on the gas: 48 bars at 140 beats a minute."""
    piece = Piece(140, 48)
    verse = [(28, (64, 67, 71)), (28, (64, 67, 71)), (24, (64, 67, 72)), (26, (62, 66, 69))]
    chorus = [(28, (64, 67, 71, 76)), (31, (62, 67, 71, 74)), (24, (64, 67, 72, 76)), (26, (62, 66, 69, 74))]
    tune = [(0, 0, 76, 3), (0, 3, 79, 3), (0, 6, 83, 6), (0, 12, 81, 4), (1, 0, 79, 3), (1, 3, 78, 3),
            (1, 6, 74, 8), (2, 0, 76, 3), (2, 3, 79, 3), (2, 6, 84, 6), (2, 12, 83, 4), (3, 0, 81, 3),
            (3, 3, 78, 3), (3, 6, 74, 4), (3, 12, 78, 4)]

    for bar in range(piece.bars):
        section, inside = divmod(bar, 8)
        is_chorus = section in (2, 5)
        is_break = section == 3
        root, chord = (chorus if is_chorus else verse)[bar % 4]

        for step in range(16):
            accent = 1.0 if step in (0, 3, 6, 10, 12) else 0.55
            up = 12 if step in (6, 14) else 0
            if is_break and step % 4: continue
            piece["bass"].lay(bass(root + 12 + up, piece.length(0.8), 0.5 + accent), piece.at(bar, step),
                              0.34 * accent)
        if section in (1, 2, 4, 5):
            for step, steps in ((0, 2.4), (3, 2.4), (6, 3), (10, 1.6), (12, 3.5)):
                for side in (-0.8, 0.8):
                    piece["guitar"].lay(guitar(root + 24, piece.length(steps)),
                                        piece.at(bar, step + 0.04 * (side + 0.8)), 0.27, side)
        for step in range(0, 16, 1 if is_chorus or is_break else 2):
            note = chord[(step * 3 // 2 + bar) % len(chord)] + (12 if step % 8 >= 4 else 0)
            piece["pluck"].lay(pluck(note, 0.85), piece.at(bar, step), 0.14 if step % 4 else 0.22,
                               side=0.6 * (-1) ** (step // 2))
        if is_break or is_chorus:
            piece["pad"].lay(pad(chord, piece.length(16), 1300), piece.at(bar), 0.24)
        if is_chorus or (section == 4 and inside % 4 == 3):
            piece["brass"].lay(brass(chord, piece.length(2)), piece.at(bar, 0), 0.34)
            piece["brass"].lay(brass(chord, piece.length(1.5)), piece.at(bar, 6), 0.26)

        hits = (0, 8) if is_break and inside < 6 else (0, 3, 10) if bar % 2 else (0, 6, 10)
        for step in hits:
            piece.kicks.append(piece.at(bar, step))
            piece["drums"].lay(kick(0.8), piece.at(bar, step), 0.66)
        if not is_break:
            for step in (4, 12):
                piece["drums"].lay(snare(), piece.at(bar, step), 0.62)
            piece["drums"].lay(snare(), piece.at(bar, 15 if bar % 4 == 1 else 7), 0.10)
        for step in range(0, 16, 2):
            piece["drums"].lay(hat(0.010 if step % 4 else 0.026, 4), piece.at(bar, step),
                               0.2 if step % 4 == 0 else 0.13, side=-0.35)
        if inside == 7:
            for index, step in enumerate((8, 9, 10, 11, 12, 13, 14, 15)):
                piece["drums"].lay(tom((150, 150, 150, 120, 120, 95, 95, 75)[index]), piece.at(bar, step),
                                   0.28 + 0.02 * index, side=0.6 - 0.15 * index)
            piece["air"].lay(swell(piece.length(16)), piece.at(bar), 0.12)
        if inside == 0:
            piece["air"].lay(crash(), piece.at(bar), 0.16, side=0.2)

    for start in (16, 20, 40, 44):
        for bar, step, note, steps in tune:
            piece["lead"].lay(lead(note, piece.length(0.9 * steps)), piece.at(start + bar, step), 0.24)

    duck = piece.duck(0.5, 0.05)
    treated = {
        "pad": shape(piece["pad"].samples, high(200)) * duck,
        "bass": piece["bass"].samples * duck,
        "guitar": piece["guitar"].samples * (0.5 + 0.5 * duck),
        "brass": piece["brass"].samples,
        "drums": piece["drums"].samples,
        "air": piece["air"].samples,
        "pluck": piece["pluck"].samples + 0.7 * echo(piece["pluck"].samples, 3 * piece.step),
        "lead": piece["lead"].samples + 0.6 * echo(piece["lead"].samples, 3 * piece.step),
    }
    sends = {"pad": 0.3, "brass": 0.25, "pluck": 0.3, "lead": 0.35, "drums": 0.1, "air": 0.3, "guitar": 0.05}
    return mix(treated, sends, room_length=1.4)


def mix(treated, sends, room_length):
    """`sends` says how much of each track the room answers."""
    wet = room(sum(amount * treated[name] for name, amount in sends.items()), length=room_length)
    return shape(sum(treated.values()) + 0.8 * wet, lambda f: high(28)(f) * (1 + 0.6 * high(2500)(f)))
