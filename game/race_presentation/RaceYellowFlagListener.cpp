/*
 * Turns sector flag events into a flag and a sector number on screen. One flag serves all sectors,
 * so the latest event decides what shows.
 */
#include "game/race_presentation/RaceYellowFlagListener.h"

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
    // Sectors count from 0, but people read them from 1.
    if (_sectorText) _sectorText->AddOrUpdateVariable("number", std::to_string(sector + 1));
}

}  // namespace Orvane::Race
