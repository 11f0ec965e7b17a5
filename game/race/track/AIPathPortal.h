#pragma once

#include <boost/describe/enum.hpp>

#include "game/race/track/BikeTrigger.h"

namespace Orvane::Race {

enum class PortalType { Entry, Exit };
BOOST_DESCRIBE_ENUM(PortalType, Entry, Exit)

/// Joins the ends of a track that doesn't close: who rides into the entry goes on at the exit.
/// There is one of each.
class AIPathPortal final : public BikeTrigger {
public:
    void OnCreated() override;

protected:
    void OnBikeEntered(Vehicle::BikeControllerComponent& bike) override;

private:
    PortalType _portalType = PortalType::Entry;

    BOOST_DESCRIBE_CLASS(AIPathPortal, (BikeTrigger), (), (), (_portalType))
};

}  // namespace Orvane::Race
