#pragma once

#include "game/cards/display/BikePartCardDisplayer.h"
#include "game/cards/display/InventoryDisplayer.h"
#include "game/cards/display/StatEntry.h"
#include "game/core/utils/DataUtils.h"

namespace Orvane {

struct PartDisplayers {
    Orvane::BikePartType BikePartType = Orvane::BikePartType::ENGINE;
    Engine::Ref<BikePartCardDisplayer> Displayer;
    BOOST_DESCRIBE_CLASS(PartDisplayers, (), (BikePartType, Displayer), (), ())
};

/// A bike's parts, one card for each type, with what they add up to.
class EquippedPartsDisplayer : public Engine::Component {
public:
    using PartRows = std::vector<std::shared_ptr<BikePartData>>;

    Engine::Task<> Display(PartRows bikePartDatas, StatsSystem::StatValues bikePartStats);
    /// Of anybody's bike: numbers with levels.
    Engine::Task<> DisplayData(std::vector<IDWithLevel> partsIDLevel,
                               StatsSystem::StatValues bikePartStats);

protected:
    const std::vector<PartDisplayers>& EquippedParts() const { return _equippedParts; }

private:
    std::vector<PartDisplayers> _equippedParts;
    std::vector<StatEntry> _partsStats;

    BOOST_DESCRIBE_CLASS(EquippedPartsDisplayer, (Component), (), (), (_equippedParts, _partsStats))
};

/// Those of the player's line-up.
class GameStateEquippedPartsDisplayer final : public EquippedPartsDisplayer {
public:
    void OnStarted() override;
    void SetupAction(SelectItem onItemSelected) { _onItemSelected = std::move(onItemSelected); }
    void UpdateDisplayers();
    /// None without a part of that type.
    std::shared_ptr<BikePartData> GetBikePartData(BikePartType type) const;

private:
    SelectItem _onItemSelected;

    BOOST_DESCRIBE_CLASS(GameStateEquippedPartsDisplayer, (EquippedPartsDisplayer), (), (), ())
};

}  // namespace Orvane
