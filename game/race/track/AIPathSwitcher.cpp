/*
 * Hands the name of its target line to the path follower of each bike that BikeTrigger reports.
 */
#include "game/race/track/AIPathSwitcher.h"

#include "engine/scene/Register.h"
#include "game/bike/ai/AIFollowSpline.h"

namespace Orvane::Race {

REGISTER_COMPONENT(AIPathSwitcher);

void AIPathSwitcher::OnBikeEntered(Vehicle::BikeControllerComponent& bike) {
    bike.FollowSpline().SwitchCurrentAIPath(_targetPath);
}

}  // namespace Orvane::Race
