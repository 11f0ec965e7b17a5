#pragma once

#include "engine/input/Keyboard.h"
#include "engine/scene/Component.h"

namespace Zelvic {

/// Beside a ButtonCustom: holds a key down while a finger is on it, for what is driven by keys
/// alone. Only phones show it.
class HeldKey : public Engine::Component {
public:
    Engine::Key Key = Engine::Key::Space;

    void OnCreated() override;
    void OnStarted() override;
    void OnDisabled() override;

private:
    void Press();
    void Release();

    bool _isHeld = false;

    BOOST_DESCRIBE_CLASS(HeldKey, (Component), (Key), (), ())
};

}  // namespace Zelvic
