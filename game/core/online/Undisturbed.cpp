/*
 * Counts the living guards and keeps one promise for the end of the last. The first guard puts a
 * fresh promise in place and the last settles it, so Over waits across guards that overlap.
 */
#include "game/core/online/Undisturbed.h"

#include <utility>

#include "engine/base/Promise.h"

namespace Orvane {
namespace {

int count = 0;
int countWithoutWarnings = 0;

Engine::Promise<>& End() {
    // Never deleted, so a guard that dies while the program exits still finds it.
    static auto& end = *new Engine::Promise<>();
    return end;
}

}  // namespace

Undisturbed::Undisturbed(Except except) : _except(except) {
    countWithoutWarnings += _except == Except::Nothing;
    if (count++ == 0) End() = {};
}

Undisturbed::~Undisturbed() {
    countWithoutWarnings -= _except == Except::Nothing;
    if (--count == 0) End().Settle();
}

void Undisturbed::RefuseWarnings() {
    // A second call counts nothing, since the destructor takes back only one.
    if (std::exchange(_except, Except::Nothing) != Except::Nothing) ++countWithoutWarnings;
}

bool Undisturbed::MayBeWarned() {
    return countWithoutWarnings == 0;
}

bool Undisturbed::IsPlayer() {
    return count > 0;
}

Engine::Task<> Undisturbed::Over() {
    return IsPlayer() ? End().Task() : Engine::Task<>();
}

}  // namespace Orvane
