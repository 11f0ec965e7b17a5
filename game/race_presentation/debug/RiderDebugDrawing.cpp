/*
 * Draws lines in the world around the followed bike, to show what its rider and its physics do. A
 * table ties each switch of the debug menu to a drawing method. The switches write IDs into a
 * shared set, and each frame OnLate wipes the old lines and calls the methods whose IDs are in it.
 * Steering and thrust are smoothed across frames, so those two keep state in the object; the other
 * drawings take their values straight from the bike.
 */
#include "game/race_presentation/debug/RiderDebugDrawing.h"

#include <cmath>
#include <set>
#include <string_view>
#include <utility>

#include "engine/base/Gradient.h"
#include "engine/base/Time.h"
#include "engine/render/LineColors.h"
#include "engine/scene/Register.h"
#include "game/bike/ai/AIFollowSpline.h"
#include "game/bike/ai/AIOvertake.h"
#include "game/bike/ai/AISensor.h"
#include "game/core/debug_menu/DebugSettingsHandler.h"
#include "game/core/service/ForOneGame.h"
#include "game/core/utils/MathExtensions.h"
#include "game/race/RaceManager.h"
#include "game/race_presentation/cameras/RaceCameraController.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RiderDebugDrawing);

using Engine::Color;
using Engine::Vector3;
using namespace Engine::LineColors;

namespace {

constexpr Vector3 OverHead{0, 1.5f, 0};  // m
constexpr float Reach = 2;               // m for a full answer
constexpr float Smoothness = 10;         // per second

// The views point at the literals in the table below, which live as long as the program, so
// nothing is copied.
const ForOneGame<std::set<std::string_view>> shown;

// The bike's right without its height, so that a leaning bike doesn't tip the sideways lines into
// the road. Its length is 1 again, so callers can multiply it by metres.
Vector3 LevelRight(const Vehicle::BikeControllerComponent& bike) {
    const Vector3 right = bike.Rotation() * Vector3::Right;
    return Vector3{right.X, 0, right.Z}.Normalized();
}

// Moves a value part of the way to its target: in a frame of 0.02 s by a fifth of the gap. The
// clamp keeps a long frame from carrying it past the target.
void Follow(float& value, float target) {
    value += (target - value) * Utils::Clamp(Engine::Time::FrameTime() * Smoothness);
}

}  // namespace

// The ID is both the setting's name and the key in the set, so it has to be unique.
const RiderDebugDrawing::Drawing RiderDebugDrawing::Drawings[] = {
    {"DRAW_LINE", "Draw his line", &RiderDebugDrawing::DebugAIFollowSpline},
    {"DRAW_AVOIDING", "Draw how he steers", &RiderDebugDrawing::DebugAIHorizontal},
    {"DRAW_OVERTAKING", "Draw how he overtakes", &RiderDebugDrawing::DebugAIOvertaking},
    {"DRAW_SENSORS", "Draw what he sees", &RiderDebugDrawing::DebugAISensor},
    {"DRAW_THRUST", "Draw the bike's thrust", &RiderDebugDrawing::DebugBikeRigidbody},
};

void RiderDebugDrawing::OnStarted() {
    _lines = GetObject().Get<Engine::WorldLines>();
    for (const Drawing& drawing : Drawings)
        DebugSettingsHandler::RegisterSetting(
            DebugSettingToggleData{.Id = drawing.ID,
                                   .Category = DebugSettingCategory::AI,
                                   .Label = drawing.Label,
                                   .OnToggleChanged = [id = drawing.ID](bool isOn) {
                                       isOn ? void(shown->insert(id)) : void(shown->erase(id));
                                   }});
}

void RiderDebugDrawing::OnLate() {
    // Comes before the checks below, or the last lines would stay in the world once all is
    // switched off or nobody is followed.
    _lines->Clear();
    if (shown->empty()) return;
    Vehicle::RacingVehicle* const followed =
        GetObject().Get<RaceCameraController>()->FollowedVehicle();
    if (!followed) return;
    for (const Drawing& drawing : Drawings)
        if (shown->contains(drawing.ID)) (this->*drawing.Draw)(RaceManager::BikeOf(*followed));
}

