#!/usr/bin/env python3
"""Starts the game again and again, each time without one of its pictures or tables.

    tools/missing_trial.py                          # every table, and every picture of the interface
    tools/missing_trial.py content/resources/SHOP*  # these alone

Each time the menu must open and all its pages must come into view. The log names what is missing; what it doesn't
name stands in the last line: nobody asked for it, or nobody said that it isn't there.
"""

import argparse
import concurrent.futures
import pathlib
import shutil
import subprocess
import tempfile

ROOT = pathlib.Path(__file__).resolve().parents[1]
GAME = ROOT / "build/release/game/gridvane"
CONTENT = ROOT / "content"
SCRIPT = ROOT / "tests/play/all-pages.txt"
LONGEST_PLAY = 120  # seconds
DESCRIPTION = ".asset"  # stands beside a picture


def play_without(file):
    """What is wrong without this file, if anything, and whether the log names it."""
    with tempfile.TemporaryDirectory(dir=ROOT / "build") as folder:  # hard links stay on one disk
        content = pathlib.Path(folder) / "content"
        shutil.copytree(CONTENT, content, copy_function=lambda source, copy: pathlib.Path(copy).hardlink_to(source))
        (content / file).unlink()
        command = [GAME, "--headless", "--content", content, "--data", folder + "/player", "--script", SCRIPT]
        try:
            play = subprocess.run(command, capture_output=True, text=True, errors="replace", timeout=LONGEST_PLAY)
        except subprocess.TimeoutExpired:
            return f"{file}: the game hangs", True
    log = play.stdout + play.stderr
    if play.returncode:
        failure = [line for line in log.splitlines() if str(SCRIPT) in line]
        return f"{file}: {failure[-1] if failure else f'ended with {play.returncode}'}", True
    problems = "\n".join(line for line in log.splitlines() if line.startswith(("error", "exception", "warning")))
    return "", file.stem in problems


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("files", nargs="*", type=pathlib.Path, metavar="FILE")
    parser.add_argument("--side-by-side", type=int, default=4, metavar="GAMES")
    options = parser.parse_args()
    files = [file.resolve().relative_to(CONTENT) for file in options.files] or [
        file.relative_to(CONTENT)
        for folder in ("resources", "pictures")
        for file in sorted((CONTENT / folder).rglob("*"))
        if file.is_file() and file.suffix != DESCRIPTION
    ]
    with concurrent.futures.ThreadPoolExecutor(options.side_by_side) as pool:
        results = list(pool.map(play_without, files))
    problems = [problem for problem, _ in results if problem]
    unnamed = [file.stem for file, (_, is_named) in zip(files, results) if not is_named]
    print(*problems, f"{len(files)} files, {len(problems)} problems", "Not named: " + ", ".join(unnamed), sep="\n")
    return 1 if problems else 0


raise SystemExit(main())
