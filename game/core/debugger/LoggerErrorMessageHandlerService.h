#pragma once

#include "engine/base/Owner.h"
#include "game/core/debugger/IErrorMessageHandlerService.h"

namespace Orvane::Debugger {

/// Copies the engine's warnings and errors into the log file.
class LoggerErrorMessageHandlerService : public IErrorMessageHandlerService, public Engine::Owner {
public:
    Engine::Task<> OnRegistered() override;
    Engine::Task<> OnUnregistered() override;
    void OnHandleLog(const Engine::LogLine& line) override;
};

}  // namespace Orvane::Debugger
