#pragma once

#include <string>

#include "game/race/track/BikeTrigger.h"

namespace Orvane::Race {

/// Where a track forks, also into the pits and out of them: whoever rides through it follows the
/// line with this name.
class AIPathSwitcher final : public BikeTrigger {
public:
    void SetTargetPath(std::string name) { _targetPath = std::move(name); }

protected:
    void OnBikeEntered(Vehicle::BikeControllerComponent& bike) override;

private:
    std::string _targetPath;

    BOOST_DESCRIBE_CLASS(AIPathSwitcher, (BikeTrigger), (), (), (_targetPath))
};

}  // namespace Orvane::Race
