/*
 * Declares the displayer for a boost, which adds the boost's icon and its remaining time to what
 * the base class does.
 */
#pragma once

#include "engine/ui/Label.h"
#include "game/cards/toasts/InGameNotificationDisplayer.h"
#include "game/records/boosts/InGameTempModifierNotification.h"

namespace Orvane::IGNotification {

/// A boost that is at work, with the time that is left of it.
class InGameTempModifierNotificationDisplayer final : public InGameNotificationDisplayer {
public:
    Engine::Task<> Show(std::shared_ptr<InGameNotification> notification) override;

protected:
    float RemainingSeconds() const override;
    void DisplayInfo() override;

private:
    // Show starts it and doesn't wait for it.
    Engine::Task<> LoadIcon();

    Engine::Ref<Engine::Label> _modifierRemainingTimeText;
    Engine::Ref<Engine::Image> _modifierIconImage;
    // Empty until Show. RemainingSeconds then gives 0, whereas DisplayInfo needs it set.
    Engine::Share<TempModifier> _modifier;

    BOOST_DESCRIBE_CLASS(InGameTempModifierNotificationDisplayer, (InGameNotificationDisplayer), (),
                         (), (_modifierRemainingTimeText, _modifierIconImage))
};

}  // namespace Orvane::IGNotification
