#pragma once

#include "engine/base/Task.h"

namespace Zelvic {

/// A part of a vehicle that is set up together with it, which may take several frames.
class ICarComponent {
public:
    virtual bool IsInitialized() const = 0;
    virtual Engine::Task<> Initialize() = 0;

protected:
    ~ICarComponent() = default;
};

}  // namespace Zelvic
