#!/usr/bin/env python3
"""Lets everything that can happen meet every moment of the game: the network goes as a pack is bought, the game dies as a
duel is won.

    tools/meetings_trial.py                            # all pairs
    tools/meetings_trial.py 'buy-*' '*/die'            # some moments, or some events
    tools/meetings_trial.py buy-pack/die/after         # one pair

What happens comes before the player's deed, at once after it, or half a second later. Then he goes Home as a player would,
and the game starts anew. Both times he must have the same: what he had before the deed, or what it brings when nothing
happens. The menu must take touches, and the log complain of nothing but the event. Prints the pairs that fall short, each
with the call that plays it alone; their scripts and logs are kept. A new moment or event is a row in its table.
"""

import argparse
import concurrent.futures
import contextlib
import fnmatch
import json
import os
import pathlib
import re
import shutil
import sqlite3
import sys
import tempfile
import typing

from trials import ROOT, failure_of, play

LONGEST_PLAY = 300  # seconds
NOTHING = "(?!)"  # fits no text
BEFORE, AT, AFTER = "before", "at", "after"


class Player(typing.NamedTuple):
    devices: tuple  # what has been done on each of them, one after the other, with the same cloud
    plays_on: int = -1  # the one of them that is his now
    begin: str = "find Home/Screen; wait 1"
    date: str = "2026-07-03T13:00"
    settings: dict = {}


class Moment(typing.NamedTuple):
    player: str
    way: str
    deed: str
    by_chance: str = NOTHING  # what it changes otherwise each time
    whens: tuple = (BEFORE, AT, AFTER)
    then: str = ""  # what he still has to do himself
    never: str = NOTHING  # events that can't come then
    otherwise: dict = {}  # what single events change then


class Event(typing.NamedTuple):
    steps: str
    end: str = ""  # after a while
    changes: str = NOTHING  # what it changes itself
    complaints: str = NOTHING  # that the log has of it
    moments: str = ""  # that it meets, if not all
    comes_first: bool = False  # before the way to the moment, some of which may not be there then


# --- Players ---------------------------------------------------------------------------------------------------------------

NEWCOMER = f"play {ROOT}/tests/players/newcomer.txt"
FIRST_RACE = f"play {ROOT}/tests/play/road/first-race.txt"
ON_PLATFORM = {"GamesPlatform": {"SignIn": "Success", "DisplayName": "Ada", "UserId": "ada"}}
RICH = f"""{NEWCOMER}; grant CURRENCY Currency=SOFT BaseAmount=50000; grant CURRENCY Currency=HARD BaseAmount=2000;
    grant CURRENCY Currency=SEASON BaseAmount=5000; grant PILOT PilotID=43 Amount=6; save; wait 2;
    record GAME_STATE_DAILY_DATA RaceWins 2; record GAME_STATE_RACE_PASS Level 5"""
STRONG = f"""{NEWCOMER}; grant CURRENCY Currency=SOFT BaseAmount=200000; grant PILOT PilotID=28 Amount=26;
    grant PILOT PilotID=64 Amount=22; grant BIKEPART BikePartID=102 Amount=17; grant BIKEPART BikePartID=203 Amount=18;
    grant BIKEPART BikePartID=303 Amount=11; grant BIKEPART BikePartID=402 Amount=30; grant BIKEPART BikePartID=502 Amount=25;
    grant BIKEPART BikePartID=602 Amount=17; upgrade rider 28 4; upgrade rider 64 5; upgrade part 102 3; upgrade part 203 4;
    upgrade part 303 4; upgrade part 402 4; upgrade part 502 4; upgrade part 602 4; equip rider 28 A; equip rider 64 B;
    equip part 102; equip part 203; equip part 303; equip part 402; equip part 502; equip part 602"""
DRINKS = "grant DRINK DrinkID=1 Amount=2; save; record GAME_STATE_SERIES seriesPlayerData"
ASKS_FIRST = f"""{NEWCOMER}; tap Footer/Friends; wait 0.5; tap Tabs/Invite; wait 0.5; tap Own/Add; wait 0.5;
    tap AddFriend/Card/Content/Line/ID/Edit; type {{first}}; wait 0.3; tap AddFriend/Card/Buttons/Send; wait 2"""

WEEKEND = "tap Home/Screen/Page/GrandPrix; wait 1; tap GrandPrix1/Card/Open; wait 1"


def ride(session):
    return f"{WEEKEND}; tap Sessions/{session}; tap-until Home/Screen/Page/Race 30m RaceResults/Screen/Continue Loading/Next"


