/*
 * Hands a stored gradient to a GradientEffect on the same object, adding the effect if it is
 * missing, at the start and after each SetGradient.
 */
#include "game/ui/text/TextGradient.h"

#include "engine/scene/Register.h"
#include "engine/ui/GradientEffect.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(TextGradient);

}  // namespace

void TextGradient::SetGradient(Engine::Gradient gradient) {
    _effectGradient = std::move(gradient);
    ApplyGradient();
}

void TextGradient::ApplyGradient() {
    auto& effect = GetObject().GetOrAdd<Engine::GradientEffect>();
    effect.SparesOwnFont = true;
    effect.Colors = _effectGradient;
}

}  // namespace Orvane
