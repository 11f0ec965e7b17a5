#pragma once

#include "game/ui/haptics/HapticData.h"

namespace Orvane {

/// A pattern of its own; the preset stands in on a kind of device that the pattern leaves out.
class CustomHapticData final : public HapticData {
public:
    Engine::HapticPattern HapticPattern;

    void Play() const override;

private:
    BOOST_DESCRIBE_CLASS(CustomHapticData, (HapticData), (HapticPattern), (), ())
};

}  // namespace Orvane
