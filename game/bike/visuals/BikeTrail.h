#pragma once

#include "engine/render/ParticleSystem.h"
#include "engine/render/TrailRenderer.h"
#include "game/terms/PaceMode.h"

namespace Orvane::Race {

/// The ribbon that a rider draws behind himself, in the colour of his pace, and what blazes behind
/// him while he attacks.
class BikeTrail : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"TrailRenderer", "AttackParticleSystem"};

    void OnCreated() override;
    void EnableTrail(bool isEnabled);
    /// The trail's own opacities stay.
    void AssignColor(PaceMode mode);

private:
    Engine::Ref<Engine::TrailRenderer> _trailRenderer;
    Engine::Ref<Engine::ParticleSystem> _attackParticleSystem;

    BOOST_DESCRIBE_CLASS(BikeTrail, (Component), (), (), (_trailRenderer, _attackParticleSystem))
};

}  // namespace Orvane::Race
