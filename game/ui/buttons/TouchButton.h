#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Graphic.h"
#include "game/ui/haptics/HapticData.h"

namespace Orvane {

/// A button that can be felt, and whose picture may have a colour of its own while it is locked.
class TouchButton : public Engine::Button {
public:
    static constexpr std::string_view Optional[] = {"TargetImage", "Data"};

    /// None: a locked one fades, as every control does.
    Engine::Ref<Engine::Graphic> TargetImage;
    Engine::Color NormalColor{1, 1, 1, 1};
    Engine::Color DisableColor{0.5f, 0.5f, 0.5f, 1};

    /// Does nothing while it is locked.
    void Tap();
    void SetInteractable(bool isInteractable) override;
    void SetColor(Engine::Color color);
    void UpdateVisual() { SetColor(IsInteractable ? NormalColor : DisableColor); }

    void OnPointerClick(const Engine::PointerEvent& event) override;
    void OnCreated() override;

private:
    Engine::Ref<HapticData> _data;

    BOOST_DESCRIBE_CLASS(TouchButton, (Button),
                         (TargetImage, NormalColor, DisableColor, Tap, UpdateVisual), (), (_data))
};

}  // namespace Orvane
