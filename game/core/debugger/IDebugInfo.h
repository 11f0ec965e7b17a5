#pragma once

#include "engine/render/Overlay.h"

namespace Orvane::Debugger {

/// A line of the debug overlay, which draws itself.
class IDebugInfo : public Engine::Counted {
public:
    virtual int FontSize() const { return 50; }  // pixels
    virtual Engine::Color FontColor() const { return {1, 1, 1, 1}; }

    /// `label` has the line's place and the overlay's own look. Gives the height that it took, in
    /// pixels: 0 when it shows nothing.
    virtual float Draw(Engine::Overlay::Label label) = 0;
};

}  // namespace Orvane::Debugger
