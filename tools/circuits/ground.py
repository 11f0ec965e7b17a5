"""The ground as one sheet of triangles without holes or overlaps, each of one kind."""

import numpy as np
from mathutils.geometry import delaunay_2d_cdt

from layout import KERB_WIDTH, PIT_LANE_HALF_WIDTH

LINE_WIDTH = 0.4  # m of white paint along the road's edges
KERB_GROWTH = 5.0  # m along which a kerb grows from a point to its width


class Outline:
    """Points and edges that the triangles must keep to."""

    def __init__(self):
        self.points, self.edges, self.count = [], [], 0

    def add(self, points, closed=None):
        points = np.atleast_2d(points)
        begin = self.count
        self.points.append(points)
        self.count += len(points)
        if closed is None:
            return
        last = len(points) if closed else len(points) - 1
        self.edges += [(begin + i, begin + (i + 1) % len(points)) for i in range(last)]

    def triangulate(self):
        places, _, faces, *_ = delaunay_2d_cdt(
            np.vstack(self.points).tolist(), self.edges, [], 0, 1e-3, False
        )
        places, faces = np.array([tuple(place) for place in places]), np.array(faces)
        a, b, c = (places[faces[:, corner]] for corner in range(3))
        area = (b[:, 0] - a[:, 0]) * (c[:, 1] - a[:, 1]) - (b[:, 1] - a[:, 1]) * (c[:, 0] - a[:, 0])
        faces = faces[np.abs(area) > 1e-6]
        # Up is the front side: forward turned to the right.
        turned = area[np.abs(area) > 1e-6] > 0
        faces[turned] = faces[turned][:, ::-1]
        return places, faces


def ribs(course):
    """Distances at which the road is cut across: closer together in tight bends."""
    reach = np.clip(0.32 / np.sqrt(np.maximum(np.abs(course.curvature), 1e-4)), 1.2, 2.5)
    grown = np.concatenate([[0], np.cumsum(course.step / reach)])
    count = int(round(grown[-1]))
    return np.interp(np.arange(count) * grown[-1] / count, grown, np.arange(course.count + 1) * course.step)


def runs(flags):
    """(first, last) of each unbroken run in a closed row of flags; last may lie past the end."""
    if flags.all():
        return [(0, len(flags) - 1)]
    begins = np.nonzero(flags & ~np.roll(flags, 1))[0]
    found = []
    for begin in begins:
        last = begin
        while flags[(last + 1) % len(flags)]:
            last += 1
        found.append((begin, last))
    return found


def kerb_widths(course, layout, side, is_fine):
    """Metres at each rib. Before and behind what is ridden on as a kerb, one sees it grow and shrink."""
    cuts = ribs(course)
    has_kerb = layout.kerbs[side][np.round(cuts / course.step).astype(int) % course.count]
    if not is_fine or not has_kerb.any():
        return KERB_WIDTH * has_kerb
    away = np.abs(cuts[:, None] - cuts[has_kerb])
    away = np.minimum(away, course.length - away).min(axis=1)
    return KERB_WIDTH * np.clip(1 - away / KERB_GROWTH, 0, 1)


