#!/usr/bin/env python3
"""Rides many races without a window and says whether one would believe them.

    tools/race_trial.py                          # 10 seeds of everything on each circuit
    tools/race_trial.py --seeds 100 --jobs 8     # the real trial
    tools/race_trial.py --circuits Qasira --only falls,duels

Prints a table with a row for each rule, and fails when one of them doesn't hold for all circuits together, or when a
single one is further apart from it than circuits and luck are. Who beats whom is for duel_trial.py, whose rivals are those
that a player meets.
"""

import argparse
import concurrent.futures
import functools
import itertools
import json
import os
import pathlib
import shutil
import sys
import tempfile

from trials import BARS, ROOT, play, wanted_rules

CIRCUITS = tuple(track["GameplaySceneAddressableKey"].removeprefix("Ride_")
                 for track in json.loads((ROOT / "content/resources/TRACKS.json").read_text()))
SEEDS_APART = 1000  # from one circuit to the next
LONGEST_RACE = 300  # seconds on a busy machine; alone it takes one or two
PLAYERS = ("Teo Varrick", "Milan Oskarby")  # his riders
MOST_OF_RIDER = 90  # points in a stat
POINTS = json.loads((ROOT / "content/resources/RACE_POINTS_TABLE.json").read_text())
TEMPORARY = tempfile.TemporaryDirectory()

# What is ridden: each setting of the options once for every seed.
PLAIN = ("--series", "1")  # before riders can fall by chance
FALLS = ("--series", "6")
RAIN = (*FALLS, "--weather", "HEAVY_RAIN")
THROWN = ("--all-fall",)
WET = (*PLAIN, "--weather", "HEAVY_RAIN")
ALL_STATS = ("SPEED", "CORNERING", "BRAKING", "STABILITY", "TIRE_DEGRADATION", "QUALIFICATION", "RACE_START",
             "OVERTAKING", "DEFENDING", "STAMINA")


def hardest_against_softest(*options):
    """Both pairs of the player's team against both of the rival's."""
    wet = "--weather" in options
    return (*options, "--tyres", "MEDIUM_RAIN" if wet else "HARD", "--rival-tyres", "SOFT_RAIN" if wet else "SOFT")


def at_pace(name):
    """Two bikes that never tire and have the track to themselves."""
    return ("--bikes", "2", "--pace", name)


def with_stats(share, *names):
    """All bikes, or the player's riders, with so much of what there is of these stats."""
    return ("--stats", f"{share}," + ",".join(names))


def on_worn_tyres(*options):
    return ("--worn", "", *options)


@functools.cache
def content_with(change, value):
    """A folder like content/, with one change in its tables."""
    folder = pathlib.Path(TEMPORARY.name) / f"{change}{value}"
    shutil.copytree(ROOT / "content", folder, copy_function=os.symlink)

    def edit(name, change_rows):
        file = folder / name
        lines = file.read_text().splitlines()
        table = json.loads("".join(line for line in lines if not line.lstrip().startswith("//")))
        change_rows(table)
        file.unlink()
        file.write_text(json.dumps(table))

    if change == "--worn":
        edit("data/vehicle/RaceTires.json", wear_out)
        return folder
    share, *names = value.split(",")

    def change_bikes(table):
        for row in table["StatModifiers"]:
            if row["Type"] not in names:
                continue
            least, most = row["Range"]["Min"], row["Range"]["Max"]
            row["Range"] = dict.fromkeys(("Min", "Max"), least + (most - least) * float(share))

    def change_riders(table):
        for row in table:
            for name in set(names) & set(row["Stats"]) if full_name(row) in PLAYERS else ():
                row["Stats"][name] = round(MOST_OF_RIDER * float(share))
                row["StatsWeight"][name] = 1  # the same at every level

    edit("resources/VEHICLESTATSCONFIG.json", change_bikes)
    edit("resources/PILOTS.json", change_riders)
    return folder


def wear_out(tyres):
    for tyre in tyres["RaceTireDatas"]:
        tyre["DurabilityMax"] = 1  # m


def full_name(rider):
    return f"{rider['FirstName']} {rider['LastName']}"


