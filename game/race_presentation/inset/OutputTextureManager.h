#pragma once

#include "engine/render/Camera.h"

namespace Orvane::Race {

/// Lets events of a scene file move a camera's picture between the screen and a texture.
class OutputTextureManager final : public Engine::Component {
public:
    void AssignOutputTextureToCam() { _cam->Target = _outputTexture; }
    void ClearOutputTextureFromCam() { _cam->Target = nullptr; }

private:
    Engine::Ref<Engine::Camera> _cam;
    Engine::Ref<Engine::RenderTexture> _outputTexture;

    BOOST_DESCRIBE_CLASS(OutputTextureManager, (Component),
                         (AssignOutputTextureToCam, ClearOutputTextureFromCam), (),
                         (_cam, _outputTexture))
};

}  // namespace Orvane::Race
