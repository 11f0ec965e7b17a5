#pragma once

#include <string>

#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/core/constants/UIColors.h"

// Small changes to the controls of a screen.
namespace Orvane::Utils {

/// On the first label on or below the button. One without a label is logged.
void SetText(Engine::Button& button, std::string text);
void SetTextOpacity(Engine::Button& button, float opacity);

/// Seen and usable, or neither. Whether it stops fingers stays as it is.
void Toggle(Engine::CanvasGroup& canvasGroup, bool isOn);

/// Fills the picture up to the value's share of its greatest one.
void SetSliderPercentageSize(Engine::Image& image, float value, float maxValue);

void SetColor(Engine::Label& text, UIColors::ColorType type);

}  // namespace Orvane::Utils
