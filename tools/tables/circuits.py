"""All that the game knows of a circuit beside its models: its row in the table, its scenes, light and sky.
It stands in tools/circuits/NAME.json, and what can be measured there in content/circuits/NAME/Circuit.json."""

import json
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
CONTENT = ROOT / "content"


# What grows around the grid in pictures, or lies there, by the kind of land.
PLANTS = {
    "blossom": "#EE9FBB", "desert": "#C48A5C", "harbour": "#86993F", "hills": "#6C8B45",
    "lagoon": "#4C8A4A", "park": "#D9772A", "plain": "#A39A58", "vineyards": "#47683A",
}
GRASS = "#7C9448"


class Circuit:
    """ROOM names its files, NAME is what the player reads."""

    def __init__(self, path):
        description = json.loads(path.read_text(encoding="utf-8"))
        self.room = path.stem
        self.name = description["Name"]
        self.table, self.light, self.look = description["Table"], description["Light"], description["Look"]

    def row(self):
        """Lengths and speeds are those of the road that was made."""
        made = json.loads((CONTENT / "circuits" / self.room / "Circuit.json").read_text(encoding="utf-8"))
        return {
            "ID": self.table["ID"], "NameKey": f"Track.{self.table['ID']}",
            "LengthMeters": made["RealLength"], "TurnCount": made["TurnCount"], "TopSpeed": made["TopSpeed"],
            "EnvSceneAddressableKey": f"Env_{self.room}", "GameplaySceneAddressableKey": f"Ride_{self.room}",
            **self.table,
        }

    def grid_look(self):
        """The land and the weather around riders who stand on a grid in pictures."""
        hills, colours = self.look["Horizon"]["Rings"][0], self.look["Colours"]
        land = {"Ground": colours.get("Sand", colours.get("Ground", GRASS)), "FarGround": colours["Far"],
                "Hills": hills["Low"], "FarHills": hills["High"], "Trees": PLANTS[self.look["Land"]]}
        return {"TrackID": self.table["ID"], "Land": land, "Lights": f"race/lights/{self.room}"}

    def files(self):
        """What is looked at, what is ridden on, and the light of a sunny day."""
        light, sky = self.light, f"materials/skies/{self.room}"
        fog = {"FogColor": light["FogColor"], "FogDensity": light["FogDensity"]}
        return {
            f"scenes/Env_{self.room}": {
                "name": f"Env_{self.room}",
                "RaceEnvManager": {"WeatherLights": "race/WeatherLights", "OwnLights": f"race/lights/{self.room}",
                                   "DirectionalLight": "Sun", "Track": "View"},
                "Surroundings": {"Sky": sky, "FogMode": "ExponentialSquared", **fog,
                                 "LightFromAbove": light["FromAbove"], "LightFromBelow": light["FromBelow"]},
                "children": [
                    {"name": "Sun", "rotation": [*light["Sun"], 0], "Light": {}},
                    {"name": "View", "ModelInstance": {"Model": f"circuits/{self.room}/Circuit"}}]},
            f"scenes/Ride_{self.room}": {
                "name": f"Ride_{self.room}", "GameplaySceneManager": {}, "Circuit": {"Name": self.room},
                "children": [{"name": "Trackside", "use": "race/Trackside"}, {"name": "Start", "use": "race/Start"}]},
            f"data/race/lights/{self.room}": {
                "Type": "WeatherLightsAsset",
                "WeatherLights": [{"WeatherType": "SUNNY", "SkyboxMaterial": sky, **fog,
                                   **{key: light[key] for key in ("Temperature", "Intensity", "ShadowStrength")}}]},
            sky: {"Surface": "Sky", "Values": {f"_{key}": value for key, value in light["Sky"].items()}},
        }


def is_raced(path):
    return "Table" in json.loads(path.read_text(encoding="utf-8"))


CIRCUITS = sorted((Circuit(path) for path in (ROOT / "tools/circuits").glob("*.json") if is_raced(path)),
                  key=lambda circuit: circuit.table["ID"])


def tables():
    return {"TRACKS": [circuit.row() for circuit in CIRCUITS]}


def files():
    """The small models stand on one stage, in the order of their numbers."""
    made = {"templates/race/tracks/All": {
        "name": "Tracks",
        "children": [{"name": circuit.room, "use": f"race/tracks/{circuit.room}"} for circuit in CIRCUITS]}}
    made["data/race/CircuitLooks"] = {"Type": "CircuitLooksAsset", "Looks": [circuit.grid_look() for circuit in CIRCUITS]}
    for circuit in CIRCUITS:
        made |= circuit.files()
    return made
