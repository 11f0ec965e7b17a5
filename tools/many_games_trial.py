#!/usr/bin/env python3
"""Several games share one store and play duels at the same time, while one more is killed and started again without
pause. Each duel that was reported as saved must be there at the end, and no call may have failed. Every other life of
the killed game is long enough to save a duel; it also tells how many of its races nobody finished.

    tools/many_games_trial.py --games 8 --duels 50
    tools/many_games_trial.py --minutes 20    # then those that still play are killed, too
"""

import argparse
import concurrent.futures
import contextlib
import hashlib
import json
import pathlib
import random
import sqlite3
import sys
import tempfile
import threading
import time

import trials

LONGEST_LIFE = 15  # seconds, of the game that is killed; of a long life, after it has saved a duel
SAVED = "a duel is saved"
RACE_BEGINS = "[RaceState] state started"
SIGNS_OF_FAILURE = ("exception:", "error:")
EXPECTED = "No game state backup"  # of a new player

BEGIN = f"""date 2026-07-03T13:00
play "{trials.ROOT}/tests/players/newcomer.txt"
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


class Game(trials.Game):
    def play(self, script):
        file = self.data.with_suffix(".script")
        file.write_text(script)
        self.start(file, "--headless")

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


def kill_without_pause(game, duels, is_over):
    """How often it was killed."""
    kills = 0
    while not is_over.is_set():
        saved = game.count(SAVED)
        game.play(BEGIN + DUEL * duels + END)
        while kills % 2 and game.count(SAVED) == saved and game.process.poll() is None:
            if is_over.wait(1):
                break
        is_over.wait(random.random() * LONGEST_LIFE)
        if failure := game.failure():
            raise RuntimeError(f"{game.log}: {failure}")
        kills += not game.wait(0)
    return kills


def play(folder, options):
    """What went wrong, a line each."""
    store = folder / "shared/Store.db"
    store.parent.mkdir()
    games = [Game(folder / f"game{i}", store) for i in range(options.games)]
    killed = Game(folder / "killed", store)
    everybody = [*games, killed]
    is_over = threading.Event()
    begin = time.monotonic()
    with concurrent.futures.ThreadPoolExecutor() as pool:
        killer = pool.submit(kill_without_pause, killed, options.duels, is_over)
        for game in games:
            game.play(BEGIN + DUEL * options.duels + END)
        have_ended = [game.wait(begin + options.minutes * 60 - time.monotonic()) for game in games]
        is_over.set()
    print(f"{options.games} games, {killer.result()} kills, {time.monotonic() - begin:.0f} s")
    problems = [f"{game.log}: {game.failure()}" for game, has_ended in zip(games, have_ended) if has_ended and game.failure()]

    # What a game had saved on the device alone when it was killed goes to the store now.
    for game in everybody:
        game.play(END)
    problems += [f"{game.log} ends without the menu" for game in everybody if not game.wait(trials.LONGEST_PLAY) or game.failure()]
    for game in everybody:
        problems += [f"{game.log}: {line}" for line in game.lines() if is_failure(line)]
    if not any(game.count(SAVED) for game in games):
        problems.append("nobody has saved a duel")
    with contextlib.closing(sqlite3.connect(store)) as database:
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
    problems = play(folder, options)
    print(*problems[:20], f"{len(problems)} problems; the logs are in {folder}", sep="\n")
    return 1 if problems else 0


sys.exit(main())