PLAYERS = {
    "after-first-race": Player((FIRST_RACE,), begin="find Bikes/Screen/Page/Ride; wait 1"),
    "on-new-phone": Player((f"date 2026-07-02T13:00; {NEWCOMER}", ""), begin="find Welcome/Screen; wait 1", settings=ON_PLATFORM),
    "rich": Player((RICH,)),
    "asked": Player((f"{RICH}; print-cloud", ASKS_FIRST), plays_on=0),
    "nine-upgrades": Player((f"""{RICH}; grant PILOT PilotID=1 Amount=60; grant PILOT PilotID=2 Amount=60; upgrade rider 1 5;
        upgrade rider 2 4""",)),
    "in-series": Player((f"""{NEWCOMER}; {DRINKS} "[{{'ID':1,'Trophy':40,'Discovered':true}}]" """,)),
    "near-promotion": Player((f"""{STRONG}; {DRINKS} "[{{'ID':1,'Trophy':84,'Discovered':true}},{{'ID':2}},{{'ID':3}}]" """,)),
    "before-qualifying": Player((NEWCOMER,)),
    "before-sprint": Player((f"{NEWCOMER}; {ride('Qualifying')}",)),
    "before-main-race": Player((f"{NEWCOMER}; {ride('Qualifying')}; {ride('Sprint')}",)),
}

# --- Moments ---------------------------------------------------------------------------------------------------------------

PACK = r"CURRENCY\.Soft|CURRENCY\.Hard|coins|INVENTORY|copies|CHALLENGES|STATS\.BoosterOpened|TEAM"
PRIZE = rf"{PACK}|packs|CURRENCY|WheelReward|MODIFIERS"
DAY = "DAILY_DATA|DaysStreak|CHALLENGES"
SEASON = rf"{DAY}|SEASON|RACE_PASS|CURRENCY|coins|LEAGUE|BUDDIES|MODIFIERS"
BUY = "tap Purchase/Card/Buttons/Buy"
IN_SHOP = "tap Footer/Shop; wait 0.5"
AT_WHEEL = "tap Gifts/Wheel; wait 0.7"
ON_PASS = "tap Gifts/RacePass; wait 0.7"
AT_RIDER = "tap Footer/Team; wait 0.7; tap Riders/Content/Rows/All/Cards/43; wait 0.5"
TO_UPGRADE = f"{AT_RIDER}; tap-if-there Rider/Card/Buttons/ToUpgrade; wait 0.3"
WITH_PACK = "grant BOOSTER BoosterID=2 Amount=2; wait 3"
OPEN_PACK = "tap-until Packs/Screen/Page/Reveal/Skip 1m Packs/Screen/Page/Touch"
INVITED = "tap Footer/Friends; wait 0.5; tap Tabs/Invite; wait 0.5"
WITH_FRIEND = f"""{INVITED}; tap Requests/Rows/Request/Deeds/Yes; wait 1; tap Tabs/Friends; wait 0.5;
    tap All/Rows/Friend/Deeds/More; wait 0.3"""
BEGIN_ANEW = "wait 20; try tap Form/Name; type Ada"
STARTER = r"INVENTORY\.Items|TEAM|TeamImageID|BUDDIES"
PROFILE = "tap Header/Profile; wait 0.7"
SEASON_WAITS_FOR = ("without-BOOSTERS", "without-CHALLENGES_DAILY", "without-CHALLENGES_SEASON", "without-LEAGUES")

