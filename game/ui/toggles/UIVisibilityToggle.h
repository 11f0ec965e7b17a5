#pragma once

#include <optional>

#include "engine/animation/Animator.h"
#include "engine/scene/Component.h"

namespace Orvane {

/// Shows and hides its object: by its animator's triggers "Show" and "Hide", or else at once.
class UIVisibilityToggle final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"Animator"};

    bool IsVisible() const { return _isVisible.value_or(_startVisible); }
    void Show() { Begin(true); }
    void Hide() { Begin(false); }
    /// End with the movement; the answer of IsVisible changes only then.
    Engine::Task<> ShowAsync() { return ChangeAsync(true); }
    Engine::Task<> HideAsync() { return ChangeAsync(false); }
    /// Seconds, at the speed of the state that plays now; 0 without an animator.
    float GetCurrentAnimationLength() const;

private:
    void Begin(bool isVisible);
    void Move(bool isVisible);
    Engine::Task<> ChangeAsync(bool isVisible);

    Engine::Ref<Engine::Animator> _animator;
    bool _startVisible = true;

    std::optional<bool> _isVisible;  // since it was first shown or hidden

    BOOST_DESCRIBE_CLASS(UIVisibilityToggle, (Component), (Show, Hide), (),
                         (_animator, _startVisible))
};

}  // namespace Orvane
