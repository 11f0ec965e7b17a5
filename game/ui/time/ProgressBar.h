#pragma once

#include "engine/ui/Slider.h"
#include "game/ui/time/TimedComponent.h"

namespace Orvane {

/// A bar that fills, or empties, while its countdown runs.
class ProgressBar final : public TimedComponent {
public:
    static constexpr std::string_view Optional[] = {"Slider"};

    /// None: the one on its own object.
    Engine::Ref<Engine::Slider> Slider;
    bool From1To0 = false;

    void OnCreated() override;

protected:
    void OnUpdate() override;

private:
    BOOST_DESCRIBE_CLASS(ProgressBar, (TimedComponent), (Slider, From1To0), (), ())
};

}  // namespace Orvane
