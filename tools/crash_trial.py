#!/usr/bin/env python3
"""Kills the game at random moments while one script plays, and lets another judge the next start on the same files.

    tools/crash_trial.py                                        # saves without pause
    tools/crash_trial.py tests/play/buy.txt tests/play/paid-or-not.txt --player DIR

The step `say "may crash"` in the first script tells from where on. The second fails by its own steps; a file that
the game can't read fails it too. With --player, every kill begins with a fresh copy of that player's folder; with
--go-on he lives on after each kill, until there is a problem, whose folder is kept beside his own. Where the way to the
mark is long, --moments 10 stops each game ten times and judges copies of its files, which are those that a kill would
have left.
"""

import argparse
import os
import pathlib
import random
import shutil
import signal
import subprocess
import sys
import tempfile
import threading
import time

ROOT = pathlib.Path(__file__).resolve().parents[1]
GAME = ROOT / "build/release/game/gridvane"
SCRIPTS = ROOT / "tests/play/crash"
MARK = "may crash"
LONGEST_PLAY = 600  # seconds, on a busy machine; the game plays faster than real time
SIGNS_OF_DAMAGE = ("exception:", ".unreadable")


def start(script, data):
    command = [GAME, "--headless", "--data", data, "--script", script]
    return subprocess.Popen(command, stdout=subprocess.PIPE, stderr=subprocess.STDOUT, text=True, errors="replace")


def wait_for_mark(game):
    """The last thing that the game said, if it ended before."""
    line = "nothing"
    for line in game.stdout:
        if MARK in line:
            return None
    return line.strip()


def length_of(script, player, folder, longest):
    """Seconds from the mark to the end of the script, which may never come."""
    data = folder / "measured"
    if player:
        shutil.copytree(player, data)
    game = start(script, data)
    if end := wait_for_mark(game):
        sys.exit(f'{script} ends without the step: say "{MARK}", but with: {end}')
    drain = threading.Thread(target=game.stdout.read)
    drain.start()
    begin = time.monotonic()
    try:
        game.wait(longest)
    except subprocess.TimeoutExpired:
        game.kill()
        game.wait()
    drain.join()
    return min(time.monotonic() - begin, longest)


def judge(script, data):
    """What is wrong after a kill, a line each."""
    game = start(script, data)
    watchdog = threading.Timer(LONGEST_PLAY, game.kill)
    watchdog.start()
    output = game.stdout.read()
    game.wait()
    watchdog.cancel()
    problems = [line for line in output.splitlines() if any(sign in line for sign in SIGNS_OF_DAMAGE)]
    if game.returncode and not problems:
        problems.append(f"the check ended with {game.returncode}: {output.splitlines()[-1:]}")
    return problems


def copy_of_stopped(game, data, copy):
    """What a kill would leave now."""
    os.kill(game.pid, signal.SIGSTOP)
    os.waitid(os.P_PID, game.pid, os.WSTOPPED | os.WEXITED | os.WNOWAIT)
    shutil.copytree(data, copy)
    os.kill(game.pid, signal.SIGCONT)


def kill_once(options, data, longest_life, problems):
    """The folders that the game left at random moments, each with the seconds since the mark. Only the last one is
    that of a real kill."""
    if options.player and not (options.go_on and data.exists()):
        shutil.rmtree(data, ignore_errors=True)
        shutil.copytree(options.player, data)
    game = start(options.script, data)
    if end := wait_for_mark(game):
        problems.append(f"the game ended by itself: {end}")
    lives = sorted(random.random() * longest_life for _ in range(options.moments))
    before, left = 0, []
    for i, life in enumerate(lives, 1):
        time.sleep(life - before)
        before = life
        if i == options.moments or game.poll() is not None:
            left.append((life, data))
            break
        left.append((life, data.with_name(f"{data.name}-{i}")))
        copy_of_stopped(game, data, left[-1][1])
    game.kill()
    game.stdout.close()
    game.wait()
    return left


def kill_again_and_again(options, data, longest_life, all_lives, problems):
    end = time.monotonic() + options.minutes * 60
    for _ in range(options.kills // options.side_by_side // options.moments):
        if time.monotonic() > end:
            break
        for life, folder in kill_once(options, data, longest_life, problems):
            all_lives.append(life)
            found = [f"after {life * 1000:.0f} ms: {problem}" for problem in judge(options.check, folder)]
            problems += found
            if found and options.go_on:
                shutil.move(folder, f"{options.player}-{data.name}-{len(all_lives)}")
            elif folder != data:
                shutil.rmtree(folder)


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

    problems, lives = [], []
    with tempfile.TemporaryDirectory() as folder:
        folder = pathlib.Path(folder)
        life = length_of(options.script, options.player, folder, options.longest)
        lanes = [
            threading.Thread(
                target=kill_again_and_again,
                args=(options, folder / str(i), life, lives, problems),
            )
            for i in range(options.side_by_side)
        ]
        for lane in lanes:
            lane.start()
        for lane in lanes:
            lane.join()
    for problem in problems[:20]:
        print(problem)
    print(f"{len(lives)} kills, {len(problems)} problems")
    return 1 if problems else 0


sys.exit(main())
