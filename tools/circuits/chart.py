"""Flat pictures of a circuit: the map that the game shows, and a chart of the line to judge it by."""

import numpy as np
from PIL import Image, ImageDraw

MAP_PIXELS = 1024
SMOOTH = 4  # drawn so many times larger, then shrunk


def draw_map(path, course, size):
    """The road in white on nothing; the world's origin in the middle, `size` metres to each edge."""
    pixels = MAP_PIXELS * SMOOTH
    picture = Image.new("L", (pixels, pixels), 0)
    pen = ImageDraw.Draw(picture)
    on_map = lambda places: [tuple(place) for place in ((places * [1, -1] / size + 1) / 2 * pixels).tolist()]
    road = on_map(course.points[::2])
    width = int(0.017 * pixels)
    pen.line(road + road[:2], fill=255, width=width)
    for x, y in road:  # between two pieces of a wide line there are cracks
        pen.ellipse([x - width / 2, y - width / 2, x + width / 2, y + width / 2], fill=255)
    line = on_map(course.place(np.zeros(2), np.array([-1.0, 1.0]) * size * 0.05))
    pen.line(line, fill=255, width=width // 2)
    shape = picture.resize((MAP_PIXELS, MAP_PIXELS), Image.LANCZOS)
    white = Image.new("L", shape.size, 255)
    Image.merge("RGBA", (white, white, white, shape)).save(path, optimize=True)


def draw_line(path, circuit):
    """Speed limits from red (slow) to green, the room for overtaking, gates and places."""
    scale = 1500 / (2 * circuit["MapSize"])
    picture = Image.new("RGB", (1500, 1500), "#26302a")
    pen = ImageDraw.Draw(picture)
    at = lambda x, z: (750 + x * scale, 750 - z * scale)
    road = [at(*place) for place in circuit["Outline"]]
    pen.line(road + road[:2], fill="#5a5d62", width=int(circuit["Width"] * scale), joint="curve")

    points = circuit["Lines"][0]["Waypoints"]
    places = np.array([point["Position"] for point in points])[:, [0, 2]]
    way = np.roll(places, -1, axis=0) - np.roll(places, 1, axis=0)
    right = np.stack([way[:, 1], -way[:, 0]], 1) / np.linalg.norm(way, axis=1)[:, None]
    for side, zone in ((-1, "OvertakeZoneLeft"), (1, "OvertakeZoneRight")):
        edge = places + right * side * np.array([[point[zone]] for point in points])
        pen.line([at(*place) for place in np.vstack([edge, edge[:1]])], fill="#7fa8d8", width=1)
    for here, after, point in zip(places, np.roll(places, -1, axis=0), points):
        share = min(point["SpeedLimit"] / 280, 1)
        pen.line(
            [at(*here), at(*after)],
            fill=(int(255 * min(1, 2 - 2 * share)), int(255 * min(1, 2 * share)), 50),
            width=4,
        )
    for number, point in enumerate(points):
        if number % 12 == 0:
            x, y = at(*places[number])
            pen.text((x + 12, y - 5), f"{point['SpeedLimit']:.0f}", fill="white")
    pit = [at(point["Position"][0], point["Position"][2]) for point in circuit["Lines"][1]["Waypoints"]]
    pen.line(pit, fill="#f2b01e", width=2)
    for spot in circuit["Grid"] + circuit["PitBoxes"]:
        x, y = at(spot["Position"][0], spot["Position"][2])
        pen.ellipse([x - 2, y - 2, x + 2, y + 2], fill="white")
    for gates, colour in ((circuit["Checkpoints"], "#ff5a1f"), (circuit["LineGates"], "#f2b01e")):
        for gate in gates:
            angle, half = np.radians(gate["Heading"]), gate["Width"] / 2
            x, z = gate["Position"][0], gate["Position"][2]
            pen.line(
                [
                    at(x - half * np.cos(angle), z + half * np.sin(angle)),
                    at(x + half * np.cos(angle), z - half * np.sin(angle)),
                ],
                fill=colour,
                width=3,
            )
    for number, camera in enumerate(circuit["Cameras"]):
        x, y = at(camera["Position"][0], camera["Position"][2])
        pen.ellipse([x - 5, y - 5, x + 5, y + 5], outline="#17b5c4", width=2)
        pen.text((x + 8, y - 5), str(number), fill="#17b5c4")
    picture.save(path)
