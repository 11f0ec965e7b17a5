/*
 * Remembers the last rivals by ID and their riders by short name, in two lists that grow at the
 * back and lose their oldest entries at the front. The lists are capped apart from each other, so
 * neither tells which rider belongs to which ID. EnsureValidity first looks up the stored IDs and
 * then strikes the missing ones in one edit at the end.
 */
#include "game/records/RecentOpponentsData.h"

#include <algorithm>

#include "engine/base/Join.h"
#include "engine/cloud/Backend.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/utils/ListExtensions.h"
#include "game/records/Edit.h"
#include "game/records/Keys.h"
#include "game/records/PlayerData.h"
#include "game/records/social/FriendUtils.h"
#include "game/records/social/KnownFriends.h"

namespace Orvane {

using Debugger::OrvaneLogger;

RecentOpponentsData::RecentOpponentsData() : IGameStateData(Keys::GAME_STATE_RECENT_OPPONENTS) {}

void RecentOpponentsData::Add(std::string id) {
    OrvaneLogger::Log("[RECENT OPPONENTS] Added " + id + ".");
    if (const auto world = Engine::Cloud::Backend::Current().MadeUpWorld)
        world->MeetRival(id).IgnoreFailure();
    std::vector<std::string>& rivals = RecentOpponentsID;
    // Making room before the push keeps five at most: a sixth ID drives out the first.
    if (rivals.size() >= MaxCapacity) Utils::PopFirst(rivals);
    rivals.push_back(std::move(id));
}

void RecentOpponentsData::AddRiders(const Teams::Team& ofRival) {
    constexpr std::ptrdiff_t Most = 2 * 9;  // of ten duels, the next one included
    std::vector<std::string>& riders = RivalsRiders;
    for (const Engine::Share<Pilot>& rider : ofRival.Riders())
        riders.push_back(rider->Data->ShortName);
    // Counted in names, not in teams: 18 names and two new ones lose the front two.
    if (std::ssize(riders) > Most) riders.erase(riders.begin(), riders.end() - Most);
}

int RecentOpponentsData::CountMeetings(const std::string& rider) const {
    return static_cast<int>(std::ranges::count(RivalsRiders, rider));
}

Engine::Task<> RecentOpponentsData::EnsureValidity() {
    const std::string ownID = Record<PlayerData>().ID();
    std::vector<std::string> gone;
    // A copy, since the list may change while a lookup is awaited, which would break the loop.
    for (const std::string& id : std::vector(Record<RecentOpponentsData>().RecentOpponentsID)) {
        OrvaneLogger::Log("[RECENT OPPONENTS] Ensuring " + id + " is valid...");
        const auto profile = Friends::FriendUtils::GetPublicPlayerData(id);
        // A failed lookup proves nothing, so the rival stays and Result is not asked.
        const bool isUnreadable = co_await Engine::FailureOf(profile) != nullptr;
        const bool isThere = isUnreadable || profile.Result() || !Friends::KnowsFriends();
        if (id != ownID && isThere) {
            OrvaneLogger::Log("[RECENT OPPONENTS] " + id + " is valid.");
        } else {
            gone.push_back(id);
        }
    }
    // A duel may have added one in the meantime.
    Edit<RecentOpponentsData> rivals;
    // Goes by value, not by position, so both entries of a double leave.
    for (const std::string& id : gone)
        std::erase(rivals->RecentOpponentsID, id);
}

}  // namespace Orvane
