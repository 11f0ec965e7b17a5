#!/usr/bin/env python3
"""Rides duels against whom the matchmaking finds, and says what a better team is worth.

    tools/duel_trial.py                              # 20 duels of everything in each series
    tools/duel_trial.py --duels 100 --jobs 8         # the real trial
    tools/duel_trial.py --series 1,4 --only strength

Prints a table with a row for each rule: a percentage stands with its standard error. Fails when one
of them doesn't hold for all series together, or one of the group "each" in a single series, or when a
duel has no end.
"""

import collections
import concurrent.futures
import json
import pathlib
import shutil
import statistics
import subprocess
import sys
import tempfile
import typing

from figures_worth import BIKES_FIGURES, RIDERS_FIGURES, places_for_points
from trials import BARS, options_for, wanted_rules

ROOT = pathlib.Path(__file__).resolve().parents[1]
GAME = ROOT / "build/release/game/gridvane"
CONTENT = ROOT / "content"
DUELS_TOGETHER = 10  # in one process: each begins where the last one has left the game
LONGEST_DUEL = 300  # seconds on a busy machine; alone it takes one or two
LUCK = 1000  # seeds from one series to the next


class Setting(typing.NamedTuple):
    """What is ridden, in every series."""
    riders: int = 0  # levels more
    parts: int = 0
    orders: str = ""
    favour: str = ""  # the stat of which the player's riders have POINTS more
    score: str = ""  # where in the recommended range, from 0 to 1


EQUAL = Setting()
RIDERS, PARTS, BOTH = Setting(riders=3), Setting(parts=3), Setting(3, 3)
MOST_RIDERS = Setting(riders=8)
WEAK_RIDERS, WEAK_PARTS, WEAK = Setting(riders=-3), Setting(parts=-3), Setting(-3, -3)
IDLE, SKILLED = Setting(orders="idle"), Setting(orders="skilled")
# On the right tyres, like the skilled one: "Auto", and who never calms his riders and never attacks.
AUTO, STEADY = Setting(orders="fitting"), Setting(orders="steady")
LOWER_END, UPPER_END = Setting(score="0"), Setting(score="1")
DRY_TYRES = ("SOFT", "MEDIUM", "HARD")  # for a low, a medium and a high bar
POINTS = 15
SECONDS_OF_START = 8
FIRST_LAP = 60  # s, on any circuit
GOOD_GRID = 5  # and better
PLACES_OF_A_RUINED_LAP = 8
PLACES_OF_A_PLUNGE = 5
SECONDS_OF_A_PLUNGE = 25
ATTACK = 3  # its place among the paces
EACH = "each"  # the group of rules that every series keeps by itself
# The series that count for a group of rules, where not all do.
COUNTED = {
    "weak": range(2, 13),  # newcomers' cards have hardly a level to lose
    "first lap": (1, 2),  # where nobody knows yet what he loses places by
}


def favoured(stat, usual=EQUAL):
    return usual, usual._replace(favour=stat)


def play(data, seed, steps):
    """What a script of these steps prints; nothing when it fails."""
    script = data / "script.txt"
    script.write_text("\n".join([*steps, "quit"]) + "\n")
    command = [GAME, "--headless", "--content", CONTENT, "--data", data, "--seed", str(seed), "--script", script]
    try:
        game = subprocess.run(command, capture_output=True, text=True, errors="replace",
                              timeout=LONGEST_DUEL * DUELS_TOGETHER)
    except subprocess.TimeoutExpired:
        return ""
    if game.returncode:
        print((game.stdout + game.stderr)[-2000:], file=sys.stderr)
    return game.stdout


def ride(player, series, setting, seed, duels):
    """The reports of so many duels."""
    with tempfile.TemporaryDirectory() as folder:
        data = pathlib.Path(folder) / "player"
        shutil.copytree(player, data)
        before = ["find Home/Screen", "report-races"]
        if setting.favour:
            before.append(f"points {setting.favour} {POINTS}")
        line_up = f"line-up {series} {setting.riders} {setting.parts} {setting.score}"
        duel = [line_up, f"race online {setting.orders}", "find Home/Screen"]
        text = play(data, seed, before + duel * duels)
    return [json.loads(line) for line in text.splitlines() if line.startswith('{"Circuit"')]