MENU = {
    "buy-coins": Moment("rich", "tap Header/Currencies/Soft; wait 1; tap Coins/Offers/1; wait 0.5", BUY),
    "buy-gems": Moment("rich", "tap Header/Currencies/Hard; wait 1; tap Gems/Offers/1; wait 0.5", BUY),
    "buy-pack": Moment("rich", "tap Header/Currencies/Hard; wait 1; tap Season/Offers/1; wait 0.5", BUY, PACK,
                       otherwise={"without-BOOSTERS": "CURRENCY|SEASON"}),  # something else is sold in its place
    "buy-bike": Moment("rich", f"{IN_SHOP}; drag Shelves 0 1980; wait 1; tap Bikes/Offers/Items/2; wait 0.5", BUY),
    "buy-drinks": Moment("rich", f"""{IN_SHOP}; drag Shelves 0 660; wait 1; tap Drinks/Offers/1; wait 0.5;
        tap Drink/Card/Content/Offers/Five; wait 0.5""", BUY),
    "buy-card": Moment("rich", f"{IN_SHOP}; tap Daily/Offers/2; wait 0.5", BUY),
    "look-at-card": Moment("rich", IN_SHOP, "tap Daily/Offers/2"),
    "take-gift": Moment("rich", "", "tap DailyGifts/Gifts/1", PACK),
    "watch-ad": Moment("rich", "tap Gifts/Gift; wait 0.5", "tap AdStreak/Card/Content/Gifts/1; wait 6"),
    "turn-wheel": Moment("rich", AT_WHEEL, "hold Page/Throttle/Full 1.5", PRIZE),
    "take-prize": Moment("rich", f"{AT_WHEEL}; hold Page/Throttle/Full 1.5; find Wheel/Screen/Page/Collect; wait 0.5",
                         "tap Wheel/Screen/Page/Collect", PRIZE),
    "take-challenge": Moment("rich", "tap Footer/Season; wait 0.5; tap Season/Screen/Page/Tabs/Challenges; wait 0.5",
                             "tap Challenges/Content/Rows/Daily/Rows/3"),
    "take-free-level": Moment("rich", ON_PASS, "tap RacePass/Screen/Page/Pass/List/Rows/Levels/4/Free"),
    "take-other-level": Moment("rich", ON_PASS, "tap RacePass/Screen/Page/Pass/List/Rows/Levels/4/Premium", PACK),
    "upgrade": Moment("rich", TO_UPGRADE, "tap Rider/Card/Buttons/Upgrade"),
    "tenth-upgrade": Moment("nine-upgrades", TO_UPGRADE, "tap Rider/Card/Buttons/Upgrade", PACK),
    "change-rider": Moment("rich", AT_RIDER, "tap Rider/Card/Content/Compare/A/Replace"),
    "open-pack": Moment("rich", WITH_PACK, OPEN_PACK, PACK),
    "skip-cards": Moment("rich", f"{WITH_PACK}; {OPEN_PACK}", "tap Reveal/Skip", PACK),
    "accept-friend": Moment("asked", INVITED, "tap Requests/Rows/Request/Deeds/Yes"),
    "decline-friend": Moment("asked", INVITED, "tap Requests/Rows/Request/Deeds/No"),
    "remove-friend": Moment("asked", WITH_FRIEND, "tap All/Rows/Friend/Partings/Remove"),
    "block-friend": Moment("asked", f"{WITH_FRIEND}; tap All/Rows/Friend/Partings/Block; wait 0.5",
                           "tap Question/Card/Buttons/Yes"),
    "change-name": Moment("rich", f"{PROFILE}; tap Licence/Top/EditName", "type Zoe; key Enter"),
    "change-frame": Moment("rich", f"{PROFILE}; tap Licence/Top/Picture; wait 0.7", "tap ProfileLooks/Card/Content/Frames/1"),
    "delete-profile": Moment("rich", f"{PROFILE}; drag Profile/Screen/Page/Content 0 1600; wait 1.2; tap Rows/Delete; wait 0.5",
                             "tap DeleteProfile/Card/Buttons/Delete", STARTER, (AT,), BEGIN_ANEW, "new-pack|boost"),
    "change-language": Moment("rich", "tap Home/Screen/Page/Settings; wait 0.7",
                              'tap Rows/Language/Control/Dropdown; wait 0.4; tap "Option 3"'),
    "look-at-board": Moment("rich", "tap Footer/Season; wait 0.7", "tap League/Board/List/Rows/50"),
    "see-season-end": Moment("rich", "date 2026-07-13T00:00:01; find SeasonEnd/Details/Detail; wait 1",
                             "tap SeasonEnd/Collect", never="midnight|ends", otherwise=dict.fromkeys(SEASON_WAITS_FOR, SEASON)),
}

# In the tutorial he goes on, whatever happens, and has the same in the end.
GRANTED = "new-pack|boost"  # nobody has these yet
T_BIKE = "tap Bikes/Screen/Page/Row/Items/2; wait 0.5"
T_PACK = f"{T_BIKE}; tap Bikes/Screen/Page/Ride; find Garage/Screen/Pack/Open; wait 0.5"
T_CARDS = f"{T_PACK}; tap Garage/Screen/Pack/Open; wait 1; find Reveal/Skip"
T_SUMMARY = f"{T_CARDS}; tap Reveal/Skip; wait 3"
T_RIDER = f"{T_SUMMARY}; tap Packs/Screen/Page/Touch; find Frames/Highlight; wait 0.7"
T_UPGRADE = f"{T_RIDER}; tap Frames/Highlight; wait 0.7; find Frames/Highlight"
TUTORIAL = {
    "first-bike": Moment("after-first-race", T_BIKE, "tap Bikes/Screen/Page/Ride", STARTER, never=GRANTED),
    "first-pack": Moment("after-first-race", T_PACK, "tap Garage/Screen/Pack/Open", STARTER, never=GRANTED),
    "first-cards": Moment("after-first-race", T_CARDS, "tap Reveal/Skip", STARTER, never=GRANTED),
    "first-summary": Moment("after-first-race", T_SUMMARY, "tap Packs/Screen/Page/Touch", STARTER, never=GRANTED),
    "first-rider": Moment("after-first-race", T_RIDER, "tap Frames/Highlight", STARTER, never=GRANTED),
    "first-upgrade": Moment("after-first-race", T_UPGRADE, "tap Frames/Highlight",
                            rf"{STARTER}|{PACK}|CardUpgrades", never=GRANTED),  # he may do without
    "look-for-game": Moment("on-new-phone", "", "tap OlderGame/Look", STARTER, then=BEGIN_ANEW, never=GRANTED),
    "take-back-game": Moment("on-new-phone", "tap OlderGame/Look; find OlderGame/Card/Buttons/TakeBack; wait 0.5",
                             "tap OlderGame/Card/Buttons/TakeBack", STARTER, then=BEGIN_ANEW, never=GRANTED),
}

