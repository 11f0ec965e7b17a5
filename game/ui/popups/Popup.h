#pragma once

#include "engine/animation/Animator.h"
#include "engine/scene/Object.h"
#include "game/records/inventory/DeliveryHold.h"

namespace Orvane {

/// Lies over all else until the player has answered or closed it, and no pack opens meanwhile. It
/// opens and closes by the animator of its object, "popups/Popup". A button closes it by Hide, and
/// the Escape key taps that one if it is a "WayOut".
class Popup : public Engine::Component {
public:
    /// Once more while it is open changes nothing.
    void Open();
    virtual void Hide();
    bool IsOpen() const { return _isOpen; }

    void OnDestroyed() override;

protected:
    Engine::Ref<Engine::Animator> Animator() const { return GetObject().Get<Engine::Animator>(); }

private:
    bool _isOpen = false;
    Boosters::DeliveryHold _packs;

    BOOST_DESCRIBE_CLASS(Popup, (Component), (Open, Hide), (), ())
};

}  // namespace Orvane
