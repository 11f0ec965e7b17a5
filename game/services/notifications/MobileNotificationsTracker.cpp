/*
 * Keeps a map from logical ids to platform ids and mirrors it as JSON under one preference. The
 * constructor loads it, and each change writes the whole map back, so memory and preference stay
 * alike.
 */
#include "game/services/notifications/MobileNotificationsTracker.h"

#include <fmt/format.h>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"

namespace Orvane {

using namespace Engine;

namespace {

constexpr std::string_view PREF_KEY = "NOTIFICATION_IDS";

struct Entry {
    std::string logicalId;
    std::string platformId;

    BOOST_DESCRIBE_CLASS(Entry, (), (logicalId, platformId), (), ())
};

struct Wrapper {
    std::vector<Entry> entries;

    BOOST_DESCRIBE_CLASS(Wrapper, (), (entries), (), ())
};

}  // namespace

void MobileNotificationsTracker::Register(const std::string& logicalId, std::string platformId) {
    _ids.Set(logicalId, std::move(platformId));
    Save();
}

void MobileNotificationsTracker::Unregister(const std::string& logicalId) {
    // An unknown id changes nothing, so nothing is written.
    if (_ids.Remove(logicalId)) Save();
}

std::vector<std::string> MobileNotificationsTracker::GetIdsWithPrefix(
    std::string_view prefix) const {
    // The ids are copied, so the caller may unregister them while going through the result.
    std::vector<std::string> found;
    for (const auto& [logicalId, platformId] : _ids)
        if (logicalId.starts_with(prefix)) found.push_back(logicalId);
    return found;
}

void MobileNotificationsTracker::Clear() {
    _ids.Clear();
    Preferences::Shared().Delete(PREF_KEY);
}

void MobileNotificationsTracker::Load() {
    const std::string stored = Preferences::Shared().Text(PREF_KEY);
    if (stored.empty()) return;
    Wrapper wrapper;
    try {
        // If this throws, the wrapper stays empty and the tracker starts with no ids.
        wrapper = FromJson<Wrapper>(stored);
    } catch (...) {
        Log::Exception("the ids of earlier reminders are lost");
    }
    Log::Info(
        fmt::format("[NOTIFICATIONS TRACKER] {} notification(s) pending.", wrapper.entries.size()));
    for (const Entry& entry : wrapper.entries) {
        // Set directly, because Register would write the preference again for each entry read from
        // it.
        _ids.Set(entry.logicalId, entry.platformId);
        Log::Info(
            fmt::format("[NOTIFICATIONS TRACKER] {} ({})", entry.logicalId, entry.platformId));
    }
}

void MobileNotificationsTracker::Save() const {
    Wrapper wrapper;
    for (const auto& [logicalId, platformId] : _ids)
        wrapper.entries.push_back({logicalId, platformId});
    Preferences::Shared().Set(PREF_KEY, ToJson(wrapper));
    // Flushed at once, so that a reminder registered just before the game ends is still known at
    // the next start.
    Preferences::Shared().Flush();
}

}  // namespace Orvane