# A duel costs nothing until its opponents are found; then it counts, and brings by chance what a win does.
TO_SERIES = "tap Home/Screen/Page/Race; wait 1"
ENTER = f"{TO_SERIES}; tap Enter"
WELCOME = f"{ENTER}; find Welcome/Screen 1m; wait 2"
QUALIFYING = f"{WELCOME}; tap Welcome/Screen/Content/Touch; find QualifyingResults/Screen 1m; wait 1"
TYRES = f"{QUALIFYING}; tap QualifyingResults/Screen/Continue; find Tires/Panel 1m"
AT_DRINKS = f"{TYRES}; tap Tires/Panel/Presets/Medium; tap Tires/Panel/Next; wait 1"
WITH_DRINK = f"{AT_DRINKS}; tap Slots/Left/Empty; wait 0.5"
RACE = f"{WITH_DRINK}; tap Drinks/Panel/Start; find Hud/Screen 30s; wait 8; until RiderB/Controls/CanvasGroup.Opacity 1"
FINISH = f"{RACE}; find RaceResults/Screen/Continue 20m"
RESULTS = f"{FINISH}; tap RaceResults/Screen/Continue; find DuelResults/Screen"
LEAVING = f"{RESULTS}; wait 2; tap DuelResults/Screen/Continue"
SLOW_SEARCH = f"delay FindPlayers 6; {ENTER}; find Matchmaking/Screen/Searching"
NEXT_DUEL = "tap-until Home/Screen/Page/Race 1m Loading/Next AdDrink/Card/Buttons/Close LeagueBoard/Screen/Continue"
DUEL = (r"CURRENCY\.Soft|INVENTORY|copies|SERIES|SEASON|RACE_PASS|CHALLENGES|RaceWins|TROPHIES|LEAGUE|BUDDIES|friends|"
        r"STATS\.(?!SprintsDuelPlayed)")
UNRIDDEN = rf"{DUEL}|STATS"  # who leaves before the finish has paid and lost, too
DUELS = {
    "series": TO_SERIES,
    "enter": ENTER,
    "enter-later": f"{ENTER}; wait 0.5",
    "enter-offline": f"{TO_SERIES}; network off; tap Enter; wait 2",
    "enter-and-close": f"{ENTER}; key Escape; wait 0.1; key Escape",
    "enter-too-poor": f"grant CURRENCY Currency=SOFT BaseAmount=0; {ENTER}",
    "search": f"{SLOW_SEARCH}; wait 1",
    "search-offline": f"{SLOW_SEARCH}; network off; wait 1",
    "found": f"{ENTER}; find Matchmaking/Screen/Matchup/Rival; wait 0.3",
    "found-late": f"{SLOW_SEARCH}; gone Matchmaking/Screen/Searching",
    "versus": f"{ENTER}; wait 3",
    "compare": f"{ENTER}; tap Compare; wait 1",
    "compare-offline": f"{ENTER}; find Compare; network off; tap Compare; wait 1",
    "welcome": WELCOME,
    "qualifying": QUALIFYING,
    "tyres": TYRES,
    "drinks": AT_DRINKS,
    "drink-chosen": WITH_DRINK,
    "drink-carried": f"{AT_DRINKS}; drag Drinks/Panel/List/Items/1 Slots/Right/Empty; wait 0.1",
    "grid": f"{WITH_DRINK}; tap Drinks/Panel/Start; find Hud/Screen 30s; wait 1",
    "race": f"{RACE}; wait 2",
    "attack": f"{RACE}; wait 40; tap RiderA/Controls/Push; wait 30; tap RiderA/Controls/Attack; wait 1",
    "fall": f"{RACE}; wait 30; fall A; wait 0.5",
    "pause": f"{RACE}; tap Hud/Screen/Pause; wait 0.5",
    "finish": FINISH,
    "results": RESULTS,
    "results-later": f"{RESULTS}; wait 2",
    "leaving": LEAVING,
    "leaving-later": f"{LEAVING}; wait 0.5",
    "home-again": f"{LEAVING}; {NEXT_DUEL}",
}
# Only a win leads past the league's board, and here on to the next series.
WINS = {
    "won": RESULTS,
    "board": f"{LEAVING}; find LeagueBoard/Screen/Continue; wait 0.5",
    "promotion": f"{LEAVING}; tap LeagueBoard/Screen/Continue; wait 2",
}
MOMENTS = MENU | TUTORIAL
MOMENTS |= {name: Moment("in-series", "", steps, DUEL if FINISH in steps else UNRIDDEN, (AT,)) for name, steps in DUELS.items()}
MOMENTS |= {name: Moment("near-promotion", "", steps, DUEL, (AT,)) for name, steps in WINS.items()}
# The first one is still being saved.
MOMENTS["second-duel"] = Moment(
    "in-series", f"{RESULTS}; delay SaveData 8; tap DuelResults/Screen/Continue; {NEXT_DUEL}",
    f"{ENTER}; find Matchmaking/Screen 20s", UNRIDDEN, (AT,))

