#!/usr/bin/env python3
"""Plays the first hour of many new players by the real screens, and says how they fare.

    tools/newcomer_trial.py                            # 20 players
    tools/newcomer_trial.py --players 100 --jobs 8     # the real trial
    tools/newcomer_trial.py --only race,duel           # the first race, and the first duel after it

Each of them does in the first race what the race engineer says, and then goes on in every WAY. Prints a table with a row
for each rule: a percentage stands with its standard error. Fails when one of them doesn't hold, or a game has no end.
"""

import concurrent.futures
import json
import pathlib
import shutil
import sys
import tempfile
import typing

from duel_trial import percent, wins
from trials import ROOT, failure_of, options_for, play, wanted_rules

CONTENT = ROOT / "content"
ROAD = ROOT / "tests/play/road"
REACH = 40  # m, within which an attack can succeed
GOOD_PLACE = 8
BACK_AGAIN = ("find Footer/Home", "wait 3")  # a new player comes back to his riders


class Way(typing.NamedTuple):
    """How somebody goes on after the first race and the first pack."""
    duels: int
    habits: str = ""  # as the step "ride-duels" knows them


FIRST_RACE = Way(0)
RIDES_ON, RIDES_ON_MEDIUM = Way(1, "unimproved auto"), Way(1, "unimproved auto medium")
IMPROVES, SENSIBLE = Way(1, "auto"), Way(10)


def own_bikes(race):
    return [bike for bike in race["Bikes"] if bike["Role"] == "PLAYER"]


def both_come_in_well(races):
    return percent(all(bike["Position"] <= GOOD_PLACE for bike in own_bikes(race)) for race in races)


def has_somebody_to_attack(races):
    """The last lap begins with that lesson, for the first rider."""
    place = json.loads((CONTENT / "resources/ONBOARDING_DATAS.json").read_text())["PlayerPositions"][0]
    return percent(0 < bike["Gaps"][-2] < REACH for race in races for bike in own_bikes(race) if bike["Grid"] == place)


# Name, group, of whom, the least and the most, and how it is measured.
RULES = [
    ("who obeys wins the first race, %", "race", FIRST_RACE, 90, 100, wins),
    ("both of his riders are among the first eight", "race", FIRST_RACE, 90, 100, both_come_in_well),
    ("somebody is in reach of the first attack", "race", FIRST_RACE, 90, 100, has_somebody_to_attack),
    ("the first duel, without a thought, on the right tyres", "duel", RIDES_ON, 40, 60, wins),
    ("on medium ones", "duel", RIDES_ON_MEDIUM, 20, 50, wins),
    ("by who improves his team first", "duel", IMPROVES, 65, 95, wins),
    ("a sensible player's first ten duels", "ten", SENSIBLE, 55, 75, wins),
]


def ride(data, seed, steps):
    """The reports of all races in a game of these steps, and why it failed."""
    script = data / "script.txt"
    script.write_text("\n".join(["report-races", *steps, "quit"]) + "\n")
    game = play("--content", CONTENT, "--data", data, "--seed", str(seed), "--script", script)
    lines = game.stdout.splitlines() if game else []
    return [json.loads(line) for line in lines if line.startswith('{"Circuit"')], failure_of(game)


def live(seed, ways):
    """The races of one player, by the way that he goes on, and what failed."""
    with tempfile.TemporaryDirectory() as folder:
        player = pathlib.Path(folder) / "player"
        player.mkdir()
        first, failure = ride(player, seed, [f"play {ROAD / name}.txt" for name in ("first-race", "first-pack")])
        races, failures = {FIRST_RACE: first}, [failure]
        for way in ways if not failure else ():
            data = pathlib.Path(folder) / "again"
            shutil.copytree(player, data)
            races[way], failure = ride(data, seed, [*BACK_AGAIN, f"ride-duels {way.duels} {way.habits}"])
            failures.append(failure)
            shutil.rmtree(data)
        return races, [f"player {seed}: {failure}" for failure in failures if failure]


def main():
    options = options_for(__doc__, RULES)
    options.add_argument("--players", type=int, default=20)
    wanted = options.parse_args()
    globals()["CONTENT"] = wanted.content
    rules = wanted_rules(RULES, wanted.only)
    ways = dict.fromkeys(rule[2] for rule in rules if rule[2] != FIRST_RACE)

    ridden, failures = {}, []
    with concurrent.futures.ThreadPoolExecutor(wanted.jobs) as pool:
        seeds = range(wanted.seed, wanted.seed + wanted.players)
        for seed, (races, failed) in zip(seeds, pool.map(lambda seed: live(seed, ways), seeds)):
            failures += failed
            for way, reports in races.items():
                ridden.setdefault(way, []).extend(reports)
                for report in reports if wanted.keep else ():
                    print(json.dumps({"Player": seed, "Way": way, **report}), file=wanted.keep, flush=True)
    print("\n".join([f"{wanted.players} players, {len(failures)} games without an end", *failures, ""]))

    print(f"{'':<56}{'must be':>12}")
    for name, _, way, least, most, measure in rules:
        value, error = measure(ridden.get(way, []))
        holds = least <= value <= most
        failures += [] if holds else [name]
        print(f"{name:<56}{f'{least} to {most}':>12}{value:>8.1f} ±{error:>4.1f}{'' if holds else ' !'}")
    sys.exit(bool(failures))


if __name__ == "__main__":
    main()