def outline(course, layout, terrain, paint, is_fine):
    """All that shapes the ground. The fine one is looked at, the other is ridden on."""
    shape = Outline()
    half = course.half_width
    cuts = ribs(course)
    columns = [0.0, -half, half]
    if is_fine:
        columns = [-half, -half + LINE_WIDTH, *np.linspace(-half, half, 8)[1:-1], half - LINE_WIDTH, half]
    for across in columns:
        is_edge = abs(across) >= half - LINE_WIDTH - 0.01
        shape.add(course.place(cuts, np.full(len(cuts), across)), closed=True if is_edge else None)

    for side in (-1, 1):
        edge = side * (half + KERB_WIDTH)
        shape.add(course.place(cuts, np.full(len(cuts), edge)))
        widths = kerb_widths(course, layout, side, is_fine)
        for first, last in runs(widths > 0):
            if is_fine:  # from point to point
                first, last = first - 1, last + 1
            rib = np.arange(first, last + 1) % len(cuts)
            along, edges = cuts[rib], side * (half + widths[rib])
            shape.add(course.place(along, edges), closed=False)
            for i in np.nonzero(widths[rib])[0] if is_fine else (0, -1):
                shape.add(course.place(along[[i, i]], np.array([side * half, edges[i]])), closed=False)
        begin, end = layout.trap(cuts, side)
        for first, last in runs(end - begin > 0.6):
            along = cuts[np.arange(first, last + 1, 2) % len(cuts)]
            begin_there, end_there = layout.trap(along, side)
            shape.add(
                np.vstack(
                    [
                        course.place(along, side * (half + begin_there)),
                        course.place(along, side * (half + end_there))[::-1],
                    ]
                ),
                closed=True,
            )

    pit = np.arange(layout.pit_begin, layout.pit_end, 3.0)
    for edge in (-PIT_LANE_HALF_WIDTH, PIT_LANE_HALF_WIDTH):
        shape.add(course.place(pit, layout.pit_offset(pit) + edge), closed=False)
    if is_fine:
        for mark in paint:
            shape.add(course.place(mark[:, 0], mark[:, 1]), closed=True)

    # The land: fine beside the road, coarse where nobody comes.
    for step, near, far in ((7.0, 3.0, 34.0), (18.0, 34.0, 110.0), (45.0, 110.0, 1e9)):
        x, z = np.meshgrid(
            np.arange(terrain.low[0], terrain.high[0] + step, step),
            np.arange(terrain.low[1], terrain.high[1] + step, step),
        )
        x[::2] += step / 2
        places = np.clip(np.stack([x.ravel(), z.ravel()], 1), terrain.low, terrain.high)
        distance, across = course.locate(places)
        beyond = np.abs(across) - half
        shape.add(places[(beyond > near + KERB_WIDTH) & (beyond <= far)])
    if terrain.shore > terrain.low[1]:
        x = np.arange(terrain.low[0], terrain.high[0] + 12, 12.0)
        shape.add(
            np.column_stack([np.minimum(x, terrain.high[0]), np.full(len(x), terrain.shore)]), closed=False
        )
    if terrain.field:
        shape.add(terrain.field.outline(), closed=True)
        for _, mark in terrain.field.marks if is_fine else []:
            shape.add(mark, closed=True)
    corners = np.array(
        [
            [terrain.low[0], terrain.low[1]],
            [terrain.high[0], terrain.low[1]],
            [terrain.high[0], terrain.high[1]],
            [terrain.low[0], terrain.high[1]],
        ]
    )
    shape.add(corners)
    return shape


class GroundSheet:
    """The triangles with all that is asked of them: where they lie on the course, and of which kind they are."""

    def __init__(self, course, layout, terrain, marks, is_fine):
        self.course, self.terrain = course, terrain
        places, faces = outline(course, layout, terrain, marks, is_fine).triangulate()
        middle = places[faces].mean(axis=1)
        dry = terrain.is_dry(middle)
        self.places, self.faces = places, faces[dry]
        self.distance, self.across = course.locate(places)
        self.heights = terrain.height(places, (self.distance, self.across))
        self.face_distance, self.face_across = course.locate(middle[dry])
        widths = None
        if is_fine:
            at_ribs = {side: kerb_widths(course, layout, side, is_fine) for side in (-1, 1)}
            widths = {
                side: np.interp(self.face_distance, ribs(course), at, period=course.length)
                for side, at in at_ribs.items()
            }
        self.kinds = layout.kinds(self.face_distance, self.face_across, widths)
        if terrain.field:
            is_land = np.isin(self.kinds, [layout.run_off["Ground"], layout.run_off["Kind"]])
            self.kinds[is_land & (terrain.field.gap(middle[dry]) < 0)] = terrain.field.kind
        self.points = np.column_stack([places[:, 0], self.heights, places[:, 1]])

    def normals(self):
        corners = self.points[self.faces]
        fronts = np.cross(corners[:, 1] - corners[:, 0], corners[:, 2] - corners[:, 0])
        total = np.zeros_like(self.points)
        for corner in range(3):
            np.add.at(total, self.faces[:, corner], fronts)
        return total / np.maximum(np.linalg.norm(total, axis=1), 1e-9)[:, None]
