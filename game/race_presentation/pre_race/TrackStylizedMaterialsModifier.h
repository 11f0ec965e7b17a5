#pragma once

#include "engine/render/MeshRenderer.h"
#include "game/race_presentation/pre_race/QualifyingRun.h"

namespace Orvane::Race {

/// Colours a circuit's small model: its stripes glow, and the riders of a duel fill its line.
class TrackStylizedMaterialsModifier : public Engine::Component {
public:
    /// Either may be none.
    void InitRenderers(Engine::MeshRenderer* stripes, Engine::MeshRenderer* qualification);
    void ApplyStripeColor(Engine::Color color, float duration);
    /// Of the current party's duel. Each rider is announced when he arrives.
    void AnimateQualification(TrackCurvatureProfile profile, float animationDuration);
    /// All arrive at once.
    void SkipAnimateQualification();

    void OnFrame() override;

private:
    void Announce(const QualifyingRun::Riders& riders);
    void ShowFills();
    void FadeStripes();

    float _timeSpreadMultiplier = 1.25f;

    Engine::Ref<Engine::MeshRenderer> _stripesRenderer;
    Engine::Ref<Engine::MeshRenderer> _qualificationRenderer;
    QualifyingRun _run;
    Engine::Color _stripesFrom;
    Engine::Color _stripesTo;
    float _fade = 0;  // s, of the stripes
    float _faded = 0;

    BOOST_DESCRIBE_CLASS(TrackStylizedMaterialsModifier, (Component), (), (),
                         (_timeSpreadMultiplier))
};

}  // namespace Orvane::Race
