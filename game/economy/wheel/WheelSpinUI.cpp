/*
 * Switches the page's parts on and off to match a given look, and dresses the stage for the free
 * or the premium wheel. It decides nothing itself.
 */
#include "game/economy/wheel/WheelSpinUI.h"

#include "engine/scene/Register.h"

namespace Orvane::WheelSpin {

REGISTER_COMPONENT(WheelSpinUI);

void WheelSpinUI::Show(const WheelSpinLook& look) {
    _footer->SetActive(look.HasThrottle);
    _premiumTokenBuy->SetActive(look.HasTokenButton);
    _renewal->GetObject().SetActive(look.HasRenewal);
    if (look.HasRenewal) _renewal->Initialize();
    _collectButton->SetActive(look.HasCollectButton);
    _buttonQuit->SetActive(look.HasQuitButton);
}

void WheelSpinUI::SetView(bool isPremium) {
    _header->SetActive(!isPremium);
    _premiumHeader->SetActive(isPremium);
    auto materials = _groundRenderer->SharedMaterials();
    // Only the first material is exchanged; the others go back as they were.
    materials.front() = isPremium ? _premiumMaterial : _freeMaterial;
    _groundRenderer->SetMaterials(std::move(materials));
    Engine::PropertyValues pointer;
    // For the free wheel the values stay empty, so they bring no colour for the pointer.
    if (isPremium) pointer.Set("_BaseColor", _premiumMaterial->Shade("_BaseColor"));
    _pointerRenderer->SetOverrides(pointer);
}

}  // namespace Orvane::WheelSpin
