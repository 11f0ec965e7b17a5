"""Packs of cards, and what can be in them."""

from cards import RARITIES
from names import DRINKS, SERIES

QUALITIES = ("SILVER", "GOLD", "DIAMOND", "CARBON", "TITANIUM")


def by_rarity(values):
    return dict(zip(RARITIES, values))


def drop_rates():
    weights = ((69, 24, 5, 2), (50, 35, 11, 4), (30, 42, 21, 7), (15, 38, 32, 15), (5, 25, 40, 30))
    return [{
        "ID": serie,
        "DuplicateMultiplier": by_rarity((1, 0.75, 0.75, 0.75)),
        "WeightsByQuality": {quality: {"Weights": by_rarity(row)}
                             for quality, row in zip(QUALITIES, weights)},
        "UpgradeChance": dict(zip(QUALITIES, (0.2, 0.15, 0.1, 0.05))),
    } for serie in range(SERIES)]


def pack(pack_id, quality, rarity, upgrade, riders, parts, copies, drinks=(0, 0), soft=(0, 0),
         hard=(0, 0), picture=0.0):
    row = {"ID": pack_id, "NameKey": f"Booster.{pack_id}", "Quality": quality, "Rarity": rarity,
           "MatAsset": f"M_Booster_{pack_id}", "UpgradeVersionID": upgrade}
    ranges = {"Rider": riders, "Part": parts, "Drink": drinks, "Soft": soft, "Hard": hard}
    for kind, (least, most) in ranges.items():
        row |= {f"{kind}Bundle": "SERIES", f"Min{kind}": least, f"Max{kind}": most}
        if kind in ("Rider", "Part"):
            row |= {f"Min{kind}Duplicate": copies[0], f"Max{kind}Duplicate": copies[1]}
        if kind == "Drink":
            row |= {"MinDrinkDuplicate": 2, "MaxDrinkDuplicate": 2}
    return row | {"TeamImageDrop": picture}


def boosters():
    riders = ((1, 2), (2, 2), (2, 3), (3, 3), (3, 4))
    parts = ((2, 3), (3, 3), (3, 4), (4, 5), (5, 6))
    copies = ((1, 3), (2, 4), (3, 5), (4, 8), (7, 11))
    rarities = ("COMMON", "RARE", "EPIC", "LEGENDARY", "LEGENDARY")
    last = len(QUALITIES) - 1
    rows = [pack(i, quality, rarities[i], i + 1 if i < last else -1, riders[i], parts[i], copies[i],
                 drinks=(0, 1), soft=(1, 1), hard=(0, 1) if i > 1 else (0, 0), picture=0.02)
            for i, quality in enumerate(QUALITIES)]
    # What completed tracks of upgrades are paid with.
    rows.append(pack(5, "GOLD", "RARE", -1, (3, 4), (0, 0), (2, 4)))
    rows.append(pack(6, "GOLD", "RARE", -1, (0, 0), (5, 6), (2, 4)))
    return rows


def bundle(entries, **members):
    return [{"BundleType": "SERIES", **members,
             "Pools": [{"Serie": serie, "Entries": entries} for serie in range(1, SERIES + 1)]}]


def coins(amounts):
    return [{"Amount": amount, "Rarity": kind} for amount, kind in zip(amounts, RARITIES)]


def tables():
    import cards
    drinks = [{"DrinkID": row["ID"], "Rarity": row["Rarity"]} for row in cards.drinks()]
    assert len(drinks) == len(DRINKS)
    return {
        "DROP_RATES": drop_rates(),
        "BOOSTERS": boosters(),
        # Riders and parts of a series come from their own tables.
        "BUNDLES_PILOT": [],
        "BUNDLES_PART": [],
        "BUNDLES_DRINK": bundle(drinks),
        "BUNDLES_SOFT_CURRENCY": bundle(coins((200, 350, 600, 1200)), Currency="SOFT"),
        "BUNDLES_HARD_CURRENCY": bundle(coins((2, 5, 10, 25)), Currency="HARD"),
    }
