#pragma once

#include <vector>

#include "engine/base/Task.h"
#include "engine/render/ParticleSystem.h"

namespace Orvane {

/// An effect on a card, made of several systems.
class CardParticlePlayer final : public Engine::Component {
public:
    void PlayParticleEffect();
    /// Takes its object away afterwards.
    Engine::Task<> PlayOnce();

private:
    float Duration() const;

    std::vector<Engine::Ref<Engine::ParticleSystem>> _particleSystem;

    BOOST_DESCRIBE_CLASS(CardParticlePlayer, (Component), (PlayParticleEffect), (),
                         (_particleSystem))
};

}  // namespace Orvane
