#pragma once

#include <boost/describe/class.hpp>
#include <boost/describe/enum.hpp>
#include <string>

#include "engine/base/DateTime.h"
#include "game/core/service/IService.h"

namespace Orvane {

enum class NotificationChannelType { DEFAULT };
BOOST_DESCRIBE_ENUM(NotificationChannelType, DEFAULT)

/// A reminder as the designers publish it.
struct NotificationData {
    std::string ID;
    std::string TitleLocKey;
    std::string BodyLocKey;
    NotificationChannelType Channel = NotificationChannelType::DEFAULT;

    BOOST_DESCRIBE_CLASS(NotificationData, (), (ID, TitleLocKey, BodyLocKey, Channel), (), ())
};

/// Reminds the player of the game at a set time, also when it is closed. There is one reminder of
/// each id: a further one replaces it. The id of one that comes without is the key of its title.
class IMobileNotificationsService : public Service::IService {
public:
    using ChannelType = NotificationChannelType;

    virtual void ScheduleNotification(const NotificationData& data, Engine::TimeSpan delay) = 0;
    /// The texts are keys, looked up in the language of this moment.
    void ScheduleNotification(const std::string& title, const std::string& text,
                              Engine::TimeSpan delay, ChannelType type) {
        ScheduleNotification({title, title, text, type}, delay);
    }
    void ScheduleNotification(const NotificationData& data, const Engine::DateTime& fireTime);
    void ScheduleNotification(const std::string& title, const std::string& text,
                              const Engine::DateTime& fireTime, ChannelType type) {
        ScheduleNotification({title, title, text, type}, fireTime);
    }

    /// Does nothing when there is none.
    virtual void TryCancelNotification(const std::string& id) = 0;
    /// Every one whose id begins so.
    virtual void CancelNotificationsWithTitle(const std::string& title) = 0;
};

}  // namespace Orvane
