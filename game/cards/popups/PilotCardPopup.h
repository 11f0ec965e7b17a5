/*
 * Declares the rider popup, which sets one rider against both places of the line-up at once. Name
 * labels, cards and stat columns come in pairs, one for each slot, and are filled from the two
 * riders kept at the end of the class. Both replace methods lead to Replace and differ only in the
 * slot.
 */
#pragma once

#include "game/cards/display/PilotCardDisplayer.h"
#include "game/cards/popups/UpgradableCardPopup.h"

namespace Orvane {

/// A rider, compared with the two of the line-up, one of whom he can replace.
class PilotCardPopup final : public UpgradableCardPopup<PilotCardDisplayer, PilotData> {
    using Base = UpgradableCardPopup<PilotCardDisplayer, PilotData>;
    using StatsController = StatsSystem::UI::StatsDisplayerAdvancedController;

public:
    void OnCreated() override;
    void ReplacePilotA() { Replace(Teams::TeamSlot::PILOT_A); }
    void ReplacePilotB() { Replace(Teams::TeamSlot::PILOT_B); }

protected:
    std::shared_ptr<PilotData> CardOf(const RewardSystem::Reward& reward) const override;
    PopupState FirstState() const override;
    void Prepare() override;
    void UpdateUI() override;
    void DisplayStats() override;

private:
    void Replace(Teams::TeamSlot slot);

    Engine::Ref<Engine::Label> _firstNameText;
    Engine::Ref<Engine::Label> _lastNameText;
    // Active in the COMPARE state only, which is where an owned rider outside the line-up starts.
    Engine::Ref<Engine::Object> _compareGroup;
    // Above the figures: whose stand on the left, and whose on the right.
    Engine::Ref<Engine::Label> _pilotANameText;
    Engine::Ref<Engine::Label> _pilotBNameText;
    // Each of these gets the short name of the rider being viewed, as the columns name him more
    // than once.
    std::vector<Engine::Ref<Engine::Label>> _loadedPilotNames;
    Engine::Ref<PilotCardDisplayer> _pilotADisplayer;
    Engine::Ref<PilotCardDisplayer> _pilotBDisplayer;
    // Each column compares the viewed rider with the one in its slot.
    Engine::Ref<StatsController> _pilotAStatsDisplayer;
    Engine::Ref<StatsController> _pilotBStatsDisplayer;
    // Set in Prepare and shared with the team's data. Either may be null, and its column is then
    // skipped.
    std::shared_ptr<PilotData> _pilotA;
    std::shared_ptr<PilotData> _pilotB;

    BOOST_DESCRIBE_CLASS(PilotCardPopup, (Base), (ReplacePilotA, ReplacePilotB), (),
                         (_firstNameText, _lastNameText, _compareGroup, _pilotANameText,
                          _pilotBNameText, _loadedPilotNames, _pilotADisplayer, _pilotBDisplayer,
                          _pilotAStatsDisplayer, _pilotBStatsDisplayer))
};

}  // namespace Orvane
