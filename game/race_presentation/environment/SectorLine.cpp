#include "game/race_presentation/environment/SectorLine.h"

#include "engine/physics/Physics.h"
#include "engine/scene/Audience.h"
#include "engine/scene/Register.h"
#include "game/core/constants/Layers.h"
#include "game/driving/line/AIPath.h"

namespace Orvane::Race {

REGISTER_COMPONENT(SectorLine);

using Engine::Vector3;

namespace {

constexpr float Verge = 0.9f;     // m between the riders' room and the edge of the road
constexpr float Height = 0.05f;   // m above the road
constexpr float ProbeHeight = 5;  // m, from where the road is looked for
constexpr int Pieces = 12;        // they follow its camber

struct Edges {
    Vector3 Left;
    Vector3 Right;
};

/// Gates reach from barrier to barrier, and the road doesn't lie in their middle. So it is the
/// riders' room beside their line that tells.
Edges EdgesOfRoad(const Zelvic::AIPath& line, Vector3 gate) {
    const float near = Zelvic::AIPath::PathProgressDistance(&line, gate);
    const Zelvic::RoutePoint before = line.GetRoutePoint(near);
    const Zelvic::RoutePoint point =
        line.GetRoutePoint(near + Dot(gate - before.Position, before.Direction));
    const Vector3 right = Cross(Vector3::Up, point.Direction).Normalized();
    return {point.Position - right * (point.OvertakeZoneLeft + Verge),
            point.Position + right * (point.OvertakeZoneRight + Verge)};
}

Vector3 OnRoad(Vector3 place) {
    Engine::RayHit road;
    const bool isFound = Engine::Physics::Raycast({.Origin = place + Vector3::Up * ProbeHeight,
                                                   .Direction = Vector3::Up * -1,
                                                   .Length = 2 * ProbeHeight,
                                                   .Layers = Layers::Mask(Layers::GROUND)},
                                                  road);
    return (isFound ? road.Point : place) + Vector3::Up * Height;
}

}  // namespace

void SectorLine::OnEnabled() {
    const Zelvic::AIPath* const line = Zelvic::AIPath::FirstPath();
    if (!Engine::Audience::IsThere || !line) return;
    auto& lines = *GetObject().Get<Engine::WorldLines>();
    const Edges edges = EdgesOfRoad(*line, GetObject().Position());
    const auto at = [&](int piece) {
        return OnRoad(Lerp(edges.Left, edges.Right, static_cast<float>(piece) / Pieces));
    };
    for (int piece = 0; piece < Pieces; ++piece)
        lines.AddLine(at(piece), at(piece + 1), _color);
}

}  // namespace Orvane::Race
