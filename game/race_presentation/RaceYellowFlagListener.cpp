#include "game/race_presentation/RaceYellowFlagListener.h"

#include <fmt/format.h>

#include "engine/scene/Register.h"
#include "game/race/track/RaceYellowFlagManager.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceYellowFlagListener);

void RaceYellowFlagListener::OnCreated() {
    if (_flag) _flag->SetActive(false);
    RaceYellowFlagManager::OnSectorYellowFlag.Add(*this,
                                                  &RaceYellowFlagListener::OnSectorYellowFlag);
}

void RaceYellowFlagListener::OnSectorYellowFlag(int sector, bool isYellow) {
    if (_flag) _flag->SetActive(isYellow);
    if (_sectorText) _sectorText->Text = fmt::format("SECTOR {}", sector + 1);
}

}  // namespace Orvane::Race
