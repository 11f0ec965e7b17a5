#pragma once

#include "game/ui/scroll/MagneticScroll.h"

namespace Orvane {

/// Also tells which item is nearest to the middle, and lets the list leave its ends only so far.
class MagneticScrollClamped final : public MagneticScroll {
public:
    /// From the first frame on.
    Engine::Event<int> OnScrollIndexChanged;

    void ApplyHardClamp();
    void UpdateLiveIndex();
    /// From left to right; 0 without items.
    int GetNearestChildIndex() const;

    void OnCreated() override;
    void OnLate() override;

private:
    float _clampOffset = 500;  // units beyond each end
    int _lastLiveIndex = -1;

    BOOST_DESCRIBE_CLASS(MagneticScrollClamped, (MagneticScroll), (OnScrollIndexChanged), (),
                         (_clampOffset))
};

}  // namespace Orvane
