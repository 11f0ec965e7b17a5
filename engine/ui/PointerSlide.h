#pragma once

#include "engine/ui/PointerEvent.h"

namespace Engine {

/// A finger that is down came onto it, wherever it was pressed: it may slide from one control to
/// the next.
class IPointerEnter {
public:
    virtual ~IPointerEnter() = default;
    virtual void OnPointerEnter(const PointerEvent& event) = 0;
};

/// That finger slid off or left the screen.
class IPointerExit {
public:
    virtual ~IPointerExit() = default;
    virtual void OnPointerExit(const PointerEvent& event) = 0;
};

}  // namespace Engine
