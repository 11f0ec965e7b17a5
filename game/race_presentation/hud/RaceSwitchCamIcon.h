#pragma once

#include <vector>

#include "engine/assets/Event.h"
#include "engine/scene/Component.h"

namespace Orvane::Race::UI {

/// Which of the race's cameras is on. A tap on the button goes on to the next one.
class RaceSwitchCamIcon final : public Engine::Component {
public:
    void SetChangedViewCamIcon(int index);
    void ToggleChangedViewCamIcon();

    void OnCreated() override { ShowCurrent(); }

private:
    struct RaceSwitchCam {
        Engine::Ref<Engine::Object> View;  // the icon
        Engine::Event<> Action;

        BOOST_DESCRIBE_CLASS(RaceSwitchCam, (), (View, Action), (), ())
    };
    void ShowCurrent() const;

    std::vector<RaceSwitchCam> _raceSwitchCams;
    int _currentIndex = 0;

    BOOST_DESCRIBE_CLASS(RaceSwitchCamIcon, (Component),
                         (SetChangedViewCamIcon, ToggleChangedViewCamIcon), (), (_raceSwitchCams))
};

}  // namespace Orvane::Race::UI
