#pragma once

#include <memory>

#include "engine/base/Semaphore.h"
#include "game/core/service/ForOneGame.h"

namespace Orvane {

/// Lets one flow at a time through. Those of a game that has ended hold up nobody in the next one:
///
///     static const Gate gate;
///     const auto turns = gate.OfThisGame();
///     const Engine::Semaphore::Slot slot = co_await turns->Enter();
class Gate {
public:
    std::shared_ptr<Engine::Semaphore> OfThisGame() const {
        if (!*_turns) *_turns = std::make_shared<Engine::Semaphore>();
        return *_turns;
    }

private:
    ForOneGame<std::shared_ptr<Engine::Semaphore>> _turns;
};

}  // namespace Orvane
