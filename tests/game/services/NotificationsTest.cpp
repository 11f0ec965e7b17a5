/*
 * Drives the Android notifications service against a device, texts and settings that are all
 * fakes. A reminder is known by its title; the service keeps pairs of title and platform id in the
 * preferences, so that a later start can withdraw what an earlier one has sent. Start() plays such
 * a start, and Switch() turns the notifications on or off. The tests then look at what is pending
 * on the fake device and at the ids in the preferences.
 */
#include <map>

#include "engine/base/Preferences.h"
#include "engine/base/TaskLoop.h"
#include "engine/cloud/ILocalNotifications.h"
#include "game/core/online/ILocalizationService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/ISaveLoadService.h"
#include "game/services/Keys.h"
#include "game/services/notifications/AndroidNotificationsService.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;
using Service::ServiceLocator;

struct FakeDevice : Cloud::ILocalNotifications {
    void RegisterChannel(const Cloud::NotificationChannel&) override {}
    Cloud::NotificationPermission Permission() const override { return *Answer; }
    // The caller gets the shared answer and can watch it change. Here it becomes Pending and stays
    // so, like a question that the player never answers.
    std::shared_ptr<const Cloud::NotificationPermission> RequestPermission() override {
        *Answer = Cloud::NotificationPermission::Pending;
        return Answer;
    }
    int Send(const Cloud::LocalNotification& notification, const std::string& channel) override {
        EXPECT_EQ(channel, "default_channel");
        // Ids begin at 1 and are not used again after Cancel(), so a test can tell from the id
        // which call sent a reminder.
        Pending[++LastId] = notification;
        return LastId;
    }
    void Cancel(int id) override { Pending.erase(id); }
    void CancelAll() override { Pending.clear(); }

    std::map<int, Cloud::LocalNotification> Pending;
    std::shared_ptr<Cloud::NotificationPermission> Answer =
        std::make_shared<Cloud::NotificationPermission>();
    int LastId = 0;
};

struct FakeTexts : ILocalizationService {
    std::string GetLocalizedTextFromKey(std::string_view key, std::string_view) override {
        return "text of " + std::string(key);
    }
};

struct FakeSettings : LocalSave::ISaveLoadService {
    // Writes nothing and just raises the event by which listeners learn of a change.
    void Save() override { OnSave.Raise(); }
    // There are no settings behind this fake; the switch under test lies in the preferences.
    Share<const LocalSave::LocalData> Load() override { return nullptr; }
    void Delete() override {}
};

class NotificationsTest : public EngineTest {
protected:
    NotificationsTest() {
        Cloud::ILocalNotifications::Current() = _device;
        // Renew() has to come before the registrations, which go to the locator that is current
        // after it.
        ServiceLocator::Renew();
        ServiceLocator::Current().RegisterOrReplace<ILocalizationService>(MakeShare<FakeTexts>());
        ServiceLocator::Current().RegisterOrReplace<LocalSave::ISaveLoadService>(_settings);
    }
    ~NotificationsTest() override { ServiceLocator::Renew(); }

    Share<AndroidNotificationsService> Start() {
        const auto service = MakeShare<AndroidNotificationsService>();
        TaskLoop::Main().RunUntilDone(service->OnRegistered());
        return service;
    }
    void Switch(bool isOn) {
        // The preference has to be set before Save(), as the event raised there makes the service
        // look at it.
        Preferences::Shared().Set(Keys::NOTIFICATIONS_ENABLED, isOn ? 1 : 0);
        _settings->Save();
    }

    static constexpr auto Default = NotificationChannelType::DEFAULT;
    Share<FakeDevice> _device = MakeShare<FakeDevice>();
    Share<FakeSettings> _settings = MakeShare<FakeSettings>();
};

TEST_F(NotificationsTest, ThereIsOneReminderOfEachTitleAlsoAfterARestart) {
    // This service sends id 1 and is let go. The next one finds that id in the preferences,
    // withdraws it and sends id 2, so one reminder remains, under 2.
    Start()->ScheduleNotification("Reward", "Come", TimeSpan::FromDays(1), Default);
    const auto service = Start();
    service->ScheduleNotification("Reward", "Come", TimeSpan::FromDays(3), Default);
    ASSERT_EQ(_device->Pending.size(), 1u);
    EXPECT_EQ(_device->Pending[2].Title, "text of Reward");
    EXPECT_EQ(Preferences::Shared().Text("NOTIFICATION_IDS"),
              R"({"entries":[{"logicalId":"Reward","platformId":"2"}]})");

    service->ScheduleNotification("Season.Ends", "Soon", TimeSpan::FromDays(2), Default);
    // A moment long past is still accepted: the reminder with id 4 gets a time that lies ahead.
    service->ScheduleNotification("Season.Starts", "Now", DateTime(2001, 1, 1), Default);
    EXPECT_GT(_device->Pending[4].Time, DateTime::LocalNow());
    // This takes ids 3 and 4 and leaves 2. The match is with the key the reminder was scheduled
    // under, since the shown titles begin with "text of".
    service->CancelNotificationsWithTitle("Season.");
    EXPECT_EQ(_device->Pending.size(), 1u);
}

TEST_F(NotificationsTest, SwitchedOffTheyAreGoneForGood) {
    const auto service = Start();
    service->ScheduleNotification("Reward", "Come", TimeSpan::FromDays(1), Default);
    // Switching off withdraws what is pending and forgets the ids; scheduling then does nothing
    // until the switch is on again.
    Switch(false);
    service->ScheduleNotification("Reward", "Come", TimeSpan::FromDays(1), Default);
    EXPECT_TRUE(_device->Pending.empty());
    EXPECT_FALSE(Preferences::Shared().Has("NOTIFICATION_IDS"));
    // Switching on brings nothing back. Whoever wants the reminder has to schedule it anew, as
    // below.
    Switch(true);
    EXPECT_TRUE(_device->Pending.empty());
    service->ScheduleNotification("Reward", "Come", TimeSpan::FromDays(1), Default);
    EXPECT_EQ(_device->Pending.size(), 1u);
}

TEST_F(NotificationsTest, NeitherAnUnansweredQuestionNorBrokenIdsHoldUpTheStart) {
    Preferences::Shared().Set("NOTIFICATION_IDS", "{ broken");
    const double start = Time::RealTime();
    const auto service = Start();  // nobody answers
    // The start waits about 15 seconds for the answer and then goes on without it.
    EXPECT_NEAR(Time::RealTime() - start, 15, 1);
    service->ScheduleNotification("Reward", "Come", TimeSpan::FromDays(1), Default);
    EXPECT_EQ(_device->Pending.size(), 1u);
    // Ids that can't be read cost one line in the log; the service carries on with none and can
    // still schedule.
    EXPECT_EQ(TakeProblems().size(), 1u);
}

}  // namespace
}  // namespace Orvane
