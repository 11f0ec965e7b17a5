"""The teams and what their bikes, leathers and helmets look like. All names are invented."""

from dataclasses import dataclass

from paint.shapes import (
    above,
    ahead,
    bands,
    behind,
    below,
    both,
    checks,
    dots,
    either,
    middle,
    outside,
    zigzag,
)


@dataclass(frozen=True)
class Team:
    Name: str
    Main: str  # the colour that a fan would name
    Second: str
    Accent: str
    Sponsor: str
    Bike: tuple  # (shape, "Main" | "Second" | "Accent"), painted in order
    Suit: tuple  # the same on a standing rider: neck at 1.46 m, waist at 0.95, knees at 0.50

    def layers(self, patterns):
        return tuple((shape, getattr(self, colour)) for shape, colour in patterns)


# fmt: off
TEAMS = (
    # A red bike with a white arrow on its back.
    Team("Emberline", "#D8231F", "#FFFFFF", "#17181C", "TARROMI", (
        (both(ahead(-.08, splay=-.8), behind(.12, splay=-.8), above(.66)), "Second"),
        (below(.25, rise=.22), "Accent"),
        (both(below(.285, rise=.22), above(.25, rise=.22)), "Second"),
        (both(behind(-.60, splay=-.8), ahead(-.70, splay=-.8)), "Second"),
    ), (
        (both(above(1.24, splay=.9), below(1.33, splay=.9)), "Second"),
        (both(below(1.16), above(1.06), outside(middle(.163))), "Second"),
        (below(.60), "Accent"),
    )),
    # White, with an ice-blue tail that fades forward in slanted bars.
    Team("Northgale", "#F4F7FA", "#3FB4EA", "#12355B", "YUNDRIK", (
        (behind(-.30, lean=.5), "Second"),
        (both(behind(.36, lean=.5), bands(.14, .45, lean=.5)), "Second"),
        (both(ahead(.62, lean=.5), bands(.14, .45, lean=.5)), "Accent"),
    ), (
        (both(outside(middle(.163)), above(.90)), "Second"),
        (both(above(1.30), bands(.07, .5)), "Second"),
        (both(below(.78), above(.66)), "Second"),
        (below(.52), "Accent"),
    )),
    # Deep blue with a yellow nose.
    Team("Tidewarden", "#1B3FAE", "#FFD21F", "#FFFFFF", "OLVEKK", (
        (ahead(.50, lean=.4, splay=-.4), "Second"),
        (both(ahead(.44, lean=.4, splay=-.4), behind(.47, lean=.4, splay=-.4)), "Accent"),
        (both(behind(-.80), above(.5)), "Second"),
    ), (
        (above(1.31), "Second"),
        (both(above(1.285), below(1.31)), "Accent"),
        (both(below(.70), above(.60)), "Second"),
    )),
    # Dark green with a cream stripe along the middle.
    Team("Hollowpine", "#0B7A41", "#F7EBC8", "#D9A93A", "GRUNDELO", (
        (both(middle(.075), above(.7)), "Second"),
        (both(below(.335, rise=.05), above(.275, rise=.05)), "Second"),
        (both(below(.262, rise=.05), above(.248, rise=.05)), "Accent"),
    ), (
        (both(middle(.060), above(.95)), "Second"),
        (both(below(1.20), above(1.10), outside(middle(.163))), "Second"),
        (both(below(.72), above(.62)), "Second"),
    )),
    # Orange in front, black behind, with black bars across the tank.
    Team("Brightforge", "#FF7A12", "#15161A", "#FFFFFF", "HUVANTO", (
        (behind(-.25, lean=-.6), "Second"),
        (both(behind(.14, lean=-.6), bands(.10, .5, lean=-.6), above(.62)), "Second"),
        (below(.28, rise=-.1), "Second"),
        (both(behind(-.66, lean=-.6), ahead(-.74, lean=-.6)), "Main"),
    ), (
        (below(1.10), "Second"),
        (both(below(1.24), above(1.20)), "Second"),
        (both(below(1.17), above(1.12)), "Second"),
    )),
    # Yellow with a chequered tail and belly.
    Team("Larkspire", "#FFD800", "#17181C", "#FFFFFF", "PLINTOR", (
        (either(behind(-.60), below(.33, rise=.1)), "Accent"),
        (both(either(behind(-.60), below(.33, rise=.1)), checks(.055)), "Second"),
        (both(below(.24), above(.165)), "Second"),
        (both(ahead(.70), above(.60)), "Second"),
    ), (
        (above(1.30), "Accent"),
        (both(above(1.30), checks(.045)), "Second"),
        (both(below(.94), above(.70)), "Second"),
    )),
    # Pink with white dots that grow towards the tail.
    Team("Pellwick", "#F0308F", "#FFFFFF", "#3A1152", "MOKKARO", (
        (both(dots(.085, .004, growth=.036, start=.35), above(.47)), "Second"),
        (below(.30, rise=.12), "Accent"),
        (both(ahead(.66, lean=.3), above(.6)), "Accent"),
    ), (
        (dots(.085, .026), "Second"),
        (below(.66), "Accent"),
    )),
    # Black with white arrows.
    Team("Dunmarrow", "#1A1C21", "#F5F7FA", "#FFFFFF", "QUORVINA", (
        (both(zigzag(.275, .065, .22), outside(zigzag(.235, .065, .22))), "Second"),
        (both(above(.7), bands(.20, .42, splay=-1.2)), "Second"),
    ), (
        (above(1.30, splay=-.9), "Second"),
        (both(above(1.20, splay=-.9), below(1.25, splay=-.9)), "Second"),
        (both(below(.66), above(.60)), "Second"),
    )),
    # Turquoise with a coral nose and tail.
    Team("Saltreach", "#12B5B0", "#FF6A55", "#F8F4E6", "KELPANDO", (
        (either(ahead(.60, lean=.3), both(behind(-.64), above(.5))), "Second"),
        (both(ahead(.55, lean=.3), behind(.60, lean=.3)), "Accent"),
        (both(behind(-.59), ahead(-.64)), "Accent"),
        (below(.28, rise=.2), "Accent"),
    ), (
        (both(outside(middle(.163)), above(.90)), "Second"),
        (above(1.36), "Second"),
        (below(.62), "Accent"),
    )),
    # Purple with wide golden hoops.
    Team("Vantrell", "#7A33D9", "#FFB52E", "#F2ECFF", "DRIVELTO", (
        (both(ahead(.02, lean=.35), behind(.17, lean=.35), above(.50)), "Second"),
        (both(behind(-.70, lean=.35), ahead(-.84, lean=.35)), "Second"),
        (both(ahead(.60, lean=.35), behind(.72, lean=.35)), "Second"),
    ), (
        (both(above(1.25), below(1.36)), "Second"),
        (both(above(.60), below(.72)), "Second"),
    )),
    # Steel grey with a red stripe along the middle, edged in black.
    Team("Oskfell", "#7C8794", "#D0172F", "#1B1D22", "ZORRINDA", (
        (both(middle(.075), above(.7)), "Accent"),
        (both(middle(.055), above(.7)), "Second"),
        (below(.29, rise=-.1), "Accent"),
        (both(below(.335, rise=-.1), above(.30, rise=-.1)), "Second"),
    ), (
        (both(middle(.062), above(.95)), "Accent"),
        (both(middle(.045), above(.95)), "Second"),
        (both(outside(middle(.163)), above(1.22)), "Second"),
        (below(.62), "Accent"),
    )),
    # Lime with a dark arrow that points back.
    Team("Quillmoor", "#9BE11D", "#1D2A10", "#FFFFFF", "BRASKELL", (
        (both(ahead(-.49, lean=-.8, splay=.9), behind(.02, lean=-.8, splay=.9)), "Second"),
        (behind(-.78, splay=.9), "Second"),
        (both(below(.30, rise=-.2)), "Second"),
    ), (
        (both(above(1.10, splay=1.4), below(1.30, splay=1.4)), "Second"),
        (below(.70), "Second"),
    )),
)
