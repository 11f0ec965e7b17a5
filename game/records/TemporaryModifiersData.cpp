/*
 * Keeps the running boosts in two lists of equal order: ActiveModifierDatas in their saved form
 * and _activeModifiers as working objects registered at the records they multiply. Load rebuilds
 * the second from the first, AddModifier adds to both or prolongs an entry in both, and
 * RemoveExpired takes an entry out of both. An index found in one list is used in the other, so a
 * change to one alone would pair a boost with foreign data.
 */
#include "game/records/TemporaryModifiersData.h"

#include <algorithm>

#include "game/core/events/EventBus.h"
#include "game/core/events/HeldNotices.h"
#include "game/records/Edit.h"
#include "game/records/Keys.h"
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
    std::erase_if(ActiveModifierDatas, [&](const TempModifierData& data) {
        // The time is checked before the factory is asked, so a boost that ran out between
        // sessions is dropped without an error in the log. erase_if asks once for each entry, in
        // order, so Begin can be called from within the test.
        const Share<TempModifier> modifier =
            IsExpired(data) ? nullptr : TempModifierFactory::CreateTempModifier(data);
        if (modifier) Begin(modifier);
        return !modifier;
    });
}

void TemporaryModifiersData::Begin(Share<TempModifier> modifier) {
    _activeModifiers.push_back(modifier);
    modifier->RegisterModifier();
    // The lambda holds a share, so the boost outlives its place in the list until the notice is
    // done with. The notification is made only when the lambda runs, and takes its display time
    // from what is left then.
    HeldNotices::Tell(modifier.Get(), [modifier] {
        EventBus<IGNotification::InGameNotificationRequestedEvent>::Raise(
            {.Notification =
                 std::make_shared<IGNotification::InGameTempModifierNotification>(modifier)});
    });
}

void TemporaryModifiersData::AddModifier(Share<TempModifier> modifier) {
    // Must come first. A boost of 30 minutes that began 50 minutes ago would otherwise be found
    // below and made 60 minutes long, leaving 10 of the 30 new ones.
    RemoveExpired();
    const TempModifierData data = modifier->ToData();
    std::vector<TempModifierData>& running = ActiveModifierDatas;
    const auto same = std::ranges::find(running, data.Type, &TempModifierData::Type);
    if (same == running.end()) {
        running.push_back(data);
        Begin(std::move(modifier));
    } else {
        // Only the minutes are added; start and multiplier stay those of the running boost. With
        // 10 of 30 minutes left, another 30 give 60 from the old start, so 40 are left.
        same->DurationInMinutes += data.DurationInMinutes;
        const auto place = static_cast<std::size_t>(same - running.begin());
        _activeModifiers[place]->DurationInMinutesData = same->DurationInMinutes;
    }
    Challenges::ReportAction(Challenges::ChallengeAction::Use,
                             Challenges::ChallengeObjective::Boost);
}

void TemporaryModifiersData::RemoveExpiredModifiers() {
    // Looks through the record for reading first and asks for Edit only when something has run
    // out.
    const auto isExpired = [](const auto& modifier) { return modifier->IsExpired(); };
    if (std::ranges::any_of(Record<TemporaryModifiersData>()._activeModifiers, isExpired))
        Edit<TemporaryModifiersData>()->RemoveExpired();
}

void TemporaryModifiersData::RemoveExpired() {
    // Goes from the back, so that erasing an entry doesn't move those still to be looked at. The
    // test comes before the decrement, so the unsigned index ends at 0 and an empty list is
    // skipped.
    for (std::size_t i = _activeModifiers.size(); i-- > 0;) {
        if (!_activeModifiers[i]->IsExpired()) continue;
        const auto place = static_cast<std::ptrdiff_t>(i);
        _activeModifiers[i]->UnregisterModifier();
        _activeModifiers.erase(_activeModifiers.begin() + place);
        ActiveModifierDatas.erase(ActiveModifierDatas.begin() + place);
    }
}

// Gives the live list, not a copy: adding or removing a boost while going through it makes
// iterators invalid.
const std::vector<Share<TempModifier>>& TemporaryModifiersData::GetActiveModifiers() {
    RemoveExpiredModifiers();
    return Record<TemporaryModifiersData>()._activeModifiers;
}

void TemporaryModifiersData::Dispose() const {
    IGameStateData::Dispose();
    // The list is mutable so that this const method can empty it. The saved entries are not
    // cleared here.
    _activeModifiers.clear();
}

}  // namespace Orvane::GameStateSystem
