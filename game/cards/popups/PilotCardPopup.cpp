/*
 * Shows a rider beside the two of the selected team and can put him in the place of either. A
 * request event hands him to Show; Prepare then takes the two from the team once, and DisplayStats
 * reuses them for each redraw. The state chosen at the start decides whether the comparison group
 * is visible.
 */
#include "game/cards/popups/PilotCardPopup.h"

#include "engine/scene/Register.h"
#include "game/cards/popups/CardPopupRequestEvent.h"
#include "game/records/AllTeamsData.h"
#include "game/records/Edit.h"
#include "game/records/teams/MainPilotChangedEvent.h"
#include "game/tables/cards/PilotDatabase.h"

namespace Orvane {

REGISTER_COMPONENT(PilotCardPopup);

void PilotCardPopup::OnCreated() {
    Base::OnCreated();
    EventBus<PilotPopupRequestEvent>::Register(*this, [this](const PilotPopupRequestEvent& event) {
        Show(event.CardData).Forget("a rider's popup");
    });
}

std::shared_ptr<PilotData> PilotCardPopup::CardOf(const RewardSystem::Reward& reward) const {
    return reward.DataType() == DataType::PILOT ? PilotDatabase::GetInstance()->Find(reward.ID())
                                                : nullptr;
}

PopupState PilotCardPopup::FirstState() const {
    // Ownership comes first: a rider who isn't owned never starts in COMPARE, even though he isn't
    // equipped either.
    if (!ItemData()) return PopupState::NOT_OWNED;
    if (!Record<AllTeamsData>().IsPilotEquipped(LoadedData()->ID)) return PopupState::COMPARE;
    return IsUpgradable() ? PopupState::UPGRADE : PopupState::DEFAULT;
}

void PilotCardPopup::Prepare() {
    Base::Prepare();
    _firstNameText->SetText(LoadedData()->FirstName);
    _lastNameText->SetText(LoadedData()->LastName);
    // The line-up is read here only, so the comparison keeps these two riders until a new card is
    // prepared.
    const Teams::Team& team = Record<AllTeamsData>().GetSelectedTeam();
    _pilotA = team.GetPilotData(Teams::TeamSlot::PILOT_A);
    _pilotB = team.GetPilotData(Teams::TeamSlot::PILOT_B);
    for (const auto& name : _loadedPilotNames)
        name->SetText(LoadedData()->ShortName);
    const auto show = [](PilotCardDisplayer& card, Engine::Label& name,
                         const std::shared_ptr<PilotData>& pilot) {
        if (!pilot) return;
        name.SetText(pilot->ShortName);
        // Prepare can't wait, so the popup doesn't depend on these two cards being ready when it
        // opens.
        card.Display(pilot).Forget("a rider of the line-up");
    };
    show(*_pilotADisplayer, *_pilotANameText, _pilotA);
    show(*_pilotBDisplayer, *_pilotBNameText, _pilotB);
}

void PilotCardPopup::UpdateUI() {
    Base::UpdateUI();
    _compareGroup->SetActive(CurrentState() == PopupState::COMPARE);
}

void PilotCardPopup::DisplayStats() {
    const PilotData& pilot = *LoadedData();
    // Maximum stats win over the upgrade preview, so an upgradable rider shows no next level while
    // they are on.
    if (ShowsMaxStats()) {
        Stats().DisplayAt(pilot, K::MAX_STATS_LEVEL);
    } else if (IsUpgradable()) {
        Stats().CompareWithNextLevel(pilot);
    } else {
        Stats().Display(pilot);
    }
    const auto compare = [&](StatsController& column, const std::shared_ptr<PilotData>& other) {
        if (!other) return;
        // The columns follow the same choice of level as the main figures, so both riders are
        // measured at the maximum or neither is.
        if (ShowsMaxStats()) {
            column.CompareAt(pilot, *other, K::MAX_STATS_LEVEL);
        } else {
            column.Compare(pilot, *other);
        }
    };
    compare(*_pilotAStatsDisplayer, _pilotA);
    compare(*_pilotBStatsDisplayer, _pilotB);
}

void PilotCardPopup::Replace(Teams::TeamSlot slot) {
    // A second tap would put him on both bikes.
    Hide();
    Edit<AllTeamsData>()->AssignNewPilot(*LoadedData(), slot);
    // Raised after the assignment, so that listeners who read the team find the new line-up.
    EventBus<MainPilotChangedEvent>::Raise();
}

}  // namespace Orvane
