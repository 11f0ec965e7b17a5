#!/usr/bin/env python3
"""Several games share one store and play duels at the same time, while one more is killed and started again without
pause. Each duel must be there at the end, and no call may have failed.

    tools/many_games_trial.py --games 8 --duels 50
"""

import argparse
import contextlib
import json
import pathlib
import random
import sqlite3
import subprocess
import sys
import tempfile
import threading
import time

ROOT = pathlib.Path(__file__).resolve().parents[1]
GAME = ROOT / "build/release/game/gridvane"
LONGEST_DUEL = 180  # seconds, on a busy machine
LONGEST_LIFE = 20  # of the game that is killed

BEGIN = """date 2026-07-03T13:00
finish-tutorial
restart
find Home/Screen
starter-pack
open-pack
"""
DUEL = """tap Home/Screen/Page/Race
wait 1
tap Enter
find RaceResults/Screen/Continue 20m
tap RaceResults/Screen/Continue
find DuelResults/Screen
wait 1
tap DuelResults/Screen/Continue
tap-if-there LeagueBoard/Screen/Continue
tap-if-there Loading/Next
find Home/Screen
wait 2
tap-if-there AdDrink/Card/Buttons/Close
wait 1
"""
END = """save
quit
"""


def start(folder, name, script):
    """A game with a data folder of its own, on the shared store."""
    data = folder / name
    if not data.exists():
        data.mkdir()
        (data / "settings.json").write_text(json.dumps({"Cloud": {"Store": str(folder / "shared/Store.db")}}))
    file = folder / f"{name}.script"
    file.write_text(script)
    with open(folder / f"{name}.log", "a") as log:
        return subprocess.Popen([GAME, "--headless", "--data", data, "--script", file], stdout=log, stderr=subprocess.STDOUT)


def kill_without_pause(folder, is_over, kills):
    while not is_over.is_set():
        game = start(folder, "killed", BEGIN + DUEL * 3 + END)
        is_over.wait(random.random() * LONGEST_LIFE)
        game.kill()
        game.wait()
        kills.append(game.returncode)


def duels_in(store):
    """Of each real player, the most first."""
    with contextlib.closing(sqlite3.connect(store)) as database:
        [[health]] = database.execute("PRAGMA integrity_check")
        if health != "ok":
            sys.exit(f"The store is damaged: {health}")
        rows = database.execute(
            "SELECT json FROM items JOIN devices USING (account) WHERE key = 'GAME_STATE_STATS' AND is_public")
        return sorted((json.loads(text).get("SprintsDuelPlayed", 0) for [text] in rows), reverse=True)


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("--games", type=int, default=8)
    parser.add_argument("--duels", type=int, default=50, help="of each game")
    options = parser.parse_args()

    folder = pathlib.Path(tempfile.mkdtemp(prefix="many-games-"))
    (folder / "shared").mkdir()
    is_over, kills = threading.Event(), []
    killer = threading.Thread(target=kill_without_pause, args=(folder, is_over, kills))
    begin = time.monotonic()
    games = [start(folder, f"game{i}", BEGIN + DUEL * options.duels + END) for i in range(options.games)]
    killer.start()
    try:
        failed = [i for i, game in enumerate(games) if game.wait(LONGEST_DUEL * options.duels) != 0]
    finally:
        is_over.set()
        killer.join()
        for game in games:
            game.kill()
    if failed:
        sys.exit(f"These games have failed, their logs are in {folder}: {failed}")
    duels = duels_in(folder / "shared/Store.db")
    print(f"{options.games} games, {len(kills)} kills, {time.monotonic() - begin:.0f} s; duels in the store: {duels}")
    if duels.count(options.duels) < options.games:
        sys.exit(f"Some are missing; the logs are in {folder}")


main()
