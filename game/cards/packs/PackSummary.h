#pragma once

#include "engine/ui/LayoutGroup.h"
#include "game/cards/packs/CardStack.h"
#include "game/core/timer/LoopingTimer.h"

namespace Orvane::Boosters {

/// All cards of a pack at once, as large as they fit. They come one after the other.
class PackSummary final : public Engine::Component {
public:
    /// The bars count up from the inventory's snapshot of this name.
    void Show(CardStack::Cards cards, std::string inventorySnapshotKey);
    bool IsSummaryFinished() const { return !_summaryTimer || !_summaryTimer->IsRunning(); }
    /// All that are still to come, at once.
    void FastForward();
    void Clear();

    /// A window may change its shape while they are looked at.
    void OnFrame() override;

    struct Grid {
        int Columns = 1;
        float Scale = 1;
    };
    /// The one in which so many cells are largest.
    static Grid BestGrid(std::size_t count, Engine::Vector2 cell, Engine::Vector2 spacing,
                         Engine::Vector2 room);

private:
    void ShowNextCard();

    Engine::Ref<Engine::GridLayout> _summaryParent;
    float _summarySpawnDelay = 0.1f;  // s
    float _largestScale = 1.56f;      // the marks above larger cards would reach the title
    Engine::Event<> _onRevealedSummaryCard;

    CardStack::Cards _cards;
    std::size_t _shown = 0;
    std::string _snapshotKey;
    Engine::Share<Timer::LoopingTimer> _summaryTimer;

    BOOST_DESCRIBE_CLASS(PackSummary, (Component), (_onRevealedSummaryCard), (),
                         (_summaryParent, _summarySpawnDelay, _largestScale))
};

}  // namespace Orvane::Boosters