def mean(values):
    values = list(values)
    return sum(values) / len(values) if values else float("nan")


def percent(facts):
    """Of a list of true and false, with its standard error."""
    facts = list(facts)
    share = mean(facts)
    return 100 * share, 100 * (share * (1 - share) / max(len(facts), 1)) ** 0.5


def average(values):
    values = list(values)
    return mean(values), statistics.stdev(values) / len(values) ** 0.5 if len(values) > 1 else 0


def wins(duels):
    return percent(duel["IsPlayerWinner"] for duel in duels)


def wins_more(others, duels):
    (least, error), (most, other_error) = wins(others), wins(duels)
    return most - least, (error ** 2 + other_error ** 2) ** 0.5


def ranks(values):
    """From 0; equal ones share their place."""
    order = sorted(values)
    return [order.index(value) + (order.count(value) - 1) / 2 for value in values]


def correlation(first, second):
    return statistics.correlation(ranks(first), ranks(second))


def qualifying(bike):
    return bike["Figures"]["QUALIFICATION"]


def duellists(duel):
    return [bike for bike in duel["Bikes"] if bike["Role"] != "OPPONENT"]


def grid_agrees(duels):
    return average(-correlation([qualifying(bike) for bike in duel["Bikes"]], [bike["Grid"] for bike in duel["Bikes"]])
                   for duel in duels)


def best_starts_ahead(duels):
    facts = []
    for duel in duels:
        riders = sorted(duellists(duel), key=qualifying)
        if qualifying(riders[0]) < qualifying(riders[-1]):
            facts.append(riders[-1]["Grid"] < riders[0]["Grid"])
    return percent(facts)


def starts_ahead_wins(duels):
    """By the better place of the two on the grid."""
    facts = []
    for duel in duels:
        best = min(duellists(duel), key=lambda bike: bike["Grid"])
        facts.append((best["Role"] == "PLAYER") == duel["IsPlayerWinner"])
    return percent(facts)


def falls_back(duels):
    """Of those who start well, who loses it all in the first lap."""
    return percent(bike["LapPlaces"][0] - bike["Grid"] >= PLACES_OF_A_RUINED_LAP
                   for duel in duels for bike in duel["Bikes"] if bike["Grid"] <= GOOD_GRID and bike["LapPlaces"])


def plunges(duels):
    """Who loses so much in the first lap, and so soon, that he doesn't see why. The start itself doesn't count."""

    def deepest(bike):
        later = bike["Places"][SECONDS_OF_A_PLUNGE:]
        first_lap = range(SECONDS_OF_START, min(FIRST_LAP, len(later)))
        return max((later[second] - bike["Places"][second] for second in first_lap), default=0)

    return percent(deepest(bike) >= PLACES_OF_A_PLUNGE for duel in duels for bike in duel["Bikes"])


def overtakes(duels):
    return average(sum(bike["Overtakes"] for bike in duel["Bikes"]) for duel in duels)


def points(bike):
    return sum(bike["Figures"].values())


def figures_and(place):
    """How much the order of all figures together and that of the places agree, in a duel."""

    def of(duels):
        return average(-correlation([points(bike) for bike in duel["Bikes"]], [bike[place] for bike in duel["Bikes"]])
                       for duel in duels)

    return of


def agreement_won(duels):
    """From the grid to the finish."""
    return average(figures_and("Position")([duel])[0] - figures_and("Grid")([duel])[0] for duel in duels)


