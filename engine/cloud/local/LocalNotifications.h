#pragma once

#include <boost/describe/class.hpp>
#include <filesystem>
#include <functional>
#include <vector>

#include "engine/base/Task.h"
#include "engine/cloud/ILocalNotifications.h"

namespace Engine::Cloud {

/// Keeps reminders in a file, and shows and logs them when their time has come. Of those that came
/// due while the game was closed, its next start shows the latest.
class LocalNotifications : public ILocalNotifications {
public:
    /// `answer` is what a request for permission leads to.
    LocalNotifications(std::filesystem::path file, NotificationPermission answer);

    void RegisterChannel(const NotificationChannel&) override {}
    NotificationPermission Permission() const override { return _schedule.Permission; }
    std::shared_ptr<const NotificationPermission> RequestPermission() override;
    int Send(const LocalNotification& notification, const std::string& channelId) override;
    void Cancel(int id) override;
    void CancelAll() override;

    /// Shows what is due, now and from time to time. Runs until the process ends.
    Task<> Watch();
    /// How the player sees them; by itself they are only logged.
    std::function<void(const std::string& title, const std::string& text)> Show;

private:
    struct Entry {
        int Id = 0;
        std::string Title;
        std::string Text;
        std::int64_t Time = 0;  // UTC, in steps of 100 ns

        BOOST_DESCRIBE_CLASS(Entry, (), (Id, Title, Text, Time), (), ())
    };
    struct Schedule {
        int LastId = 0;
        NotificationPermission Permission = NotificationPermission::NotRequested;
        std::vector<Entry> Entries;

        BOOST_DESCRIBE_CLASS(Schedule, (), (LastId, Permission, Entries), (), ())
    };

    void ShowDue();
    void Save() const;

    std::filesystem::path _file;
    NotificationPermission _answer;
    Schedule _schedule;
};

}  // namespace Engine::Cloud
