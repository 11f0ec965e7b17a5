/*
 * Opens and closes the popup's object and keeps _packs set in between; the exchange on _isOpen
 * makes a repeated call return early.
 */
#include "game/ui/popups/Popup.h"

#include <utility>

namespace Orvane {

void Popup::Open() {
    if (std::exchange(_isOpen, true)) return;
    _packs.Set(true);
    GetObject().SetActive(true);
    if (const auto animator = Animator()) animator->Play("Open");
}

void Popup::Hide() {
    if (!std::exchange(_isOpen, false)) return;
    const auto animator = Animator();
    if (animator && animator->IsWorking()) {
        animator->Play("Close");
    } else {
        // No animation can close it here, so the object is switched off directly.
        GetObject().SetActive(false);
    }
    _packs.Set(false);
}

void Popup::OnDestroyed() {
    if (std::exchange(_isOpen, false)) _packs.Set(false);
}

}  // namespace Orvane
