/*
 * Switches a bike that enters the trigger to the AI path named in _pathName.
 */
#include "game/race/track/RacePitstopTrigger.h"

#include "engine/scene/Register.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RacePitstopTrigger);

void RacePitstopTrigger::OnBikeEntered(Vehicle::BikeControllerComponent& bike) {
    bike.FollowSpline().SwitchCurrentAIPath(_pathName);
}

}  // namespace Orvane::Race
