/*
 * Colours a bike's trail by the rider's pace and plays the attack particles only in Attack.
 * Without an audience the whole object is switched off as it is created.
 */
#include "game/bike/visuals/BikeTrail.h"

#include "engine/scene/Audience.h"
#include "engine/scene/Register.h"
#include "game/bike/model/PaceModes.h"

namespace Orvane::Race {

REGISTER_COMPONENT(BikeTrail);

void BikeTrail::OnCreated() {
    if (!Engine::Audience::IsThere) GetObject().SetActive(false);
}

void BikeTrail::EnableTrail(bool isEnabled) {
    if (_trailRenderer) _trailRenderer->IsDrawing = isEnabled;
}

void BikeTrail::AssignColor(PaceMode mode) {
    if (!_trailRenderer || _trailRenderer->Colors.ColorKeys.empty()) return;
    // Each key gets the same colour, so the trail has one hue along its whole length.
    for (Engine::Gradient::ColorKey& key : _trailRenderer->Colors.ColorKeys)
        key.Value = UIColors::GetPaceModeColor(mode);
    if (!_attackParticleSystem) return;
    mode == PaceMode::Attack ? _attackParticleSystem->Play() : _attackParticleSystem->Stop();
}

}  // namespace Orvane::Race