def command_of(options):
    """As the game takes them."""
    if options[0] not in ("--stats", "--worn"):
        return options
    return ("--content", content_with(*options[:2]), *options[2:])


def ride(circuit, options, seed):
    """The report of one race; None when it didn't end."""
    with tempfile.TemporaryDirectory() as data:
        game = play("--data", data, "--ride", circuit, "--seed", str(seed), *options, longest=LONGEST_RACE)
    reports = [line for line in game.stdout.splitlines() if line.startswith('{"Circuit"')] if game else []
    return json.loads(reports[-1]) if reports else None


def mean(values):
    values = list(values)
    return sum(values) / len(values) if values else float("nan")


def total(name):
    return lambda race: sum(bike[name] for bike in race["Bikes"])


def has_ended(race):
    return race["Falls"] or all(bike["End"] != "riding" or bike["Position"] > 0 for bike in race["Bikes"])


def wins(races):
    return 100 * mean(race["IsPlayerWinner"] for race in races)


def wins_where(wear):
    """By both bars together: at 2, the softest pair fits as badly as the hardest one. None on another circuit."""

    def of(races):
        fitting = [race for race in races if sum(BARS[race["Circuit"]]) in wear]
        return wins(fitting) if fitting else None

    return of


def standing(places):
    """Of a team; the greater one leads a duel."""
    return sum(POINTS[place - 1] for place in places), -sum(places), -min(places)


def duels(races):
    """Who leads, from the grid on and after each second, between every two teams: they are equally strong."""
    for race in races:
        teams = {}
        for bike in race["Bikes"]:
            teams.setdefault(bike["Team"], []).append([bike["Grid"], *bike["Places"], bike["Position"]])
        standings = [[standing(places) for places in zip(*riders)] for riders in teams.values()]
        for first, second in itertools.combinations(standings, 2):
            yield [a > b for a, b in zip(first, second)]


def kept_leads(races):
    return 100 * mean(leads[0] == leads[-1] for leads in duels(races))


def lead_changes(races):
    return 100 * mean(len(set(leads)) > 1 for leads in duels(races))


class Trial:
    """All races that the rules ask for, ridden once."""

    def __init__(self, circuits, seeds, jobs):
        self.circuits, self.seeds, self.jobs = circuits, seeds, jobs
        self.races = {}
        self.unfinished = 0

    def ride(self, settings):
        # The same seed gives the same luck in every qualifying, so each circuit has seeds of its own.
        commands = {options: command_of(options) for options in settings}

        def run(task):
            circuit, options, seed = task
            return ride(circuit, commands[options], seed)

        tasks = [(circuit, options, seed + SEEDS_APART * CIRCUITS.index(circuit))
                 for options in settings for circuit in self.circuits for seed in self.seeds]
        with concurrent.futures.ThreadPoolExecutor(self.jobs) as pool:
            for (circuit, options, _), race in zip(tasks, pool.map(run, tasks)):
                if race is None:
                    self.unfinished += 1
                else:
                    self.races.setdefault((circuit, options), []).append(race)

    def of(self, circuit, options):
        return self.races.get((circuit, options), [])


def slower(races, others):
    return 100 * (lap(races) / lap(others) - 1)


def lap(races):
    return mean(bike["BestLap"] for race in races for bike in race["Bikes"] if bike["BestLap"] > 0)


def both_ends(options, *names):
    return (*with_stats(0.6, *names), *options), (*with_stats(0.1, *names), *options)


def gain(name, value=float):
    """How much more of it the player's riders have in the first races than in the others."""

    def of(races):
        return mean(value(bike[name]) for race in races for bike in race["Bikes"] if bike["Rider"] in PLAYERS)

    return lambda races, others: of(races) - of(others)


def faster_paces(shares):
    return shares[2] + shares[3]  # push and attack


def luck(races):
    """Three standard errors of a share of so many races, in %."""
    return 150 / len(races) ** 0.5


