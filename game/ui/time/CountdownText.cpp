/*
 * Writes the seconds left of its countdown into a label at each update.
 */
#include "game/ui/time/CountdownText.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Register.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(CountdownText);

}  // namespace

void CountdownText::OnUpdate() {
    // Rounded up: 0.2 s left still reads 1, and nothing reads below 0.
    const float seconds = std::max(std::ceil(_boundedTimer->RemainingTime()), 0.0f);
    if (TextComponent) TextComponent->SetText(std::to_string(static_cast<int>(seconds)));
}

}  // namespace Orvane
