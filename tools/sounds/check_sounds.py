#!/usr/bin/python3
"""Measures the sounds below content/sounds/ and ends with an error if one of them clips, clicks where it
repeats, or is silent. With a folder as argument it also draws a spectrogram of each there.

Needs python3-numpy and vorbis-tools; the pictures need sox."""

import io
import subprocess
import sys
import wave
from pathlib import Path

import numpy as np

from make_sounds import SOUNDS, file_of
from synth import RATE, loudness

LOOPS = ("music/", "ambience/", "engine/Engine", "engine/Turbo", "track/SpeedWind", "track/Tyre", "track/Gravel",
         "track/Grass", "track/Scrape")
MOST_BYTES = 8_000_000


def read(path):
    decoded = path.read_bytes()
    if path.suffix == ".ogg":
        decoded = subprocess.run(["oggdec", "-Q", "-o", "-", str(path)], check=True, capture_output=True).stdout
    with wave.open(io.BytesIO(decoded)) as file:
        samples = np.frombuffer(file.readframes(file.getnframes()), "<i2")
        return samples.reshape(-1, file.getnchannels()).T / 32768


def seam(sound):
    """How much rougher the repeat is than the sound itself: both bend least where nothing clicks."""
    around = np.concatenate([sound[:, -400:], sound[:, :400]], axis=1)
    bends = np.abs(np.diff(around, 3, axis=1)).max(axis=0)
    usual = np.abs(np.diff(sound, 3, axis=1)).max(axis=0)
    return bends[395:402].max() / np.quantile(usual, 0.999)


def main(pictures):
    problems = []
    size = 0
    for name, _, target, quality in SOUNDS:
        path = file_of(name, quality)
        sound = read(path)
        size += path.stat().st_size
        peak = np.abs(sound).max()
        level = loudness(sound)
        roughness = seam(sound) if name.startswith(LOOPS) else 0
        print(f"{name:28} {sound.shape[1] / RATE:6.2f} s  {level:6.1f} LUFS  peak {peak:.2f}"
              + (f"  seam {roughness:.2f}" if roughness else ""))
        if peak > 0.99: problems.append(f"{name} clips")
        if abs(level - target) > 1.5: problems.append(f"{name} is not as loud as it should be")
        if roughness > 1.5: problems.append(f"{name} clicks where it repeats")
        if not name.startswith(LOOPS) and np.abs(sound[:, -20:]).max() > 0.003:
            problems.append(f"{name} is cut off at its end")
        if pictures:
            picture = Path(pictures) / f"{path.stem}.png"
            subprocess.run(["sox", str(path), "-n", "spectrogram", "-o", str(picture)], check=True)
    print(f"{size / 1e6:.1f} MB")
    if size > MOST_BYTES: problems.append("the sounds are too large together")
    sys.exit("\n".join(problems) or None)


if __name__ == "__main__":
    main(sys.argv[1] if len(sys.argv) > 1 else None)
