/*
 * Small helpers for leaderboard calls: whether to try at all, where the boards are, and whether a
 * failure only means that there is no entry.
 */
#include "game/records/competition/BoardAccess.h"

#include "engine/cloud/Failure.h"
#include "game/core/online/IRemoteDataService.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::BoardAccess {

using namespace Engine::Cloud;

bool IsOffline() {
    const auto service = Service::ServiceLocator::Current().Get<IRemoteDataService>();
    // Without a registered service the game counts as offline.
    return !service || service->IsOffline;
}

ILeaderboards& Boards() {
    return *Backend::Current().Leaderboards;
}

// Three outcomes: false without a failure, true when the entry or board isn't there, and a throw
// for the rest. Failures of other types are not caught and leave through the rethrow, so callers
// must expect exceptions.
bool IsMissing(const std::exception_ptr& failure) {
    if (!failure) return false;
    try {
        std::rethrow_exception(failure);
    } catch (const Failure& problem) {
        const Reason reason = problem.Reason();
        if (reason == Reason::EntryNotFound || reason == Reason::NotFound ||
            reason == Reason::ScoreSubmissionRequired)
            return true;
        throw;
    }
}

}  // namespace Orvane::BoardAccess
