#include "game/core/online/Undisturbed.h"

#include "engine/base/Promise.h"

namespace Orvane {
namespace {

int count = 0;

Engine::Promise<>& End() {
    static auto& end = *new Engine::Promise<>();
    return end;
}

}  // namespace

Undisturbed::Undisturbed() {
    if (count++ == 0) End() = {};
}

Undisturbed::~Undisturbed() {
    if (--count == 0) End().Settle();
}

bool Undisturbed::IsPlayer() {
    return count > 0;
}

Engine::Task<> Undisturbed::Over() {
    return IsPlayer() ? End().Task() : Engine::Task<>();
}

}  // namespace Orvane
