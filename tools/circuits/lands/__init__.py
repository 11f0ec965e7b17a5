"""The land beyond the barriers, by the name that a circuit's description gives it."""

from lands.blossom import Blossom
from lands.desert import Desert
from lands.harbour import Harbour
from lands.hills import Hills
from lands.lagoon import Lagoon
from lands.park import Park
from lands.plain import Plain
from lands.vineyards import Vineyards

LANDS = {
    "blossom": Blossom,
    "desert": Desert,
    "harbour": Harbour,
    "hills": Hills,
    "lagoon": Lagoon,
    "park": Park,
    "plain": Plain,
    "vineyards": Vineyards,
}