def better_mate_ahead(least, most):
    """Of two riders of one team, whose bikes are equal, when one has so many points more."""

    def of(duels):
        facts = []
        for duel in duels:
            teams = collections.defaultdict(list)
            for bike in duel["Bikes"]:
                teams[bike["Team"]].append(bike)
            for mates in teams.values():
                worse, better = min(mates, key=points), max(mates, key=points)
                if least <= points(better) - points(worse) <= most:
                    facts.append(better["Position"] < worse["Position"])
        return percent(facts)

    return of


def attacks(duels):
    """Of each of the computer's riders, in a race: an attack always takes as long."""
    balancing = json.loads((CONTENT / "resources/BALANCING.json").read_text())
    return average(bike["Paces"][ATTACK] * bike["Time"] / balancing["attackDuration"]
                   for duel in duels for bike in duel["Bikes"] if bike["Role"] != "PLAYER" and bike["End"] == "finished")


def own_riders(duels):
    return ((duel["Circuit"], bike) for duel in duels for bike in duel["Bikes"] if bike["Role"] == "PLAYER")


def gained(by_circuit):
    """How much more the second values of each circuit are than the first ones."""
    pairs = [pair for pair in by_circuit.values() if min(map(len, pair)) > 1]
    weights = [len(others) for _, others in pairs]
    gains = [mean(others) - mean(own) for own, others in pairs]
    errors = [sum(statistics.variance(side) / len(side) for side in pair) for pair in pairs]
    total = sum(weights)
    return (sum(weight * one for weight, one in zip(weights, gains)) / total,
            sum((weight / total) ** 2 * one for weight, one in zip(weights, errors)) ** 0.5)


def gain(value):
    """How much more of it the player's riders have in the second duels. Both have the same circuits."""

    def of(usual, favoured):
        by_circuit = collections.defaultdict(lambda: ([], []))
        for i, duels in enumerate((usual, favoured)):
            for circuit, bike in own_riders(duels):
                by_circuit[circuit][i].append(value(bike))
        return gained(by_circuit)

    return of


def steps_from_fitting(circuit, tyres):
    """How much too soft or too hard both are; None for rain tyres."""
    if not set(tyres) <= set(DRY_TYRES):
        return None
    return sum(abs(DRY_TYRES.index(tyre) - bar) for tyre, bar in zip(tyres, BARS[circuit]))


def lost_by_tyres(steps):
    """Places, against those whose tyres fit the circuit's bars. The computer's teams draw theirs."""

    def of(duels):
        by_circuit = collections.defaultdict(lambda: ([], []))
        for duel in duels:
            for bike in duel["Bikes"]:
                apart = steps_from_fitting(duel["Circuit"], bike["Tyres"])
                if bike["Role"] != "PLAYER" and apart in (0, steps):
                    by_circuit[duel["Circuit"]][apart > 0].append(bike["Position"])
        return gained(by_circuit)

    return of


def places_won_at_the_start(bike):
    return bike["Grid"] - bike["Places"][SECONDS_OF_START - 1]


def places_won_after_the_start(bike):
    return bike["Places"][SECONDS_OF_START - 1] - bike["Position"]


def percent_of(name):
    return lambda bike: 100 * bike[name]


def of_each_rider(name):
    return lambda duels: average(mean(bike[name] for bike in duel["Bikes"]) for duel in duels)


def worth(name):
    return lambda duels: places_for_points(duels)[name]


def certainty_of_worth(name):
    """In standard errors: from 2 on it isn't luck."""

    def of(duels):
        places, error = places_for_points(duels)[name]
        return places / error if error else 0, 1

    return of


def worth_of_qualifying(duels):
    """Against that of the rider's least useful figure."""
    worths = places_for_points(duels)
    places, error = worths["QUALIFICATION"]
    least = max(min(worths[name][0] for name in RIDERS_FIGURES if name != "QUALIFICATION"), 0.01)
    return places / least, error / least


