/*
 * Declares a dashboard that holds references to its widgets and to one motorcycle, which OnStarted
 * has to find before OnFrame can read it.
 */
#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"

namespace Orvane::Vehicle {

class MotorcycleController;

/// The motorcycle's dashboard.
class Display : public Engine::Component {
public:
    // Names what may be left empty. OnFrame tests GearKeys before using it; the other references
    // are used untested, so they have to be set.
    static constexpr std::string_view Optional[] = {"GearKeys"};

    Engine::Ref<Engine::Slider> RevBar;
    Engine::Ref<Engine::Slider> ShiftLight;
    Engine::Ref<Engine::Label> SpeedText;
    Engine::Ref<Engine::Label> GearText;
    Engine::Ref<Engine::Label> ShifterText;
    Engine::Ref<Engine::Object> TurnLeftIcon;
    Engine::Ref<Engine::Object> TurnRightIcon;
    Engine::Ref<Engine::Object> HeadLightIcon;
    Engine::Ref<Engine::Object> GearKeys;  // a phone's, for whoever shifts by hand

    void OnStarted() override;
    void OnFrame() override;

private:
    // Looked up once, so a motorcycle that comes later isn't picked up.
    Engine::Ref<MotorcycleController> _motorcycle;

    BOOST_DESCRIBE_CLASS(Display, (Component),
                         (RevBar, ShiftLight, SpeedText, GearText, ShifterText, TurnLeftIcon,
                          TurnRightIcon, HeadLightIcon, GearKeys),
                         (), ())
};

}  // namespace Orvane::Vehicle
