#pragma once

#include "engine/assets/Event.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "game/bike/model/RaceTire.h"

namespace Orvane::Race::UI {

/// A tyre's compound and what is left of it, in the colour of its wear.
class RaceTireUI final : public Engine::Component {
public:
    void Show(const RaceTire& tire);

private:
    Engine::Ref<Engine::Label> _letter;
    Engine::Ref<Engine::Label> _health;
    Engine::Ref<Engine::Slider> _bar;
    Engine::Ref<Engine::Graphic> _barFill;
    Engine::Event<Engine::Color> _onColorChanged;
    Engine::Event<> _onDegradedState;
    Engine::Color _current{0, 0, 0, 0};

    BOOST_DESCRIBE_CLASS(RaceTireUI, (Component), (), (),
                         (_letter, _health, _bar, _barFill, _onColorChanged, _onDegradedState))
};

}  // namespace Orvane::Race::UI