# Each part of a weekend is open once the one before it has been ridden.
def session(name):
    tyres = f"{WEEKEND}; tap Sessions/{name}; find Tires/Panel 1m"
    start = f"""{tyres}; tap Tires/Panel/Presets/Medium; tap Tires/Panel/Next; wait 1; tap Drinks/Panel/Start;
        find Hud/Screen 30s; wait 2"""
    results = f"{start}; find RaceResults/Screen/Continue 30m; wait 1"
    return {
        "enter": f"{WEEKEND}; tap Sessions/{name}",
        "versus": f"{WEEKEND}; tap Sessions/{name}; wait 2",
        "tyres": tyres,
        "start": start,
        "ride": f"{start}; wait 1m",
        "results": results,
        "leaving": f"{results}; tap RaceResults/Screen/Continue; wait 0.3",
    }


SESSION = rf"{DUEL}|GRAND_PRIX.*Result|CURRENCY"
for player, name in {"before-qualifying": "Qualifying", "before-sprint": "Sprint", "before-main-race": "MainRace"}.items():
    MOMENTS |= {f"{name.lower()}-{place}": Moment(player, "", steps, SESSION, (AT,)) for place, steps in session(name).items()}

# --- Events ----------------------------------------------------------------------------------------------------------------

TWICE = "he taps twice"
ASKED = "RetryPopup/Card/Buttons/Retry"
TABLES_MEET = "buy-pack|take-gift|take-prize|tenth-upgrade|see-season-end|promotion|mainrace-leaving"
LEFT = "a service is missing|it took too long|There is no popup to ask"  # what was under way as the game ended
OFFLINE = f"no network|No internet connection|{LEFT}"
NEW_BOARD = "the player has no score on"
FAILING = "told to fail|User chose to retry"
EVENTS = {
    "twice": Event(TWICE),
    "escape": Event("key Escape"),
    "footer": Event("try tap Footer/Friends"),
    "header": Event("try tap Header/Profile"),
    "restart": Event("restart", complaints=LEFT),
    "quit": Event("quit"),
    "die": Event("die"),
    "offline-briefly": Event("network off", "wait 2", complaints=OFFLINE),
    "offline-longer": Event("network off", "wait 20", complaints=OFFLINE),
    "offline-until-asked": Event("network off", f"try tap-until {ASKED} 8m {{closers}}; wait 3", complaints=OFFLINE),
    "offline-restart": Event("network off; wait 1.5; restart; wait 5", complaints=OFFLINE),
    "offline-quit": Event("network off; wait 1.5; quit", complaints=OFFLINE),
    "slow-saves": Event("delay SaveData 8", "wait 9"),
    "slow-save-restart": Event("delay SaveData 20; wait 1.5; restart", complaints=LEFT),
    "slow-cloud": Event("delay Any 5", "wait 9"),
    "failing-saves": Event("fail SaveData 2", "wait 3", complaints=FAILING),
    "failing-cloud": Event("fail Any 5", "wait 3", complaints=FAILING),
    "played-elsewhere": Event("try forget GAME_STATE_MARK", "wait 2", "STATS|friends", "somebody else has written"),
    "signed-out": Event("sign-out", "wait 2", complaints="nobody is signed in|Player ID is null"),
    "turned-away": Event("turn-away on", "wait 8", complaints="can't be signed in|didn't sign in"),
    "midnight": Event("date 2026-07-04T00:00:01", "wait 2", DAY),
    "weekend-ends": Event("date 2026-07-06T00:00:01", "wait 2", DAY),
    "season-ends": Event("date 2026-07-13T00:00:01", "wait 2", SEASON, NEW_BOARD),
    "season-ends-offline": Event("network off; date 2026-07-13T00:00:01", "wait 20; network on; wait 40", SEASON,
                                 f"{OFFLINE}|{NEW_BOARD}"),
    "season-ends-slowly": Event("delay Any 6; date 2026-07-13T00:00:01", "wait 20", SEASON, NEW_BOARD),
    "new-pack": Event("grant BOOSTER BoosterID=0 Amount=1", "wait 1", f"{PACK}|packs"),
    # Only testers get one so early, and it may wait for the next start.
    "second-pack": Event("grant BOOSTER BoosterID=0 Amount=1", "tap-until Home/Screen/Page/Race 15m {closers}; restart",
                         f"{PACK}|packs", moments="^first-"),
    # It still counts for the duel in which it ends.
    "boost-ends": Event("grant SOFT_TEMP_MODIFIER Multiplier=2 DurationInMinutes=1; advance 61s", "wait 2",
                        "MODIFIERS|CHALLENGES|coins without prizes"),
}
# There is no game without some tables: tools/missing_trial.py.
NEEDED = {"BALANCING", "BIKEPARTS", "BIKES", "PILOTS", "SEASONS", "SERIES", "TRACKS"}
EVENTS |= {
    f"without-{table.stem}": Event(f'publish {table.stem} "{{ no table"; restart', complaints="", moments=TABLES_MEET,
                                   comes_first=True)
    for table in sorted((ROOT / "content/resources").glob("*.json"))
    if table.stem not in NEEDED
}

