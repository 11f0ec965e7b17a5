/*
 * Shows a warning about a front or rear tyre once, and hides it again when a timer has run down.
 * One flag is shared by showing and ending, so whichever comes first uses up the one chance.
 */
#include "game/race_presentation/hud/RaceTireDegradedWarning.h"

#include "engine/scene/Register.h"
#include "game/race_presentation/Keys.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RaceTireDegradedWarning);

void RaceTireDegradedWarning::ToggleWarning(const PilotData& pilot, const RaceTire& tire) {
    if (std::exchange(_triggered, true)) return;
    _localizedText->AddOrUpdateVariable("pilot", pilot.ShortName);
    _localizedText->SetKey(std::string(tire.GetPosition() == TirePosition::FRONT
                                           ? Keys::LOCA_FRONT_TIRE_DEGRADED
                                           : Keys::LOCA_REAR_TIRE_DEGRADED));
    _animator->Play("SHOW");
    _timer = Engine::MakeShare<Timer::CountdownTimer>(*this, _duration);
    _timer->OnTimerStop.Add(*this, [this] { _animator->Play("HIDE"); });
    _timer->Start();
}

// Sets the flag even if nothing was shown yet, so that a later ToggleWarning does nothing.
void RaceTireDegradedWarning::End() {
    _triggered = true;
    if (_timer && _timer->IsRunning()) _timer->Stop();
}

}  // namespace Orvane::Race::UI
