/*
 * Paints a slot's background and arrow in one colour, and leaves only the background, in the
 * disabled colour, once the try is used.
 */
#include "game/cards/packs/BoosterUpgradeChanceSlot.h"

#include "engine/scene/Register.h"

namespace Orvane::Boosters {

REGISTER_COMPONENT(BoosterUpgradeChanceSlot);

void BoosterUpgradeChanceSlot::SetColor(Engine::Color color) {
    _backgroundImage->Color = color;
    _arrowImage->Color = color;
}

void BoosterUpgradeChanceSlot::Hide() {
    Show(false);
    // Show(false) has switched off both images, but the dark lamp stays visible.
    _backgroundImage->GetObject().SetActive(true);
    _backgroundImage->Color = _disabledColor;
}

void BoosterUpgradeChanceSlot::Show(bool isShown) {
    _backgroundImage->GetObject().SetActive(isShown);
    _arrowImage->GetObject().SetActive(isShown);
}

}  // namespace Orvane::Boosters
