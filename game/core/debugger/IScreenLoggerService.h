#pragma once

#include <typeindex>

#include "game/core/debugger/IDebugInfo.h"
#include "game/core/service/IService.h"

namespace Orvane::Debugger {

/// Lines over the game, for those who make it.
class IScreenLoggerService : public Service::IService {
public:
    using Info = Engine::Share<IDebugInfo>;

    virtual void AddDebugInfo(Info info) = 0;
    virtual void RemoveDebugInfo(const Info& info) = 0;
    /// For so many seconds of game time. With 0 or less it stays until it is removed.
    virtual void AddTemporaryDebugInfo(Info info, float duration) = 0;

    // These mean exactly this class, none that derives from it.
    template <class T>
    bool HasDebugInfo() const {
        return HasDebugInfo(typeid(T));
    }
    template <class T>
    void RemoveAllDebugInfoOfType() {
        RemoveAllDebugInfoOfType(typeid(T));
    }

protected:
    virtual bool HasDebugInfo(std::type_index type) const = 0;
    virtual void RemoveAllDebugInfoOfType(std::type_index type) = 0;
};

}  // namespace Orvane::Debugger
