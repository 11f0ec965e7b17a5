#!/usr/bin/env python3
"""Publishes other tables while a player plays: the series that he is in is taken out, or a league is added.

    tools/tables_trial.py --jobs 8                  # each table with each change
    tools/tables_trial.py SERIES '*/none'           # one table, or one change of all tables
    tools/tables_trial.py SERIES/without-his        # one pair

He has got far, and much has begun or waits for him. He starts with the other table, then the old one comes back; both times
he must have all that he had. With the other one again he looks at each page, opens his packs, takes all that a day offers
and sees the season end; where the table matters to races, he rides. What he has then must outlast the old table, too. The
log may complain of nothing but what the change explains. Prints the pairs that fall short, each with the call that plays
it alone; their scripts and logs are kept. A new table or change is a row.
"""

import argparse
import concurrent.futures
import copy
import fnmatch
import json
import os
import pathlib
import re
import shutil
import sys
import tempfile
import typing

from meetings_trial import AT_HOME, GO_HOME, NOTHING, differences, records_in, script_of, shortened
from trials import ROOT, failure_of, play

RESOURCES = ROOT / "content/resources"
LONGEST_PLAY = 300  # seconds

# --- The player ------------------------------------------------------------------------------------------------------------

DATE = "2026-07-18T13:00"  # in the middle of a season and of a weekend
NEXT_SEASON = "2026-07-27T13:00"
QUALIFYING = "tap Sessions/Qualifying; tap-until Home/Screen/Page/Race 30m RaceResults/Screen/Continue Loading/Next; wait 1"
PLAYER = f"""
    play {ROOT}/tests/players/regular.txt
    grant BIKE BikeID=2 Amount=1
    tap Home/Screen/Page/Bikes; wait 1; tap Bikes/Screen/Page/Row/Items/2; wait 0.5; tap Bikes/Screen/Page/Ride; wait 1; {GO_HOME}
    tap Home/Screen/Page/GrandPrix; wait 1; tap GrandPrix2/Card/Open; wait 1
    {QUALIFYING}
    grant BOOSTER BoosterID=2 Amount=1
    grant BOOSTER BoosterID=3 Amount=1
    save; wait 1
    record GAME_STATE_LEAGUE CurrentPlayerLeagueID 2
    record GAME_STATE_BUDDIES BuddiesProgression 300
    record GAME_STATE_BUDDIES BuddiesRewardsClaimed 1
    record GAME_STATE_BUDDIES BuddiesRewardsID 0
    record GAME_STATE_RACE_PASS LevelClaimsDict "{{'0':{{'ID':0,'FreeRewardClaimed':true,'PremiumRewardClaimed':true}}}}"
    record GAME_STATE_SEASON SeasonResults "[{{'PreviousSeasonNumber':0,'UnspentSeasonCurrency':200,'RacePassTierReached':12,\
'PreviousSeasonRank':2,'PreviousLeagueID':2,'NextLeagueID':2,'UnclaimedWheelTokens':2}}]"
    print-cloud; quit
"""
START = "find Home/Screen 2m; wait 2; save; wait 1"
PAGES = f"""
    {AT_HOME}
    tap Footer/Shop; wait 0.5; tap Footer/Season; wait 0.5
    tap Season/Screen/Page/Tabs/Challenges; wait 0.5; tap Season/Screen/Page/Tabs/RacePass; wait 0.5
    tap Footer/Team; wait 0.5; tap Team/Screen/Page/Tabs/Parts; wait 0.5; tap Team/Screen/Page/Tabs/Drinks; wait 0.5
    tap Footer/Friends; wait 1; try tap Gauge/Gifts; wait 1; {AT_HOME}
    tap Home/Screen/Page/Race; wait 1; {GO_HOME}
    tap Home/Screen/Page/GrandPrix; wait 1; try tap GrandPrix2/Card/Open; wait 1; {GO_HOME}
    tap Home/Screen/Page/Bikes; wait 1; {GO_HOME}
    tap Home/Screen/Page/Help; wait 0.5; tap Help/Screen/Page/Back; wait 0.5
    tap Header/Profile; wait 0.7; {GO_HOME}
"""
DAY = f"live-days 1; {GO_HOME}; wait 1; date {NEXT_SEASON}; find SeasonEnd/Details/Detail; {AT_HOME}"
DUEL = f"ride-duels 1; {AT_HOME}"
WEEKEND = f"""date 2026-07-31T13:00; {AT_HOME}; tap Home/Screen/Page/GrandPrix; wait 1; tap GrandPrix3/Card/Open; wait 1
    {QUALIFYING}; {AT_HOME}"""
