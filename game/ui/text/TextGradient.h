#pragma once

#include "engine/base/Gradient.h"
#include "engine/scene/Component.h"

namespace Orvane {

/// Lays a gradient over those parts of its object's text that are not in the text's own font: icons
/// and other fonts.
class TextGradient final : public Engine::Component {
public:
    void SetGradient(Engine::Gradient gradient);
    void ApplyGradient();
    void OnStarted() override { ApplyGradient(); }

private:
    Engine::Gradient _effectGradient{{0, 0, 0, 1}, {1, 1, 1, 1}};

    BOOST_DESCRIBE_CLASS(TextGradient, (Component), (ApplyGradient), (), (_effectGradient))
};

}  // namespace Orvane
