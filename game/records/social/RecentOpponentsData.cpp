/*
 * Keeps the IDs of recent rivals and the short names of their riders, both as lists with the
 * oldest in front and a fixed limit. The methods are const and write through Change, which hands
 * them the record to alter. EnsureValidity looks up each rival's public profile and afterwards
 * drops those who are gone.
 */
#include "game/records/social/RecentOpponentsData.h"

#include <algorithm>

#include "engine/base/Join.h"
#include "engine/cloud/Backend.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/utils/ListExtensions.h"
#include "game/records/GameState.h"
#include "game/records/Keys.h"
#include "game/records/PlayerData.h"
#include "game/records/social/FriendUtils.h"
#include "game/records/social/KnownFriends.h"

namespace Orvane {

using Debugger::OrvaneLogger;

RecentOpponentsData::RecentOpponentsData() : IGameStateData(Keys::GAME_STATE_RECENT_OPPONENTS) {}

void RecentOpponentsData::Add(std::string id) const {
    OrvaneLogger::Log("[RECENT OPPONENTS] Added " + id + ".");
    if (const auto world = Engine::Cloud::Backend::Current().MadeUpWorld)
        world->MeetRival(id).IgnoreFailure();
    // At five entries the oldest leaves before the new one enters, so the list stays at five. The
    // ID is moved away here, hence its other uses come first.
    Change(*this, [&](auto& self) {
        std::vector<std::string>& rivals = self.RecentOpponentsID;
        if (rivals.size() >= MaxCapacity) Utils::PopFirst(rivals);
        rivals.push_back(std::move(id));
    });
}

void RecentOpponentsData::AddRiders(const Teams::Team& ofRival) const {
    constexpr std::ptrdiff_t Most = 2 * 9;  // of ten duels, the next one included
    Change(*this, [&](auto& self) {
        std::vector<std::string>& riders = self.RivalsRiders;
        for (const Engine::Share<Pilot>& rider : ofRival.Riders())
            riders.push_back(rider->Data->ShortName);
        // Keeps the newest names: of 20, the first two go and 18 stay.
        if (std::ssize(riders) > Most) riders.erase(riders.begin(), riders.end() - Most);
    });
}

int RecentOpponentsData::CountMeetings(const std::string& rider) const {
    return static_cast<int>(std::ranges::count(RivalsRiders, rider));
}

Engine::Task<> RecentOpponentsData::EnsureValidity() const {
    const Engine::Share<const RecentOpponentsData> self(
        this);  // the records may be loaded anew meanwhile
    const std::string ownID = Record<PlayerData>().ID();
    std::vector<std::string> gone;
    // Walks a copy, because Add may change the list while a profile is awaited.
    for (const std::string& id : std::vector(RecentOpponentsID)) {
        OrvaneLogger::Log("[RECENT OPPONENTS] Ensuring " + id + " is valid...");
        const auto profile = Friends::FriendUtils::GetPublicPlayerData(id);
        const bool isUnreadable = co_await Engine::FailureOf(profile) != nullptr;
        // Only a profile that was read and found empty, while the friends are known, counts as
        // gone. The failure is tested first, so Result is read only after a success.
        const bool isThere = isUnreadable || profile.Result() || !Friends::KnowsFriends();
        if (id != ownID && isThere) {
            OrvaneLogger::Log("[RECENT OPPONENTS] " + id + " is valid.");
        } else {
            gone.push_back(id);
        }
    }
    // A duel may have added one in the meantime.
    Change(*this, [&](auto& record) {
        // Erases by ID and not by position, which takes out duplicates too and leaves newcomers
        // alone.
        for (const std::string& id : gone)
            std::erase(record.RecentOpponentsID, id);
    });
}

}  // namespace Orvane
