#pragma once

#include "engine/ui/Label.h"
#include "game/cards/display/RewardHelper.h"
#include "game/cards/packs/BigCardAnimatorController.h"
#include "game/records/InventoryData.h"

namespace Orvane::Boosters {

/// What is said about a card beside its face.
struct CardFacts {
    Orvane::Rarity Rarity = Orvane::Rarity::COMMON;
    std::uint32_t Copies = 0;  // 0: it has none, as coins
    bool IsNew = false;

    /// `before` is what the player owned before the pack was opened.
    static CardFacts Of(const RewardSystem::Reward& reward,
                        const GameStateSystem::InventoryData& before);
};

/// A large card from a pack, for any kind of reward.
class PackCard final : public Engine::Component {
public:
    /// Fails when there is no card for it.
    Engine::Task<> Load(Engine::Share<RewardSystem::RewardHelper> cards,
                        std::shared_ptr<RewardSystem::Reward> reward, CardFacts facts);

    const CardFacts& Facts() const { return _facts; }
    BigCardAnimatorController& Turner() const { return *_turner; }

    /// The bar below its face is as before the pack was opened, until its copies run into it.
    void HoldCopies(const std::string& inventorySnapshotKey);
    void CountCopies(const std::string& inventorySnapshotKey);

    /// Face up and too small to be seen, as it waits for its turn in the summary.
    void LieDown();
    /// With its copies, which count up from what the player had.
    void ShowInSummary(const std::string& inventorySnapshotKey);

    static std::string CopiesText(std::uint32_t copies);

private:
    Engine::Ref<Engine::Object> _face;
    Engine::Ref<BigCardAnimatorController> _turner;
    Engine::Ref<Engine::Label> _copies;
    Engine::Ref<Engine::Object> _newMark;
    CardFacts _facts;

    BOOST_DESCRIBE_CLASS(PackCard, (Component), (), (), (_face, _turner, _copies, _newMark))
};

}  // namespace Orvane::Boosters
