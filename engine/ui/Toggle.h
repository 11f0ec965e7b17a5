#pragma once

#include <string_view>

#include "engine/assets/Event.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Control.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

/// A switch with two states, or one choice of several that stand side by side.
class Toggle final : public Control, public IPointerClick {
public:
    static constexpr std::string_view Optional[] = {"Mark", "Knob"};

    Event<bool> Changed;

    bool IsOn() const { return _isOn; }
    void SetOn(bool isOn);
    /// Tells nobody.
    void SetSilently(bool isOn) { _isOn = isOn; }

    void OnPointerClick(const PointerEvent& event) override;
    void OnEnabled() override;
    void OnLate() override;

private:
    void Show();

    bool _isOn = false;
    bool _isChoice = false;    // on, it switches its siblings off; only they switch it off
    Ref<CanvasGroup> _mark;    // seen while it is on
    Ref<RectTransform> _knob;  // moves from the left end to the right one
    float _margin = 0;         // between the knob and each end
    float _shown = 0;          // 0 is off, 1 on

    BOOST_DESCRIBE_CLASS(Toggle, (Control), (Changed, SetOn, SetSilently), (),
                         (_isOn, _isChoice, _mark, _knob, _margin))
};

}  // namespace Engine
