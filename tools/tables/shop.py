"""What the shop sells, and for what. Coins grow with the series, prices don't: nothing may sell gems
or tickets for coins."""

from cards import RARITIES, drinks
from names import SERIES
from rewards import booster, currency, drink

DRINK_PRICES = dict(zip(RARITIES, (60, 150, 350, 800)))  # coins for one


def offers(*rows):
    """Each is what it brings, in what it is paid, how much, and how often it is sold, if that is counted."""
    return {"Items": [
        {"ID": i, "Amount": times[0] if times else 0,
         "Cost": {"CurrencyType": paid_in, "Amount": price}, "Reward": reward}
        for i, (reward, paid_in, price, *times) in enumerate(rows, 1)]}


def tables():
    return {
        "SHOP_DRINKS": {"Reset": {"ResetType": "Daily"}, **offers(*(
            (drink(row["ID"]), "SOFT", DRINK_PRICES[row["Rarity"]]) for row in drinks()))},
        "SHOP_SOFTCURRENCY": offers(
            (currency("SOFT", 1000), "HARD", 30), (currency("SOFT", 5000), "HARD", 130),
            (currency("SOFT", 25000), "HARD", 550)),
        "SHOP_HARDCURRENCY": offers(
            (currency("HARD", 20), "SEASON", 120), (currency("HARD", 60), "SEASON", 330),
            (currency("HARD", 300), "SEASON", 1500)),
        # Nearly twice what a busy season earns, so that he must choose.
        "SHOP_SEASON": offers(
            (booster(0), "SEASON", 150, 5), (booster(1), "SEASON", 300, 3),
            (booster(2), "SEASON", 650, 1), (currency("PREMIUM_WHEEL_SPIN", 1), "SEASON", 100, 5),
            (drink(6), "SEASON", 20, 5), (drink(9), "SEASON", 45, 3),
            (booster(3), "SEASON", 1200, 1)),
        # All twelve, since any of them may be his first. Two riders and a part of the first series beside them, each
        # for twice what the day asks when it has one.
        "SHOP_BIKES": offers(
            *(({"Type": "BIKE", "BikeID": i, "Amount": 1}, "HARD", 100 + 50 * i)
              for i in range(1, SERIES + 1)),
            ({"Type": "PILOT", "PilotID": 61, "Amount": 1}, "HARD", 60),
            ({"Type": "PILOT", "PilotID": 79, "Amount": 1}, "HARD", 200),
            ({"Type": "BIKEPART", "BikePartID": 250, "Amount": 1}, "HARD", 60)),
    }
