"""Race passes, challenges and the wheel."""

from names import SERIES


def currency(kind, amount):
    return {"Type": "CURRENCY", "Currency": kind, "BaseAmount": amount}


def booster(pack):
    return {"Type": "BOOSTER", "BoosterID": pack, "Amount": 1}


def drink(drink_id, amount=1):
    return {"Type": "DRINK", "DrinkID": drink_id, "Amount": amount}


def boost(gain, multiplier, minutes):
    """More coins ("SOFT"), race points ("RP") or trophies ("TROPHY") for some time."""
    return {"Type": f"{gain}_TEMP_MODIFIER", "Multiplier": multiplier, "DurationInMinutes": minutes,
            "Amount": 1}


def race_pass():
    """Three levels bring about two packs and 1,000 coins, every tenth a better pack."""
    best = {9: 1, 19: 2, 29: 3, 39: 4}
    boosts = {7: boost("SOFT", 1.5, 30), 16: boost("RP", 1.5, 30), 25: boost("TROPHY", 1.5, 30),
              37: boost("SOFT", 2, 60)}
    levels = []
    for i in range(40):
        free, premium = (
            (currency("SOFT", 500), booster(0)),
            (drink(1 + i // 3 % 6), currency("SOFT", 500)),
            (booster(0), currency("HARD", 5)),
        )[i % 3]
        if i in best:
            premium = booster(best[i])
        elif i % 10 == 4:
            premium = currency("PREMIUM_WHEEL_SPIN", 1)
        elif i in boosts:
            premium = boosts[i]
        levels.append({"ID": i, "PointToUnlock": 30 + i, "FreeReward": free,
                       "PremiumReward": premium})
    return [{"ID": 0, "racePassLevels": levels}]


def grand_prix_race_pass():
    """80 points are a perfect weekend: 14 of the qualifying, 21 of the sprint, 45 of the race."""
    rewards = (
        (currency("SOFT", 500), drink(3)), (currency("HARD", 5), currency("SOFT", 500)),
        (booster(0), drink(4)), (currency("SOFT", 1000), currency("HARD", 10)),
        (booster(1), drink(6)), (currency("SOFT", 1500), currency("PREMIUM_WHEEL_SPIN", 1)),
        (currency("HARD", 20), booster(1)), (booster(2), currency("SOFT", 2500)),
    )
    return [{"ID": 1, "racePassLevels": [
        {"ID": i, "PointToUnlock": 10, "FreeReward": free, "PremiumReward": premium}
        for i, (free, premium) in enumerate(rewards)]}]


# What is reported when the player does something: action, objective and conditions. Each goal and amount
# has a text of its own, in content/texts/LANGUAGE/Challenges.json.
GOALS = {
    "Play": ("Play", "Race", ()),
    "Win": ("Win", "Race", ()),
    "WinStreak": ("Win", "Race", ()),
    "Finish": ("Complete", "Race", ()),
    "Coins": ("Collect", "Currencies", (("CurrencyTypeCondition", "CurrencyType", "SOFT"),)),
    "Gems": ("Collect", "Currencies", (("CurrencyTypeCondition", "CurrencyType", "HARD"),)),
    "RacePoints": ("Collect", "RacePoints", ()),
    "Packs": ("Open", "Booster", ()),
    "Riders": ("Upgrade", "Pilot", ()),
    "Parts": ("Upgrade", "Part", ()),
    "Boosts": ("Use", "Boost", ()),
    "Wheel": ("Spin", "Wheel", ()),
    "Advertisements": ("Watch", "Ad", ()),
    "DailyChallenges": ("Complete", "Challenge",
                        (("ChallengeTypeCondition", "ChallengeType", "Daily"),)),
    "Login": ("Login", None, ()),
}

# Goal, amount, tickets. Each can be finished on its day.
DAILY = (
    ("Play", 3, 10), ("Play", 5, 15), ("Play", 8, 25), ("Win", 1, 10), ("Win", 2, 15),
    ("Win", 4, 30), ("WinStreak", 2, 20), ("Finish", 4, 10), ("Finish", 7, 20),
    ("Coins", 1500, 10), ("Coins", 4000, 20), ("RacePoints", 60, 15), ("RacePoints", 150, 30),
    ("Packs", 1, 10), ("Packs", 3, 25), ("Riders", 1, 20), ("Parts", 1, 20), ("Boosts", 2, 15),
    ("Wheel", 1, 10), ("DailyChallenges", 4, 30),
)
SEASON = (
    ("Play", 30, 60), ("Play", 60, 100), ("Play", 90, 150), ("Win", 15, 70), ("Win", 30, 110),
    ("Win", 45, 150), ("WinStreak", 3, 70), ("WinStreak", 4, 100), ("WinStreak", 5, 150),
    ("Finish", 40, 60), ("Finish", 80, 110), ("Coins", 25000, 60), ("Coins", 60000, 100),
    ("Coins", 120000, 150), ("Gems", 60, 70), ("Gems", 150, 120), ("RacePoints", 800, 70),
    ("RacePoints", 1600, 110), ("RacePoints", 2400, 150), ("Packs", 15, 60), ("Packs", 35, 120),
    ("Riders", 5, 80), ("Parts", 12, 100), ("Boosts", 12, 60), ("Boosts", 25, 100), ("Wheel", 7, 60),
    ("Advertisements", 10, 60), ("DailyChallenges", 20, 80), ("DailyChallenges", 40, 130),
    ("Login", 7, 80),
)


def text_key(goal, amount):
    return f"Challenge.{goal}.{amount}"


def challenges(kind, rows):
    items = []
    for i, (goal, amount, tickets) in enumerate(rows, 1):
        action, objective, conditions = GOALS[goal]
        items.append({
            "ID": i, "Type": kind, "Action": action,
            "Target": {"Objective": objective, "Conditions": [
                {"Type": name, "Name": name, member: value} for name, member, value in conditions]},
            "LocalizationKey": text_key(goal, amount), "Amount": amount,
            "ChallengeCoinsAmount": tickets, "Consecutive": goal == "WinStreak",
        })
    return {"Items": items}


def weighted(weight, reward):
    return {**reward, "Weight": weight}


def wheel():
    """The wheel of series 0 is that of a player who has none yet."""
    series = []
    for serie in range(SERIES + 1):
        own = max(serie, 1)
        rider = {"Type": "PILOT", "PilotID": 2 * own - 1, "Amount": 3}
        part = {"Type": "BIKEPART", "BikePartID": 100 + own - 1, "Amount": 3}
        series.append({
            "SeriesID": serie,
            "Free": {
                "Rewards": [weighted(30, currency("SOFT", 200)), weighted(25, currency("SOFT", 400)),
                            weighted(15, drink(1)), weighted(15, drink(3)), weighted(10, part),
                            weighted(10, rider), weighted(10, boost("RP", 1.5, 30))],
                "RareRewards": [weighted(50, booster(0)), weighted(30, currency("HARD", 5)),
                                weighted(20, currency("PREMIUM_WHEEL_SPIN", 1))],
            },
            "Paid": {
                "Rewards": [weighted(30, currency("SOFT", 800)),
                            weighted(25, currency("SOFT", 1500)), weighted(15, drink(5, 2)),
                            weighted(15, drink(7)), weighted(10, {**part, "Amount": 8}),
                            weighted(10, {**rider, "Amount": 8}),
                            weighted(10, boost("SOFT", 2, 60))],
                "RareRewards": [weighted(50, booster(1)), weighted(30, currency("HARD", 20)),
                                weighted(20, booster(2))],
            },
        })
    return {"SlotsCount": 6, "RareRewardSlots": 2, "Series": series}


def tables():
    return {
        "RACE_PASSES": race_pass(),
        "GRAND_PRIX_RACE_PASSES": grand_prix_race_pass(),
        # Each season's pass has the same levels.
        "PREVIOUS_RACE_PASSES": race_pass()[0]["racePassLevels"],
        "CHALLENGES_DAILY": challenges("Daily", DAILY),
        "CHALLENGES_SEASON": challenges("Season", SEASON),
        "WHEEL_SPIN": wheel(),
        "AD_STREAK_MENU_REWARD": [currency("SOFT", 300), currency("HARD", 5), booster(0)],
    }
