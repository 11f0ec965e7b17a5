"""Proper names. They are the same in every language, and all of them are invented."""

import ast
from pathlib import Path

from circuits import CIRCUITS

SERIES = 12

SERIES_NAMES = (
    "Dockside Cup", "Saltmarsh Cup", "Copperline Cup", "Windrose Trophy", "Ironbridge Trophy",
    "Lanternway Trophy", "Granite Masters", "Silverfen Masters", "Nightfall Masters",
    "Meridian Crown", "Stormgate Crown", "Zenith Crown",
)

# First name, last name, country: two a team, in the order of the teams.
RIDERS = (
    ("Teo", "Varrick", "ITALY"), ("Milan", "Oskarby", "SWEDEN"),
    ("Aksel", "Thornvik", "NORWAY"), ("Rikka", "Solenne", "FINLAND"),
    ("Joren", "Maddockby", "AUSTRALIA"), ("Hugo", "Pellerane", "FRANCE"),
    ("Bram", "Eskeldorf", "GERMANY"), ("Callum", "Wyrefield", "UNITED_KINGDOM"),
    ("Dario", "Quintavel", "SPAIN"), ("Kaito", "Morizane", "JAPAN"),
    ("Niko", "Brandauven", "AUSTRIA"), ("Joana", "Ferravides", "PORTUGAL"),
    ("Elio", "Cantarosal", "ARGENTINA"), ("Tomas", "Hrdlovec", "CZECH_REPUBLIC"),
    ("Wade", "Kellhurst", "UNITED_STATES"), ("Signe", "Dykerlund", "DENMARK"),
    ("Rafi", "Sundarwan", "INDONESIA"), ("Niran", "Saengthavi", "THAILAND"),
    ("Marek", "Zielnowicz", "POLAND"), ("Luuk", "van Haarlo", "NETHERLANDS"),
    ("Ruben", "Castelbrio", "BRAZIL"), ("Andras", "Kovendi", "HUNGARY"),
    ("Tyce", "Bellmont", "SOUTH_AFRICA"), ("Minjae", "Seorim", "SOUTH_KOREA"),
)

# What the models of one maker are called, by type of part.
PART_MODELS = {
    "ENGINE": "Pulse", "GEARBOX": "Relay", "BRAKES": "Anchor",
    "SUSPENSION": "Glide", "CHASSIS": "Spine", "ELECTRONICS": "Synapse",
}

DRINKS = (
    "Lemon Spark", "Cool Mint", "Red Root", "Iron Berry", "Deep Breath", "First Light",
    "Late Brake", "Long Haul", "Night Owl", "Clear Head", "Twelve Bells", "Golden Hour",
)


class Team:
    """As the painter of the bikes knows it."""

    def __init__(self, name, main, second, accent, sponsor):
        self.name, self.main, self.second, self.accent = name, main, second, accent
        self.sponsor = sponsor.title()


def read_teams():
    """The painter's own list, without the libraries that he paints with."""
    source = Path(__file__).resolve().parents[1] / "models" / "paint" / "teams.py"
    return [Team(*(argument.value for argument in call.args[:5]))
            for call in ast.walk(ast.parse(source.read_text(encoding="utf-8")))
            if isinstance(call, ast.Call) and getattr(call.func, "id", "") == "Team"]


TEAMS = read_teams()

TEXTS = {
    **{f"Series.{i}": name for i, name in enumerate(SERIES_NAMES, 1)},
    **{f"Track.{i}": circuit.name for i, circuit in enumerate(CIRCUITS, 1)},
    **{f"Team.{i}": team.name for i, team in enumerate(TEAMS, 1)},
    **{f"Drink.{i}": name for i, name in enumerate(DRINKS, 1)},
}
