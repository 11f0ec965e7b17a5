#pragma once

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Object.h"
#include "game/economy/wheel/WheelSpinLook.h"
#include "game/ui/time/RemainingTimeDisplayer.h"

namespace Orvane::WheelSpin {

/// The buttons around the wheel, and its ground.
class WheelSpinUI final : public Engine::Component {
public:
    void Show(const WheelSpinLook& look);
    /// Tells him that he may let go.
    void ShowLetGo(bool isShown) { _letGo->SetActive(isShown); }
    /// Ring and pointer are golden for those who pay.
    void SetView(bool isPremium);

private:
    // One of the two: the golden wheel has its own, with the tokens that it takes.
    Engine::Ref<Engine::Object> _header;
    Engine::Ref<Engine::Object> _premiumHeader;
    Engine::Ref<Engine::Object> _footer;  // the throttle
    Engine::Ref<Engine::Object> _letGo;
    Engine::Ref<Engine::Object> _premiumTokenBuy;
    Engine::Ref<RemainingTimeDisplayer> _renewal;
    Engine::Ref<Engine::Object> _collectButton;
    Engine::Ref<Engine::Object> _buttonQuit;
    Engine::Ref<Engine::MeshRenderer> _groundRenderer;  // its first material is the ring's
    Engine::Ref<Engine::MeshRenderer> _pointerRenderer;
    Engine::Share<Engine::Material> _freeMaterial;
    Engine::Share<Engine::Material> _premiumMaterial;

    BOOST_DESCRIBE_CLASS(WheelSpinUI, (Component), (), (),
                         (_header, _premiumHeader, _footer, _letGo, _premiumTokenBuy, _renewal,
                          _collectButton, _buttonQuit, _groundRenderer, _pointerRenderer,
                          _freeMaterial, _premiumMaterial))
};

}  // namespace Orvane::WheelSpin
