#pragma once

#include "game/ui/scroll/MagneticScroll.h"

namespace Orvane {

/// Also tells which item is nearest to the middle, and lets the list leave its ends only so far.
class MagneticScrollClamped final : public MagneticScroll {
public:
    /// From the first frame on.
    Engine::Event<int> OnScrollIndexChanged;
    /// The same while a finger moves the list or it coasts: something to hear or to feel.
    Engine::Event<> OnItemPassed;

    void ApplyHardClamp();
    void UpdateLiveIndex();
    /// From left to right; 0 without items.
    int GetNearestChildIndex() const;

    void OnCreated() override;
    void OnLate() override;

private:
    float _clampOffset = 500;  // units beyond each end
    int _lastLiveIndex = -1;

    BOOST_DESCRIBE_CLASS(MagneticScrollClamped, (MagneticScroll),
                         (OnScrollIndexChanged, OnItemPassed), (), (_clampOffset))
};

}  // namespace Orvane
