#pragma once

#include "engine/render/Camera.h"
#include "engine/ui/RawImage.h"

namespace Orvane {

/// Draws the world behind a menu once and keeps it as a still picture. The main camera rests until
/// this ends.
class RenderCameraToBackground final : public Engine::Component {
public:
    void Render() { RenderAsync().Forget("drawing a background"); }
    void OnStarted() override;
    void OnDestroyed() override { GiveBackCamera(); }

private:
    Engine::Task<> RenderAsync();
    void GiveBackCamera();

    bool _renderOnStart = true;
    Engine::Share<Engine::RenderTexture> _renderTexture;
    Engine::Ref<Engine::Camera> _lastCamera;
    Engine::Ref<Engine::RenderTexture> _targetBefore;

    BOOST_DESCRIBE_CLASS(RenderCameraToBackground, (Component), (Render), (), (_renderOnStart))
};

}  // namespace Orvane
