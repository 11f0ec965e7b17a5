/*
 * Checks the data of each circuit for what a race relies on: a closed racing line with speeds that
 * can be ridden, gates crossed in order, asphalt under line and grid, and a ground mesh without
 * gaps. The fixture reads Circuit.json anew for each test, and one test also reads Collision.glb.
 * Most of the geometry is done in the plane seen from above, where Flat turns a height-bearing X,
 * Y, Z into X and Z.
 */
#include "game/race/track/CircuitData.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "engine/assets/Model.h"
#include "engine/base/Angle.h"

namespace Orvane::Vehicle {
namespace {

using Engine::Vector2;
using Engine::Vector3;

constexpr float Gravity = 9.81f;
constexpr float TopSpeed = 79;  // m/s
constexpr int Asphalt = 1;

Vector2 Flat(Vector3 v) {
    return {v.X, v.Z};
}
// Twice the signed area of the triangle between a and b; the sign tells to which side b turns from
// a.
float Cross(Vector2 a, Vector2 b) {
    return a.X * b.Y - a.Y * b.X;
}

/// Everything that stands in content/circuits.
class CircuitDataTest : public testing::TestWithParam<std::filesystem::path> {
protected:
    const CircuitData Circuit = CircuitData::Read(GetParam() / "Circuit.json");
    // Refers into Circuit, so it has to be declared after it.
    const std::vector<CircuitWaypoint>& Line = Circuit.Lines.at(0).Waypoints;

