/*
 * Lets a service receive the engine's log lines, one call for each line.
 */
#pragma once

#include "engine/base/Log.h"
#include "game/core/service/IService.h"

namespace Orvane::Debugger {

class IErrorMessageHandlerService : public Service::IService {
public:
    virtual void OnHandleLog(const Engine::LogLine& line) = 0;
};

}  // namespace Orvane::Debugger
