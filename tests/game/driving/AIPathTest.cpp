/*
 * Checks driving lines built from waypoints: the point at a distance along them, and the search
 * for a line by name or place. Square builds the same four corners each time, as a closed or an
 * open line and moved by an offset. Limits are given in km/h and read back in m/s.
 */
#include "game/driving/line/AIPath.h"

#include "support/EngineTest.h"

namespace Zelvic {
namespace {

using Engine::Object;
using Engine::Vector3;

class AIPathTest : public Engine::EngineTest {
protected:
    /// Through the corners of a square of 10 m.
    AIPath& Square(const char* name, bool isLooped, bool isPerfect = false, Vector3 corner = {}) {
        Object& object = Object::Create(name);
        // The object sleeps while its fields and points are filled in, so the line comes to life
        // complete.
        object.SetActive(false);
        auto& path = object.Add<AIPath>();
        path.LoopedPath = isLooped;
        path.IsPerfectPath = isPerfect;
        const Vector3 corners[] = {{0, 0, 0}, {0, 0, 10}, {10, 0, 10}, {10, 0, 0}};
        const float limits[] = {100, 200, 100, 100};  // km/h; 150 is the most
        for (int i = 0; i < 4; ++i) {
            Object& point = Object::Create("Point", object);
            point.SetPosition(corners[i] + corner);
            // The left overtaking zone grows by one from corner to corner and the right one stays
            // at 2, so a blend between two corners can be told from a plain copy.
            path.Waypoints.push_back({&point, i * 1.0f, 2, limits[i]});
        }
        object.SetActive(true);
        return path;
    }
};

TEST_F(AIPathTest, AClosedLineGoesOnForEver) {
    const AIPath& path = Square("Line", true);
    EXPECT_FLOAT_EQ(path.Length(), 40);
    // A closed line repeats its first point at the end.
    EXPECT_EQ(path.Points().size(), 5u);

    // Distances wrap at 40, so 50 becomes 10 and -10 becomes 30. Halfway along the last side the
    // curve leaves the straight line, as a Catmull-Rom spline does: z = (-10 + 9 * 0 + 9 * 0 - 10)
    // / 16 = -1.25. The length still counts the straight sides.
    const struct {
        float Asked, Distance;
        Vector3 Position;
    } cases[] = {
        {0, 0, {0, 0, 0}},     {10, 10, {0, 0, 10}},    {40, 0, {0, 0, 0}}, {50, 10, {0, 0, 10}},
        {-10, 30, {10, 0, 0}}, {35, 35, {5, 0, -1.25f}}};  // bends outward between the corners
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Asked);
        const RoutePoint point = path.GetRoutePoint(c.Asked);
        EXPECT_FLOAT_EQ(point.Distance, c.Distance);
        EXPECT_NEAR(Distance(point.Position, c.Position), 0, 1e-4f);
        EXPECT_NEAR(point.Direction.Length(), 1, 1e-5f);
    }
    const RoutePoint between = path.GetRoutePoint(5);
    // The limit of 200 is first held at 150, and halfway from 100 that makes 125 km/h.
    EXPECT_FLOAT_EQ(between.SpeedLimit, 125 / 3.6f);
    EXPECT_FLOAT_EQ(between.OvertakeZoneLeft, 0.5f);
    EXPECT_FLOAT_EQ(between.OvertakeZoneRight, 2);
}

TEST_F(AIPathTest, AnOpenLineEnds) {
    const AIPath& path = Square("Pit Lane", false);
    EXPECT_FLOAT_EQ(path.Length(), 30);
    // An open line does not wrap: the distance is held between 0 and 30, and at the end there is
    // no direction left.
    const RoutePoint end = path.GetRoutePoint(35);
    EXPECT_EQ(end.Position, Vector3(10, 0, 0));
    EXPECT_FLOAT_EQ(end.Distance, 30);
    EXPECT_EQ(end.Direction, Vector3());
    EXPECT_EQ(path.GetRoutePoint(-5).Position, Vector3(0, 0, 0));
}

TEST_F(AIPathTest, LinesAreFoundByPlaceAndName) {
    AIPath& first = Square("Racing Line", true);
    EXPECT_EQ(AIPath::FirstPath(), &first);
    AIPath& perfect = Square("Ideal", true, true, {100, 0, 0});
    AIPath& pit = Square("Pit Lane", false, false, {200, 0, 0});
    // A perfect line goes before one that was there earlier.
    EXPECT_EQ(AIPath::FirstPath(), &perfect);

    // Part of the name is enough.
    EXPECT_EQ(AIPath::GetPath("Pit"), &pit);
    EXPECT_EQ(AIPath::GetPath("Road"), nullptr);
    EXPECT_EQ(AIPath::GetClosestPath(&first, {198, 0, 0}, false), &pit);
    // With true the open pit line is passed over although it is only 2 m away.
    EXPECT_EQ(AIPath::GetClosestPath(&pit, {198, 0, 0}, true), &perfect);
    // The nearest waypoint is the corner at (210, 0, 10), 20 m along; the answer is its distance,
    // not the 21 m of the nearest spot on the side.
    EXPECT_FLOAT_EQ(AIPath::PathProgressDistance(&pit, {211, 0, 9}), 20);

    pit.GetObject().DestroyNow();
    perfect.GetObject().DestroyNow();
    // Destroyed lines are no longer found, which leaves the first.
    EXPECT_EQ(AIPath::GetClosestPath(&first, {198, 0, 0}, true), &first);
}

}  // namespace
}  // namespace Zelvic
