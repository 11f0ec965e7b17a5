#pragma once

#include "engine/ui/Label.h"
#include "game/ui/time/TimedComponent.h"

namespace Orvane {

/// Whole seconds that are left; it reads 0 only at the end.
class CountdownText final : public TimedComponent {
public:
    Engine::Ref<Engine::Label> TextComponent;

protected:
    void OnUpdate() override;

private:
    BOOST_DESCRIBE_CLASS(CountdownText, (TimedComponent), (TextComponent), (), ())
};

}  // namespace Orvane
