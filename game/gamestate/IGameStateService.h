#pragma once

#include "game/core/service/IService.h"
#include "game/gamestate/GameState.h"

namespace Orvane::GameStateSystem {

/// Owns the player's records and saves them. They call it by themselves when they have changed.
class IGameStateService : public Service::IService {
public:
    virtual GameState& State() = 0;

    virtual Engine::Task<> PlayerSave() = 0;
    virtual Engine::Task<> StatsSave() = 0;
    /// The settings of this installation.
    virtual void LocalSave() = 0;
};

}  // namespace Orvane::GameStateSystem
