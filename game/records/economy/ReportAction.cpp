/*
 * Passes an action on to the challenges service, with objective and conditions packed into one
 * target. Without that service the call is dropped and not kept for later, so progress made before
 * it exists doesn't count.
 */
#include "game/records/economy/ReportAction.h"

#include "game/core/service/ServiceLocator.h"
#include "game/records/economy/IChallengesService.h"

namespace Orvane::Challenges {

void ReportAction(ChallengeAction action, NullableEnum<ChallengeObjective> objective,
                  std::uint64_t amount, ChallengeConditions conditions,
                  ChallengeProgressionType progressionType) {
    if (!Service::ServiceLocator::Current().Has<IChallengesService>()) return;
    Service::ServiceLocator::Current().Get<IChallengesService>()->RegisterAction(
        action, {.Objective = objective, .Conditions = std::move(conditions)}, amount,
        progressionType);
}

}  // namespace Orvane::Challenges
