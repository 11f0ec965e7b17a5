/*
 * Passes an animated alpha to an image with each OnLate, and switches the image's object off at 0.
 */
#include "game/cards/packs/BoosterOverlayDisplayer.h"

#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Orvane::Boosters {

REGISTER_COMPONENT(BoosterOverlayDisplayer);

void BoosterOverlayDisplayer::SetOverlayAlpha(float alpha) {
    _overlayImage->GetObject().SetActive(alpha > 0);
    _overlayImage->Color.A = alpha;
}

}  // namespace Orvane::Boosters
