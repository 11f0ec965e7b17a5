/*
 * Passes a finger's enter and exit on the ButtonCustom of the same object to the keyboard, as a
 * press and a release of Key. The flag _isHeld pairs them, so a second enter doesn't press the key
 * again.
 */
#include "game/proving_ground/controls/HeldKey.h"

#include <utility>

#include "engine/device/Device.h"
#include "engine/scene/Register.h"
#include "game/proving_ground/controls/ButtonCustom.h"

namespace Zelvic {

REGISTER_COMPONENT(HeldKey);

void HeldKey::OnCreated() {
    Component::OnCreated();
    auto& button = *GetObject().Get<ButtonCustom>();
    button.OnPointerEnterAction.Add(*this, &HeldKey::Press);
    button.OnPointerExitAction.Add(*this, &HeldKey::Release);
}

void HeldKey::OnStarted() {
    if (!Engine::Device::Current().IsMobile) GetObject().SetActive(false);
}

void HeldKey::OnDisabled() {
    // Without this the key could stay down after the button is gone.
    Release();
    Component::OnDisabled();
}

void HeldKey::Press() {
    if (!std::exchange(_isHeld, true)) Engine::Keyboard::Press(Key);
}
void HeldKey::Release() {
    if (std::exchange(_isHeld, false)) Engine::Keyboard::Release(Key);
}

}  // namespace Zelvic
