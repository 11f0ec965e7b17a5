#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/core/debugger/IScreenLoggerService.h"

namespace Orvane::Debugger {

/// Draws the lines from the top of the screen down. It stays through all changes of scenes, until
/// it is unregistered: each start of the game brings a new one.
class GUIScreenLogger : public Engine::Component, public IScreenLoggerService {
public:
    void OnCreated() override;
    Engine::Task<> OnRegistered() override;
    Engine::Task<> OnUnregistered() override;

    void AddDebugInfo(Info info) override;
    void RemoveDebugInfo(const Info& info) override;
    void AddTemporaryDebugInfo(Info info, float duration) override;
    using IScreenLoggerService::HasDebugInfo;
    using IScreenLoggerService::RemoveAllDebugInfoOfType;

private:
    bool HasDebugInfo(std::type_index type) const override;
    void RemoveAllDebugInfoOfType(std::type_index type) override;
    void Draw();

    std::vector<Info> _debugInfo;

    BOOST_DESCRIBE_CLASS(GUIScreenLogger, (Component), (), (), ())
};

}  // namespace Orvane::Debugger
