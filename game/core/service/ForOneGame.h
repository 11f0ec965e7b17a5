#pragma once

#include <utility>

#include "game/core/service/OneGame.h"

namespace Orvane {

/// State outside of any service or component. It is empty again at every boot and in every test:
///
///     ForOneGame<std::vector<Share<Picture>>> backgrounds;
///     ...
///     backgrounds->push_back(picture);
///
/// It stands beside the code that uses it, for as long as the process.
template <class State>
class ForOneGame {
public:
    ForOneGame() {
        OneGame::AtItsEnd([&state = _state] {
            // Its own end may look at it.
            [[maybe_unused]] const State last = std::exchange(state, State());
        });
    }
    ForOneGame(const ForOneGame&) = delete;

    State& operator*() const { return _state; }
    State* operator->() const { return &_state; }

private:
    State& _state = *new State();  // never freed, so the process may end in any order
};

}  // namespace Orvane