# As the log tells that it is paid.
OWED = re.compile(r"^\[BOOKING\] (a season's reward|(?:buddies'|daily) reward \d|Daily challenge 1[06]|Season challenge 1[25]|"
                  r"\w+ reward of level 1?\d of a race pass)", re.M)
LASTING = "SERIES.*Trophy|TROPHIES|LEAGUE.*ID|GRAND_PRIX|TEAM|packs"  # the same after each day that he doesn't ride
PLACES = ["with the other table", "with the old table again", "after a season with the other table", "at the end of it all",
          "with the old table at last"]

# --- Tables ----------------------------------------------------------------------------------------------------------------


class Table(typing.NamedTuple):
    his: tuple = ()  # the entries that he owns, has begun, is in, is owed or rides with
    id: str = "ID"  # by this member
    entries: str = ""  # the member that holds them, if the table is no list
    stages: str = ""  # the list in each entry
    amounts: tuple = ()  # of what is asked for
    continues: tuple = ()  # the members in which an entry begins where the last one ends
    deeds: str = ""  # what he does besides
    never: str = NOTHING  # changes that nobody sensible publishes
    grows: str = NOTHING  # what he may have more of with another table
    complaints: str = NOTHING  # that the log has of any change
    owes: str = NOTHING  # what he doesn't get once its entry is gone


# Offers and prizes that name a card which was taken out.
NAMES_IT = r"is left out: it has no price or no reward|Invalid reward type|offers a reward that doesn't exist"
# It has one entry, without which all packs wait.
FILLS_PACKS = "alone|none|another-newer"

# A pass doesn't show a reward whose card is gone. Once the card is back, so is the reward.
PASS_WAITS = "race pass"

TABLES = {
    "AD_STREAK_MENU_REWARD": Table(id=""),
    "BIKEPARTS": Table((102, 203, 303), deeds=DUEL, never="none", complaints=rf"{NAMES_IT}|No default part found|IMG_PARTS"),
    "BIKES": Table((2,), deeds=f"{DUEL}; {WEEKEND}", never="none",
                   complaints=rf"{NAMES_IT}|IMG_(SIDE_)?BIKES|IMG_TEAMS|Not enough official teams"),
    "BOOSTERS": Table((2, 3), never="none|another-newer", complaints=NAMES_IT, owes=PASS_WAITS),
    "BUDDIES_REWARDS": Table((0,), id="", stages="BuddiesRewards", amounts=("PointToUnlock",), never="free",
                             complaints="Failed to load BUDDIES_REWARDS", owes="buddies|packs"),
    "BUNDLES_DRINK": Table(id="", stages="Pools", never=FILLS_PACKS),
    "BUNDLES_HARD_CURRENCY": Table(id="", stages="Pools", never=FILLS_PACKS),
    "BUNDLES_SOFT_CURRENCY": Table(id="", stages="Pools", never=FILLS_PACKS),
    "CHALLENGES_DAILY": Table((9, 10, 16), entries="Items", amounts=("Amount",), never="newer-parts", grows="CHALLENGES",
                              owes="Daily"),
    "CHALLENGES_SEASON": Table((10, 12, 15, 21), entries="Items", amounts=("Amount",), never="newer-parts",
                               grows="CHALLENGES", owes="Season"),
    "CODEX": Table((1, 3)),
    "DAILY_REWARD_BOOSTER_LIST": Table((0,), id="", never="none"),
    "DRINKS": Table((1, 5), deeds=DUEL, never="none", complaints=rf"{NAMES_IT}|IMG_DRINKS", owes=PASS_WAITS),
    "DROP_RATES": Table((5,), never="none"),
    "ECONOMY": Table(("SOFT",), id="Id", entries="Currencies", amounts=("InitialAmount",), never="without-his|alone|none"),
    "GRAND_PRIX": Table((2,)),
    "GRAND_PRIX_RACE_PASSES": Table((1,), stages="racePassLevels", amounts=("PointToUnlock",)),
    "LEAGUES": Table((2,), never="none", owes="LEAGUE|packs"),
    "NotificationsData": Table(("SeasonEnd",)),
    "PILOTS": Table((28, 64), deeds=f"{DUEL}; {WEEKEND}", never="none",
                    complaints=rf"{NAMES_IT}|IMG_RIDER|PILOT_NUM|Not enough official teams"),
    "PREVIOUS_RACE_PASSES": Table((0,), amounts=("PointToUnlock",)),
    "PROGRESSION_DATA": Table((4, 5, 6), id="Level", amounts=("Duplicates", "Cost"),
                              complaints="No progression data found"),
    "RACE_PASSES": Table((0,), stages="racePassLevels", amounts=("PointToUnlock",), owes=PASS_WAITS),
    "RACE_POINTS_TABLE": Table((0,), id="", deeds=DUEL),
    "SEASONS": Table((1,), never="none", grows="CHALLENGES"),  # it decides which ones are drawn
    "SERIES": Table((5,), amounts=("MaxTrophy", "TrophyToUnlock"), continues=("MaxTrophy", "TrophyToUnlock"), deeds=DUEL,
                    never="none"),
    "SERIES_FEATURES": Table((1,)),
    "SHOP_BIKES": Table((1, 2), entries="Items", amounts=("Amount",), complaints=NAMES_IT),
    "SHOP_DRINKS": Table((1, 5), entries="Items", amounts=("Amount",), complaints=NAMES_IT),
    "SHOP_HARDCURRENCY": Table((1,), entries="Items", amounts=("Amount",), complaints=NAMES_IT),
    "SHOP_SEASON": Table((1, 2), entries="Items", amounts=("Amount",), complaints=NAMES_IT),
    "SHOP_SOFTCURRENCY": Table((1,), entries="Items", amounts=("Amount",), complaints=NAMES_IT),
    "TIPS": Table((1,), deeds=DUEL),
    "TRACKS": Table((2, 6), deeds=f"{DUEL}; {WEEKEND}", never="none"),
    "WHEEL_SPIN": Table((5,), id="SeriesID", entries="Series"),
}
# Those without entries.
PLAIN = {
    "BALANCING": Table(deeds=DUEL, never="none|shorter"),  # it says what a bike does, whole
    "LEAGUES_PARAMS": Table(),
    "ONBOARDING_DATAS": Table(),
    "PILOTSTATSCONFIG": Table(deeds=DUEL),
    "REMOTE_CONSTANTS": Table(),
    "REWARD_UTILS_DATA": Table(),
    "VEHICLESTATSCONFIG": Table(deeds=DUEL),
}
TEXTS = {"MINIMUM_VERSION": Table()}

