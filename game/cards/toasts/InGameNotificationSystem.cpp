/*
 * Keeps the notices that wait or are shown, and copies a displayer for each into the present
 * container. Requests and changes of place both lead to DisplayNotifications, which starts a
 * RunNotification for each notice not yet on screen. When one has run its time, End removes it
 * and, for a boost, raises the event that it is over. Without a container the notices simply wait.
 */
#include "game/cards/toasts/InGameNotificationSystem.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/records/GameState.h"
#include "game/records/TemporaryModifiersData.h"
#include "game/records/boosts/BoostEvents.h"
#include "game/records/boosts/InGameTempModifierNotification.h"

namespace Orvane::IGNotification {

REGISTER_COMPONENT(InGameNotificationSystem);

namespace {

Engine::Share<TempModifier> BoostOf(const InGameNotification& notification) {
    const auto* const boost = dynamic_cast<const InGameTempModifierNotification*>(&notification);
    return boost ? boost->Modifier : nullptr;
}

}  // namespace

void InGameNotificationSystem::OnCreated() {
    EventBus<InGameNotificationRequestedEvent>::Register(
        *this, [this](const InGameNotificationRequestedEvent& event) {
            QueueNotification(event.Notification);
        });
    EventBus<NotificationPlaceEvent>::Register(*this, &InGameNotificationSystem::OnPlaceChanged);
}

void InGameNotificationSystem::QueueNotification(std::shared_ptr<InGameNotification> notification) {
    const Engine::Share<TempModifier> boost = BoostOf(*notification);
    // A boost already in the list gets no second notice. The test for null matters: without it,
    // any two notices that aren't boosts would count as the same.
    const bool isKnown = boost && std::ranges::any_of(_notices, [&](const Notice& notice) {
                             return BoostOf(*notice.Notification) == boost;
                         });
    if (isKnown) return;
    _notices.push_back({std::move(notification), {}});
    DisplayNotifications();
}

void InGameNotificationSystem::OnPlaceChanged(const NotificationPlaceEvent& event) {
    // The next screen may come before the last one goes. If B has replaced A, the late farewell of
    // A must not clear B.
    if (!event.IsThere && _container.Get() != &event.Container) return;
    // The displayers belong to the old place and go with it, but the notices stay in the list, so
    // they are shown again in the next one.
    for (Notice& notice : _notices) {
        if (notice.Shown) notice.Shown->Destroy();
        notice.Shown = nullptr;
    }
    _container = event.IsThere ? &event.Container : nullptr;
    DisplayNotifications();
}

void InGameNotificationSystem::DisplayNotifications() {
    if (!_container) return;
    // Goes through a copy, because the loop erases from _notices; each entry is looked up anew for
    // the same reason.
    for (const Notice& waiting : std::vector<Notice>(_notices)) {
        if (waiting.Shown) continue;
        const auto notice =
            std::ranges::find(_notices, waiting.Notification, &Notice::Notification);
        const auto look = _factory->GetDisplayer(*waiting.Notification);
        if (!look) {
            // Kept, it would be tried again, with another error, at each later call.
            _notices.erase(notice);
            continue;
        }
        auto& displayer = look->Copy<InGameNotificationDisplayer>(_container->GetObject());
        notice->Shown = &displayer.GetObject();
        // Not awaited, so several notices can be on screen at once.
        RunNotification(waiting.Notification, &displayer).Forget("a notice");
    }
}

Engine::Task<> InGameNotificationSystem::RunNotification(
    std::shared_ptr<InGameNotification> notification,
    Engine::Ref<InGameNotificationDisplayer> displayer) {
    co_await displayer->Show(notification);
    // Taken from the screen before its time: it waits for the next place.
    if (!IsAlive() || !displayer) co_return;
    displayer->GetObject().Destroy();
    End(notification);
}

void InGameNotificationSystem::End(const std::shared_ptr<InGameNotification>& notification) {
    // Removed before the event is raised, so that a listener can queue a notice for the same boost
    // again.
    std::erase_if(_notices,
                  [&](const Notice& notice) { return notice.Notification == notification; });
    const Engine::Share<TempModifier> boost = BoostOf(*notification);
    if (!boost) return;
    TemporaryModifiersData::RemoveExpiredModifiers();
    EventBus<RemovedTempModifierEvent>::Raise({.Modifier = boost});
}

}  // namespace Orvane::IGNotification
