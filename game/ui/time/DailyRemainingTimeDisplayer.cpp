/*
 * Puts the time until the next daily reset, as readable text, into a variable of the localised
 * text whenever the base class asks for it.
 */
#include "game/ui/time/DailyRemainingTimeDisplayer.h"

#include "engine/scene/Register.h"
#include "game/core/time/TimeExtensions.h"
#include "game/core/time/TimeResetUtils.h"

namespace Orvane {

REGISTER_COMPONENT(DailyRemainingTimeDisplayer);

void DailyRemainingTimeDisplayer::UpdateUI() {
    using namespace TimeReset::Utils;
    _remainingTimeText->AddOrUpdateVariable(
        _locVar, TimeExtensions::ToReadableString(GetTimeUntilNextReset(TimeResetType::Daily)));
}

}  // namespace Orvane