# Name, group, the settings whose duels it needs, the least and the most, and how it is measured from these.
RULES = [
    # What a player learns in his first hour is true ever after, so these hold in each series by itself.
    ("who gives no orders wins, %", EACH, (IDLE,), 25, 40, wins),
    # In the last series good orders win about 60 %.
    ("who gives good ones, on the right tyres", EACH, (SKILLED,), 55, 75, wins),
    ("the same in all series together", "orders", (SKILLED,), 60, 75, wins),
    # Whoever leads his riders as he is taught is needed in the race.
    ("“Auto” wins, on the right tyres, %", "orders", (AUTO,), 0, 62, wins),
    ("good orders win more than it, by", "orders", (AUTO, SKILLED), 10, 99, wins_more),
    ("than those of who never attacks, by", "orders", (STEADY, SKILLED), 5, 99, wins_more),
    ("attacks of a rival's rider in a race", EACH, (EQUAL,), 1, 3, attacks),
    ("the grid follows the qualifying figures", EACH, (EQUAL,), 0.5, 1, grid_agrees),
    ("all figures and the places agree at the finish", EACH, (EQUAL,), 0.45, 1, figures_and("Position")),
    ("who starts in the first five and loses 8 in a lap", "first lap", (EQUAL,), 0, 10, falls_back),
    ("who loses 5 places within 25 s of it, %", "first lap", (EQUAL,), 0, 15, plunges),
    ("a usual team wins, %", "strength", (EQUAL,), 45, 55, wins),
    ("riders with 3 levels more", "strength", (RIDERS,), 70, 85, wins),
    ("parts with 3 levels more", "strength", (PARTS,), 68, 85, wins),
    ("both", "strength", (BOTH,), 85, 98, wins),
    ("riders with 8 levels more", "strength", (MOST_RIDERS,), 90, 100, wins),
    ("riders with 3 levels less", "weak", (WEAK_RIDERS,), 15, 30, wins),
    ("parts with 3 levels less", "weak", (WEAK_PARTS,), 15, 32, wins),
    ("both", "weak", (WEAK,), 2, 15, wins),
    # The better ones get ahead by what they can do in the race, whatever their places on the grid.
    ("the same in all series together", "places", (EQUAL,), 0.5, 1, figures_and("Position")),
    ("more than on the grid, by", "places", (EQUAL,), 0.01, 1, agreement_won),
    ("a mate with 15 to 30 points more is ahead, %", "places", (EQUAL,), 70, 100, better_mate_ahead(15, 30)),
    ("with more than 30", "places", (EQUAL,), 87, 100, better_mate_ahead(31, 999)),
    *((f"places for ten points of {name}", "places", (EQUAL,), 0.7, 9, worth(name)) for name in RIDERS_FIGURES[1:]),
    ("QUALIFICATION, against the least of these", "places", (EQUAL,), 0, 4, worth_of_qualifying),
    *((f"{name}: certainty that it is worth some", "places", (EQUAL,), 2, 99, certainty_of_worth(name))
      for name in BIKES_FIGURES),
    ("places lost by one tyre next to the right one", "tyres", (EQUAL,), 2, 4, lost_by_tyres(1)),
    ("by two", "tyres", (EQUAL,), 2, 6, lost_by_tyres(2)),
    ("s of the first lap beside somebody", "field", (EQUAL,), 20, 99, of_each_rider("BesideTime")),
    ("s of the race inside somebody", "field", (EQUAL,), 0, 0.5, of_each_rider("InsideTime")),
    ("the best of four starts before the weakest, %", "grid", (EQUAL,), 80, 100, best_starts_ahead),
    ("who starts ahead wins, %", "open", (EQUAL,), 50, 75, starts_ahead_wins),
    ("overtakes after the first lap", "open", (EQUAL,), 20, 115, overtakes),
    ("at the lower end of the recommended score", "recommended", (LOWER_END,), 20, 45, wins),
    ("at its upper end", "recommended", (UPPER_END,), 55, 80, wins),
    # What POINTS more of one figure are worth at its own moment. What bends and brakes are worth shows alone on the
    # track: race_trial.py.
    ("SPEED: km/h at best", "moments", favoured("SPEED"), 1, 99, gain(lambda bike: bike["TopSpeed"])),
    ("STABILITY: time at the limit, %", "moments", favoured("STABILITY"), -99, -1, gain(percent_of("LimitShare"))),
    # On the right tyres: others are worn out at the finish, whoever rides them.
    ("TIRE_DEGRADATION: wear, %", "moments", favoured("TIRE_DEGRADATION", SKILLED), -99, -3, gain(percent_of("Wear"))),
    ("RACE_START: places won at the start", "moments", favoured("RACE_START"), 0.5, 21, gain(places_won_at_the_start)),
    ("OVERTAKING: places won after it", "moments", favoured("OVERTAKING"), 0.5, 21, gain(places_won_after_the_start)),
    ("DEFENDING: the same", "moments", favoured("DEFENDING"), 0.5, 21, gain(places_won_after_the_start)),
    ("STAMINA: left at the finish, %", "moments", favoured("STAMINA"), 5, 99, gain(percent_of("Stamina"))),
]


