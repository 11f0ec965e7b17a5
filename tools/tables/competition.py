"""Where the player races: series, weekends and leagues."""

from datetime import datetime, timedelta, timezone

from circuits import CIRCUITS
from names import SERIES
from rewards import boost, booster

FIRST_SEASON = datetime(2026, 6, 29, tzinfo=timezone.utc)
SEASON = timedelta(days=14)
# The series with which each circuit comes, in the order of their IDs.
TRACK_SERIES = (1, 1, 1, 2, 4, 5, 7, 9)
TRACKS = range(1, len(TRACK_SERIES) + 1)

# Light and deep tone of each series: around the wheel, from the harbour's green to the crown's gold.
COLOURS = (
    ("#4FD18B", "#0E5C3A"), ("#35C6C9", "#0B4F5E"), ("#3FA2F2", "#123E7C"), ("#5B7CF7", "#22308A"),
    ("#8A6BF5", "#3C2390"), ("#B95BE8", "#571C80"), ("#E054B4", "#76195C"), ("#EF4F73", "#7F1733"),
    ("#F26B3F", "#86290F"), ("#F59331", "#8A430A"), ("#D7DCE6", "#4A5366"), ("#FFCF4A", "#8C5A00"),
)


def series():
    costs = (100, 150, 225, 325, 450, 600, 800, 1000, 1250, 1500, 1800, 2200)
    losses = (-4, -6, -8, -9, -10, -11, -12, -13, -14, -15, -16, -16)
    trophies = [*range(100, 601, 50), 1000]
    scores = (195, 275, 338, 370, 420, 465, 508, 565, 625, 690, 760, 820, 1000)
    features = {3: "METEO", 4: "CRASH", 6: "MULTI_DECK"}
    drops = (0.55, 0.25, 0.13, 0.07)
    newest_first = sorted(TRACKS, key=lambda track: (TRACK_SERIES[track - 1], track), reverse=True)
    rows = []
    for i in range(SERIES):
        serie = i + 1
        light, deep = COLOURS[i]
        rows.append({
            "ID": serie, "NameKey": f"Series.{serie}", "DescKey": f"Series.{serie}.Description",
            "EntryCost": costs[i], "CostInflation": 1 + 0.25 * i, "RewardInflation": 1 + 0.25 * i,
            "WinTrophy": 20, "LoseTrophy": losses[i], "MaxTrophy": trophies[i],
            "TrophyToUnlock": sum(trophies[:i]),
            "RecommendedTeamScoreRange": {"Min": scores[i], "Max": scores[i + 1]},
            # Who enters a series sees what is new there first.
            "TrackIDs": [track for track in newest_first if TRACK_SERIES[track - 1] <= serie],
            "UnlockedTrackIDs": [track for track in TRACKS if TRACK_SERIES[track - 1] == serie],
            "GradientColor": [light, deep], "LightColor": light, "HexaColor": light,
            "DropRates": list(drops[:serie]),
            **({"UnlockedFeature": features[serie]} if serie in features else {}),
        })
    return rows


def grand_prix():
    """Friday to Sunday of each season's first week, for three years."""
    rows = []
    for season in range(3 * 26):
        friday = FIRST_SEASON + season * SEASON + timedelta(days=4)
        track = TRACKS[season % len(TRACKS)]
        rows.append({
            "ID": season + 1, "NameKey": f"Track.{track}", "TrackID": track,
            "StartTimeStr": f"{friday:%Y-%m-%d}T12:00:00Z",
            "EndTimeStr": f"{friday + timedelta(days=2):%Y-%m-%d}T23:59:59Z",
            "BackgroundKey": f"ENV_{CIRCUITS[track - 1].room.upper()}_BACKGROUND",
            "LeaderboardKey": f"GRAND_PRIX_{season + 1}",
        })
    return rows


def leagues():
    hard = (20, 35, 50, 70, 95, 120)
    colours = (("#A68A64", "#4A3B28"), ("#8F9BAA", "#353D48"), ("#E2574C", "#6E1E18"),
               ("#38B6D8", "#0F4A63"), ("#9B6BF2", "#40218A"), ("#FFCF4A", "#8C5A00"))
    return [{
        "ID": i, "NameKey": f"League.{i}", "IconAddress": f"LEAGUE_ICON_{i}",
        "AssetBonusPercentage": 5 * i, "LeaderboardKey": f"LEAGUE_{i}", "TopCutPlayers": 5,
        "GradientColor": list(colours[i]),
        "Reward": {"Type": "CURRENCY", "Currency": "HARD", "BaseAmount": hard[i]},
        # The first five of the lowest league begin the next season with a lead.
        "TopCutReward": booster(min(i, 4)) if i > 0 else boost("RP", 2, 60),
    } for i in range(len(hard))]


