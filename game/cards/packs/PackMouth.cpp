/*
 * Shifts a mask so that its lower edge lies on the upper edge of a bag, while the content stays in
 * place. Follow switches the mask on and OnLate moves it after the bag. When the bag or the camera
 * is gone, End switches it off and centres it.
 */
#include "game/cards/packs/PackMouth.h"

#include <algorithm>

#include "engine/animation/Tweens.h"
#include "engine/render/Camera.h"
#include "engine/scene/Register.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Mask.h"

namespace Orvane::Boosters {

using Engine::RectTransform;

REGISTER_COMPONENT(PackMouth);

void PackMouth::OnCreated() {
    End();
}

void PackMouth::Follow(Engine::MeshRenderer& bag) {
    _bag = &bag;
    _isFollowing = true;
    GetObject().Get<Engine::Mask>()->SetEnabled(true);
    Shine();
    // Places the edge at once, without waiting for the next OnLate.
    OnLate();
}

void PackMouth::Shine() {
    constexpr float Seconds = 0.5f;
    const auto shine = [this](float share) {
        // Fades slowly at first: at half the share, alpha is still 0.75.
        _glow->Color = _glow->Color.WithAlpha(1 - share * share);
        _glow->GetObject().SetLocalScale({0.7f + 0.3f * share, 0.5f + share, 1});
    };
    _sparks->Play();
    Engine::Tweens::Change(*this, 0.0f, 1.0f, Seconds, shine, {.Ease = Engine::Ease::OutQuad});
}

void PackMouth::OnLate() {
    if (!_isFollowing) return;
    const Engine::Camera* const camera = Engine::Camera::Main();
    if (!_bag || !camera) return End();
    const Engine::Box bounds = _bag->WorldBounds();
    const Engine::Vector3 middle = bounds.Center();
    const Engine::Vector3 seen = camera->WorldToScreen({middle.X, bounds.Max.Y, middle.Z});
    const auto& parent = RectTransform::Of(*GetObject().Parent());
    PlaceEdge(Engine::Canvas::ToLocal(parent, {seen.X, seen.Y}).Y);
}

void PackMouth::End() {
    _isFollowing = false;
    GetObject().Get<Engine::Mask>()->SetEnabled(false);
    // This height brings the middle to 0, where mask and content are centred.
    PlaceEdge(-RectTransform::Of(GetObject()).Size().Y / 2);
}

void PackMouth::PlaceEdge(float height) {
    auto& rect = RectTransform::Of(GetObject());
    // A mask 2000 high with its edge at 100 has its middle at 1100, and the content goes to -1100.
    // Below 0 the upper edge could sink into view.
    const float middle = std::max(height + rect.Size().Y / 2, 0.0f);
    rect.SetAnchoredPosition({0, middle});
    _content->SetAnchoredPosition({0, -middle});
    if (_isFollowing)
        Engine::RectTransform::Of(_glow->GetObject()).SetAnchoredPosition({0, height});
}

}  // namespace Orvane::Boosters
