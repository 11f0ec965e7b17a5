#include "game/race_presentation/hud/RaceStabilityUI.h"

#include "engine/scene/Register.h"
#include "game/bike/model/RaceCrashVehicle.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RaceStabilityUI);

void RaceStabilityUI::OnLate() {
    if (!_bike) return;
    const RaceCrashVehicle& balance = _bike->RaceCrashVehicle();
    const float share = balance.IsAttacking() ? balance.GForceLerp() : 0;
    GetObject().Get<Engine::Slider>()->SetSilently(share);
    if (_fill) _fill->Color = _colors.At(share);
}

}  // namespace Orvane::Race::UI
