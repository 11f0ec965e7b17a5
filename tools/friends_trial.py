#!/usr/bin/env python3
"""Two players meet: two games in windows share a store and a display, and what one does shows in the other's window
without a tap. In the end one of them deletes his profile, and nothing of him may be left.

    tools/friends_trial.py               # answers come at once
    tools/friends_trial.py --delay 2     # each answer of the cloud takes so long
"""

import argparse
import contextlib
import os
import pathlib
import re
import shutil
import sqlite3
import sys
import tempfile
import time

import trials

LONGEST_START = 300  # seconds, with a slow cloud on a busy machine
SILENCE = 32  # seconds until a player of whom nothing is heard counts as offline


class Game(trials.Game):
    """Does what it is told, step by step."""

    def __init__(self, name, folder, store, delay):
        super().__init__(folder / name, store, {"Any": {"ShortestDelay": delay, "LongestDelay": delay}} if delay else {})
        self.name = name

    def play(self):
        script, lines = self.data.with_suffix(".script"), self.data.with_suffix(".steps")
        lines.write_text("")
        script.write_text(f'follow "{lines}"\n')
        self.steps, self.number = lines.open("a"), 0
        self.news()  # of its last life
        self.start(script)

    def try_step(self, step):
        """None, or what went wrong."""
        self.number += 1
        print(step, file=self.steps, flush=True)
        answer = re.compile(rf"step {self.number} (done|failed: .*)")
        while True:
            has_ended = self.process.poll() is not None
            for line in self.news():
                if found := answer.search(line):
                    return None if found[1] == "done" else found[1]
            if has_ended:
                sys.exit(f"{self.name}'s game has ended at: {step}\n" + "\n".join(self.lines()[-5:]))
            time.sleep(0.01)

    def do(self, *steps):
        for step in steps:
            if problem := self.try_step(step):
                if picture := os.environ.get("PICTURE"):
                    self.try_step(f"picture {picture}")
                sys.exit(f"{self.name}: {step}: {problem}")

    def sees(self, what, since, limit):
        """Waits for a step to succeed, and judges how long it took from a moment on."""
        while problem := self.try_step(what):
            if time.monotonic() - since > limit:
                sys.exit(f"{self.name} still waits after {limit} s: {what}: {problem}")
        took = time.monotonic() - since
        print(f"{self.name:>4}  {took:5.2f} s  {what}", flush=True)
        if took > limit:
            sys.exit(f"That took longer than {limit} s.")

    def reach_menu(self):
        begin = time.monotonic()
        while problem := self.try_step("tap Footer/Home"):
            if time.monotonic() - begin > LONGEST_START:
                sys.exit(f"{self.name} doesn't reach the menu: {problem}")

    def end(self):
        print("quit", file=self.steps, flush=True)
        if not self.wait(30) or self.failure():
            sys.exit(f"{self.name}'s game doesn't end well: {self.failure()}")


def begin(game, name):
    """An online player who stands before his friends."""
    game.play()
    game.do("finish-tutorial", "restart")
    game.reach_menu()
    game.do("starter-pack", "open-pack", f"record GAME_STATE_PLAYER Name {name}",
            "record GAME_STATE_STATS SprintsDuelPlayed 12", "restart")
    game.reach_menu()


def open_friends(game, tab="Friends"):
    game.do("tap Footer/Friends", "wait 0.4", f"tap Tabs/{tab}", "wait 0.4")


def where_found(folder, words):
    """All files that hold one of the words."""
    found = []
    for file in folder.rglob("*"):
        if file.is_file():
            content = file.read_bytes().lower()
            found += [f"{word} in {file}" for word in words if word.lower().encode() in content]
    return found


def meet(ada, ben, limit):
    """One copies his ID, the other pastes it and asks."""
    open_friends(ada, "Invite")
    ada.do("tap Own/Copy")
    open_friends(ben, "Invite")
    ben.do("tap Own/Add", "wait 0.4", "tap AddFriend/Card/Content/Line/Paste", "tap AddFriend/Card/Buttons/Send")
    since = time.monotonic()
    ada.sees("find Requests/Rows/Request", since, limit)
    ada.sees("find Tabs/Invite/New", since, limit)
    ben.sees('check AddFriend/Card/Content/Answer/Label.Text "Request sent"', since, limit)
    ben.do("tap AddFriend/Card/Buttons/Close", "wait 0.4", "tap Tabs/Friends")

    ada.do("tap Requests/Rows/Request/Deeds/Yes")
    since = time.monotonic()
    ben.sees('check All/Rows/Friend/Name/Label.Text "Adalind"', since, limit)
    ben.sees("find Online/Items/Online", since, limit)
    ada.sees("gone Requests/Rows/Request", since, limit)
    ada.sees("gone Tabs/Invite/New", since, limit)
    ada.do("tap Tabs/Friends", "wait 0.4", 'check All/Rows/Friend/Name/Label.Text "Benjamino"', "find Online/Items/Online")


def compare(ada, ben):
    """One reads what the other's own profile says."""
    other = "Comparison/Card/Content/Players/Other"
    ada.do("tap All/Rows/Friend", f'check {other}/Who/Name/Label.Text "Benjamino"', f"check {other}/Duels/Value/Label.Text 12",
           "wait 0.4", "tap Comparison/Card/Buttons/Close", "wait 0.4")
    ben.do("tap Header/Profile", "wait 0.4", "check Races/Duels/Value/Label.Text 12", "tap Profile/Screen/Page/Header/Close", "wait 0.4")


