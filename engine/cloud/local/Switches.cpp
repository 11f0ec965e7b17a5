/*
 * Decides for a call to the local cloud whether it fails and how long its answer takes. Next asks
 * the table first for the call's own entry and then for the one of Call::Any, and AreaOf gives the
 * area that a failure names.
 */
#include "engine/cloud/local/Switches.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/device/Device.h"

namespace Engine::Cloud {

// Compares by the order in which Call lists its values, so a new one must go among those of its
// area. ReadVersions, between FindPlayers and UseEconomy, falls through to Leaderboards.
Area AreaOf(Call call) {
    if (call <= Call::SignOut) return Area::Accounts;
    if (call == Call::FetchConfig) return Area::Configuration;
    if (call == Call::UseEconomy) return Area::Economy;
    if (call >= Call::ReadFriends) return Area::Friends;
    return call <= Call::FindPlayers ? Area::PlayerData : Area::Leaderboards;
}

Switches::Plan Switches::Next(Call call) {
    Plan plan;
    for (const Call entry : {call, Call::Any}) {
        // Asked every second, it would use up the failures that are meant for others.
        if (entry == Call::Any && call == Call::ReadFriends) break;
        Misbehaviour* found = _table.Find(entry);
        if (!found) continue;
        // When the call's own entry has already given a failure, the count of Call::Any stays as
        // it is.
        if (found->Failures > 0 && !plan.Failure) {
            --found->Failures;
            plan.Failure = std::make_exception_ptr(Failure(AreaOf(call), found->Failure));
        }
        if (found->LongestDelay > 0 && plan.Delay.count() == 0) {
            // 1e6 seconds make 1e9 milliseconds, which an int still holds.
            constexpr float ForEver = 1e6f;  // seconds; more would not fit into the milliseconds
            const float seconds = Random::Shared().Float(std::min(found->ShortestDelay, ForEver),
                                                         std::min(found->LongestDelay, ForEver));
            plan.Delay = std::chrono::milliseconds(static_cast<int>(seconds * 1000));
        }
    }
    const bool needsNetwork = call != Call::Initialise && call != Call::SignOut;
    // Replaces a failure planned above, whose count is used up all the same; the delay stays.
    if (needsNetwork && Device::Current().Network == Network::None) {
        plan.Failure = std::make_exception_ptr(
            Failure(AreaOf(call), {.Message = "there is no network", .Code = "network"}));
    }
    return plan;
}

}  // namespace Engine::Cloud
