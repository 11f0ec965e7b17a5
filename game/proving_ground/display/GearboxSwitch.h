#pragma once

#include "engine/ui/Label.h"

namespace Zelvic {

/// Lets the player shift by himself, in whatever he drives. The device remembers it.
class GearboxSwitch : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"ByHandGO"};

    Engine::Ref<Engine::Label> CurrentText;
    Engine::Ref<Engine::Object> ByHandGO;  // what is only needed then

    static bool IsAutomatic();
    void Switch();
    void OnStarted() override { Show(); }

private:
    void Show() const;

    BOOST_DESCRIBE_CLASS(GearboxSwitch, (Component), (CurrentText, ByHandGO, Switch), (), ())
};

}  // namespace Zelvic
