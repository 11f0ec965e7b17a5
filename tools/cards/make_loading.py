"""Takes the picture of the rider who crosses the loading screen."""

import sys
from pathlib import Path

TOOLS = Path(__file__).resolve().parents[1]
sys.path[:0] = [str(TOOLS / "cards"), str(TOOLS / "models")]

import figure
import finish
import raster
import tables
from make_riders import add_bike, dress
from paint.teams import TEAMS
from rider.pose import TUCK

SHEET = finish.Sheet("splash", (800, 560))
TEAM, NUMBER = "Emberline", 1


def main():
    scene = raster.Scene()
    figure.add_figure(scene, TUCK)
    add_bike(scene)
    view = raster.View(scene, SHEET.Size, (6.0, 0.62, 0.7), (0, 0.66, 0.0), 94)
    team = next(team for team in TEAMS if team.Name == TEAM)
    picture = finish.faded(dress(view, team, NUMBER, "COMMON"), SHEET)
    finish.save(picture, tables.PICTURES / SHEET.Folder / "Rider.png")


if __name__ == "__main__":
    main()
