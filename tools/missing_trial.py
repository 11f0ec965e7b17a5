#!/usr/bin/env python3
"""Starts the game again and again, each time without one of its pictures or tables, or without several.

    tools/missing_trial.py                                         # every table, and every picture of the interface
    tools/missing_trial.py content/resources/SHOP*                 # these alone
    tools/missing_trial.py --at-once 40 $(find content/pictures -type f ! -name '*.asset')
    tools/missing_trial.py --script tests/play/road/duels.txt --heard $(find content/sounds content/models -type f)

Each time the script must reach its end; without one, the menu must open and all its pages must come into view. Where one
is missing without which there is no game, the player must hear that, and the log must name it. --heard also plays the
sounds and shows the riders, which nobody misses otherwise. The log names what is missing; what it doesn't name stands in
the last line: nobody asked for it, or nobody said that it isn't there.
"""

import argparse
import concurrent.futures
import pathlib
import shutil
import tempfile

from trials import ROOT, failure_of, play

CONTENT = ROOT / "content"
ALL_PAGES = ROOT / "tests/play/all-pages.txt"
NO_START = ROOT / "tests/play/cannot-start.txt"
NEEDED = {"BALANCING", "BIKEPARTS", "BIKES", "PILOTS", "SEASONS", "SERIES", "TRACKS", "BG_COMMON", "BG_RARE", "BG_EPIC",
          "BG_LEGENDARY"}
DESCRIPTION = ".asset"  # stands beside a picture


def play_without(files, options):
    """What is wrong without these files, if anything, and which of them the log doesn't name."""
    is_needed = files[0].stem in NEEDED
    script = NO_START if is_needed else options.script
    names = " ".join(map(str, files))
    with tempfile.TemporaryDirectory(dir=ROOT / "build") as folder:  # hard links stay on one disk
        content = pathlib.Path(folder) / "content"
        shutil.copytree(CONTENT, content, copy_function=lambda source, copy: pathlib.Path(copy).hardlink_to(source))
        for file in files:
            (content / file).unlink()
        heard = ["--record", folder + "/heard.wav"] if options.heard else []
        played = play("--content", content, "--data", folder + "/player", "--script", script, *heard)
    if failure := failure_of(played):
        return f"{names}: {failure}", []
    problems = "\n".join(line for line in played.stderr.splitlines() if line.startswith(("error", "exception", "warning")))
    unnamed = [file.stem for file in files if file.stem not in problems]
    return f"{names}: the log doesn't name it" if is_needed and unnamed else "", unnamed


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("files", nargs="*", type=pathlib.Path, metavar="FILE")
    parser.add_argument("--script", type=pathlib.Path, default=ALL_PAGES, metavar="FILE")
    parser.add_argument("--heard", action="store_true")
    parser.add_argument("--at-once", type=int, default=1, metavar="FILES", help="that are missing in one play")
    parser.add_argument("--side-by-side", type=int, default=4, metavar="GAMES")
    options = parser.parse_args()
    files = [file.resolve().relative_to(CONTENT) for file in options.files] or [
        file.relative_to(CONTENT)
        for folder in ("resources", "pictures")
        for file in sorted((CONTENT / folder).rglob("*"))
        if file.is_file() and file.suffix != DESCRIPTION
    ]
    needed = [file for file in files if file.stem in NEEDED]
    others = [file for file in files if file.stem not in NEEDED]
    plays = -(-len(others) // options.at_once)
    parts = [[file] for file in needed] + [others[i::plays] for i in range(plays)]
    with concurrent.futures.ThreadPoolExecutor(options.side_by_side) as pool:
        results = list(pool.map(lambda part: play_without(part, options), parts))
    problems = [problem for problem, _ in results if problem]
    unnamed = [name for _, names in results for name in names]
    print(*problems, f"{len(files)} files, {len(problems)} problems", "Not named: " + ", ".join(unnamed), sep="\n")
    return 1 if problems else 0


raise SystemExit(main())
