/*
 * Declares a pair of rider cards with a list of stats for each. Display fills them from the
 * selected team, and clicks go to the callback that SetupAction stores.
 */
#pragma once

#include "game/cards/display/InventoryDisplayer.h"
#include "game/cards/display/PilotCardDisplayer.h"
#include "game/cards/display/StatEntry.h"

namespace Orvane {

/// The two riders of the player's line-up.
class EquippedPilotsDisplayer final : public Engine::Component {
public:
    void OnStarted() override;
    Engine::Task<> Display();
    void SetupAction(SelectItem onItemSelected);

private:
    Engine::Ref<PilotCardDisplayer> _pilotA;
    Engine::Ref<PilotCardDisplayer> _pilotB;
    std::vector<StatEntry> _pilotAStats;
    std::vector<StatEntry> _pilotBStats;
    // May be empty; a click then does nothing.
    SelectItem _onItemSelected;

    BOOST_DESCRIBE_CLASS(EquippedPilotsDisplayer, (Component), (), (),
                         (_pilotA, _pilotB, _pilotAStats, _pilotBStats))
};

}  // namespace Orvane
