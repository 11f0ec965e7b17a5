#pragma once

#include <string>

#include "engine/animation/Animator.h"
#include "engine/ui/LocalizedText.h"

namespace Orvane {

/// Something for the player to know in passing, by the key of its text.
struct ShortMessageEvent {
    std::string Key;
};

/// Shows it over whatever he looks at, for some seconds.
class ShortMessage final : public Engine::Component {
public:
    void OnCreated() override;

private:
    void Show(const ShortMessageEvent& message);

    Engine::Ref<Engine::LocalizedText> _text;
    Engine::Ref<Engine::Animator> _toast;  // plays "Show"

    BOOST_DESCRIBE_CLASS(ShortMessage, (Component), (), (), (_text, _toast))
};

}  // namespace Orvane
