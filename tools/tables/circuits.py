"""All that the game knows of a circuit beside its models: its row in the table, its scenes, light and sky.
It stands in tools/circuits/NAME.json, and what can be measured there in content/circuits/NAME/Circuit.json."""

import json
import re
from pathlib import Path

ROOT = Path(__file__).resolve().parents[2]
CONTENT = ROOT / "content"


# What grows around the grid in pictures, or lies there, by the kind of land.
PLANTS = {
    "blossom": "#EE9FBB", "desert": "#C48A5C", "harbour": "#86993F", "hills": "#6C8B45",
    "lagoon": "#4C8A4A", "park": "#D9772A", "plain": "#A39A58", "vineyards": "#47683A",
}
GRASS = "#7C9448"

# How much of a sunny day's colours shines through rain clouds: most of it low over the land, where wet roads mirror it.
SHINE = {"ZenithColor": 0.2, "HorizonColor": 0.5, "GroundColor": 0.3, "SunColor": 0, "CloudColor": 0.25, "FogColor": 0.4}


def read(address):
    """What is written by hand begins with a comment."""
    text = (CONTENT / f"{address}.json").read_text(encoding="utf-8")
    return json.loads(re.sub(r"^\s*//.*$", "", text, flags=re.M))


def shine_through(clouds, sun, share):
    channels = [[int(colour[at : at + 2], 16) for at in (1, 3, 5)] for colour in (clouds, sun)]
    return "#%02X%02X%02X" % tuple(round(a + (b - a) * share) for a, b in zip(*channels))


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
        return {"TrackID": self.table["ID"], "Land": land,
                "Landmark": f"models/stage/landmarks/{self.room}", "Lights": f"race/lights/{self.room}"}

    def rains(self):
        """Those of all circuits, in this one's colours: their lights, and the files of their skies."""
        lights, skies = [], {}
        for light in read("data/race/WeatherLights")["WeatherLights"]:
            if "PuddlesWetness" not in light:
                continue
            common = read(light["SkyboxMaterial"])["Values"]
            colours = {key: shine_through(common[f"_{key}"], self.light["Sky"][key], share)
                       for key, share in SHINE.items() if key != "FogColor"}
            sky = f"{light['SkyboxMaterial']}_{self.room}"
            skies[sky] = {"Surface": "Sky", "Values": {**common, **{f"_{key}": value for key, value in colours.items()}}}
            fog = shine_through(light["FogColor"], self.light["FogColor"], SHINE["FogColor"])
            lights.append({**light, "SkyboxMaterial": sky, "FogColor": fog})
        return lights, skies

    def files(self):
        """What is looked at, what is ridden on, and the lights of its weathers."""
        rains, rain_skies = self.rains()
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
                                   **{key: light[key] for key in ("Temperature", "Intensity", "ShadowStrength")}}, *rains]},
            **rain_skies,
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