    // Wraps round, so the waypoint after the last is the first and the line closes.
    const CircuitWaypoint& At(std::size_t index) const { return Line[index % Line.size()]; }
};

TEST_P(CircuitDataTest, TheLineIsClosedAndRidable) {
    float length = 0;
    for (std::size_t i = 0; i < Line.size(); ++i) {
        SCOPED_TRACE(i);
        const Vector2 a = Flat(At(i).Position), b = Flat(At(i + 1).Position),
                      c = Flat(At(i + 2).Position);
        const float step = (b - a).Length();
        length += step;
        EXPECT_NEAR(step, 4.5f, 0.2f);

        // No limit asks for more than the tyres can give, neither in the bend nor before it. A dip
        // presses them on and gives more.
        const float speed = std::min(At(i + 1).SpeedLimit / 3.6f, TopSpeed);
        // Limits are in km/h. Where one is higher than the bike can go, the top speed counts
        // instead.
        const float before = std::min(At(i).SpeedLimit / 3.6f, TopSpeed);
        // One over the radius of the circle through the three points: four times the triangle's
        // area over the product of its sides. A right angle with sides of 4.5 gives 40.5 / 128.9 =
        // 0.314, a radius of about 3.2.
        const float curvature =
            2 * std::abs(Cross(b - a, c - b)) / (step * (c - b).Length() * (c - a).Length());
        // Speed squared times curvature is the sideways acceleration. At 79 m/s the bend needs a
        // radius of about 199 m or more.
        EXPECT_LT(curvature * speed * speed, 3.2f * Gravity);
        // The braking needed to get from one limit to the next within the step. From 50 m/s, 4.5 m
        // at 2.5 g allow no less than about 47.7 m/s.
        EXPECT_LT((before * before - speed * speed) / (2 * step), 2.5f * Gravity);
        EXPECT_GT(speed, 15);
    }
    EXPECT_NEAR(length, Circuit.Length, 2);
    EXPECT_GT(Circuit.RiddenLapTime, Circuit.IdealLapTime);
    EXPECT_LT(Circuit.RiddenLapTime, Circuit.IdealLapTime * 1.2f);
}

TEST_P(CircuitDataTest, TheLineCrossesEachCheckpointOnceAndInOrder) {
    std::vector<std::size_t> crossed;
    // The step from the first waypoint to the second comes last, so the finishing line is reached
    // at the end of the lap and not at its start.
    for (std::size_t i = 1; i <= Line.size();
         ++i) {  // the finishing line lies at the first waypoint
        for (std::size_t gate = 0; gate < Circuit.Checkpoints.size(); ++gate) {
            const CircuitGate& checkpoint = Circuit.Checkpoints[gate];
            const float heading = checkpoint.Heading * Engine::RadiansPerDegree;
            // A heading of 0 points along Z with X to its right; 90 degrees point along X.
            const Vector2 forward{std::sin(heading), std::cos(heading)},
                right{forward.Y, -forward.X};
            const Vector2 from = Flat(At(i).Position - checkpoint.Position);
            const Vector2 to = Flat(At(i + 1).Position - checkpoint.Position);
            const bool isBetweenPosts = std::abs(Dot(to, right)) < checkpoint.Width / 2;
            const float nudge = 0.1f;  // figures are rounded
            // The step has to begin clearly before the gate and end at or beyond it. A waypoint
            // right on the gate thus counts as the end of one step and not as the start of the
            // next.
            if (isBetweenPosts && Dot(from, forward) < -nudge && Dot(to, forward) >= -nudge)
                crossed.push_back(gate);
        }
    }
    // Comparing with 0, 1, 2 and so on finds a gate that is missed, crossed twice or out of turn.
    std::vector<std::size_t> all(Circuit.Checkpoints.size());
    for (std::size_t gate = 0; gate < all.size(); ++gate)
        all[gate] = gate;
    EXPECT_EQ(crossed, all);
}

TEST_P(CircuitDataTest, BikesRaceAndStartOnAsphalt) {
    const Zelvic::GroundTypeMap& types = Circuit.GroundTypes;
    const std::vector<std::uint8_t> cells = types.Cells();
    ASSERT_EQ(cells.size(), static_cast<std::size_t>(types.Width) * types.Width);
    // Cells are stored column by column along X. With the origin at 0 and cells of 2, the place X
    // 5, Z 3 lies in column 2, row 1, at index 1 + 2 * Width.
    const auto typeAt = [&](Vector3 place) {
        const Vector2 cell = (Flat(place) - types.Origin) / types.CellSize;
        return cells.at(static_cast<int>(cell.Y) + types.Width * static_cast<int>(cell.X));
    };
    for (const CircuitWaypoint& waypoint : Line)
        EXPECT_EQ(typeAt(waypoint.Position), Asphalt);
    ASSERT_EQ(Circuit.Grid.size(), 22u);
    ASSERT_EQ(Circuit.PitBoxes.size(), 22u);
    for (std::size_t i = 0; i < Circuit.Grid.size(); ++i) {
        EXPECT_EQ(typeAt(Circuit.Grid[i].Position), Asphalt);
        // Compares only with earlier places, so each pair is measured once.
        for (std::size_t j = 0; j < i; ++j)
            EXPECT_GT((Circuit.Grid[i].Position - Circuit.Grid[j].Position).Length(), 3);
    }
}

TEST_P(CircuitDataTest, TheGroundIsOneSheetUnderTheLine) {
    const Engine::ModelFile model = Engine::ModelFile::Read(GetParam() / "Collision.glb");
    ASSERT_GE(model.FindNode("Barriers"), 0);
    const int node = model.FindNode("Ground");
    ASSERT_GE(node, 0);
    const Engine::Mesh& ground = *model.Meshes[model.Nodes[node].Mesh];

    // Without holes and overlaps its triangles fill their frame exactly.
    double area = 0;
    Vector2 low{1e9f, 1e9f}, high{-1e9f, -1e9f};
    std::size_t turnedOver = 0;
    std::vector<int> hits(Line.size());
    for (const Engine::MeshPart& part : ground.Parts) {
        // Water is a sheet of its own and would add its area to that of the ground.
        if (part.Material == "Water") continue;
        for (std::uint32_t i = part.FirstIndex; i < part.FirstIndex + part.IndexCount; i += 3) {
            const Vector3 corners[] = {ground.Positions[ground.Indices[i]],
                                       ground.Positions[ground.Indices[i + 1]],
                                       ground.Positions[ground.Indices[i + 2]]};
            const Vector2 a = Flat(corners[0]), b = Flat(corners[1]), c = Flat(corners[2]);
            // Positive when the corners run the way a face seen from above does; zero, a triangle
            // without area, is counted as turned over as well.
            const float twice = Cross(c - a, b - a);
            area += twice / 2;
            turnedOver += twice <= 0;
            for (const Vector2 corner : {a, b, c}) {
                low = {std::min(low.X, corner.X), std::min(low.Y, corner.Y)};
                high = {std::max(high.X, corner.X), std::max(high.Y, corner.Y)};
            }
            for (std::size_t w = 0; w < Line.size(); ++w) {
                const Vector2 place = Flat(Line[w].Position);
                // The shares of the way from a to b and from a to c that lead to the place. At b
                // they are 1 and 0, at c 0 and 1; a negative share or a sum above 1 lies outside.
                const float toB = Cross(c - a, place - a) / twice,
                            toC = Cross(place - a, b - a) / twice;
                if (toB < 0 || toC < 0 || toB + toC > 1) continue;
                ++hits[w];
                // The same shares, applied to the corners with their heights, give the ground's
                // height at this waypoint.
                const Vector3 onGround =
                    corners[0] + (corners[1] - corners[0]) * toB + (corners[2] - corners[0]) * toC;
                EXPECT_NEAR(onGround.Y, Line[w].Position.Y, 0.05f);
            }
        }
    }
    EXPECT_EQ(turnedOver, 0u);
    // A hole makes the sum smaller than the frame and an overlap makes it larger. The outline has
    // to be a rectangle along the axes for this to hold.
    const double frame = double{high.X - low.X} * (high.Y - low.Y);
    EXPECT_NEAR(area, frame, frame * 1e-5);
    // Only a miss is an error here, since a waypoint on a shared edge may well hit two triangles.
    EXPECT_EQ(std::count(hits.begin(), hits.end(), 0), 0);
}

INSTANTIATE_TEST_SUITE_P(Circuits, CircuitDataTest,
                         testing::ValuesIn(Engine::Files::List("content/circuits")),
                         [](const auto& test) { return test.param.filename().string(); });

}  // namespace
}  // namespace Orvane::Vehicle