# --- Changes ---------------------------------------------------------------------------------------------------------------


def is_his(table, number, entry):
    return (entry[table.id] if table.id else number) in table.his


def his(table, entries, are_his=True):
    return [entry for number, entry in enumerate(entries) if is_his(table, number, entry) == are_his]


def continued(entries, more, id_member, continues=()):
    """The other entries behind these, as new ones."""
    entries = list(entries)
    for entry in copy.deepcopy(more):
        if id_member:
            ids = [known[id_member] for known in entries]
            entry[id_member] = max(ids) + 1 if isinstance(ids[0], int) else f"{entry[id_member]}{len(ids)}"
            if "LeaderboardKey" in entry:
                entry["LeaderboardKey"] += f"_{entry[id_member]}"
        if continues:
            size, start = continues
            entry[start] = entries[-1][start] + entries[-1][size]
        entries.append(entry)
    return entries


def changed(value, change, member=""):
    """Each number and text in it, as the change makes it of its member's name and itself."""
    if isinstance(value, dict):
        return {name: changed(part, change, name) for name, part in value.items()}
    if isinstance(value, list):
        return [changed(part, change, member) for part in value]
    return change(member, value)


def with_amounts(table, entries, change):
    return changed(entries, lambda name, value: change(value) if name in table.amounts else value)


def bare(table, entries):
    """New, and what it is to be shown with isn't there yet."""
    shown = re.compile("(?<!Leaderboard)Key$|Asset|Address|Logo|Livery|^VehiculeDataName$")
    return changed(entries[-1:], lambda name, value: "Unknown" if shown.search(name) and isinstance(value, str) else value)


# What a table names as the code knows it: a rarity, a kind of reward. Not a key by which something is found.
WORD = re.compile("[A-Z]+(_[A-Z]+)*")
FOUND_BY = re.compile("Key$|Address$|^Id$")
NEWER = "OF_A_NEWER_GAME"


def newer(value):
    """The same, but with words that this version has never heard."""
    if isinstance(value, dict):
        return {name: part if FOUND_BY.search(name) else newer(part) for name, part in value.items()}
    if isinstance(value, list):
        return [newer(part) for part in value]
    return NEWER if isinstance(value, str) and WORD.fullmatch(value) else value


