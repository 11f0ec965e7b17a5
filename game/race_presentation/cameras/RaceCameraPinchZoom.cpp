/*
 * Turns the changing gap between the first two touches into a change of the orbit's radius or
 * radial scale. Zoomed picks which of the two, and the clamp at creation, both setters and the
 * pinch write through its pointer. An open map or a camera that is not live stops the pinch, but
 * not the setters.
 */
#include "game/race_presentation/cameras/RaceCameraPinchZoom.h"

#include <algorithm>

#include "engine/input/Touches.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/race_presentation/cameras/CameraRig.h"
#include "game/race_presentation/map/MinimapInteractEvent.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceCameraPinchZoom);

void RaceCameraPinchZoom::OnCreated() {
    _orbitalFollow = GetObject().Get<Engine::CameraOrbit>();
    // std::clamp needs an upper bound that is not below the lower one, so a range of 5 to 0 counts
    // as 5 to 5.
    if (float* value = Zoomed())
        *value = std::clamp(*value, _range.X, std::max(_range.X, _range.Y));
    EventBus<MinimapInteractEvent>::Register(
        *this, [this](const MinimapInteractEvent& event) { _isUnderMap = event.IsOpen(); });
}

float* RaceCameraPinchZoom::Zoomed() const {
    if (!_orbitalFollow) return nullptr;
    return _radialAxis ? &_orbitalFollow->RadialScale : &_orbitalFollow->Radius;
}

void RaceCameraPinchZoom::SetMin() {
    if (float* value = Zoomed()) *value = _range.X;
}

void RaceCameraPinchZoom::SetMax() {
    if (float* value = Zoomed()) *value = _range.Y;
}

void RaceCameraPinchZoom::OnFrame() {
    // The map may lie over it. While another camera is live, two fingers give orders.
    const auto* const camera = GetObject().Get<Engine::VirtualCamera>();
    if (_isUnderMap || (camera && camera->Priority() < CameraRig::LivePriority)) return;
    const std::vector<Engine::Touch>& touches = Engine::Touches::All();
    float* value = Zoomed();
    if (!value || touches.size() < 2 || !touches[0].IsPressed || !touches[1].IsPressed) return;
    const Engine::Vector2 now = touches[0].Position - touches[1].Position;
    const Engine::Vector2 before = now - (touches[0].Movement - touches[1].Movement);
    // Positive as the fingers close: a gap that shrinks from 220 to 200 gives 0.1, and a
    // sensitivity of 0.8 then adds 0.08. The floor of 1 avoids a division by zero when they meet.
    const float closing = (before.Length() - now.Length()) / std::max(now.Length(), 1.0f);
    *value = std::clamp(*value + closing * _sensitivity, _range.X, std::max(_range.X, _range.Y));
    // Each event comes again in every frame in which the fingers still push against that end.
    if (!_activeEvent) return;
    // The clamp gives the ends exactly.
    if (closing < 0 && *value == _range.X) _onMinZoomReached.Raise();
    if (closing > 0 && *value == _range.Y) _onMaxZoomReached.Raise();
}

}  // namespace Orvane::Race
