#pragma once

#include "engine/animation/Tween.h"
#include "game/cards/display/StatsDisplayer.h"
#include "game/tables/cards/IInventoryData.h"

namespace Orvane::StatsSystem::UI {

/// A stat with its bar, which can compare two cards, or a card with its next level.
class StatsDisplayerAdvanced final : public StatsDisplayer {
public:
    static constexpr std::string_view Optional[] = {"CompareArrow"};

    /// The value that fills a bar.
    float MaxStatValue = 100;

    void Display(const IInventoryData& selectedItem, std::uint32_t level);
    /// With its own next level.
    void Compare(const IInventoryData& item);
    /// Two cards at the player's levels.
    void Compare(const IInventoryData& itemToCompare, const IInventoryData& equippedItem);
    void Compare(const IInventoryData& itemToCompare, const IInventoryData& equippedItem,
                 std::uint32_t level);

    /// From the value of an earlier level to the present one, after so many seconds.
    void CountUpFrom(const IInventoryData& item, std::uint32_t level, float delay);

    StatsType StatType() const { return _statType; }

private:
    enum class DisplayMode { DIFF, FULL_STAT };

    std::uint32_t ValueOf(const StatValues& stats) const;
    void ShowDifference(std::uint32_t compared, std::uint32_t reference, DisplayMode mode);
    float Share(std::uint32_t value) const;

    StatsType _statType = StatsType::SPEED;
    Engine::Ref<Engine::Image> _fillProgressBar;
    Engine::Ref<Engine::Image> _fillDiffProgressBar;
    Engine::Ref<Engine::Label> _statValueTextDiff;
    Engine::Ref<Engine::Object> _compareArrow;
    Engine::Tween _counting;

    BOOST_DESCRIBE_CLASS(StatsDisplayerAdvanced, (StatsDisplayer), (MaxStatValue), (),
                         (_statType, _fillProgressBar, _fillDiffProgressBar, _statValueTextDiff,
                          _compareArrow))
};

/// All stats of a panel at once.
class StatsDisplayerAdvancedController final : public Engine::Component {
public:
    void Display(const IInventoryData& item);
    void DisplayAt(const IInventoryData& item, std::uint32_t level);
    void CompareWithNextLevel(const IInventoryData& item);
    /// The card has a new level: its stats rise one after the other.
    void CountUpFrom(const IInventoryData& item, std::uint32_t level);
    void Compare(const IInventoryData& itemToCompare, const IInventoryData& equippedItem);
    void CompareAt(const IInventoryData& itemToCompare, const IInventoryData& equippedItem,
                   std::uint32_t level);

private:
    std::vector<StatsDisplayerAdvanced*> RowsFor(const IInventoryData& item) const;

    bool _hidesMissingStats = false;  // of cards that have few

    BOOST_DESCRIBE_CLASS(StatsDisplayerAdvancedController, (Component), (), (),
                         (_hidesMissingStats))
};

}  // namespace Orvane::StatsSystem::UI
