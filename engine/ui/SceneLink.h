#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/PointerEvent.h"

#include <string>

namespace Engine {

/// Opens a scene in place of all others when its object is tapped.
class SceneLink final : public Component, public IPointerClick {
public:
    std::string Scene;

    void Open();
    void OnPointerClick(const PointerEvent&) override { Open(); }

private:
    BOOST_DESCRIBE_CLASS(SceneLink, (Component), (Scene, Open), (), ())
};

}  // namespace Engine