def with_newer_parts(value):
    """The same, but each list and each choice in it has one more that only a newer game knows."""
    if isinstance(value, dict):
        parts = {name: with_newer_parts(part) for name, part in value.items()}
        words = [name for name in parts if WORD.fullmatch(name) and name != "ID"]
        return parts | {NEWER: parts[words[-1]]} if words else parts
    if isinstance(value, list) and value and newer(value[-1]) != value[-1]:
        return [with_newer_parts(part) for part in value] + [newer(value[-1])]
    return value


def another_newer(table, entries):
    others = his(table, entries, False)
    return [newer(entry) if entry is others[0] else entry for entry in entries] if others else entries


def with_stages(table, entries, change):
    if not table.stages:
        return entries
    return [entry | {table.stages: change(entry[table.stages])} for entry in entries]


def twice_as_many(stages):
    return continued(stages, stages, "ID" if "ID" in stages[0] else "")


class Change(typing.NamedTuple):
    make: typing.Callable  # of a table and its entries; the same when it has nothing of the kind
    complaints: str = NOTHING  # that the log has of it
    takes: bool = False  # something that may be his


CHANGES = {
    "without-his": Change(lambda table, entries: his(table, entries, False), takes=True),
    "his-alone": Change(lambda table, entries: his(table, entries)[:1] or entries, takes=True),
    "another-alone": Change(lambda table, entries: his(table, entries, False)[:1], takes=True),
    "none": Change(lambda table, entries: [], takes=True),
    "twice-as-many": Change(lambda table, entries: continued(entries, entries, table.id, table.continues)),
    "other-order": Change(lambda table, entries: entries[::-1]),
    "bare-one": Change(lambda table, entries: continued(entries, bare(table, entries), table.id, table.continues),
                       complaints="Unknown"),
    "newer-one": Change(lambda table, entries: continued(entries, newer(entries[-1:]), table.id, table.continues),
                        complaints=f"{NEWER}|reward that doesn't exist: none"),
    "newer-parts": Change(lambda table, entries: [with_newer_parts(entry) for entry in entries],
                          complaints=f"{NEWER}|reward that doesn't exist: none"),
    "another-newer": Change(another_newer, complaints=f"{NEWER}|reward that doesn't exist: none", takes=True),
    "free": Change(lambda table, entries: with_amounts(table, entries, lambda amount: 0)),
    "doubled": Change(lambda table, entries: with_amounts(table, entries, lambda amount: 2 * amount)),
    "halved": Change(lambda table, entries: with_amounts(table, entries, lambda amount: -(-amount // 2))),
    "longer": Change(lambda table, entries: with_stages(table, entries, twice_as_many)),
    "shorter": Change(lambda table, entries: with_stages(table, entries, lambda all: all[:len(all) // 2]), takes=True),
}


def scaled(factor):
    def scale(name, value):
        return value if isinstance(value, (str, bool)) else type(value)(value * factor)
    return lambda table, members: changed(members, scale)


def switched(table, members):
    return changed(members, lambda name, value: not value if isinstance(value, bool) else value)


PLAIN_CHANGES = {
    "none": Change(lambda table, members: {}),
    "shorter": Change(lambda table, members: dict(list(members.items())[:len(members) // 2])),
    "higher": Change(scaled(1.1)),
    "lower": Change(scaled(0.9)),
    "switched": Change(switched),
    "newer-parts": Change(lambda table, members: with_newer_parts(members), complaints=NEWER),
}
TEXT_CHANGES = {
    "none": Change(lambda table, text: ""),
    "older": Change(lambda table, text: "0.9"),
}


def content_of(name):
    file, = RESOURCES.glob(f"{name}.*")
    return json.loads(file.read_text()) if file.suffix == ".json" else file.read_text()


def text_of(content):
    return content if isinstance(content, str) else json.dumps(content)


def published(name, change):
    """The text of the other table."""
    content = content_of(name)
    table = TABLES.get(name)
    if table and table.entries:
        return text_of(content | {table.entries: change.make(table, content[table.entries])})
    return text_of(change.make(table, content))


def pairs_like(patterns):
    for tables, changes in (TABLES, CHANGES), (PLAIN, PLAIN_CHANGES), (TEXTS, TEXT_CHANGES):
        for table_name, table in tables.items():
            for change_name, change in changes.items():
                if re.search(table.never, change_name) or published(table_name, change) == text_of(content_of(table_name)):
                    continue
                name = f"{table_name}/{change_name}"
                if not patterns or any(fnmatch.fnmatch(name, f"{pattern}*") for pattern in patterns):
                    yield name, table_name, table, change


# --- Playing ---------------------------------------------------------------------------------------------------------------


class Outcome(typing.NamedTuple):
    failure: str  # why it ended early, if it did
    complaints: list
    had: list  # at each place
    paid: set


def play_script(steps, folder):
    (folder / "script.txt").write_text(script_of(steps))
    played = play("--seed", "1", "--data", folder / "player", "--script", folder / "script.txt", longest=LONGEST_PLAY)
    said = played.stderr if played else ""
    (folder / "log").write_text(said)
    complaints = [line for line in said.splitlines() if line.startswith(("exception:", "error:"))]
    parts = re.split("|".join(f"{place}\n" for place in PLACES), said)[1:]
    return Outcome(failure_of(played), complaints, [records_in(part) for part in parts], set(OWED.findall(said)))


def play_with(name, text, deeds, folder):
    """A player of his own, with this text in place of the table."""
    old = text_of(content_of(name))

    def publish(text):
        return f"""publish {name} "{text.replace('"', "'")}"; restart"""

    shutil.copytree(folder.parent / "player", folder / "player")
    place = folder / "player/Cloud/Published"
    place.mkdir(exist_ok=True)
    (place / f"{name}.txt").write_text(text)
    says = [f'say "{place}"; print-cloud' for place in PLACES]
    return play_script(f"""date {DATE}; {START}; {says[0]}; {publish(old)}; {START}; {says[1]}; {publish(text)};
        {PAGES}; {DAY}; save; wait 1; {says[2]}; {deeds}; save; wait 1; {says[3]}; {publish(old)}; {AT_HOME}; save; wait 1;
        {says[4]}; quit""", folder)


def lost(had, expected, may_grow, ignored):
    grown = {path for path, value in had.items() if re.search(may_grow, path) and value > (expected.get(path) or 0)}
    return {path: text for path, text in differences(had, expected, rf"\.ID$|{ignored}").items() if path not in grown}


def problems_of(table, change, outcome, usual):
    explained = f"{table.complaints}|{change.complaints}|script.txt: line"
    problems = [line for line in dict.fromkeys(outcome.complaints) if not re.search(explained, line)]
    if outcome.failure:
        return [outcome.failure] + problems
    gone = table.owes if change.takes else NOTHING
    first, again, after, end, last = outcome.had
    for place, had, expected, ignored in [
        (PLACES[0], first, usual.had[0], NOTHING),
        (PLACES[1], again, usual.had[1], NOTHING),
        (PLACES[2], after, usual.had[2], rf"{gone}|^(?!{LASTING})"),
        (PLACES[4], last, end, NOTHING),
    ]:
        if missing := lost(had, expected, table.grows, ignored):
            problems.append(f"{place} {shortened(missing)}")
    unpaid = [name for name in usual.paid - outcome.paid if not re.search(gone, name)]
    return problems + [f"he isn't paid {name}" for name in sorted(unpaid)]


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("pairs", nargs="*", metavar="TABLE/CHANGE")
    parser.add_argument("--jobs", type=int, default=os.cpu_count())
    options = parser.parse_args()
    pairs = list(pairs_like(options.pairs))
    folder = pathlib.Path(tempfile.mkdtemp(prefix="tables-"))
    if failure := play_script(PLAYER, folder).failure:
        sys.exit(f"the player can't be made: {failure}")

    def place_of(name):
        place = folder / name.replace("/", " ")
        place.mkdir()
        return place

    usual = play_with("CODEX", text_of(content_of("CODEX")), "", place_of("as ever"))
    if usual.failure:
        sys.exit(f"he fails also with the old tables: {usual.failure}")

    def meet(pair):
        name, table_name, table, change = pair
        place = place_of(name)
        outcome = play_with(table_name, published(table_name, change), table.deeds, place)
        problems = problems_of(table, change, outcome, usual)
        if not problems:
            shutil.rmtree(place)
        return name, problems

    fallen_short = 0
    with concurrent.futures.ThreadPoolExecutor(options.jobs) as pool:
        for name, problems in pool.map(meet, pairs):
            if problems:
                fallen_short += 1
                print(f"tools/tables_trial.py {name}", *problems, sep="\n    ", flush=True)
    print(f"{len(pairs)} pairs, {fallen_short} fell short" + (f"; their logs are in {folder}" if fallen_short else ""))
    if not fallen_short:
        shutil.rmtree(folder)
    return bool(fallen_short)


if __name__ == "__main__":
    sys.exit(main())
