/*
 * Holds the reminders in memory and writes the whole schedule to a file after each change. The
 * constructor reads that file back, and Watch looks once a second for reminders that are due,
 * shows one and drops them. Nothing here locks, so Watch and the other calls have to share a
 * thread.
 */
#include "engine/cloud/local/LocalNotifications.h"

#include <algorithm>

#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Waits.h"

namespace Engine::Cloud {

Share<ILocalNotifications>& ILocalNotifications::Current() {
    // Allocated once and not destroyed, so it can still be used while other static objects are
    // torn down at exit.
    static auto& current = *new Share<ILocalNotifications>();
    return current;
}

LocalNotifications::LocalNotifications(std::filesystem::path file, NotificationPermission answer)
    : _file(std::move(file)), _answer(answer) {
    if (!Files::Exists(_file)) return;
    try {
        // Assigned only once reading and parsing have succeeded; otherwise the schedule keeps its
        // defaults and IDs start again from 1.
        _schedule = FromJson<Schedule>(Files::Read(_file));
    } catch (...) {
        Log::Exception("the reminders of " + _file.string() + " are lost");
    }
}

std::shared_ptr<const NotificationPermission> LocalNotifications::RequestPermission() {
    // A pending question is forgotten with the process.
    if (_answer != NotificationPermission::Pending) {
        _schedule.Permission = _answer;
        Save();
    }
    // The answer is settled at once, except that Pending stays Pending: nothing changes this value
    // later.
    return std::make_shared<NotificationPermission>(_answer);
}

int LocalNotifications::Send(const LocalNotification& notification, const std::string&) {
    // LastId is saved with the entries, so an ID is not given out twice: after 1 and 2, with 2
    // cancelled, the next is 3.
    const int id = ++_schedule.LastId;
    _schedule.Entries.push_back({.Id = id,
                                 .Title = notification.Title,
                                 .Text = notification.Text,
                                 .Time = notification.Time.ToUtc().Ticks()});
    Save();
    return id;
}

void LocalNotifications::Cancel(int id) {
    // An unknown ID, or one already shown, erases nothing and leaves the file untouched.
    if (std::erase_if(_schedule.Entries, [&](const Entry& entry) { return entry.Id == id; }))
        Save();
}

void LocalNotifications::CancelAll() {
    if (_schedule.Entries.empty()) return;
    _schedule.Entries.clear();
    Save();
}

Task<> LocalNotifications::Watch() {
    using namespace std::chrono_literals;
    while (true) {
        // Comes before the first wait, so what fell due during an absence is dealt with at the
        // start.
        ShowDue();
        co_await Delay(1s);
    }
}

void LocalNotifications::ShowDue() {
    const std::int64_t now = DateTime::UtcNow().Ticks();
    const auto isDue = [&](const Entry& entry) { return entry.Time <= now; };
    // After an absence the earlier ones may no longer be true: the season that was ending is over.
    const Entry* latest = nullptr;
    // With reminders for 10:00, 12:00 and 15:00 and the time at 13:00, the one for 12:00 is
    // picked. Of two with the same time the one sent first wins.
    for (const Entry& entry : _schedule.Entries)
        if (isDue(entry) && (!latest || entry.Time > latest->Time)) latest = &entry;
    if (!latest) return;
    if (_schedule.Permission == NotificationPermission::Allowed) {
        Log::Info("Notification: " + latest->Title + ": " + latest->Text);
        if (Show) Show(latest->Title, latest->Text);
    }
    // `latest` points into Entries, so erasing has to wait until it has been shown. Everything due
    // goes, including what was passed over or lacked permission.
    std::erase_if(_schedule.Entries, isDue);
    Save();
}

void LocalNotifications::Save() const {
    try {
        // A failed write is only logged. The schedule in memory stays valid, and the next
        // successful save writes it whole.
        Files::Write(_file, ToJson(_schedule));
    } catch (...) {
        Log::Exception("the reminders are not saved");
    }
}

}  // namespace Engine::Cloud
