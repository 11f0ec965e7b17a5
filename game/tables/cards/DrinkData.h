#pragma once

#include "game/tables/cards/IInventoryData.h"

namespace Orvane {

/// A drink gives a rider its stats for one race. It has no level.
class DrinkData : public IInventoryData {
public:
    std::string NameKey;

    DataType Type() const override { return DataType::DRINK; }
    std::string GetDisplayName() const override { return NameKey; }
    std::uint32_t GetScore() const;

private:
    BOOST_DESCRIBE_CLASS(DrinkData, (IInventoryData), (NameKey), (), ())
};

}  // namespace Orvane
