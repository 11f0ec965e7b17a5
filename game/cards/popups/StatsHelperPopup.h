#pragma once

#include <boost/describe/enum.hpp>

#include "game/ui/popups/Popup.h"

namespace Orvane {

enum class StatsHelperType { PartsStats, PilotStats };
BOOST_DESCRIBE_ENUM(StatsHelperType, PartsStats, PilotStats)

/// Asks what the stats of a kind of card mean.
struct OnStatsHelperRequested {
    StatsHelperType HelperType = StatsHelperType::PartsStats;
};

/// For a button beside stats.
class StatsHelperRequester final : public Engine::Component {
public:
    void Request();

private:
    StatsHelperType _helperType = StatsHelperType::PartsStats;

    BOOST_DESCRIBE_CLASS(StatsHelperRequester, (Component), (Request), (), (_helperType))
};

/// Explains the stats of one kind of card.
class StatsHelperPopup final : public Popup {
public:
    void OnCreated() override;

private:
    StatsHelperType _helperType = StatsHelperType::PartsStats;

    BOOST_DESCRIBE_CLASS(StatsHelperPopup, (Popup), (), (), (_helperType))
};

}  // namespace Orvane
