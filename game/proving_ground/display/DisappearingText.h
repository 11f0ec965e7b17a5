#pragma once

#include <boost/describe/enum.hpp>

#include "engine/physics/Contact.h"
#include "engine/ui/Label.h"

namespace Zelvic {

enum class DisappearAction { Enter, Exit };
BOOST_DESCRIBE_ENUM(DisappearAction, Enter, Exit)

/// Beside a trigger: a text that has been read once somebody comes, or goes.
class DisappearingText : public Engine::Component, public Engine::ITriggerListener {
public:
    Engine::Ref<Engine::Label> Text;
    float DisappearTime = 3;  // s
    DisappearAction Action = DisappearAction::Enter;

    void OnTriggerEntered(Engine::Collider&) override { Notice(DisappearAction::Enter); }
    void OnTriggerLeft(Engine::Collider&) override { Notice(DisappearAction::Exit); }
    void OnFrame() override;

private:
    void Notice(DisappearAction action) { _isFading |= action == Action; }

    bool _isFading = false;
    float _faded = 0;  // s

    BOOST_DESCRIBE_CLASS(DisappearingText, (Component), (Text, DisappearTime, Action), (), ())
};

}  // namespace Zelvic