class Trial:
    """All duels that the rules ask for, ridden once."""

    def __init__(self, series, duels, jobs, seed, kept):
        self.series, self.duels, self.jobs, self.seed, self.kept = series, duels, jobs, seed, kept
        self.ridden = collections.defaultdict(list)
        self.unfinished = 0  # those of a game that crashed or hung, too

    def ride(self, settings):
        with tempfile.TemporaryDirectory() as folder, concurrent.futures.ThreadPoolExecutor(self.jobs) as pool:
            player = pathlib.Path(folder) / "player"
            player.mkdir()
            play(player, self.seed, ["finish-tutorial", "restart", "find Home/Screen"])
            tasks = []
            for setting in settings:
                for serie in self.series:
                    for first in range(0, self.duels, DUELS_TOGETHER):
                        count = min(DUELS_TOGETHER, self.duels - first)
                        seed = self.seed + LUCK * serie + first
                        tasks.append((serie, setting, count, pool.submit(ride, player, serie, setting, seed, count)))
            for serie, setting, count, task in tasks:
                duels = task.result()
                self.ridden[serie, setting] += duels
                self.unfinished += count - len(duels)
                for duel in duels if self.kept else ():
                    print(json.dumps({"Setting": setting, **duel}), file=self.kept, flush=True)


def main():
    options = options_for(__doc__, RULES)
    options.add_argument("--duels", type=int, default=20)
    options.add_argument("--series", default="1,2,4,8,12")
    wanted = options.parse_args()
    globals()["CONTENT"] = wanted.content
    series = [int(serie) for serie in wanted.series.split(",")]
    rules = wanted_rules(RULES, wanted.only)

    trial = Trial(series, wanted.duels, wanted.jobs, wanted.seed, wanted.keep)
    trial.ride(dict.fromkeys(setting for rule in rules for setting in rule[2]))
    ridden = sum(map(len, trial.ridden.values()))
    print(f"{ridden + trial.unfinished} duels, {trial.unfinished} of them without an end\n")

    failures = int(trial.unfinished > 0)
    print(f"{'':<48}{'must be':>12}" + "".join(f"{f'series {serie}':>16}" for serie in series) + f"{'all':>16}")
    for name, group, settings, least, most, measure in rules:
        line = f"{name:<48}{f'{least} to {most}':>12}"
        together = [serie for serie in series if serie in COUNTED.get(group, series)]
        kept = []
        for column in [*([serie] for serie in series), together]:
            duels = [[duel for serie in column for duel in trial.ridden[serie, setting]] for setting in settings]
            value, error = measure(*duels) if all(duels) else (float("nan"), 0)
            kept.append(least <= value <= most)
            line += f"{value:>8.2f} ±{error:>4.2f}{'  ' if kept[-1] else ' !'}"
        failures += not (all(kept) if group == EACH else kept[-1])
        print(line)
    sys.exit(failures > 0)


if __name__ == "__main__":
    main()