# Name, group, the settings whose races it needs, the least and the most for all circuits together, by how much a single
# one may be outside that, and how it is measured from the races.
RULES = [
    ("falls in a race, before they are drawn", "falls", (PLAIN,), 0, 0.3, 1, lambda a: mean(map(total("Falls"), a))),
    ("falls in a race, dry", "falls", (FALLS,), 0.5, 1.5, 2, lambda a: mean(map(total("Falls"), a))),
    ("falls in heavy rain, against dry", "falls", (FALLS, RAIN), 1.5, 99, 1.5,
     lambda dry, wet: mean(map(total("Falls"), wet)) / max(mean(map(total("Falls"), dry)), 0.01)),
    ("most falls in heavy rain", "falls", (RAIN,), 0, 8, 0, lambda a: max(map(total("Falls"), a))),
    ("time beside the track, %", "riding", (PLAIN,), 0, 1, 0,
     lambda a: 100 * mean(bike["OffTrackShare"] for race in a for bike in race["Bikes"])),
    ("riders who are there for over 0.3 % of it, %", "riding", (FALLS,), 0, 5, 0,
     lambda a: 100 * mean(bike["OffTrackShare"] > 0.003 for race in a for bike in race["Bikes"] if not bike["Falls"])),
    # Riders of the first series hardly differ, and pass each other more often than any.
    ("overtakes after the first lap", "riding", (PLAIN,), 20, 140, 40, lambda a: mean(map(total("Overtakes"), a))),
    ("fewest overtakes", "riding", (PLAIN,), 5, 999, 0, lambda a: min(map(total("Overtakes"), a))),
    # As in duels against rivals: a good place on the grid is worth something, and never all.
    ("who starts ahead wins, %", "duels", (PLAIN,), 60, 75, 15, kept_leads),
    ("duels whose lead changes, %", "duels", (PLAIN,), 45, 100, 15, lead_changes),
    ("hard tyres beat soft ones, where wear is high", "tyres", (hardest_against_softest(*PLAIN),), 60, 100, luck,
     wins_where((3, 4))),
    ("where it is low", "tyres", (hardest_against_softest(*PLAIN),), 0, 40, luck, wins_where((0, 1))),
    ("in heavy rain, where wear is high", "tyres", (hardest_against_softest(*WET),), 60, 100, luck, wins_where((3, 4))),
    ("where it is low", "tyres", (hardest_against_softest(*WET),), 0, 40, luck, wins_where((0, 1))),
    ("a lap in heavy rain, % slower", "laps", (FALLS, RAIN), 1, 3, 0.5,
     lambda dry, wet: slower(wet, dry)),
    ("a lap in eco, % slower than in push", "paces", (at_pace("Eco"), at_pace("Push")), 4, 6, 0, slower),
    ("in fast", "paces", (at_pace("Fast"), at_pace("Push")), 3, 5, 0, slower),
    ("in attack", "paces", (at_pace("Attack"), at_pace("Push")), -3.5, -1.5, 0, slower),
    ("a lap on worn tyres, % slower", "worn", (on_worn_tyres(*at_pace("Push")), at_pace("Push")), 5, 7, 3, slower),
    ("the same in heavy rain", "worn", (on_worn_tyres(*WET, *at_pace("Push")), (*WET, *at_pace("Push"))), 5, 7, 3, slower),
    # Six tenths of what there is, as far as figures get in the last series, against one tenth.
    ("all stats: a lap, % slower", "stats", both_ends(at_pace("Push"), *ALL_STATS), -13, -6, 2, slower),
    ("SPEED: a lap, %", "stats", both_ends(at_pace("Push"), "SPEED"), -9, -0.05, 0, slower),
    ("CORNERING: a lap, %", "stats", both_ends(at_pace("Push"), "CORNERING"), -9, -0.05, 0, slower),
    ("CORNERING: km/h in bends", "stats", both_ends(at_pace("Push"), "CORNERING"), 0.5, 99, 0, gain("BendSpeed")),
    ("BRAKING: a lap, %", "stats", both_ends(at_pace("Push"), "BRAKING"), -9, -0.05, 0, slower),
    ("OVERTAKING: a lap, %", "stats", both_ends(at_pace("Push"), "OVERTAKING"), -9, -0.05, 0, slower),
    ("DEFENDING: a lap, %", "stats", both_ends(at_pace("Push"), "DEFENDING"), -9, -0.05, 0, slower),
    ("STABILITY: falls", "stats", both_ends(FALLS, "STABILITY"), -9, -0.05, 1,
     lambda most, least: mean(map(total("Falls"), most)) - mean(map(total("Falls"), least))),
    ("TIRE_DEGRADATION: wear", "stats", both_ends(at_pace("Push"), "TIRE_DEGRADATION"), -1, -0.01, 0.01, gain("Wear")),
    ("STAMINA: time in push or attack", "stats", both_ends(PLAIN, "STAMINA"), 0.01, 1, 0, gain("Paces", faster_paces)),
    # In the first series, whose limits are narrow, the others qualify about as well as the player.
    ("QUALIFICATION: places on the grid", "stats", both_ends(FALLS, "QUALIFICATION"), -21, -0.5, 0, gain("Grid")),
    ("RACE_START: m in the first seconds", "stats", both_ends(PLAIN, "RACE_START"), 0.5, 99, 0, gain("StartWay")),
    ("riders thrown who come to rest, %", "thrown", (THROWN,), 100, 100, 0,
     lambda a: 100 * mean(fall["Rests"] for fall in thrown(a))),
    ("their lowest limb above the ground, m", "thrown", (THROWN,), 0.02, 1, 0, lambda a: least("Lowest", a)),
    ("their highest, m", "thrown", (THROWN,), 0.05, 2, 0, lambda a: most("Highest", a)),
    ("s that bikes are below the ground, at most", "thrown", (THROWN,), 0, 0, 0, lambda a: max(map(total("Sunk"), a))),
    ("widest gap between two limbs, m", "thrown", (THROWN,), 0, 0.6, 0, lambda a: most("Gap", a)),
    ("the farthest throw, m", "thrown", (THROWN,), 10, 400, 0, lambda a: most("Way", a)),
]


