/*
 * Shows a bike part and offers to put it in place of the current one of its type. A request event
 * hands the part to Show; ownership, equipment and popup state then decide which button appears
 * and which figures stand side by side. Rival gives UpdateUI and DisplayStats the same answer:
 * null whenever no replacement is possible, so both fall back to the part alone.
 */
#include "game/cards/popups/BikePartCardPopup.h"

#include "engine/scene/Register.h"
#include "game/cards/popups/CardPopupRequestEvent.h"
#include "game/core/text/ValueKeys.h"
#include "game/records/AllTeamsData.h"
#include "game/records/Edit.h"
#include "game/records/inventory/ProgressionUtils.h"
#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/StatsUtils.h"

namespace Orvane {

REGISTER_COMPONENT(BikePartCardPopup);

void BikePartCardPopup::OnCreated() {
    Base::OnCreated();
    EventBus<BikePartPopupRequestEvent>::Register(*this,
                                                  [this](const BikePartPopupRequestEvent& event) {
                                                      Show(event.CardData).Forget("a part's popup");
                                                  });
}

bool BikePartCardPopup::IsEquipped() const {
    return Record<AllTeamsData>().IsPartEquipped(LoadedData()->ID);
}

bool BikePartCardPopup::CanReplace() const {
    return CurrentState() == PopupState::DEFAULT && ItemData() && !IsEquipped();
}

std::shared_ptr<BikePartData> BikePartCardPopup::Rival() const {
    if (!CanReplace()) return nullptr;
    return Record<AllTeamsData>().GetPartDataOfType(LoadedData()->BikePartType);
}

std::shared_ptr<BikePartData> BikePartCardPopup::CardOf(const RewardSystem::Reward& reward) const {
    // Another reward type gives null before the lookup, so its ID is never searched for among the
    // parts.
    return reward.DataType() == DataType::PART ? BikePartDatabase::GetInstance()->Find(reward.ID())
                                               : nullptr;
}

PopupState BikePartCardPopup::FirstState() const {
    if (!ItemData()) return PopupState::NOT_OWNED;
    const bool canUpgrade = ProgressionUtils::CanUpgrade(ItemData(), *LoadedData());
    // An upgradable part that isn't equipped still starts in DEFAULT, because CanReplace holds in
    // no other state.
    return IsEquipped() && canUpgrade ? PopupState::UPGRADE : PopupState::DEFAULT;
}

void BikePartCardPopup::Prepare() {
    Base::Prepare();
    _partTypeText->SetKey(std::string(Keys::GetBikePartTypeLocaKey(LoadedData()->BikePartType)));
}

void BikePartCardPopup::UpdateUI() {
    Base::UpdateUI();
    const auto rival = Rival();
    // The comparison is strict: sums of 39 against 40 count as worse, 40 against 40 don't. Without
    // a rival this is false, and CanReplace alone decides about the plain button. A rival implies
    // CanReplace, so the two buttons never show together.
    const bool isWorse =
        rival && StatsSystem::StatsUtils::Sum(ProgressionUtils::GetStats(*LoadedData())) <
                     StatsSystem::StatsUtils::Sum(ProgressionUtils::GetStats(*rival));
    _replaceButton->SetActive(CanReplace() && !isWorse);
    _replaceByWorseButton->SetActive(isWorse);
}

void BikePartCardPopup::DisplayStats() {
    const BikePartData& part = *LoadedData();
    const auto rival = Rival();
    // The case with both a rival and maximum stats has to come first, since either of the next two
    // tests would catch it and drop one half.
    if (rival && ShowsMaxStats()) return Stats().CompareAt(part, *rival, K::MAX_STATS_LEVEL);
    if (ShowsMaxStats()) return Stats().DisplayAt(part, K::MAX_STATS_LEVEL);
    if (rival) return Stats().Compare(part, *rival);
    if (CurrentState() == PopupState::UPGRADE && IsUpgradable())
        return Stats().CompareWithNextLevel(part);
    Stats().Display(part);
}

void BikePartCardPopup::ReplacePart() {
    // LoadedData outlasts the closing, so the part is still at hand for the edit.
    Hide();
    Edit<AllTeamsData>()->AssignNewPart(*LoadedData());
}

}  // namespace Orvane
