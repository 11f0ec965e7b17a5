/*
 * Puts a reward's face on a card and keeps the facts that are told beside it. Load comes first, as
 * the copies' bar is sought below the face. HoldCopies and CountCopies must get the same snapshot
 * key, so that the bar runs on from where it was held. LieDown then readies the card for
 * ShowInSummary, which itself sets only the scale.
 */
#include "game/cards/packs/PackCard.h"

#include <fmt/format.h>

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"
#include "game/cards/display/CardExperienceDisplayer.h"

namespace Orvane::Boosters {

REGISTER_COMPONENT(PackCard);

CardFacts CardFacts::Of(const RewardSystem::Reward& reward,
                        const GameStateSystem::InventoryData& before) {
    switch (reward.DataType()) {
        case DataType::DRINK:
        case DataType::BIKE:
        case DataType::PART:
        case DataType::PILOT:
            // A DRINK reward of 5 that `before` lacks gives 5 copies and counts as new.
            return {.Rarity = reward.Rarity(),
                    .Copies = reward.GetAmount(),
                    .IsNew = !before.HasItem(reward.ID(), reward.DataType())};
        default:
            // Other kinds stay COMMON with 0 copies and are not new, whatever rarity the reward
            // has.
            return {};
    }
}

Engine::Task<> PackCard::Load(Engine::Share<RewardSystem::RewardHelper> cards,
                              std::shared_ptr<RewardSystem::Reward> reward, CardFacts facts) {
    _facts = facts;
    return cards->GetRewardDisplayerInstance(*reward, *_face).Load(reward);
}

void PackCard::HoldCopies(const std::string& inventorySnapshotKey) {
    if (auto* const bar = _face->GetBelow<CardExperienceDisplayer>())
        bar->ShowSnapshot(inventorySnapshotKey);
}

void PackCard::CountCopies(const std::string& inventorySnapshotKey) {
    auto* const bar = _face->GetBelow<CardExperienceDisplayer>();
    // Not all faces have a bar.
    if (!bar) return;
    bar->SetParentRect(Engine::RectTransform::Of(*_face));
    bar->AnimateFromSnapshot(inventorySnapshotKey);
}

void PackCard::LieDown() {
    // The sequence and the tweens must end first, or they would move the card out of the pose set
    // below.
    _turner->KillRevealSequence();
    Engine::Tweens::Stop(GetObject());
    GetObject().SetLocalRotation({});
    GetObject().SetLocalScale({});
    // Cards thrown off the stack were switched off.
    GetObject().SetActive(true);
}

void PackCard::ShowInSummary(const std::string& inventorySnapshotKey) {
    GetObject().SetLocalScale(Engine::Vector3::One);
    _copies->GetObject().SetActive(_facts.Copies > 0);
    _copies->SetText(CopiesText(_facts.Copies));
    _newMark->SetActive(_facts.IsNew);
    CountCopies(inventorySnapshotKey);
}

std::string PackCard::CopiesText(std::uint32_t copies) {
    return fmt::format("<size=70%>x</size>{}", copies);
}

}  // namespace Orvane::Boosters
