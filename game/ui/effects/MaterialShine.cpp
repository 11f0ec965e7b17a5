/*
 * Drives the material's "_Shine" by the real clock, writes it only when it changes and puts it
 * back to 0 when disabled.
 */
#include "game/ui/effects/MaterialShine.h"

#include <cmath>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(MaterialShine);

float MaterialShine::ShineAt(double time, float every, float seconds) {
    // With 4 and 0.75, a time of 8.3 gives 0.3 / 0.75 = 0.4; a time of 9 gives 1.33, which is past
    // the end and so 0.
    const float share = static_cast<float>(std::fmod(time, every)) / seconds;
    return share < 1 ? share : 0;
}

void MaterialShine::OnFrame() {
    if (!_material) return;  // its file is missing
    const float shine = ShineAt(Engine::Time::RealTime(), _every, _seconds);
    if (shine != _material->Number("_Shine")) _material->Set("_Shine", shine);
}

void MaterialShine::OnDisabled() {
    if (_material) _material->Set("_Shine", 0.0f);
}

}  // namespace Orvane