# --- The way Home ----------------------------------------------------------------------------------------------------------

CLOSERS = " ".join("""
    EconomyPopups/Screen/Reward NotEnough/Card/Buttons/Close Purchase/Card/Buttons/Close
    Drink/Card/Buttons/Close Rider/Card/Buttons/Close Part/Card/Buttons/Close AdStreak/Card/Buttons/Close
    AdDrink/Card/Buttons/Close AdCoins/Card/Buttons/Close Boost/Card/Buttons/Continue SeasonEnd/Collect
    ProfileLooks/Card/Buttons/Close DeleteProfile/Card/Buttons/Keep AddFriend/Card/Buttons/Close Question/Card/Buttons/No
    Comparison/Card/Buttons/Close TestAdvertisement/Close WebView/Close Wheel/Screen/Page/Collect Help/Close
    Packs/Screen/Page/Reveal/Skip Packs/Screen/Page/Touch CardPopups/Screen/Rider Pause/Screen/Page/Card/Continue
    RaceResults/Screen/Continue DuelResults/Screen/Continue LeagueBoard/Screen/Continue Loading/Next
    Series/Popups/Welcome/Card/Buttons/Continue Weekend/Header/Close GrandPrix/Screen/Page/Header/Close
    Settings/Screen/Page/Header/Close Profile/Screen/Page/Header/Close Bikes/Screen/Page/Header/Back
    Series/Screen/Page/Header/Close RacePass/Screen/Page/Header/Back Wheel/Screen/Page/Header/Back
    OlderGame/Card/Buttons/TakeBack Frames/Highlight Garage/Screen/Pack/Open Bikes/Screen/Page/Ride
    FirstRace/Screen/Rival/Go FirstRace/Screen/Grid/Go FirstRace/Screen/Results/Go Welcome/Screen/Go Footer/Home
""".split())
GO_HOME = f"tap-until Home/Screen/Page/Race 15m {ASKED} {CLOSERS}"
# What covers the page late comes while he is there.
AT_HOME = f"{GO_HOME}; wait 1; {GO_HOME}; check-menu; {GO_HOME}"
HOME, AGAIN = "he is at home", "he is at home again"
CALM = "network on; turn-away off; delay Any 0; delay SaveData 0; delay FindPlayers 0; fail Any 0; fail SaveData 0"
END = f"""{AT_HOME}; try save; wait 1; {GO_HOME}; say "{HOME}"; print-cloud; restart; {AT_HOME}; say "{AGAIN}";
    print-cloud; quit"""


def steps_in(text):
    return [step.strip() for step in text.split(";") if step.strip()]


def script_of(steps):
    return "".join(f"{step}\n" for step in steps_in(steps))


def tried(steps):
    """They may fail."""
    return "; ".join(f"try {step}" for step in steps_in(steps))


