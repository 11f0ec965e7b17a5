#pragma once

#include <boost/describe/class.hpp>
#include <string>

#include "engine/assets/Picture.h"
#include "engine/base/Signal.h"
#include "engine/base/Task.h"
#include "game/terms/DataType.h"
#include "game/terms/Rarity.h"
#include "game/terms/StatsType.h"

namespace Orvane {

/// A row of a catalogue that the player can own.
class IInventoryData {
public:
    virtual ~IInventoryData() = default;

    std::uint16_t ID = 0;  // below 4096: inventories and teams keep 12 bits of it
    Orvane::Rarity Rarity = Orvane::Rarity::UNKNOWN;
    std::string AssetName;
    std::uint16_t SerieID = 0;      // the series that it belongs to
    StatsSystem::StatValues Stats;  // at level 1

    virtual DataType Type() const = 0;
    /// A text of the interface, or the finished name of a rider.
    virtual std::string GetDisplayName() const = 0;
    virtual Engine::Task<Engine::Share<Engine::Picture>> GetSpriteAsync() const;
    /// Half as wide and high where there is such a picture, so that memory holds long lists.
    virtual Engine::Task<Engine::Share<Engine::Picture>> GetSmallSpriteAsync() const {
        return GetSpriteAsync();
    }

    /// The same at every level, unless the card grows.
    virtual StatsSystem::StatValues GetStatsAt(std::uint32_t level) const { return Stats; }

    /// Copies, levels and places of this card have changed. Each card has one signal for as long as
    /// the game runs, also when its table is read again.
    Engine::Signal<>& OnBecomeDirty() const;
    void SetDirty() const { OnBecomeDirty().Raise(); }

private:
    BOOST_DESCRIBE_CLASS(IInventoryData, (), (ID, Rarity, AssetName, SerieID, Stats), (), ())
};

}  // namespace Orvane