def tips():
    """What is advised after a duel: the text, for which result, when, and how important it is.

    A defeat is explained by what cost most: who gives no orders keeps all his strength, the wrong tyres are worn out
    at the flag while the right ones still have some life, and who hardly attacks does it half as often as his rival, or
    less. What remains are better rivals and a bad place on the grid. On worn-out tyres an attack on the
    last lap would have been no help.

    Who rides the same way all evening shouldn't read the same advice all evening. How far the four riders lie apart and
    how much strength is left are different each time, so they choose among the texts that fit."""
    no_attacks = ("ATTACK_RATIO", "LESS_OR_EQUAL", 0.5)
    worn_tyres = ("TYRE_REMAINING_PERCENT", "LESS", 5)
    good_tyres = ("TYRE_REMAINING_PERCENT", "GREATER_OR_EQUAL", 5)
    no_orders = ("STAMINA_PERCENT", "GREATER", 60)
    no_drinks = ("DRINKS_COUNT", "EQUAL", 0)
    exhausted = ("STAMINA_REACHED_ZERO", "EQUAL", 1)

    def closer_than(percent):
        return "GAP_PERCENT", "LESS", percent

    def further_than(percent):
        return "GAP_PERCENT", "GREATER", percent

    def less_strength_than(percent):  # at the flag: who recovers in time has done well
        return "STAMINA_PERCENT", "LESS", percent

    # The first one that fits and wasn't given lately counts.
    rules = (
        (4, "LOSE", (no_orders, closer_than(2.4))),
        (3, "LOSE", (worn_tyres,)),
        (24, "LOSE", (worn_tyres,)),
        (5, "LOSE", (no_orders, no_attacks)),
        (1, "LOSE", (good_tyres, no_attacks, closer_than(0.7))),
        (7, "LOSE", (no_attacks, no_drinks, less_strength_than(12))),
        (28, "LOSE", (good_tyres, no_attacks, ("STAMINA_PERCENT", "GREATER", 16), closer_than(2.3))),
        (5, "LOSE", (good_tyres, no_attacks, closer_than(2.3))),
        (10, "LOSE", (exhausted, further_than(2.5))),
        (7, "LOSE", (exhausted, no_drinks, closer_than(1.1))),
        (27, "LOSE", (exhausted, less_strength_than(12))),
        (22, "LOSE", (exhausted, less_strength_than(15))),
        (2, "LOSE", (exhausted, less_strength_than(18))),
        (26, "LOSE", (exhausted, less_strength_than(21))),
        (16, "LOSE", (exhausted, less_strength_than(30))),
        (6, "LOSE", (("TYRE_REMAINING_PERCENT", "GREATER", 70),)),
        (7, "LOSE", (no_drinks, closer_than(1))),
        (10, "LOSE", (further_than(1.5),)),
        (15, "WIN", (good_tyres, closer_than(0.9))),
        (8, "WIN", (further_than(2.7), less_strength_than(14))),
        (9, "WIN", (("HAS_FASTEST_LAP", "EQUAL", 1),)),
        (12, "WIN", (worn_tyres, closer_than(1.8))),
        (24, "WIN", (worn_tyres,)),
        (16, "WIN", (exhausted, less_strength_than(10))),
        (27, "WIN", (exhausted, less_strength_than(13))),
        (11, "WIN", (exhausted, less_strength_than(16))),
        (22, "WIN", (exhausted, less_strength_than(19))),
        (26, "WIN", (exhausted, less_strength_than(23))),
        (13, "WIN", (no_attacks, less_strength_than(12))),
        (17, "WIN", (("TYRE_REMAINING_PERCENT", "GREATER", 12), closer_than(2.1))),
        (14, "WIN", (("STAMINA_PERCENT", "GREATER", 50),)),
        (28, "WIN", (no_attacks, closer_than(1.7))),
        (25, "WIN", (closer_than(2.3),)),
    )
    # What else counts in a series, from the start in the first one on.
    of_series = range(18, 26)

    def rows_of(serie):
        return *rules, (of_series[(serie - 1) % len(of_series)], "ANY", ())

    return [{
        "ID": serie,
        "Tips": [
            {
                "ID": number, "Result": result, "Priority": -place,
                "Conditions": [
                    {"Metric": metric, "Operator": operator, "Value": value}
                    for metric, operator, value in conditions
                ],
            }
            for place, (number, result, conditions) in enumerate(rows_of(serie))
        ],
    } for serie in range(1, SERIES + 1)]


def tables():
    return {"SERIES": series(), "GRAND_PRIX": grand_prix(), "LEAGUES": leagues(),
            "LEAGUES_PARAMS": {"ActiveSeparation": False}, "TIPS": tips()}
