#pragma once

#include <vector>

#include "engine/animation/Tween.h"
#include "engine/base/Curve.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/RectTransform.h"

namespace Orvane {

/// All pages of the codex side by side, of which one is in view. Arrows lead from one to the next.
class CodexManager final : public Engine::Component {
public:
    /// Makes the pages anew.
    Engine::Task<> Initialize();
    /// To leaf through, from the first page on.
    void ShowCodex();
    /// This page alone, without arrows.
    void OpenPage(int index);

    void GoToNext() { GoTo(_currentIndex + 1); }
    void GoToPrevious() { GoTo(_currentIndex - 1); }

    int CurrentIndex() const { return _currentIndex; }

private:
    void Open(int index, bool popupMode);
    void GoTo(int index);
    void SlideTo(int targetIndex);
    void Place(float index);
    void RefreshNavigation();
    int LastIndex() const { return static_cast<int>(_pages.size()) - 1; }

    Engine::Ref<Engine::RectTransform> _pagesContainer;  // lies in the window that shows one page
    Engine::Ref<Engine::Object> _leftArrow;
    Engine::Ref<Engine::Object> _rightArrow;
    Engine::Ref<Engine::LocalizedText> _backButtonLabel;
    float _slideDuration = 0.3f;  // s
    Engine::Curve _slideCurve = Engine::Curve::Smooth();

    int _currentIndex = 0;
    bool _popupMode = false;
    Engine::Tween _slide;
    std::vector<Engine::Ref<Engine::RectTransform>> _pages;

    BOOST_DESCRIBE_CLASS(CodexManager, (Component), (ShowCodex, OpenPage, GoToNext, GoToPrevious),
                         (),
                         (_pagesContainer, _leftArrow, _rightArrow, _backButtonLabel,
                          _slideDuration, _slideCurve))
};

}  // namespace Orvane
