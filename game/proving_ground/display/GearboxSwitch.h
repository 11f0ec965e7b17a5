#pragma once

#include "engine/ui/Label.h"

namespace Zelvic {

/// Lets the player shift by himself, in whatever he drives. The device remembers it.
class GearboxSwitch : public Engine::Component {
public:
    Engine::Ref<Engine::Label> CurrentText;

    static bool IsAutomatic();
    void Switch();
    void OnStarted() override { Show(); }

private:
    void Show() const;

    BOOST_DESCRIBE_CLASS(GearboxSwitch, (Component), (CurrentText, Switch), (), ())
};

}  // namespace Zelvic
