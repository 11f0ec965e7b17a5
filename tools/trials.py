"""What the long trials share: their options, how they start the game, and whether it came to its end."""

import argparse
import json
import os
import pathlib
import subprocess

ROOT = pathlib.Path(__file__).resolve().parents[1]
GAME = ROOT / "build/release/game/gridvane"
LEVELS = {"NEUTRAL": 0, "MEDIUM": 1, "HIGH": 2, "EXTREME": 2}
# How hard each circuit is on the front and the rear tyre, when these are chosen.
BARS = {track["EnvSceneAddressableKey"].removeprefix("Env_"): (LEVELS[track["BrakingStress"]], LEVELS[track["TyresStress"]])
        for track in json.loads((ROOT / "content/resources/TRACKS.json").read_text())}
LONGEST_PLAY = 600  # seconds, on a busy machine; the game plays faster than real time


def options_for(description, rules):
    """The second member of each rule is its group."""
    options = argparse.ArgumentParser(description=description, formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument("--jobs", type=int, default=os.cpu_count())
    options.add_argument("--seed", type=int, default=1)
    options.add_argument("--only", help="groups of rules: " + ", ".join(sorted({rule[1] for rule in rules})))
    options.add_argument("--keep", type=argparse.FileType("w"), help="a file for the reports of all races, a line each")
    options.add_argument("--content", type=pathlib.Path, default=ROOT / "content", help="a folder with other tables")
    return options


def wanted_rules(rules, only):
    return [rule for rule in rules if not only or rule[1] in only.split(",")]


def play(*options, longest=LONGEST_PLAY):
    """What came of it without a window; None when it hangs."""
    try:
        return subprocess.run([GAME, "--headless", *options], capture_output=True, text=True, errors="replace", timeout=longest)
    except subprocess.TimeoutExpired:
        return None


def failure_of(played):
    """None when it reached its end."""
    if played is None:
        return "the game hangs"
    return complaint(played.stderr.splitlines(), played.returncode)


def complaint(lines, code):
    """The last one, of a game that ended with this code."""
    said = [line for line in lines if line.startswith("exception:")]
    return (said[-1] if said else f"the game ended with {code}") if code else None


class Game:
    """Plays beside others. What it says goes to a file beside its player's folder, life after life."""

    def __init__(self, data, store=None, misbehaviour={}):
        """The store is that of a cloud which others use, too."""
        self.data, self.log = data, data.with_name(f"{data.name}.log")
        if store:
            data.mkdir()
            cloud = {"Store": str(store), "Misbehaviour": misbehaviour}
            (data / "settings.json").write_text(json.dumps({"Cloud": cloud}))
        self.log.touch()
        self._said, self._line = self.log.open(errors="replace"), ""

    def start(self, script, *options):
        command = [GAME, "--data", self.data, "--script", script, *options]
        with self.log.open("a") as log:
            self.process = subprocess.Popen(command, stdout=log, stderr=subprocess.STDOUT)

    def news(self):
        """The lines since the last call."""
        *lines, self._line = (self._line + self._said.read()).split("\n")
        return lines

    def lines(self):
        return self.log.read_text(errors="replace").splitlines()

    def failure(self):
        """Why it ended by itself; None while it plays, and when it reached its end."""
        return complaint(self.lines(), self.process.poll())

    def wait(self, seconds):
        """False when it was still playing and had to be killed."""
        try:
            self.process.wait(max(seconds, 0))
            return True
        except subprocess.TimeoutExpired:
            self.kill()
            return False

    def kill(self):
        self.process.kill()
        self.process.wait()
