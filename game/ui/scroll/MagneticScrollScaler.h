#pragma once

#include "game/ui/scroll/MagneticScroll.h"

namespace Orvane {

/// Shows an item the larger the nearer it is to the middle. For a list from left to right.
class MagneticScrollScaler final : public MagneticScroll {
public:
    void OnLate() override;

private:
    float _defaultScale = 1;
    float _selectedScale = 1.5f;
    float _effectDistance = 300;  // units from the middle, where little of it is left

    BOOST_DESCRIBE_CLASS(MagneticScrollScaler, (MagneticScroll), (), (),
                         (_defaultScale, _selectedScale, _effectDistance))
};

}  // namespace Orvane
