#pragma once

#include "engine/render/MeshRenderer.h"
#include "engine/render/ParticleSystem.h"
#include "engine/ui/Image.h"
#include "engine/ui/RectTransform.h"

namespace Orvane::Boosters {

/// Hides the part of the cards that is still inside of a pack, so that they seem to come out of it,
/// and lets light out. Needs a Mask beside it, larger than the screen.
class PackMouth final : public Engine::Component {
public:
    void OnCreated() override;
    void OnLate() override;

    /// Until the bag is gone, only what lies above its upper edge is seen, and it shines there.
    void Follow(Engine::MeshRenderer& bag);

private:
    void End();
    void PlaceEdge(float height);
    void Shine();

    Engine::Ref<Engine::RectTransform> _content;  // stays where it is
    Engine::Ref<Engine::Image> _glow;             // in the content
    Engine::Ref<Engine::ParticleSystem> _sparks;  // below the glow
    Engine::Ref<Engine::MeshRenderer> _bag;
    bool _isFollowing = false;

    BOOST_DESCRIBE_CLASS(PackMouth, (Component), (), (), (_content, _glow, _sparks))
};

}  // namespace Orvane::Boosters
