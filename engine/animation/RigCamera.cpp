/*
 * Keeps the list of cameras that compete for a director, and the order among them. Priority
 * decides first; a counter that rises with each claim settles ties in favour of the latest.
 */
#include "engine/animation/RigCamera.h"

#include "engine/animation/BestShotGroup.h"
#include "engine/scene/Object.h"

namespace Engine {

LinkedList<RigCamera>& RigCamera::Competing() {
    static auto& competing = *new LinkedList<RigCamera>();
    return competing;
}

void RigCamera::OnEnabled() {
    Prioritize();
    // The search begins at the parent, so a group on this same object doesn't count. Cameras
    // inside a group stay out of the list.
    const Object* above = GetObject().Parent();
    const bool isInGroup = above && above->GetAbove<BestShotGroup>();
    if (!isInGroup) Competing().Add(*this);
}

void RigCamera::SetPriority(int priority) {
    _priority = priority;
    Prioritize();
}

void RigCamera::Prioritize() {
    static std::uint64_t turns = 0;
    _turn = ++turns;
}

bool RigCamera::Beats(const RigCamera& other) const {
    return _priority != other._priority ? _priority > other._priority : _turn > other._turn;
}

}  // namespace Engine
