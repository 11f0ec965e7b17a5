#pragma once

#include "engine/ui/Label.h"
#include "game/race/model/RaceTire.h"

namespace Orvane::Race::UI {

/// A tyre's compound and what is left of it.
class RaceTireUI final : public Engine::Component {
public:
    void Show(const RaceTire& tire);

private:
    Engine::Ref<Engine::Label> _letter;
    Engine::Ref<Engine::Label> _health;
    bool _isShown = false;

    BOOST_DESCRIBE_CLASS(RaceTireUI, (Component), (), (), (_letter, _health))
};

}  // namespace Orvane::Race::UI
