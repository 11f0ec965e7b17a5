/*
 * Puts the share of grip an attack uses up into the slider and the colour of its fill, anew at
 * each OnLate.
 */
#include "game/race_presentation/hud/RaceStabilityUI.h"

#include "engine/scene/Register.h"
#include "game/bike/model/RaceCrashVehicle.h"
#include "game/bike/vehicle/RaceSession.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RaceStabilityUI);

void RaceStabilityUI::OnLate() {
    if (!_bike) return;
    const RaceCrashVehicle& balance = _bike->RaceCrashVehicle();
    const float share = balance.IsAttacking() ? balance.GForceLerp() : 0;
    GetObject().Get<Engine::Slider>()->SetSilently(share);
    // It warns only where losing it means a fall.
    const bool isWarning = _bike->RacingVehicle().Session().RidersMayFall;
    // Where riders can't fall the slider still moves, but the fill keeps the gradient's first
    // colour.
    if (_fill) _fill->Color = _colors.At(isWarning ? share : 0);
}

}  // namespace Orvane::Race::UI
