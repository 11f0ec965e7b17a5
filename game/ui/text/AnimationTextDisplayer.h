#pragma once

#include "engine/animation/Tween.h"
#include "engine/assets/Event.h"
#include "engine/ui/Label.h"

namespace Orvane {

/// A number that counts up or down to its new value, with a word before or behind it.
class AnimationTextDisplayer final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"Text"};

    void Configure(std::string prefix, std::string suffix, float waitBeforeStart,
                   float animationDuration);
    void SetValue(std::uint64_t value);
    /// From the last value that was asked for, not from the one that shows.
    void AnimateTo(std::uint64_t value) { Animate(_toValue, value); }
    /// Hidden, it shows the new value when it is seen again.
    void Animate(std::uint64_t from, std::uint64_t to);
    /// The text stays as it is.
    void StopAnimation() { _count.Stop(); }
    /// Shows a value and leaves the one that it counts to.
    void UpdateText(std::uint64_t value);

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Show(std::uint64_t value);

    Engine::Ref<Engine::Label> _text;  // none: the one on its own object
    Engine::Event<> _changedValue;
    float _waitBeforeStart = 0;  // seconds
    float _animationDuration = 0;
    std::string _prefix;
    std::string _suffix;

    std::uint64_t _fromValue = 0;
    std::uint64_t _toValue = 0;
    Engine::Tween _count;
    bool _isBehind = false;  // the text does not show the value yet

    BOOST_DESCRIBE_CLASS(AnimationTextDisplayer, (Component), (SetValue, AnimateTo), (),
                         (_text, _changedValue, _waitBeforeStart, _animationDuration, _prefix,
                          _suffix))
};

}  // namespace Orvane
