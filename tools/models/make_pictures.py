"""Paints liveries, leathers, helmets, race numbers, tyres and the cars' coats. Run by `make`; needs no Blender."""

import sys
from pathlib import Path

TOOLS = Path(__file__).resolve().parent
sys.path.insert(0, str(TOOLS))

from paint import coats, helmets, liveries, numbers, suits, tyres

CONTENT = TOOLS.parents[1] / "content/models"

bike = CONTENT / "bike"
liveries.paint_all(bike / "liveries")
tyres.paint_all(bike / "tyres")
numbers.paint(bike / "Numbers.png")

rider = CONTENT / "rider"
suits.paint_all(rider / "suits")
helmets.paint_all(rider / "helmets")

coats.paint_all(CONTENT / "car/coats")
