/*
 * Feeds the asphalt shader with the camera's movement, as a smear for its direction and speed and
 * as a running distance. Each frame derives a velocity from the camera's last two positions and
 * writes it to one material, which Material makes on first use and then keeps.
 */
#include "game/driving/effects/RushingAsphalt.h"

#include <cmath>
#include <utility>

#include "engine/base/Time.h"
#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Zelvic {

REGISTER_COMPONENT(RushingAsphalt);

namespace {

constexpr float ExposureTime = 0.02f;  // s
constexpr float FastestViewer = 120;   // m/s; more is a cut to another camera
constexpr float LongestWay = 4000;     // m, which a shader can still tell apart finely

}  // namespace

Engine::Material& RushingAsphalt::Material() {
    if (_asphalt) return *_asphalt;
    // The first track material found is copied, and that copy replaces every track material below,
    // so one write reaches them all.
    for (Engine::MeshRenderer* part : GetObject().GetAllBelow<Engine::MeshRenderer>(true)) {
        std::vector<Engine::Share<Engine::Material>> materials = part->SharedMaterials();
        bool isAsphalt = false;
        for (Engine::Share<Engine::Material>& material : materials) {
            if (!material || material->Surface() != Engine::Surface::Track) continue;
            if (!_asphalt) _asphalt = material->Copy();
            material = _asphalt;
            isAsphalt = true;
        }
        if (isAsphalt) part->SetMaterials(std::move(materials));
    }
    // Without any track material below, an empty one keeps the returned reference valid.
    if (!_asphalt) _asphalt = Engine::MakeShare<Engine::Material>(Engine::Surface::Track);
    return *_asphalt;
}

void RushingAsphalt::OnFrame() {
    const Engine::Camera* const camera = Engine::Camera::Main();
    const float time = Engine::Time::FrameTime();
    if (!camera || time <= 0) return;
    const Engine::Vector3 viewer = camera->GetObject().Position();
    Engine::Vector3 movement = (viewer - std::exchange(_viewer, viewer)) / time;
    // A cut counts as standing still: it leaves no smear and adds nothing to the way.
    if (movement.Length() > FastestViewer) movement = {};
    _way = std::fmod(_way + movement.Length() * time, LongestWay);
    Engine::Material& asphalt = Material();
    // At 50 m/s the smear is 1 m long.
    asphalt.Set("_Smear_X", -movement.X * ExposureTime);  // mirrored, as all that is drawn
    asphalt.Set("_Smear_Z", movement.Z * ExposureTime);
    asphalt.Set("_Way", _way);
}

}  // namespace Zelvic
