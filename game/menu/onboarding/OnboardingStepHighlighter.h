#pragma once

#include "engine/scene/Component.h"
#include "game/records/onboarding/OnboardingStepAsset.h"

namespace Orvane {

/// Has an element of the interface framed while a step of the tutorial runs. It may lie in another
/// scene, which may still be loading.
class OnboardingStepHighlighter final : public Engine::Component {
public:
    void OnCreated() override;
    void OnFrame() override;

private:
    Engine::Ref<OnboardingStepAsset> _step;
    std::string _elementToHighlight;  // "Scene/Object/Element"
    bool _isLooking = false;

    BOOST_DESCRIBE_CLASS(OnboardingStepHighlighter, (Component), (), (),
                         (_step, _elementToHighlight))
};

}  // namespace Orvane
