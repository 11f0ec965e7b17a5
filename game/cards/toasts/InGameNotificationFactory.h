/*
 * Holds the table, filled in as data, that pairs a type of notice with the template to copy for
 * it.
 */
#pragma once

#include <vector>

#include "engine/assets/DataAsset.h"
#include "engine/assets/DataReference.h"
#include "engine/scene/Template.h"
#include "game/core/events/InGameNotification.h"

namespace Orvane::IGNotification {

enum class NotificationType { Default = 0, TempModifier = 2 };
// A new type must be added here as well, or its description lacks the name.
BOOST_DESCRIBE_ENUM(NotificationType, Default, TempModifier)

struct NotificationDisplayerType {
    NotificationType Type = NotificationType::Default;
    Engine::Share<Engine::Template> Displayer;

    BOOST_DESCRIBE_CLASS(NotificationDisplayerType, (), (Type, Displayer), (), ())
};

/// How each kind of notice looks.
class InGameNotificationFactory final : public Engine::DataAsset {
public:
    /// None, with an error, for a kind without a look.
    Engine::Share<Engine::Template> GetDisplayer(const InGameNotification& notification) const;

private:
    // Searched from the front, so a second entry of the same type is never used.
    std::vector<NotificationDisplayerType> _displayerTypes;

    BOOST_DESCRIBE_CLASS(InGameNotificationFactory, (DataAsset), (), (), (_displayerTypes))
};

}  // namespace Orvane::IGNotification
