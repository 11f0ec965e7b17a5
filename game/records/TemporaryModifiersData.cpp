#include "game/records/TemporaryModifiersData.h"

#include <algorithm>

#include "game/core/constants/Keys.h"
#include "game/core/events/EventBus.h"
#include "game/core/events/HeldNotices.h"
#include "game/records/boosts/InGameTempModifierNotification.h"
#include "game/records/boosts/TempModifierFactory.h"
#include "game/records/economy/ReportAction.h"

namespace Orvane::GameStateSystem {

using Engine::Share;

namespace {

bool IsExpired(const TempModifierData& data) {
    return Engine::DateTime::UtcNow() - data.StartTime >=
           Engine::TimeSpan::FromMinutes(data.DurationInMinutes);
}

}  // namespace

TemporaryModifiersData::TemporaryModifiersData()
    : IGameStateData(Keys::GAME_STATE_TEMPORARY_MODIFIERS) {}

void TemporaryModifiersData::Load() {
    // One of an unknown kind is left out; the two lists stay side by side.
    std::erase_if(ActiveModifierDatas, [this](const TempModifierData& data) {
        const Share<TempModifier> modifier =
            IsExpired(data) ? nullptr : TempModifierFactory::CreateTempModifier(data);
        if (modifier) Begin(modifier);
        return !modifier;
    });
}

void TemporaryModifiersData::Begin(Share<TempModifier> modifier) {
    _activeModifiers.push_back(modifier);
    modifier->RegisterModifier();
    HeldNotices::Tell(modifier.Get(), [modifier] {
        EventBus<IGNotification::InGameNotificationRequestedEvent>::Raise(
            {.Notification =
                 std::make_shared<IGNotification::InGameTempModifierNotification>(modifier)});
    });
}

void TemporaryModifiersData::AddModifier(Share<TempModifier> modifier) {
    RemoveExpiredModifiers();
    const TempModifierData data = modifier->ToData();
    const auto running = std::ranges::find(ActiveModifierDatas, data.Type, &TempModifierData::Type);
    if (running == ActiveModifierDatas.end()) {
        ActiveModifierDatas.push_back(data);
        Begin(std::move(modifier));
    } else {
        running->DurationInMinutes += data.DurationInMinutes;
        const auto place = static_cast<std::size_t>(running - ActiveModifierDatas.begin());
        _activeModifiers[place]->DurationInMinutesData = running->DurationInMinutes;
    }
    SetDirty();
    Challenges::ReportAction(Challenges::ChallengeAction::Use,
                             Challenges::ChallengeObjective::Boost);
}

void TemporaryModifiersData::RemoveExpiredModifiers() {
    bool hasRemoved = false;
    for (std::size_t i = _activeModifiers.size(); i-- > 0;) {
        if (!_activeModifiers[i]->IsExpired()) continue;
        _activeModifiers[i]->UnregisterModifier();
        _activeModifiers.erase(_activeModifiers.begin() + static_cast<std::ptrdiff_t>(i));
        ActiveModifierDatas.erase(ActiveModifierDatas.begin() + static_cast<std::ptrdiff_t>(i));
        hasRemoved = true;
    }
    if (hasRemoved) SetDirty();
}

const std::vector<Share<TempModifier>>& TemporaryModifiersData::GetActiveModifiers() {
    RemoveExpiredModifiers();
    return _activeModifiers;
}

void TemporaryModifiersData::Dispose() {
    IGameStateData::Dispose();
    _activeModifiers.clear();
}

}  // namespace Orvane::GameStateSystem
