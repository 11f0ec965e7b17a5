#pragma once

#include <memory>

#include "engine/animation/Ease.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "game/core/events/InGameNotification.h"

namespace Orvane::IGNotification {

/// A notice on the screen: it slides in from the nearer side, stays for its time and slides out.
class InGameNotificationDisplayer : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"ProgressImage"};

    /// Done when it has left.
    virtual Engine::Task<> Show(std::shared_ptr<InGameNotification> notification);
    void OnFrame() override;

protected:
    /// Seconds that are left of its time.
    virtual float RemainingSeconds() const { return _seconds; }
    /// Writes what may have changed; once a second.
    virtual void DisplayInfo() {}

private:
    /// From its place to beyond the nearer side of the screen.
    float WayOffScreen() const;
    Engine::Task<> Slide(float from, float to, Engine::Ease ease);

    Engine::Ref<Engine::RectTransform> _rectTransform;  // what slides, inside its place in the list
    Engine::Ref<Engine::Image> _progressImage;
    float _duration = 0;
    float _seconds = 0;
    float _sinceInfo = 0;

    BOOST_DESCRIBE_CLASS(InGameNotificationDisplayer, (Component), (), (),
                         (_rectTransform, _progressImage))
};

}  // namespace Orvane::IGNotification
