/*
 * Offers small helpers that each adjust one control. The two for button labels share one search,
 * which logs a button without a label and returns null, so that they then change nothing.
 */
#include "game/core/utils/ControlExtensions.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "game/core/utils/MathExtensions.h"

namespace Orvane::Utils {
namespace {

Engine::Label* LabelOf(const Engine::Button& button) {
    auto* label = button.GetObject().GetBelow<Engine::Label>();
    if (!label)
        Engine::Log::Warning(
            fmt::format("The button {} has no label below it", button.GetObject().Path()));
    return label;
}

}  // namespace

void SetText(Engine::Button& button, std::string text) {
    if (Engine::Label* label = LabelOf(button)) label->SetText(std::move(text));
}

void SetTextOpacity(Engine::Button& button, float opacity) {
    // Only the alpha changes, so the label keeps its colour.
    if (Engine::Label* label = LabelOf(button)) label->Color.A = Clamp(opacity);
}

void Toggle(Engine::CanvasGroup& canvasGroup, bool isOn) {
    // Opacity alone would leave an invisible group usable, hence both are set together.
    canvasGroup.Opacity = isOn ? 1 : 0;
    canvasGroup.IsInteractable = isOn;
}

void SetSliderPercentageSize(Engine::Image& image, float value, float maxValue) {
    image.Fill = ShareOf(value, maxValue);
}

void SetColor(Engine::Label& text, UIColors::ColorType type) {
    text.Color = UIColors::GetColorFromType(type);
}

}  // namespace Orvane::Utils
