#pragma once

#include "game/core/service/IService.h"

namespace Orvane::GameStateSystem {

/// Keeps the player's records.
class IProfileService : public Service::IService {
public:
    /// Writes now what it still holds back.
    virtual Engine::Task<> ForceSave() = 0;
};

}  // namespace Orvane::GameStateSystem
