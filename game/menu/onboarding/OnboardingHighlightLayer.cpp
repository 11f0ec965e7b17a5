/*
 * Draws frames over interface elements while tutorial steps run. Each request from the event bus
 * becomes an entry in one list, which ties a step to its element, to a copied frame and to a
 * subscription on the step's end. The late update places the frames over their elements, and the
 * end of a step removes its entry. Showing and hiding leave the list as it is.
 */
#include "game/menu/onboarding/OnboardingHighlightLayer.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/utils/TransformExtensions.h"
#include "game/menu/onboarding/OnboardingCommands.h"

namespace Orvane {

REGISTER_COMPONENT(OnboardingHighlightLayer);

void OnboardingHighlightLayer::OnCreated() {
    Show(false);
    EventBus<OnboardingHighlightRequestedEvent>::Register(
        *this, &OnboardingHighlightLayer::OnHighlightRequested);
    EventBus<OnboardingHighlightToggleEvent>::Register(
        *this, [this](const OnboardingHighlightToggleEvent& event) { Show(event.Toggle); });
}

void OnboardingHighlightLayer::Show(bool isShown) {
    _isShown = isShown;
    _canvasGroup->Opacity = isShown ? 1 : 0;
    _canvasGroup->IsInteractable = isShown;
    _canvasGroup->BlocksTouches = !_highlights.empty();
}

void OnboardingHighlightLayer::OnHighlightRequested(
    const OnboardingHighlightRequestedEvent& event) {
    RemoveOf(*event.StepData);  // it may have started a second time
    Engine::Object& frame = _highlightTemplate->Copy(*_container);
    if (auto* completer = frame.Get<OnboardingCompleter>()) completer->Setup(event.StepData);
    // The step is captured by itself, because the event need not outlive this call.
    const auto end = [this, step = event.StepData] { RemoveOf(*step); };
    // The copy stays inactive until OnLate has placed it, so it does not flash up at the
    // template's position.
    frame.SetActive(false);
    _highlights.push_back({.Step = event.StepData,
                           .Element = event.ElementToHighlight,
                           .Frame = frame.Get<Engine::RectTransform>(),
                           .End = event.StepData->OnComplete.Add(*this, end)});
    _canvasGroup->BlocksTouches = true;
}

void OnboardingHighlightLayer::RemoveOf(const OnboardingStepAsset& step) {
    std::erase_if(_highlights, [&](Highlight& highlight) {
        if (highlight.Step.Get() != &step) return false;
        highlight.End.Remove();
        if (highlight.Frame) highlight.Frame->GetObject().Destroy();
        return true;
    });
    _canvasGroup->BlocksTouches = !_highlights.empty();
}

void OnboardingHighlightLayer::OnLate() {
    for (const Highlight& highlight : _highlights) {
        if (!highlight.Frame) continue;
        // A frame whose element is missing or inactive is hidden but kept, and returns as soon as
        // the element does.
        const bool isThere =
            _isShown && highlight.Element && highlight.Element->GetObject().IsActiveInScene();
        highlight.Frame->GetObject().SetActive(isThere);
        if (isThere) Utils::PositionOverElement(*highlight.Frame, *highlight.Element);
    }
}

}  // namespace Orvane
