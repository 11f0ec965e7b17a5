/*
 * Keeps one list of callbacks for the whole process; DropAll runs them in the order of their
 * adding and leaves the list filled.
 */
#include "game/core/data/Databases.h"

#include <vector>

namespace Orvane::Databases {
namespace {

std::vector<std::function<void()>>& Drops() {
    static auto& drops = *new std::vector<std::function<void()>>();
    return drops;
}

}  // namespace

void Add(std::function<void()> drop) {
    Drops().push_back(std::move(drop));
}

void DropAll() {
    for (const std::function<void()>& drop : Drops())
        drop();
}

}  // namespace Orvane::Databases
