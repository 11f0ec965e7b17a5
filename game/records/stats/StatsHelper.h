/*
 * Holds the list that pairs stats with their pictures, described for reflection so that it can be
 * loaded as an asset.
 */
#pragma once

#include <vector>

#include "engine/assets/DataAsset.h"
#include "engine/assets/DataReference.h"
#include "engine/assets/Picture.h"
#include "game/terms/StatsType.h"

namespace Orvane::StatsSystem {

struct StatIconEntry {
    // An entry that names no stat counts as one for SPEED.
    StatsSystem::StatsType StatsType = StatsSystem::StatsType::SPEED;
    Engine::Share<Engine::Picture> Icon;

    BOOST_DESCRIBE_CLASS(StatIconEntry, (), (StatsType, Icon), (), ())
};

/// The authored icons of the stats.
class StatsHelper : public Engine::DataAsset {
public:
    std::vector<StatIconEntry> StatIcons;

private:
    BOOST_DESCRIBE_CLASS(StatsHelper, (DataAsset), (StatIcons), (), ())
};

}  // namespace Orvane::StatsSystem
