#pragma once

#include "engine/ui/Label.h"

namespace Zelvic {

/// Lets the player choose how much is drawn. The device remembers it.
class QualitySwitch : public Engine::Component {
public:
    Engine::Ref<Engine::Label> CurrentFpsText;

    void Switch();
    void OnStarted() override;

private:
    void SetLevel(int level);

    BOOST_DESCRIBE_CLASS(QualitySwitch, (Component), (CurrentFpsText, Switch), (), ())
};

}  // namespace Zelvic
