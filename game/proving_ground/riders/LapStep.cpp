// For scripts: "lap Motorcycle 50" drives a vehicle once around the track at 50 km/h, with the
// keys of a player who watches the racing line.

#include <fmt/format.h>

#include "engine/base/Angle.h"
#include "engine/base/Error.h"
#include "engine/base/Waits.h"
#include "engine/input/Keyboard.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/Units.h"
#include "engine/scene/Script.h"
#include "game/driving/line/AIPath.h"

namespace Zelvic {
namespace {

using Engine::Key;
using Engine::Keyboard;
using Engine::Vector3;

constexpr float LookAhead = 6;  // m, and so many seconds
constexpr float LookAheadTime = 0.6f;
constexpr float FullSteeringAngle = 20;  // degrees beside him, from which on he holds a key
constexpr int TapFrames = 6;             // between two taps on it, for less
constexpr float RoadWidth = 13;          // m; further from the line he is lost
constexpr float StoppedBelow = 1;        // m/s
constexpr float LongestStop = 10;        // s

void Hold(Key key, bool isHeld) {
    if (isHeld == Keyboard::IsHeld(key)) return;
    isHeld ? Keyboard::Press(key) : Keyboard::Release(key);
}

void PressKeys(const Engine::RigidBody& body, Vector3 target, float speed) {
    const float angle = Engine::HeadingOf(body.Place().ToLocal(target));
    const auto frame = static_cast<float>(Engine::Time::FrameNumber() % TapFrames);
    const float needed = FullSteeringAngle * (frame + 0.5f) / TapFrames;
    Hold(Key::Right, angle > needed);
    Hold(Key::Left, angle < -needed);
    Hold(Key::Up, body.Velocity().Length() < speed);
}

Engine::Task<> DriveLap(Engine::Script::Words words) {
    const Engine::Object* vehicle = co_await Engine::Script::Find(words.at(0));
    const Engine::Ref<Engine::RigidBody> body = vehicle->Get<Engine::RigidBody>();
    const float speed = std::stof(words.at(1)) / Engine::KilometresPerHour;
    const Engine::Ref<AIPath> line = AIPath::FirstPath();
    if (!body || !line) throw Engine::Error("a lap needs a vehicle and a track");

    const float start = AIPath::PathProgressDistance(line.Get(), body->Position());
    float way = 0;  // m from there
    float stoppedTime = 0;
    while (way < line->Length()) {
        const auto place = [&] { return line->GetRoutePoint(start + way); };
        while (Dot(place().Position - body->Position(), place().Direction) < 0)
            ++way;
        if (Distance(place().Position, body->Position()) > RoadWidth)
            throw Engine::Error(fmt::format("{} left the track after {:.0f} m", words[0], way));
        const bool isStopped = body->Velocity().Length() < StoppedBelow;
        stoppedTime = isStopped ? stoppedTime + Engine::Time::FrameTime() : 0;
        if (stoppedTime > LongestStop)
            throw Engine::Error(fmt::format("{} stands still after {:.0f} m", words[0], way));
        const float ahead = LookAhead + LookAheadTime * body->Velocity().Length();
        PressKeys(*body, line->GetRoutePoint(start + way + ahead).Position, speed);
        co_await Engine::NextFrame();
    }
    Keyboard::ReleaseAll();
    co_await Engine::NextFrame();
}

[[maybe_unused]] const bool isLapAdded = Engine::Script::AddStep(
    "lap", "lap VEHICLE SPEED (once around the track by keys, in km/h)", &DriveLap);

}  // namespace
}  // namespace Zelvic