def lives_of(moment, event, when):
    """The scripts of a pair: a second one if the event ends the game."""
    player = PLAYERS[moment.player]
    deed, steps, end = moment.deed, event.steps, event.end.format(closers=CLOSERS)
    if event.comes_first:
        meeting = tried(f"{moment.way}; {deed}")
        return [script_of(f"date {player.date}; {steps}; {player.begin}; {meeting}; {CALM}; {moment.then}; {END}")]
    if steps == TWICE:
        deed, steps = "tap-twice ".join(deed.rsplit("tap ", 1)), ""
    ends_game = steps.endswith(("quit", "die"))
    if when == BEFORE:
        deed = "" if ends_game else f"wait 0.4; {tried(deed)}"
        meeting = f"{steps}; {deed}"
    else:
        meeting = f"{deed}; {'wait 0.5' if when == AFTER else ''}; {steps}"
    first = f"date {player.date}; {player.begin}; {moment.way}; {meeting}"
    last = f"{end}; {CALM}; {moment.then}; {END}"
    date = re.findall(r"date \S+", first)[-1]
    return [script_of(first), script_of(f"{date}; {last}")] if ends_game else [script_of(f"{first}; {last}")]


# --- What he has -----------------------------------------------------------------------------------------------------------

WIN = 2 * json.loads((ROOT / "content/resources/SERIES.json").read_text())[0]["EntryCost"]  # coins, in the first series
# These change by themselves, and nobody misses them.
FLEETING = re.compile("MARK|^ID$|RECENT_OPPONENTS|LastResetCheckTime|LatestCheckTime|HasJustLost|CurrentPlayerTier|DailyShop|"
                      "JoinedDate|GrandPrixID")


def leaves(value, path):
    """Each number and text of a record, by its path."""
    if isinstance(value, list):
        value = {part["ID"] if isinstance(part, dict) and "ID" in part else i: part for i, part in enumerate(value)}
    if not isinstance(value, dict):
        return {path: value}
    return {leaf: text for name, part in value.items() for leaf, text in leaves(part, f"{path}.{name}").items()}


def records_in(said):
    """What the cloud has of him, as it was printed."""
    found = {}
    for name, text in re.findall(r"^GAME_STATE_(\w+): (.*)$", said, re.M):
        record = json.loads(text)
        found |= leaves(record, name)
        if name == "INVENTORY":
            found["copies of all cards"] = sum(item["Duplicates"] for item in record["Items"])
            found["packs"] = len(record["WaitingBoosters"])
    if "CURRENCY.Soft" in found:
        found["packs"] += found["STATS.BoosterOpened"]
        found["coins without prizes"] = found["CURRENCY.Soft"] - WIN * found["STATS.SprintsDuelWins"]
    return {path: value for path, value in found.items() if not FLEETING.search(path)}


def records_at(place, outcome):
    return records_in(outcome.said.partition(f"{place}\n")[2].partition(AGAIN)[0]) | {"friends": outcome.friends}


# --- Playing ---------------------------------------------------------------------------------------------------------------


def play_lives(lives, device, player):
    """What the games said, and why one of them failed."""
    settings = device / "settings.json"  # the game keeps its own there as well
    device.mkdir(exist_ok=True)
    own = json.loads(settings.read_text()) if settings.exists() else player.settings
    settings.write_text(json.dumps(own | {"Cloud": {"Store": str(device.parent / "Store.db")}}))
    said = ""
    for i, life in enumerate(lives, 1):
        script = device.parent / f"{i}.txt"
        script.write_text(life)
        played = play("--seed", "1", "--data", device, "--script", script, longest=LONGEST_PLAY)
        said += played.stderr if played else ""
        if failure := failure_of(played):
            return said, re.sub(r"(tap-until \S+ \S+) [^)]*", r"\1 ...", failure)
    return said, None


def device_of(folder, number):
    return folder / f"device{number}"


def make_player(name, folder):
    """A folder with his devices and their cloud."""
    player = PLAYERS[name]
    home = folder / name
    home.mkdir()
    first = ""
    for i, steps in enumerate(player.devices):
        if not steps:
            continue
        life = script_of(f"date {player.date}; {steps.replace('{first}', first)}; wait 2; quit")
        said, failure = play_lives([life], device_of(home, i), player)
        if failure:
            sys.exit(f"{name}: {failure}")
        if known := re.search(r'^GAME_STATE_ID: "(\w+)"$', said, re.M):
            first = known[1]


class Outcome(typing.NamedTuple):
    said: str  # by the log
    failure: str  # why it ended early, if it did
    friends: list  # who is whose friend, has asked or blocked whom


