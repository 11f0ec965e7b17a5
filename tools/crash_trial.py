#!/usr/bin/env python3
"""Kills the game at random moments while it saves without pause, and starts it again on the same files.

    tools/crash_trial.py [KILLS] [SIDE_BY_SIDE]

Fails when a start finds a file that it can't read.
"""

import pathlib
import random
import subprocess
import sys
import tempfile
import threading
import time

ROOT = pathlib.Path(__file__).resolve().parents[1]
GAME = ROOT / "build/release/game/gridvane"
LONGEST_LIFE = 0.06  # seconds of saving before the kill


def kill_again_and_again(data, kills, problems):
    script = data.with_suffix(".txt")
    script.write_text("find FirstMenu\nsave-for-ever\n")
    command = [GAME, "--headless", "--data", data, "--script", script]
    for _ in range(kills):
        game = subprocess.Popen(command, stdout=subprocess.PIPE, stderr=subprocess.STDOUT, text=True)
        for line in game.stdout:
            if "exception" in line or ".unreadable" in line:
                problems.append(line.strip())
            if "Saving for ever" in line:
                break
        else:
            problems.append("the game ended by itself")
        time.sleep(random.random() * LONGEST_LIFE)
        game.kill()
        game.stdout.close()
        game.wait()


def main():
    kills = int(sys.argv[1]) if len(sys.argv) > 1 else 1000
    lanes = int(sys.argv[2]) if len(sys.argv) > 2 else 4
    problems = []
    with tempfile.TemporaryDirectory() as folder:
        threads = [
            threading.Thread(target=kill_again_and_again, args=(pathlib.Path(folder) / str(i), kills // lanes, problems))
            for i in range(lanes)
        ]
        for thread in threads:
            thread.start()
        for thread in threads:
            thread.join()
    for problem in problems[:20]:
        print(problem)
    print(f"{kills // lanes * lanes} kills, {len(problems)} problems")
    return 1 if problems else 0


sys.exit(main())
