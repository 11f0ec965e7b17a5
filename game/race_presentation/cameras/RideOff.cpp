/*
 * Mixes the usual final shot with one that curves describe around the bike, by angle, distance and
 * height. Wait, Go and End set _clock, and Adjust moves the times on, reads the curves at _time
 * and mixes by the share in _detour. Once _time reaches the last key of _detour, the component is
 * off until the next Wait or Go.
 */
#include "game/race_presentation/cameras/RideOff.h"

#include <cmath>

#include "engine/base/Angle.h"
#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/race/RaceManager.h"

using Engine::Vector3;

namespace Orvane::Race {

REGISTER_COMPONENT(RideOff);

namespace {

// After something was skipped.
constexpr float CatchUpTime = 0.12f;  // s
constexpr float MostHurry = 10;       // times as fast
constexpr float TurnLag = 0.2f;       // s

float ShareOfWay(float lag) {
    return 1 - std::exp(-Engine::Time::FrameTime() / lag);
}

Vector3 AlongTheGround(Vector3 way) {
    return Vector3{way.X, 0, way.Z}.Normalized();
}

}  // namespace

void RideOff::Wait() {
    // The first key gives the time to begin at, so without keys the detour stays off.
    if (_angle.Keys().empty()) return;
    _isOn = true;
    _clock = _time = _angle.Keys().front().Time;
    // Zero tells Adjust that this is the first frame: it then picks the side and takes the bike's
    // direction unsoftened.
    _ahead = {};
}

void RideOff::Go() {
    if (!_isOn) Wait();
    _clock = 0;
}

void RideOff::End() {
    if (_isOn) _clock = _detour.Keys().back().Time;
}

void RideOff::Advance() {
    const bool isWaiting = _clock < 0;
    for (float* const time : {&_clock, &_time})
        *time += Engine::Time::FrameTime();
    // While it waits, the clock stops just short of 0, however long the lights stay red.
    if (isWaiting) _clock = std::min(_clock, -1e-3f);
    // Closes part of the gap to the clock, within a limit. If the clock leads by 2 s in a frame of
    // 0.01 s, the share of about 0.08 would add 0.16 s, and the limit leaves 0.1.
    _time +=
        std::min((_clock - _time) * ShareOfWay(CatchUpTime), Engine::Time::FrameTime() * MostHurry);
}

// Adds up how far each vehicle stands to the right; the bike itself adds 0. Others 2 m to the
// right and 1 m to the left make 1, so the left is free. A sum of 0 gives the right.
float RideOff::FreeSideOf(const Engine::Object& bike) {
    const RaceManager* const race = RaceManager::Instance();
    if (!race) return 1;
    const Vector3 right = Cross(Vector3::Up, AlongTheGround(bike.Forward()));
    float others = 0;
    for (const Engine::Ref<Vehicle::RacingVehicle>& vehicle : race->AllVehicles())
        if (vehicle)
            others += Dot(vehicle->Controller().GetObject().Position() - bike.Position(), right);
    return others > 0 ? -1 : 1;
}

void RideOff::Adjust(const Engine::VirtualCamera& camera, Engine::CameraStage stage,
                     Engine::CameraShot& shot) {
    const Engine::Object* const bike = camera.LookTarget();
    if (!_isOn || stage != Engine::CameraStage::Final || !bike) return;
    Advance();
    const float detour = _detour.At(_time);
    _isOn = _time < _detour.Keys().back().Time;
    const bool isFirst = _ahead == Vector3{};
    if (isFirst) _side = FreeSideOf(*bike);
    _ahead = AlongTheGround(
        Lerp(_ahead, AlongTheGround(bike->Forward()), isFirst ? 1 : ShareOfWay(TurnLag)));

    // Both ways of looking at him are mixed around him, never through him.
    const Vector3 aside = Cross(Vector3::Up, _ahead) * _side;
    const Vector3 usual = shot.Position - bike->Position();
    const Vector3 forward = shot.Rotation * Vector3::Forward;
    // The point on the usual line of sight that is nearest to the bike, as seen from the bike. As
    // a point, it can be mixed with the curve's aim.
    const Vector3 usualAim = usual + forward * -Dot(usual, forward);
    // 0 is behind the bike, 90 degrees on the free side and 180 in front. The sine and cosine
    // below turn it back into a place.
    const float usualAngle = std::atan2(Dot(usual, aside), -Dot(usual, _ahead));
    const float usualDistance = std::hypot(usual.X, usual.Z);

    // Halfway between a usual 0 and a curve's 180 degrees lies 90, so the camera passes beside the
    // rider.
    const float angle = std::lerp(usualAngle, _angle.At(_time) * Engine::RadiansPerDegree, detour);
    const float distance = std::lerp(usualDistance, _distance.At(_time), detour);
    const Vector3 place = (aside * std::sin(angle) - _ahead * std::cos(angle)) * distance +
                          Vector3::Up * std::lerp(usual.Y, _height.At(_time), detour);
    const Vector3 aim = Lerp(usualAim, Vector3::Up * _aim.At(_time), detour);
    shot.Position = bike->Position() + place;
    shot.Rotation = Engine::Quaternion::LookRotation(aim - place);
    shot.FieldOfView = std::lerp(shot.FieldOfView, _fieldOfView.At(_time), detour);
}

}  // namespace Orvane::Race
