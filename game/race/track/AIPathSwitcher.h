#pragma once

#include <string>

#include "game/race/track/BikeTrigger.h"

namespace Orvane::Race {

/// Where a track forks: whoever rides through it follows the line with this name.
class AIPathSwitcher final : public BikeTrigger {
protected:
    void OnBikeEntered(Vehicle::BikeControllerComponent& bike) override;

private:
    std::string _targetPath;

    BOOST_DESCRIBE_CLASS(AIPathSwitcher, (BikeTrigger), (), (), (_targetPath))
};

}  // namespace Orvane::Race
