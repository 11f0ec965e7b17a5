#pragma once

#include <string>

#include "game/race/track/BikeTrigger.h"

namespace Orvane::Race {

/// Whoever rides through it follows another line from there: into the pits, or out of them.
class RacePitstopTrigger : public BikeTrigger {
public:
    void SetPathName(std::string name) { _pathName = std::move(name); }

protected:
    void OnBikeEntered(Vehicle::BikeControllerComponent& bike) override;

private:
    std::string _pathName;

    BOOST_DESCRIBE_CLASS(RacePitstopTrigger, (BikeTrigger), (), (), (_pathName))
};

}  // namespace Orvane::Race
