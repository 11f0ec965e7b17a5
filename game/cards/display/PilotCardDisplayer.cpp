/*
 * Adds a pilot's flag, number and two-part name to the upgradable card it builds on. Display lets
 * the base class show the pilot first, then sets the flag and last the number, which is loaded
 * separately. Load leads a reward into the same path: it takes the reward's info and passes the
 * pilot found by its ID to Display.
 */
#include "game/cards/display/PilotCardDisplayer.h"

#include "engine/scene/Register.h"
#include "engine/ui/Button.h"
#include "game/cards/display/OwnReward.h"
#include "game/core/text/CountryHelper.h"
#include "game/records/AllTeamsData.h"
#include "game/records/GameState.h"
#include "game/rewards/PilotReward.h"
#include "game/tables/cards/PilotDatabase.h"

namespace Orvane {

REGISTER_COMPONENT(PilotCardDisplayer);

Engine::Task<> PilotCardDisplayer::Display(Row pilot) {
    co_await UpgradableDataDisplayer::Display(pilot);
    // During the wait the card may have been destroyed or given another pilot, whose flag must not
    // be overwritten.
    if (!IsAlive() || Item() != pilot) co_return;
    if (_flag) {
        _flag->SetSprite(CountryHelper::GetFlag(pilot->Country));
        // Undoes the hiding done by DisplayAsUnavailable when the card is used again.
        _flag->GetObject().SetActive(true);
    }
    if (!_pilotNumber) co_return;
    const Engine::Share<Engine::Picture> number = co_await pilot->GetNumberSpriteAsync();
    if (_pilotNumber && Item() == pilot) _pilotNumber->SetSprite(number);
}

void PilotCardDisplayer::DisplayAsUnavailable() {
    UpgradableDataDisplayer::DisplayAsUnavailable();
    if (_flag) _flag->GetObject().SetActive(false);
    if (_pilotNumber) _pilotNumber->GetObject().SetActive(false);
}

Engine::Task<> PilotCardDisplayer::Load(std::shared_ptr<RewardSystem::Reward> reward) {
    const auto own = RewardSystem::OwnReward<RewardSystem::PilotReward>(*this, reward);
    // A null reward or one of another kind leaves the card unchanged.
    if (!own) co_return;
    SetIsOffered(true);
    SetRewardInfo(co_await own->GetRewardInfo());
    if (!IsAlive()) co_return;
    co_await Display(PilotDatabase::GetInstance()->GetDataByID(own->PilotID));
}

void PilotCardDisplayer::UpdateUI() {
    UpgradableDataDisplayer::UpdateUI();
    if (_pilotNumber) _pilotNumber->GetObject().SetActive(!Locked());
    DisplayName();
}

void PilotCardDisplayer::DisplayName() {
    if (!NameLabel()) return;
    // First name on the upper line, light and at 125%; last name below in a medium font. Needs
    // Item() to be set.
    NameLabel()->SetText(
        fmt::format("<font=GameDisplay-LightExpanded SDF><size=125%>{}</size></font>\n"
                    "<font=GameDisplay-MediumExpanded SDF>{}</font>",
                    Item()->FirstName, Item()->LastName));
}

bool PilotCardDisplayer::IsEquipped() const {
    return Record<AllTeamsData>().IsPilotEquipped(Item()->ID);
}

void PilotCardDisplayer::SimulateCardClick() {
    if (auto* button = GetObject().Get<Engine::Button>()) button->Click();
}

}  // namespace Orvane
