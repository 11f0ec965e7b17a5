#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/Graphic.h"
#include "game/ui/scroll/MagneticScrollClamped.h"

namespace Orvane {

/// A point for each item of a carousel. That of the one in the middle is bright.
class PagePoints final : public Engine::Component {
public:
    void OnCreated() override;

private:
    void Mark(int index);

    Engine::Ref<MagneticScrollClamped> _carousel;
    Engine::Share<Engine::Template> _point;
    Engine::Color _color{1, 1, 1, 0.25f};
    Engine::Color _brightColor{1, 1, 1, 1};

    BOOST_DESCRIBE_CLASS(PagePoints, (Component), (), (), (_carousel, _point, _color, _brightColor))
};

}  // namespace Orvane
