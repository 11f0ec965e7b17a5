/*
 * Points the main camera at a texture, shows that texture in the object's RawImage and switches
 * the camera off once the picture is drawn. GiveBackCamera undoes this at the end and before each
 * new drawing.
 */
#include "game/ui/effects/RenderCameraToBackground.h"

#include "engine/base/Log.h"
#include "engine/base/Waits.h"
#include "engine/input/Screen.h"
#include "engine/render/Display.h"
#include "engine/scene/Register.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(RenderCameraToBackground);

}  // namespace

void RenderCameraToBackground::OnStarted() {
    if (_renderOnStart) Render();
}

Engine::Task<> RenderCameraToBackground::RenderAsync() {
    // Has to come first: a call during an unfinished one would otherwise remember the texture
    // itself as the target to go back to.
    GiveBackCamera();
    _lastCamera = Engine::Camera::Main();
    if (!_lastCamera) {
        Engine::Log::Warning("[RenderCameraToBackground] Main Camera not found.");
        co_return;
    }
    // Later calls draw into the same texture, in the size of the first.
    if (!_renderTexture) {
        _renderTexture = Engine::MakeShare<Engine::RenderTexture>();
        _renderTexture->Width = static_cast<int>(Engine::Screen::Size().X);
        _renderTexture->Height = static_cast<int>(Engine::Screen::Size().Y);
    }
    _targetBefore = _lastCamera->Target;
    _lastCamera->Target = _renderTexture.Get();
    if (auto* picture = GetObject().Get<Engine::RawImage>()) picture->Source = _renderTexture.Get();
    co_await Engine::NextFrame();  // may come before this one is drawn
    do {
        co_await Engine::NextFrame();
    } while (Engine::Display::IsBehind());
    // Component and camera may both have gone during the waits.
    if (!IsAlive() || !_lastCamera) co_return;
    _lastCamera->Target = _targetBefore;
    _lastCamera->SetEnabled(false);
}

void RenderCameraToBackground::GiveBackCamera() {
    if (!_lastCamera) return;
    // A target that somebody else has set since then is left alone.
    if (_lastCamera->Target == _renderTexture.Get()) _lastCamera->Target = _targetBefore;
    _lastCamera->SetEnabled(true);
    _lastCamera = nullptr;
}

}  // namespace Orvane