// Green is the point he rides for on his line, red the same point moved by his distance beside it,
// and yellow the one from which he judges the turn. The magenta fan spans how far he may go to
// either side.
void RiderDebugDrawing::DebugAIFollowSpline(Bike& bike) {
    const Vehicle::AI::AIFollowSpline& rider = bike.FollowSpline();
    const Vector3 center = bike.GetObject().ToWorld(bike.Bounds.Center());
    const auto point = [&](Vector3 place, Color color) {
        _lines->AddLine(center, place, color);
        _lines->AddSphere(place, 0.5f, color);
    };
    const Vector3 target = rider.TargetPoint().Position;
    point(target, Green);
    point(target + rider.BesideLine(), Red);
    point(rider.TurnPredictionPoint().Position, Yellow);

    constexpr int Rays = 20;
    constexpr float Gap = 0.5f;  // m ahead of the bike
    // Half the bike's length puts the fan's far end at its front, and the gap moves it clear of
    // the bike.
    const Vector3 ahead =
        center + bike.Rotation() * Vector3::Forward * (bike.Bounds.Size().Z / 2 + Gap);
    const Engine::Vector2 range = rider.HorizontalClamp;
    // Both ends are included, so 20 steps make 21 rays. A range from -3 to 3 m puts them 0.3 m
    // apart.
    for (int i = 0; i <= Rays; ++i) {
        const float share = static_cast<float>(i) / Rays;
        const Vector3 end = ahead + LevelRight(bike) * std::lerp(range.X, range.Y, share);
        _lines->AddLine(center, end, Magenta);
        _lines->AddSphere(end, 0.1f, Magenta);
    }
}

void RiderDebugDrawing::DebugAIHorizontal(Bike& bike) {
    // Smoothed, as the control may change from frame to frame. At full steering the line is 2 m
    // long.
    Follow(_steering, bike.HorizontalControl());
    const Vector3 from = bike.Position() + OverHead;
    const Vector3 to = from + LevelRight(bike) * (_steering * Reach);
    _lines->AddLine(from, to, Cyan);
    _lines->AddSphere(to, 0.2f, Cyan);
}

// Shows the overtaking part of the steering as it is, without smoothing, with lines to the
// neighbours his sensor has picked out.
void RiderDebugDrawing::DebugAIOvertaking(Bike& bike) {
    const Vector3 from = bike.Position() + Vector3{0, 0.5f, 0};
    const Vector3 to = from + LevelRight(bike) * (bike.OvertakeControl().Horizontal() * Reach);
    _lines->AddLine(from, to, Yellow);
    _lines->AddCube(to, 0.5f, Yellow);
    const Vehicle::AI::AISensor& eyes = bike.Sensor();
    const auto see = [&](const Vehicle::AI::Neighbour& other, Color color) {
        // A neighbour without a body means that nobody is there.
        if (other.Body()) _lines->AddLine(from, other.Body()->Position(), color);
    };
    see(eyes.Ahead(), Purple);
    see(eyes.AheadLeft(), Cyan);
    see(eyes.AheadRight(), Green);
}

// Draws each ray at its full length, red if it hit something and otherwise in the colour of its
// group.
void RiderDebugDrawing::DebugAISensor(Bike& bike) {
    const Vehicle::AI::AISensor& eyes = bike.Sensor();
    const auto draw = [&](const auto& sensors, Color free) {
        for (const Vehicle::AI::Sensor& sensor : sensors) {
            const Color color = sensor.IsHit ? Red : free;
            _lines->AddLine(
                sensor.Ray.Origin,
                sensor.Ray.Origin + sensor.Ray.Direction.Normalized() * sensor.Ray.Length, color);
            _lines->AddSphere(sensor.Ray.Origin, 0.1f, color);
        }
    };
    draw(eyes.Sensors(), Blue);
    draw(eyes.LeftSensors(), Green);
    draw(eyes.RightSensors(), Green);
}

// Works out the acceleration from two velocities, one frame apart. Only the part along the bike
// counts, so a pure change of direction adds little, and braking turns the line backwards.
void RiderDebugDrawing::DebugBikeRigidbody(Bike& bike) {
    const Vector3 forward = bike.Rotation() * Vector3::Forward;
    const Vector3 velocity = bike.RB().Velocity();
    // Stores the new velocity and takes the old one out in one step.
    const Vector3 gained = velocity - std::exchange(_velocity, velocity);
    // A frozen race has frames of no length, which can't be divided by. Otherwise a gain of 0.1
    // m/s in 0.02 s is 5 m/s², towards which the thrust moves.
    if (Engine::Time::FrameTime() > 0)
        Follow(_thrust, Dot(gained, forward) / Engine::Time::FrameTime());
    const Vector3 from = bike.Position() + OverHead;
    // 1 m of line for each m/s².
    const Vector3 to = from + forward * _thrust;
    const Color color = DebugBikeController(_thrust);
    _lines->AddLine(from, to, color);
    _lines->AddSphere(to, 0.2f, color);
}

Color RiderDebugDrawing::DebugBikeController(float thrust) {
    constexpr float Hardest = 12;  // m/s²
    // Made at the first call and kept, as the colours don't change.
    static const Engine::Gradient colors = [] {
        Engine::Gradient gradient;
        gradient.ColorKeys = {{0, Green}, {0.5f, Yellow}, {0.75f, Orange}, {1, Red}};
        return gradient;
    }();
    // Without the sign, so braking is coloured like speeding up: 6 m/s² either way gives 0.5,
    // yellow, and 9 gives 0.75, orange.
    return colors.At(std::abs(thrust) / Hardest);
}

}  // namespace Orvane::Race
