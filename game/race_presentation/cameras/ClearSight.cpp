#include "game/race_presentation/cameras/ClearSight.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/core/utils/MathExtensions.h"
#include "game/race/RaceManager.h"
#include "game/race_presentation/cameras/RaceCameraController.h"

using Engine::Vector3;

namespace Orvane::Race {

REGISTER_COMPONENT(ClearSight);

namespace {

constexpr float FadeSpeed = 6;        // of all opacity, a second
constexpr float BodyHeight = 0.8f;    // m, of the middle of a bike with its rider
constexpr float BodyLength = 0.75f;   // m, from the middle to an axle
constexpr float HiddenWithin = 2.3f;  // m; the eye would look into what is nearer
constexpr float LongestSight = 9;     // m; from further away nothing hides a rider for long

float Rise(float value, float from, float to) {
    const float share = Utils::Clamp((value - from) / (to - from));
    return share * share * (3 - 2 * share);
}

}  // namespace

float ClearSight::OpacityOf(Vector3 place, Vector3 eye, Vector3 sought) {
    const float besideEye = Rise(Distance(place, eye), HiddenWithin, HiddenWithin + 0.4f);
    const Vector3 way = sought - eye;
    const float length = way.Length();
    if (length < 0.1f || length > LongestSight) return besideEye;
    // Who rides beside the one that is looked for hides nothing.
    const float along = Dot(place - eye, way) / length;
    if (along < 0 || along > length - 1.2f) return besideEye;
    const float off = Distance(place, eye + way * (along / length));
    return std::min(besideEye, Rise(off, 0.6f, 0.9f));
}

bool ClearSight::Hides(const Vehicle::RacingVehicle& vehicle) const {
    const auto faded = _faded.find(&vehicle);
    return faded != _faded.end() && faded->second.Opacity < 0.5f;
}

void ClearSight::OnLate() {
    const RaceManager* const race = RaceManager::Instance();
    if (!race) return _faded.clear();
    const auto* const cameras = GetObject().GetAbove<RaceCameraController>();
    const Vehicle::RacingVehicle* const followed = cameras ? cameras->FollowedVehicle() : nullptr;
    const Vector3 eye = GetObject().Position();
    const auto middleOf = [](const Engine::Object& bike) {
        return bike.Position() + bike.Rotation() * Vector3::Up * BodyHeight;
    };
    const Vector3 sought = followed ? middleOf(followed->Controller().GetObject()) : eye;
    for (const Engine::Ref<Vehicle::RacingVehicle>& vehicle : race->AllVehicles()) {
        if (!vehicle) continue;
        float opacity = 1;
        const Engine::Object& bike = vehicle->Controller().GetObject();
        if (vehicle.Get() != followed && Distance(bike.Position(), eye) < LongestSight)
            for (const float end : {-BodyLength, 0.0f, BodyLength})
                opacity = std::min(opacity,
                                   OpacityOf(middleOf(bike) + bike.Forward() * end, eye, sought));
        // There or gone: one who rides at the edge of the way would stay half seen.
        const float wanted = opacity > (Hides(*vehicle) ? 0.8f : 0.2f) ? 1 : 0;
        if (wanted < 1 || _faded.contains(vehicle.Get())) Fade(*vehicle, wanted);
    }
}

void ClearSight::Fade(const Vehicle::RacingVehicle& vehicle, float opacity) {
    Faded& faded = _faded[&vehicle];
    if (faded.Parts.empty())
        for (auto* part : vehicle.Controller().GetObject().GetAllBelow<Engine::MeshRenderer>(true))
            faded.Parts.emplace_back(part);
    faded.Opacity =
        Utils::MoveTowards(faded.Opacity, opacity, FadeSpeed * Engine::Time::FrameTime());
    for (const Engine::Ref<Engine::MeshRenderer>& part : faded.Parts)
        if (part) part->Opacity = faded.Opacity;
    if (faded.Opacity == 1 && opacity == 1) _faded.erase(&vehicle);
}

}  // namespace Orvane::Race
