/*
 * Keeps the one list of reward classes that tables can name by "Type", filled through
 * AddRewardKind() and read through Table().
 */
#include "game/tables/economy/Reward.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Reflection.h"

namespace Orvane::RewardSystem {
namespace {

using Kind = Engine::JsonKind<Reward>;

/// Filled before the program starts.
std::vector<Kind>& Kinds() {
    // Built on first use, so registrations from other source files find it in whatever order their
    // statics run.
    static std::vector<Kind> kinds;
    return kinds;
}

}  // namespace

std::string Reward::Describe() const {
    return fmt::format("{} {} {}", GetAmount(), Engine::ShortTypeName(typeid(*this)), ID());
}

bool AddRewardKind(Kind kind) {
    assert(std::ranges::find(Kinds(), kind.Name, &Kind::Name) == Kinds().end());
    Kinds().push_back(kind);
    return true;
}

}  // namespace Orvane::RewardSystem

std::span<const Engine::JsonKind<Orvane::RewardSystem::Reward>>
Engine::JsonKinds<Orvane::RewardSystem::Reward>::Table() {
    return Orvane::RewardSystem::Kinds();
}
