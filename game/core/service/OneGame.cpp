#include "game/core/service/OneGame.h"

#include <vector>

#include "engine/scene/Application.h"

namespace Orvane::OneGame {
namespace {

std::vector<std::function<void()>>& Empties() {
    static auto& empties = *new std::vector<std::function<void()>>();
    return empties;
}

// Services end before it, as they do at a restart.
[[maybe_unused]] const bool endsWithTheProcess = Engine::Application::AddStartHook(
    Engine::StartPhase::State, "One game", [] { Engine::Application::AddEndHook(&End); });

}  // namespace

void AtItsEnd(std::function<void()> empty) {
    Empties().push_back(std::move(empty));
}

void End() {
    for (const std::function<void()>& empty : Empties())
        empty();
}

}  // namespace Orvane::OneGame
