/*
 * Turns the main camera aside while the order of the race is open, so that the rider moves from
 * the screen's middle to the middle of the free part. It runs after the camera director, whose
 * rotation it turns further in each frame.
 */
#include "game/race_presentation/hud/ViewBesideOrder.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Angle.h"
#include "engine/base/Time.h"
#include "engine/input/Screen.h"
#include "engine/render/Camera.h"
#include "engine/scene/Register.h"
#include "engine/ui/RectTransform.h"
#include "game/race_presentation/hud/RaceLeaderboardDisplayer.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(ViewBesideOrder);

void ViewBesideOrder::OnLate() {
    const auto* const order = GetObject().Get<RaceLeaderboardDisplayer>();
    const float wanted = order && order->IsOpen() ? 1 : 0;
    // The exponential makes the easing equally quick at any frame rate.
    _openness += (wanted - _openness) * (1 - std::exp(-Engine::Time::FrameTime() / _lag));
    const Engine::Camera* const camera = Engine::Camera::Main();
    if (!camera || _openness < 0.001f) return;
    const float covered = Engine::RectTransform::Of(GetObject()).WorldCorners()[3].X /
                          std::max(Engine::Screen::Size().X, 1.0f);
    const auto ahead = [&](float x) { return camera->ViewportToWorld({x, 0.5f, 1}); };
    // With 0.4 of the width covered, the free middle lies at 0.7. Both points are 1 m ahead, so
    // their distance is the tangent of the turn.
    const float aside = Distance(ahead(0.5f), ahead(0.5f + covered / 2)) * _openness;
    const float turn = std::atan(aside) * Engine::DegreesPerRadian;
    Engine::Object& eye = camera->GetObject();
    eye.SetRotation(Engine::Quaternion::Euler(0, -turn, 0) * eye.Rotation());
}

}  // namespace Orvane::Race::UI