def win_together(ada, ben, limit):
    """A pinned friend has won a duel when he comes back."""
    ada.do("tap All/Rows/Friend/Deeds/Pin", "wait 0.5", "tap Tabs/Buddies", "wait 0.4", "find Five/Buddy")
    ben.do("save", "record GAME_STATE_STATS SprintsDuelWins 1", "restart")
    ben.reach_menu()
    ada.sees('check Points/Value/Label.Text "1"', time.monotonic(), limit)
    ada.do("tap Tabs/Friends", "wait 0.4")


def come_and_go(ada, ben, limit):
    """A game is killed, and one loses its network for a minute."""
    ada.do("find Online/Items/Online")
    ben.kill()
    ada.sees("gone Online/Items/Online", time.monotonic(), SILENCE + limit)
    ben.play()
    ben.reach_menu()
    ada.sees("find Online/Items/Online", time.monotonic(), limit)

    ben.do("network off")
    since = time.monotonic()
    ada.sees("gone Online/Items/Online", since, SILENCE + limit)
    time.sleep(max(0, 60 - (time.monotonic() - since)))
    ben.do("network on")
    ada.sees("find Online/Items/Online", time.monotonic(), limit)
    ben.try_step("tap RetryPopup/Card/Buttons/Retry")  # a save may have asked for the network meanwhile
    open_friends(ben)


def part(ada, ben, limit):
    """One removes the other, who asks again and is blocked."""
    ada.do("tap All/Rows/Friend/Deeds/More", "wait 0.2", "tap All/Rows/Friend/Partings/Remove")
    ben.sees("gone All/Rows/Friend", time.monotonic(), limit)
    ben.do("tap Tabs/Invite", "wait 0.4", "tap Own/Add", "wait 0.4", "tap AddFriend/Card/Content/Line/Paste", "tap AddFriend/Card/Buttons/Send")
    since = time.monotonic()
    ada.do("tap Tabs/Invite", "wait 0.4")
    ada.sees("find Requests/Rows/Request", since, limit)
    ada.do("tap Requests/Rows/Request/Deeds/Yes", "tap Tabs/Friends", "wait 0.4")
    ben.do("tap AddFriend/Card/Buttons/Close", "wait 0.4", "tap Tabs/Friends", "wait 0.4", "find All/Rows/Friend")
    ada.do("tap All/Rows/Friend/Deeds/More", "wait 0.2", "tap All/Rows/Friend/Partings/Block", "wait 0.4", "tap Question/Card/Buttons/Yes")
    ben.sees("gone All/Rows/Friend", time.monotonic(), limit)


def leave(ada, ben, store, limit):
    """A friend deletes his profile. Without a network nothing happens; then he is gone everywhere."""
    # Closed at once: the last one to close the store empties its journal.
    with contextlib.closing(sqlite3.connect(store)) as database:
        [[his_id]] = database.execute(
            "SELECT player_id FROM accounts JOIN items ON account = id WHERE key = 'GAME_STATE_PLAYER' AND is_public AND json LIKE '%Benjamino%'")
    ben.do("tap Header/Profile", "wait 0.6", "drag Profile/Screen/Page/Content 0 1600", "wait 1.5", "tap Rows/Delete", "wait 0.4", "network off",
           "tap DeleteProfile/Card/Buttons/Delete", "find DeleteProfile/Card/Content/Failed", "network on")
    ada.do("find All/Rows/Friend")
    ben.do("tap DeleteProfile/Card/Buttons/Delete")
    ada.sees("gone All/Rows/Friend", time.monotonic(), limit)
    time.sleep(limit)  # until she has unpinned him, too, her own record names him
    ben.do("gone Profile/Screen/Page")
    ben.end()
    ada.end()
    words = [his_id, "Benjamino"]
    if left := where_found(store.parent, words) + where_found(ben.data, words):
        sys.exit("He is still there:\n" + "\n".join(left))
    print("Nothing is left of him.")


def play(folder, options):
    limit = (10 if options.delay else 2) * options.patience
    store = folder / "shared/Store.db"
    store.parent.mkdir()
    ada, ben = (Game(name, folder, store, options.delay) for name in ("ada", "ben"))
    begin(ada, "Adalind")
    begin(ben, "Benjamino")
    meet(ada, ben, limit)
    compare(ada, ben)
    if not options.brief:
        win_together(ada, ben, limit)
        come_and_go(ada, ben, limit)
    leave(ada, ben, store, limit)

    # Two others, so that a block is nobody's last word.
    if not options.brief:
        begin(ben, "Benjamino")
        ada.play()
        ada.reach_menu()
        meet(ada, ben, limit)
        part(ada, ben, limit)
        ben.end()
        ada.end()


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("--delay", type=float, default=0, help="seconds that each answer of the cloud takes")
    parser.add_argument("--patience", type=float, default=1, help="so many times the usual limits, on a machine that is busy with other work")
    parser.add_argument("--brief", action="store_true", help="they only meet, and one deletes his profile")
    options = parser.parse_args()
    if "DISPLAY" not in os.environ:
        os.execvp("xvfb-run", ["xvfb-run", "-a", sys.executable, __file__, *sys.argv[1:]])
    folder = pathlib.Path(tempfile.mkdtemp(prefix="friends-trial-"))
    play(folder, options)
    shutil.rmtree(folder)


if __name__ == "__main__":
    main()
