#pragma once

#include "engine/ui/Button.h"
#include "game/ui/toggles/ColorToggler.h"

namespace Orvane::Race::TopView {

/// Brings the followed rider back to the middle of the map, or lets go of him.
class TopViewAutoFollowButton final : public Engine::Component, public Engine::IPointerDown {
public:
    void OnCreated() override;
    void OnPointerDown(const Engine::PointerEvent& event) override;

private:
    Engine::Ref<ColorToggler> _colorToggler;
    Engine::Ref<Engine::Object> _activeBackground;
    bool _isAutoFollowEnabled = true;

    BOOST_DESCRIBE_CLASS(TopViewAutoFollowButton, (Component), (), (),
                         (_colorToggler, _activeBackground))
};

}  // namespace Orvane::Race::TopView
