#include "game/records/IGameStateData.h"

#include <algorithm>

#include "game/core/events/HeldNotices.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/IGameStateService.h"

namespace Orvane::GameStateSystem {

namespace {

std::vector<const IGameStateData*>& Open() {
    static auto& open = *new std::vector<const IGameStateData*>();
    return open;
}

}  // namespace

void IGameStateData::SetDirty() const {
    if (Service::ServiceLocator::Current().Has<IGameStateService>()) {
        const auto service = Service::ServiceLocator::Current().Get<IGameStateService>();
        for (const std::string_view key : {_key, _publishedKey})
            if (!key.empty()) service->Save(key).Forget("saving a record of the player");
    }
    HeldNotices::Tell(this, [this] { OnBecomeDirty.Raise(); });
}

OpenChange::OpenChange(const IGameStateData& record)
    : _record(record), _isOutermost(std::ranges::find(Open(), &record) == Open().end()) {
    Open().push_back(&record);
}

OpenChange::~OpenChange() {
    if (_isOpen) Open().pop_back();
}

void OpenChange::Finish() {
    Open().pop_back();
    _isOpen = false;
    if (_isOutermost) _record.SetDirty();
}

}  // namespace Orvane::GameStateSystem