def thrown(races):
    return [fall for race in races for fall in race["Falls"]]


def least(name, races):
    return min(fall[name] for fall in thrown(races))


def most(name, races):
    return max(fall[name] for fall in thrown(races))


def main():
    options = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    options.add_argument("--seeds", type=int, default=10)
    options.add_argument("--jobs", type=int, default=os.cpu_count())
    options.add_argument("--seed", type=int, default=1)
    options.add_argument("--circuits", default=",".join(CIRCUITS))
    options.add_argument("--only", help="groups of rules: " + ", ".join(sorted({rule[1] for rule in RULES})))
    wanted = options.parse_args()
    circuits = wanted.circuits.split(",")
    rules = wanted_rules(RULES, wanted.only)

    trial = Trial(circuits, range(wanted.seed, wanted.seed + wanted.seeds), wanted.jobs)
    trial.ride(sorted({options for rule in rules for options in rule[2]}))
    ridden = [race for races in trial.races.values() for race in races]
    open_races = trial.unfinished + sum(not has_ended(race) for race in ridden)
    print(f"{len(ridden) + trial.unfinished} races, {open_races} of them without an end\n")

    failures = int(open_races > 0)
    columns = [[circuit] for circuit in circuits] + ([CIRCUITS] if set(circuits) == set(CIRCUITS) else [])
    names = [*circuits, "all"][:len(columns)]
    print(f"{'':<50}{'must be':>12}" + "".join(f"{name:>14}" for name in names))
    for name, _, settings, least, most, apart, measure in rules:
        line = f"{name:<50}{f'{least} to {most}':>12}"
        for column in columns:
            races = [[race for circuit in column for race in trial.of(circuit, options)] for options in settings]
            value = measure(*races) if all(races) else float("nan")
            if value is None:
                line += f"{'-':>12}  "
                continue
            tolerance = 0 if len(column) > 1 else apart(races[0]) if callable(apart) else apart
            holds = least - tolerance <= value <= most + tolerance
            failures += not holds
            line += f"{value:>12.2f}{'  ' if holds else ' !'}"
        print(line)
    sys.exit(failures > 0)


if __name__ == "__main__":
    main()
