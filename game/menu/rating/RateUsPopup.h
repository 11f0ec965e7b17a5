#pragma once

#include "game/ui/popups/Popup.h"

namespace Orvane {

/// Asks whether the player likes the game.
class RateUsPopup final : public Popup {
public:
    void OnCreated() override;

private:
    void Show();

    BOOST_DESCRIBE_CLASS(RateUsPopup, (Popup), (), (), ())
};

}  // namespace Orvane
