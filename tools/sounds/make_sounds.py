#!/usr/bin/python3
"""Makes every sound of the game, from nothing but numbers, and writes it below content/sounds/.

    tools/sounds/make_sounds.py            all of them (two minutes)
    tools/sounds/make_sounds.py Tap Crash  only these

Needs python3-numpy and vorbis-tools. Afterwards, check_sounds.py measures the files."""

import subprocess
import sys
import wave
from pathlib import Path

import numpy as np

import interface
import music
import packs
import world
from engine import engine_loop
from synth import RATE, at_loudness

CONTENT = Path(__file__).resolve().parents[2] / "content" / "sounds"

# Tachometer speeds of the engine loops, near enough to each other to join when pitched.
ENGINE_SPEEDS = (900, 1500, 2400, 3600, 5000, 6600)

# On a new install every group of volumes stands at -6 dB. That adds up to -12 dB for music, -18 for
# interface and ambience, and -24 for engines: loudness makes up for it, so that all meet near -33 LUFS.
MUSIC, RACE_MUSIC, INTERFACE, AMBIENCE, ENGINE, WHEELS = -18, -22, -14, -20, -10, -14

# Not compressed: an engine hums so evenly that the ear finds the smallest flaw where it repeats.
EXACT = None

# File below content/sounds/, what makes it, loudness in LUFS, quality of the compression.
SOUNDS = [
    ("music/MenuMusic", music.menu_music, MUSIC, 3),
    ("music/TutorialMusic", music.tutorial_music, MUSIC - 5, 2),
    ("music/RaceMusic", music.race_music, RACE_MUSIC, 3),
    ("ui/Tap", interface.tap, INTERFACE, 4),
    ("ui/Back", interface.back, INTERFACE, 4),
    ("ui/Confirm", interface.confirm, INTERFACE, 4),
    ("ui/Error", interface.error, INTERFACE, 4),
    ("ui/Toggle", interface.toggle, INTERFACE, 4),
    ("ui/Slide", interface.slide, INTERFACE - 6, 4),
    ("ui/Whoosh", interface.whoosh, INTERFACE - 4, 4),
    ("ui/Versus", interface.versus, INTERFACE, 4),
    ("ui/Coins", interface.coins, INTERFACE, 4),
    ("ui/Reward", interface.reward, INTERFACE + 1, 4),
    ("ui/LevelUp", interface.level_up, INTERFACE, 4),
    ("ui/CountdownBeep", interface.countdown_beep, INTERFACE, 4),
    ("ui/CountdownGo", interface.countdown_go, INTERFACE + 1, 4),
    ("ui/RevealCommon", packs.reveal_common, INTERFACE, 4),
    ("ui/RevealRare", packs.reveal_rare, INTERFACE, 4),
    ("ui/RevealEpic", packs.reveal_epic, INTERFACE + 1, 4),
    ("ui/RevealLegendary", packs.reveal_legendary, INTERFACE + 2, 4),
    ("ui/TryFails", packs.try_fails, INTERFACE - 2, 4),
    ("ui/TrySucceeds", packs.try_succeeds, INTERFACE, 4),
    ("ui/PackOpens", packs.pack_opens, INTERFACE - 2, 4),
    ("ui/CardLiesDown", packs.card_lies_down, INTERFACE - 4, 4),
    ("ui/CardLiesDown2", lambda: packs.card_lies_down(76), INTERFACE - 4, 4),
    ("ui/CardLiesDown3", lambda: packs.card_lies_down(81), INTERFACE - 4, 4),
    ("ui/WheelTick", interface.wheel_tick, INTERFACE - 6, 4),
    ("ui/WheelTickRare", interface.wheel_tick_rare, INTERFACE - 5, 4),
    ("ui/Fanfare", interface.fanfare, INTERFACE + 1, 4),
    ("ambience/Paddock", world.paddock, AMBIENCE, 4),
    ("ambience/Spectators", world.spectators, AMBIENCE + 4, 4),
    ("ambience/Rain", world.rain, AMBIENCE, 3),
    ("track/SpeedWind", world.speed_wind, WHEELS, 3),
    ("track/TyreRoll", world.tyre_roll, WHEELS, 3),
    ("track/TyreScrub", world.tyre_scrub, WHEELS, 3),
    ("track/Gravel", world.gravel, WHEELS, 5),
    ("track/Grass", world.grass, WHEELS, 3),
    ("track/Scrape", world.scrape, WHEELS, 3),
    ("track/Crash", world.crash, WHEELS + 1, 6),
    ("track/Knock", world.knock, WHEELS, 4),
    ("track/Shards", world.shards, WHEELS, 5),
    ("track/Suspension", world.suspension, WHEELS, 4),
    ("engine/GearChange", world.gear_change, ENGINE - 13, 4),
    ("engine/Backfire", world.backfire, ENGINE, 4),
    ("engine/Turbo", world.turbo, ENGINE - 8, 3),
    ("engine/BlowOff", world.blow_off, ENGINE - 4, 4),
    ("engine/Start", world.engine_start, ENGINE - 4, 4),
    ("engine/Stop", world.engine_stop, ENGINE - 6, 4),
]
for speed in ENGINE_SPEEDS:
    # Faster is louder, and pulling louder than rolling.
    level = ENGINE - 4 * (1 - speed / ENGINE_SPEEDS[-1])
    SOUNDS.append((f"engine/Engine{speed}Pulling", lambda s=speed: engine_loop(s, True), level, EXACT))
    SOUNDS.append((f"engine/Engine{speed}Rolling", lambda s=speed: engine_loop(s, False), level - 5, EXACT))


def file_of(name, quality):
    return CONTENT / f"{name}{'.wav' if quality is EXACT else '.ogg'}"


def write(path, sound, quality):
    channels = np.atleast_2d(sound)
    path.parent.mkdir(parents=True, exist_ok=True)
    whole = path.with_suffix(".wav")
    with wave.open(str(whole), "wb") as file:
        file.setnchannels(len(channels))
        file.setsampwidth(2)
        file.setframerate(RATE)
        file.writeframes(np.round(channels.T * 32767).astype("<i2").tobytes())
    if quality is EXACT: return
    # A fixed serial number: the same sound gives the same file.
    subprocess.run(["oggenc", "-Q", "-s", "1", "-q", str(quality), "-o", str(path.with_suffix(".ogg")),
                    str(whole)], check=True)
    whole.unlink()


def main(wanted):
    known = {name.split("/")[-1] for name, *_ in SOUNDS}
    if unknown := set(wanted) - known:
        sys.exit(f"no such sound: {', '.join(sorted(unknown))}")
    for name, make, target, quality in SOUNDS:
        if wanted and name.split("/")[-1] not in wanted: continue
        write(CONTENT / name, at_loudness(make(), target), quality)
        print(name)


if __name__ == "__main__":
    main(sys.argv[1:])
