/*
 * Starts a save under the record's key, and under its published key if there is one, without
 * awaiting either, then passes the notice for its listeners to HeldNotices; without a service only
 * the notice remains.
 */
#include "game/records/IGameStateData.h"

#include "game/core/events/HeldNotices.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/IGameStateService.h"

namespace Orvane::GameStateSystem {

void IGameStateData::SetDirty() const {
    if (Service::ServiceLocator::Current().Has<IGameStateService>()) {
        const auto service = Service::ServiceLocator::Current().Get<IGameStateService>();
        for (const std::string_view key : {_key, _publishedKey})
            if (!key.empty()) service->Save(key).Forget("saving a record of the player");
    }
    HeldNotices::Tell(this, [this] { OnBecomeDirty.Raise(); });
}

}  // namespace Orvane::GameStateSystem
