#!/usr/bin/env python3
"""Kills the game at random moments while one script plays, and lets another judge the next start on the same files.

    tools/crash_trial.py                                        # saves without pause
    tools/crash_trial.py tests/play/crash/season.txt tests/play/crash/season-paid.txt --player DIR

The step `say "may crash"` in the first script tells from where on. The second fails by its own steps; a file that
the game can't read fails it too. With --player, every kill begins with a fresh copy of that player's folder; with
--go-on he lives on after each kill, until there is a problem, whose folder is kept beside his own. Where the way to the
mark is long, --moments 10 stops each game ten times and judges copies of its files, which are those that a kill would
have left.
"""

import argparse
import concurrent.futures
import os
import pathlib
import queue
import random
import shutil
import signal
import sys
import tempfile
import time

from trials import ROOT, Game, failure_of, play

SCRIPTS = ROOT / "tests/play/crash"
MARK = "may crash"
SIGNS_OF_DAMAGE = ("exception:", ".unreadable")


def start(script, data):
    """The game at the mark, and what went wrong before that."""
    game = Game(data)
    game.start(script, "--headless")
    while True:
        has_ended = game.process.poll() is not None
        if any(MARK in line for line in game.news()):
            return game, None
        if has_ended:
            return game, game.failure() or f'it ends without the step: say "{MARK}"'
        time.sleep(0.001)


def length_of(script, player, folder, longest):
    """Seconds from the mark to the end of the script, which may never come."""
    data = folder / "measured"
    if player:
        shutil.copytree(player, data)
    game, failure = start(script, data)
    begin = time.monotonic()
    while game.process.poll() is None and time.monotonic() < begin + longest:
        time.sleep(0.001)
    if failure := failure or game.failure():
        sys.exit(f"{script} fails without a kill, too: {failure}")
    game.kill()
    return min(time.monotonic() - begin, longest)


def judge(script, data):
    """What is wrong after a kill, a line each."""
    check = play("--data", data, "--script", script)
    said = check.stderr.splitlines() if check else []
    problems = [line for line in said if any(sign in line for sign in SIGNS_OF_DAMAGE)]
    failure = failure_of(check)
    return problems or ([failure] if failure else [])


def copy_of_stopped(game, data, copy):
    """What a kill would leave now."""
    os.kill(game.process.pid, signal.SIGSTOP)
    os.waitid(os.P_PID, game.process.pid, os.WSTOPPED | os.WEXITED | os.WNOWAIT)
    shutil.copytree(data, copy)
    os.kill(game.process.pid, signal.SIGCONT)


def kill_once(options, data, longest_life):
    """The folders that the game left at random moments, each with the seconds since the mark, and why it broke off
    before, if it did. Only the last folder is that of a real kill."""
    if options.player and not (options.go_on and data.exists()):
        shutil.rmtree(data, ignore_errors=True)
        shutil.copytree(options.player, data)
    game, failure = start(options.script, data)
    lives = sorted(random.random() * longest_life for _ in range(options.moments))
    before, left = 0, []
    for i, life in enumerate(lives, 1):
        time.sleep(life - before)
        before = life
        if i == options.moments or game.process.poll() is not None:
            left.append((life, data))
            break
        left.append((life, data.with_name(f"{data.name}-{i}")))
        copy_of_stopped(game, data, left[-1][1])
    failure = failure or game.failure()
    game.kill()
    game.log.unlink()
    return left, failure


def kill_and_judge(options, number, folders, longest_life, end):
    """How many moments were judged, and what was wrong."""
    if time.monotonic() > end:
        return 0, []
    data = folders.get()
    try:
        left, failure = kill_once(options, data, longest_life)
        problems = [f"it broke off by itself: {failure}"] if failure else []
        for life, folder in left:
            found = [f"after {life * 1000:.0f} ms: {problem}" for problem in judge(options.check, folder)]
            problems += found
            if found and options.go_on:
                shutil.move(folder, f"{options.player}-{folder.name}-{number}")
            elif folder != data:
                shutil.rmtree(folder)
        return len(left), problems
    finally:
        folders.put(data)


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("script", nargs="?", default=SCRIPTS / "saves.txt", metavar="SCRIPT")
    parser.add_argument("check", nargs="?", default=SCRIPTS / "starts.txt", metavar="CHECK")
    parser.add_argument("--player", type=pathlib.Path, metavar="DIR")
    parser.add_argument("--go-on", action="store_true")
    parser.add_argument("--kills", type=int, default=1000)
    parser.add_argument("--moments", type=int, default=1, help="of each play, at which its files are judged")
    parser.add_argument("--minutes", type=float, default=600, help="at most")
    parser.add_argument("--side-by-side", type=int, default=4, metavar="GAMES")
    parser.add_argument("--longest", type=float, default=0.06, metavar="SECONDS", help="from the mark to the kill")
    options = parser.parse_args()

    end = time.monotonic() + options.minutes * 60
    with tempfile.TemporaryDirectory() as folder, concurrent.futures.ThreadPoolExecutor(options.side_by_side) as pool:
        folder = pathlib.Path(folder)
        life = length_of(options.script, options.player, folder, options.longest)
        folders = queue.SimpleQueue()
        for i in range(options.side_by_side):
            folders.put(folder / str(i))
        plays = range(-(-options.kills // options.moments))
        results = list(pool.map(lambda number: kill_and_judge(options, number, folders, life, end), plays))
    kills = sum(count for count, _ in results)
    problems = [problem for _, found in results for problem in found]
    print(*problems[:20], f"{kills} kills, {len(problems)} problems", sep="\n")
    return 1 if problems or not kills else 0


sys.exit(main())
