"""What the player collects: riders, bikes, parts and drinks, and how they grow."""

from collections import Counter
from math import ceil, floor

from names import DRINKS, PART_MODELS, RIDERS, SERIES, TEAMS, TEXTS

RARITIES = ("COMMON", "RARE", "EPIC", "LEGENDARY")
LEVELS = 10
GROWTH = 1.12  # of a stat with each level: 2.8 times as much at the last

RIDER_STATS = ("QUALIFICATION", "RACE_START", "OVERTAKING", "DEFENDING", "STAMINA")
STRENGTHS = (2, 1, 0, -1, -2)  # of a rider who has learned all, beginning with another stat on each of his cards
CHARACTER = 3  # times as far apart are those of a beginner in the first series
CHARACTER_LEFT = 0.85  # of what that is above 1, in each later series

PART_STATS = {
    "ENGINE": ("SPEED", "TIRE_DEGRADATION"),
    "GEARBOX": ("SPEED", "BRAKING"),
    "BRAKES": ("BRAKING", "STABILITY"),
    "SUSPENSION": ("CORNERING", "TIRE_DEGRADATION"),
    "CHASSIS": ("CORNERING", "STABILITY"),
    "ELECTRONICS": ("STABILITY", "SPEED"),
}
PART_TYPES = tuple(PART_STATS)

NUMBER_WITHOUT_RIDER = 22


def bike_stats(serie):
    """What six parts of its series, the plainest of each kind, add up to at their first level."""
    plainest = {row["BikePartType"]: row for row in reversed(bike_parts()) if row["SerieID"] == serie}
    stats = Counter()
    for kind in PART_TYPES:
        stats.update(plainest[kind]["Stats"])
    return dict(stats)


def bikes():
    return [{
        "ID": i, "Rarity": "LEGENDARY", "AssetName": f"IMG_BIKES[{i}]",
        "SideAssetName": f"IMG_SIDE_BIKES[{i}]", "TeamAssetName": f"IMG_TEAMS[{i}]",
        "SerieID": i, "NameKey": f"Team.{i}", "ModelNameKey": f"Team.{i}",
        "VehiculeDataName": "Racer", "LiveryName": team.name, "Color": team.main,
        "MainMenuColors": [team.main, team.second], "GarageWallsColors": [team.main, team.accent],
        "SubColors": [team.second, team.accent], "Stats": bike_stats(i),
    } for i, team in enumerate(TEAMS, 1)]


def rider_stats(rider, serie, rarity):
    """At his first level, and how each grows. Around 8.5 in the first series; who has half a point less there has it
    in another stat."""
    character = 1 + (CHARACTER - 1) * CHARACTER_LEFT ** (serie - 1)
    stats, weights = {}, {}
    for place, stat in enumerate(RIDER_STATS):
        mean = 8.5 + serie + rarity
        half = floor(mean) if (place + rider) % 2 else ceil(mean)
        strength = STRENGTHS[(place - rider + 2 * rarity) % len(STRENGTHS)]
        stats[stat] = half + round(strength * character)
        # What he can't do he learns fastest.
        weights[stat] = round(GROWTH * ((half + strength) / stats[stat]) ** (1 / (LEVELS - 1)), 4)
    return stats, weights


def pilots():
    numbers = [n for n in range(1, 26) if n != NUMBER_WITHOUT_RIDER]
    rows = []
    for rarity, kind in enumerate(RARITIES):
        for i, (first, last, country) in enumerate(RIDERS):
            team = i // 2 + 1
            serie = (team - 1 + 3 * rarity) % SERIES + 1
            stats, weights = rider_stats(i, serie, rarity)
            picture = f"{first}_{last}".replace(" ", "_")
            rows.append({
                "ID": rarity * len(RIDERS) + i + 1, "Rarity": kind, "SerieID": serie,
                "AssetAddress": f"IMG_RIDER_{kind}[{picture}]", "Country": country,
                "FirstName": first, "LastName": last,
                "ShortName": f"{first[0]} {last.replace(' ', '')[:3].upper()}",
                "Number": str(numbers[i]), "NumberID": numbers[i], "TeamID": team,
                "TireDegradationMultiplier": 1, "Stats": stats,
                "StatsWeight": weights,
            })
    return rows


def part(part_id, kind, rarity, serie, name):
    key = f"Part.{part_id}"
    TEXTS[key] = name
    total = round(2 * (7.5 + serie + 0.9 * rarity))
    first, second = PART_STATS[kind]
    stats = {first: ceil(total / 2), second: floor(total / 2)}
    return {"ID": part_id, "BikePartType": kind, "Rarity": RARITIES[rarity], "NameKey": key,
            "SerieID": serie, "Stats": stats, "StatsWeight": dict.fromkeys(stats, GROWTH)}


def bike_parts():
    rows = []
    for serie in range(1, SERIES + 1):
        # From the second series on, each kind moves on by one type with each series.
        kinds = (0,) * 6 if serie == 1 else (0, 0, 1, 1, 2, 3)
        for i, kind in enumerate(PART_TYPES):
            rarity = kinds[(i - serie) % len(kinds)]
            rows.append(part((i + 1) * 100 + serie - 1, kind, rarity, serie,
                             f"{TEAMS[serie - 1].sponsor} {PART_MODELS[kind]}"))
    for i, (kind, rarity) in enumerate(zip(PART_TYPES, (1, 2, 1, 3, 2, 1))):
        rows.append(part((i + 1) * 100 + 50, kind, rarity, 1,
                         f"{TEAMS[0].sponsor} {PART_MODELS[kind]} R"))
    return sorted(rows, key=lambda row: row["ID"])


def drinks():
    # Three of each rarity. None helps in a qualifying, which is over when drinks are chosen.
    stats = ("STAMINA", "SPEED", "CORNERING", "BRAKING", "RACE_START", "OVERTAKING",
             "DEFENDING", "STABILITY", "STAMINA", "SPEED", "CORNERING", "OVERTAKING")
    places = (0, 1, 0, 1, 1, 2, 2, 2, 3, 3, 3, 0)
    strength = (3, 5, 7, 10)
    return [{
        "ID": i + 1, "Rarity": RARITIES[places[i]], "AssetName": f"IMG_DRINKS[{i + 1}]",
        "SerieID": 1, "NameKey": f"Drink.{i + 1}", "Stats": {stats[i]: strength[places[i]]},
    } for i in range(len(DRINKS))]


def in_round_figures(price):
    """Two of them, as on a price tag."""
    return int(float(f"{price:.2g}"))


def progression():
    copies = (2, 4, 6, 10, 15, 22, 32, 46, 66)  # of a common card
    costs = (200, 450, 950, 2000, 4000, 7500, 13500, 24000, 40000)
    factors = (1, 1.4, 1.85, 2.1)
    return [{"Level": level, "ProgressionByRarity": {
        kind: {"Duplicates": max(1, round(count * (2 / 3) ** rarity)),
               "Cost": in_round_figures(cost * factors[rarity])}
        for rarity, kind in enumerate(RARITIES)}}
        for level, (count, cost) in enumerate(zip(copies, costs), 2)]


def tables():
    return {"BIKES": bikes(), "PILOTS": pilots(), "BIKEPARTS": bike_parts(), "DRINKS": drinks(),
            "PROGRESSION_DATA": progression()}
