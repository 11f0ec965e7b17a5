/*
 * Only logs when the service comes and goes; there is no connection to open or close, and the
 * answers are given in the header.
 */
#include "game/social/OfflineFriendService.h"
#include "game/core/debugger/OrvaneLogger.h"

namespace Orvane::Friends {

Engine::Task<> OfflineFriendService::OnRegistered() {
    Debugger::OrvaneLogger::Log("OfflineFriendService registered");
    return {};
}

Engine::Task<> OfflineFriendService::OnUnregistered() {
    Debugger::OrvaneLogger::Log("OfflineFriendService unregistered");
    return {};
}

}  // namespace Orvane::Friends