def friends_in(store):
    if not store.exists():
        return []
    with contextlib.closing(sqlite3.connect(store)) as database:
        return database.execute("SELECT account, other, kind FROM relations ORDER BY account, other, kind").fetchall()


def play_moment(lives, name, players, folder):
    player = PLAYERS[name]
    shutil.copytree(players / name, folder)
    said, failure = play_lives(lives, device_of(folder, range(len(player.devices))[player.plays_on]), player)
    (folder / "log").write_text(said)
    return Outcome(said, failure, friends_in(folder / "Store.db"))


def differences(found, expected, ignored):
    """What isn't there is nothing: a weekend's race pass is written once it was shown."""
    return {
        path: f"{path} is {found.get(path)}, not {expected.get(path)}"
        for path in sorted(found.keys() | expected.keys())
        if (found.get(path) or 0) != (expected.get(path) or 0) and not re.search(ignored, path)
    }


def shortened(problems):
    texts = list(problems.values())
    return "; ".join(texts[:3]) + (f" and {len(texts) - 3} more" if len(texts) > 3 else "")


def problems_of(moment, event, outcome, ends):
    """What is wrong with a pair. The ends are what he has without the deed, and what it brings."""
    if outcome.failure:
        return [outcome.failure]
    here, again = records_at(HOME, outcome), records_at(AGAIN, outcome)
    complaints = [line for line in outcome.said.splitlines() if line.startswith(("exception:", "error:"))]
    problems = [line for line in complaints if not re.search(event.complaints, line)]
    # A pack waits for tables that can fill it, which is decided anew at each start.
    if changed := differences(again, here, PACK if event.comes_first else NOTHING):
        problems.append(f"after a restart {shortened(changed)}")
    without, done = ends
    gaps = [differences(here, without, event.changes), differences(here, done, f"{event.changes}|{moment.by_chance}")]
    if all(gaps):
        problems.append(shortened(min(gaps, key=len)))
    return problems


def pairs_like(patterns):
    for moment_name, moment in MOMENTS.items():
        for event_name, event in EVENTS.items():
            if re.search(moment.never, event_name) or not re.search(event.moments, moment_name):
                continue
            event = event._replace(changes=f"{event.changes}|{moment.otherwise.get(event_name, NOTHING)}")
            for when in moment.whens if event.steps != TWICE and not event.comes_first else (AT,):
                name = f"{moment_name}/{event_name}/{when}"
                if not patterns or any(fnmatch.fnmatch(name, f"{pattern}*") for pattern in patterns):
                    yield name, moment_name, event, when


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument("pairs", nargs="*", metavar="MOMENT/EVENT/WHEN")
    parser.add_argument("--jobs", type=int, default=os.cpu_count())
    options = parser.parse_args()
    pairs = list(pairs_like(options.pairs))
    names = list(dict.fromkeys(moment for _, moment, _, _ in pairs))
    folder = pathlib.Path(tempfile.mkdtemp(prefix="meetings-"))
    players = folder / "players"
    players.mkdir()

    def play_calmly(name, deed):
        moment = MOMENTS[name]._replace(deed=deed)
        place = folder / f"{name} {'calmly' if deed else 'left out'}"
        outcome = play_moment(lives_of(moment, Event(""), AT), moment.player, players, place)
        if outcome.failure:
            sys.exit(f"{name} fails also when nothing happens: {outcome.failure}")
        return records_at(HOME, outcome)

    def meet(pair):
        name, moment_name, event, when = pair
        moment, place = MOMENTS[moment_name], folder / name.replace("/", " ")
        outcome = play_moment(lives_of(moment, event, when), moment.player, players, place)
        problems = problems_of(moment, event, outcome, ends[moment_name])
        if not problems:
            shutil.rmtree(place)
        return name, problems

    with concurrent.futures.ThreadPoolExecutor(options.jobs) as pool:
        list(pool.map(lambda player: make_player(player, players), {MOMENTS[name].player for name in names}))
        without = pool.map(lambda name: play_calmly(name, ""), names)
        done = pool.map(lambda name: play_calmly(name, MOMENTS[name].deed), names)
        ends = dict(zip(names, zip(without, done)))
        fallen_short = 0
        for name, problems in pool.map(meet, pairs):
            if problems:
                fallen_short += 1
                print(f"tools/meetings_trial.py {name}", *problems, sep="\n    ", flush=True)
    print(f"{len(pairs)} pairs, {fallen_short} fell short" + (f"; their logs are in {folder}" if fallen_short else ""))
    if not fallen_short:
        shutil.rmtree(folder)
    return bool(fallen_short)


if __name__ == "__main__":
    sys.exit(main())
