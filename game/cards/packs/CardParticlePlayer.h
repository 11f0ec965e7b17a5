#pragma once

#include <vector>

#include "engine/render/ParticleSystem.h"

namespace Orvane {

/// An effect on a card, made of several systems.
class CardParticlePlayer final : public Engine::Component {
public:
    void PlayParticleEffect();
    /// Seconds until the last system stops.
    float Duration() const;

private:
    std::vector<Engine::Ref<Engine::ParticleSystem>> _particleSystem;

    BOOST_DESCRIBE_CLASS(CardParticlePlayer, (Component), (PlayParticleEffect), (),
                         (_particleSystem))
};

}  // namespace Orvane
