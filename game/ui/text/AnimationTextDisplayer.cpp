/*
 * Shows a number in a label, either at once or by counting to it after a wait. Animate runs one
 * tween over the wait and the count together, and each step writes a rounded value between the two
 * ends. _isBehind stays set until the final value is shown, so a count cut short by disabling the
 * object is made good when it is enabled again.
 */
#include "game/ui/text/AnimationTextDisplayer.h"

#include <cmath>

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"
#include "game/core/utils/IntExtensions.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(AnimationTextDisplayer);

}  // namespace

void AnimationTextDisplayer::Configure(std::string prefix, std::string suffix,
                                       float waitBeforeStart, float animationDuration) {
    _prefix = std::move(prefix);
    _suffix = std::move(suffix);
    _waitBeforeStart = waitBeforeStart;
    _animationDuration = animationDuration;
}

void AnimationTextDisplayer::SetValue(std::uint64_t value) {
    StopAnimation();
    _fromValue = _toValue = value;
    _isBehind = false;
    UpdateText(value);
}

void AnimationTextDisplayer::Animate(std::uint64_t from, std::uint64_t to) {
    StopAnimation();
    _fromValue = from;
    _toValue = to;
    _isBehind = true;
    // _isBehind is already set here, which is what makes OnEnabled write the value later.
    if (!GetObject().IsActiveInScene()) return;

    const float wait = std::max(_waitBeforeStart, 0.0f);
    const float all = wait + std::max(_animationDuration, 0.0f);
    // Amounts are unsigned: the way down is no difference of theirs.
    const auto start = static_cast<double>(from);
    const double way = static_cast<double>(to) - start;
    _count = Engine::Tweens::Change(*this, 0.0f, all, all,
                                    [=, this](float seconds) {
                                        // Nothing changes during the wait, and the last value is
                                        // left to OnCompleted. With no duration, wait equals all,
                                        // so one of the two tests holds and the division by zero
                                        // below is not reached.
                                        if (seconds <= wait || seconds >= all) return;
                                        // From 100 to 50 with a wait of 1 and a duration of 2,
                                        // second 2 is halfway: 100 - 50 * 0.5 = 75.
                                        Show(static_cast<std::uint64_t>(std::nearbyint(
                                            start + way * ((seconds - wait) / (all - wait)))));
                                    },
                                    {.Ease = Engine::Ease::Linear, .OnCompleted = [this] {
                                         _isBehind = false;
                                         Show(_toValue);
                                     }});
}

void AnimationTextDisplayer::Show(std::uint64_t value) {
    UpdateText(value);
    _changedValue.Raise();
}

void AnimationTextDisplayer::UpdateText(std::uint64_t value) {
    // The label is looked up on first use, so a value may be set before the object is enabled.
    if (!_text) _text = GetObject().Get<Engine::Label>();
    if (!_text) return;
    std::string text = Utils::ToDisplayString(static_cast<double>(value));
    if (!_prefix.empty()) text = _prefix + " " + text;
    if (!_suffix.empty()) text += " " + _suffix;
    _text->SetText(std::move(text));
}

void AnimationTextDisplayer::OnEnabled() {
    // Catching up changes the text without raising _changedValue, unlike the steps of a count.
    if (std::exchange(_isBehind, false)) UpdateText(_toValue);
}

void AnimationTextDisplayer::OnDisabled() {
    StopAnimation();
}

}  // namespace Orvane
