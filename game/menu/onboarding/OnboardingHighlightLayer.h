#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/CanvasGroup.h"
#include "game/menu/onboarding/OnboardingHighlightEvents.h"

namespace Orvane {

/// Frames the elements that steps of the tutorial ask for, and darkens the rest. A frame follows
/// its element, which may still be on its way, and goes when its step ends.
class OnboardingHighlightLayer final : public Engine::Component {
public:
    void OnCreated() override;
    void OnLate() override;

private:
    struct Highlight {
        Engine::Ref<OnboardingStepAsset> Step;
        Engine::Ref<Engine::RectTransform> Element;
        Engine::Ref<Engine::RectTransform> Frame;
        Engine::Subscription End;
    };

    void Show(bool isShown);
    void OnHighlightRequested(const OnboardingHighlightRequestedEvent& event);
    void RemoveOf(const OnboardingStepAsset& step);

    Engine::Ref<Engine::Object> _container;
    Engine::Ref<Engine::CanvasGroup> _canvasGroup;
    Engine::Share<Engine::Template> _highlightTemplate;
    std::vector<Highlight> _highlights;
    bool _isShown = false;

    BOOST_DESCRIBE_CLASS(OnboardingHighlightLayer, (Component), (), (),
                         (_container, _canvasGroup, _highlightTemplate))
};

}  // namespace Orvane
