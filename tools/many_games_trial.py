#!/usr/bin/env python3
"""Several games share one store and play duels at the same time, while one more is killed and started again without
pause. Each duel that was reported as saved must be there at the end, and no call may have failed. Every other life of
the killed game is long enough to save a duel; it also tells how many of its races nobody finished.

    tools/many_games_trial.py --games 8 --duels 50
    tools/many_games_trial.py --minutes 20    # then those that still play are killed, too
"""

import argparse
import contextlib
import hashlib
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
LONGEST_LIFE = 15  # seconds, of the game that is killed; of a long life, after it has saved a duel
LONGEST_START = 600  # seconds, on a busy machine
SAVED = "a duel is saved"
RACE_BEGINS = "[RaceState] state started"
SIGNS_OF_FAILURE = ("exception:", "error:")
EXPECTED = "No game state backup"  # of a new player

BEGIN = """date 2026-07-03T13:00
finish-tutorial
restart
find Home/Screen
starter-pack
open-pack
grant CURRENCY Currency=SOFT BaseAmount=100000
"""
# What some duels bring: help, offers, questions, packs.
BETWEEN = " ".join((
    "Loading/Next",
    "Help/Close",
    "AdDrink/Card/Buttons/Close",
    "Rating/Card/Content/Later",
    "EconomyPopups/Screen/Reward",
    "Packs/Screen/Page/Touch",
    "Series/Popups/Welcome/Card/Buttons/Continue",
))
ENTER = " ".join(f"Serie{number}/Card/Open/Enter" for number in range(1, 13))  # the one in view
DUEL = f"""tap-until RaceResults/Screen/Continue 30m Home/Screen/Page/Race {ENTER} {BETWEEN}
tap-until Home/Screen/Page/Race 5m RaceResults/Screen/Continue DuelResults/Screen/Continue LeagueBoard/Screen/Continue {BETWEEN}
save
say "{SAVED}"
"""
END = """find Home/Screen
save
quit
"""


class Game:
    """With a data folder of its own, on the shared store."""

    def __init__(self, folder, name):
        self.data, self.log = folder / name, folder / f"{name}.log"
        self.data.mkdir()
        (self.data / "settings.json").write_text(json.dumps({"Cloud": {"Store": str(folder / "shared/Store.db")}}))

    def start(self, script):
        file = self.data.with_suffix(".script")
        file.write_text(script)
        with open(self.log, "a") as log:
            self.process = subprocess.Popen(
                [GAME, "--headless", "--data", self.data, "--script", file], stdout=log, stderr=subprocess.STDOUT)

    def wait(self, seconds):
        """False when it was still playing and had to be killed."""
        try:
            self.process.wait(max(seconds, 0))
            return True
        except subprocess.TimeoutExpired:
            self.process.kill()
            self.process.wait()
            return False

    def lines(self):
        return self.log.read_text(errors="replace").splitlines()

    def count(self, sign):
        return sum(sign in line for line in self.lines())

    def duels_in(self, database):
        """-1 for a player whom it doesn't know."""
        token = (self.data / "CloudCredentials").read_text().strip()
        rows = database.execute(
            "SELECT json FROM items JOIN devices USING (account)"
            " WHERE key = 'GAME_STATE_STATS' AND is_public AND token_hash = ?",
            [hashlib.sha256(token.encode()).hexdigest()]).fetchall()
        return json.loads(rows[0][0]).get("SprintsDuelPlayed", 0) if rows else -1


def is_failure(line):
    return any(sign in line for sign in SIGNS_OF_FAILURE) and EXPECTED not in line


def kill_without_pause(game, duels, is_over, kills):
    while not is_over.is_set():
        saved = game.count(SAVED) if kills else 0
        game.start(BEGIN + DUEL * duels + END)
        while len(kills) % 2 and game.count(SAVED) == saved and game.process.poll() is None:
            if is_over.wait(1):
                break
        is_over.wait(random.random() * LONGEST_LIFE)
        kills.append(game.wait(0))


def play(folder, options):
    """What went wrong, a line each."""
    games = [Game(folder, f"game{i}") for i in range(options.games)]
    killed = Game(folder, "killed")
    is_over, kills = threading.Event(), []
    killer = threading.Thread(target=kill_without_pause, args=(killed, options.duels, is_over, kills))
    begin = time.monotonic()
    for game in games:
        game.start(BEGIN + DUEL * options.duels + END)
    killer.start()
    for game in games:
        game.wait(begin + options.minutes * 60 - time.monotonic())
    is_over.set()
    killer.join()

    # What a game had saved on the device alone when it was killed goes to the store now.
    everybody = [*games, killed]
    for game in everybody:
        game.start(END)
    problems = [f"{game.log} ends without the menu" for game in everybody if not game.wait(LONGEST_START)]
    for game in everybody:
        problems += [f"{game.log}: {line}" for line in game.lines() if is_failure(line)]
    print(f"{options.games} games, {len(kills)} kills, {time.monotonic() - begin:.0f} s")
    with contextlib.closing(sqlite3.connect(folder / "shared/Store.db")) as database:
        [[health]] = database.execute("PRAGMA integrity_check")
        if health != "ok":
            problems.append(f"the store is damaged: {health}")
        for game in everybody:
            reported, stored = game.count(SAVED), game.duels_in(database)
            print(f"{game.data.name}: {game.count(RACE_BEGINS)} races begun, {reported} duels reported as saved, {stored} stored")
            if stored < reported:
                problems.append(f"{game.data.name} has lost duels")
    return problems


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("--games", type=int, default=8)
    parser.add_argument("--duels", type=int, default=50, help="of each game")
    parser.add_argument("--minutes", type=float, default=600, help="at most")
    options = parser.parse_args()
    folder = pathlib.Path(tempfile.mkdtemp(prefix="many-games-"))
    (folder / "shared").mkdir()
    problems = play(folder, options)
    print(*problems[:20], f"{len(problems)} problems; the logs are in {folder}", sep="\n")
    return 1 if problems else 0


sys.exit(main())
