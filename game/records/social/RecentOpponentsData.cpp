#include "game/records/social/RecentOpponentsData.h"
#include "engine/base/Join.h"
#include "engine/cloud/Backend.h"
#include "game/core/debugger/OrvaneLogger.h"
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
    Change(*this, [&](auto& self) {
        std::vector<std::string>& rivals = self.RecentOpponentsID;
        if (rivals.size() >= MaxCapacity) rivals.erase(rivals.begin());
        rivals.push_back(std::move(id));
    });
}

Engine::Task<> RecentOpponentsData::EnsureValidity() const {
    const Engine::Share<const RecentOpponentsData> self(
        this);  // the records may be loaded anew meanwhile
    const std::string ownID = Record<PlayerData>().ID();
    std::vector<std::string> gone;
    for (const std::string& id : std::vector(RecentOpponentsID)) {
        OrvaneLogger::Log("[RECENT OPPONENTS] Ensuring " + id + " is valid...");
        const auto profile = Friends::FriendUtils::GetPublicPlayerData(id);
        const bool isUnreadable = co_await Engine::FailureOf(profile) != nullptr;
        const bool isThere = isUnreadable || profile.Result() || !Friends::KnowsFriends();
        if (id != ownID && isThere) {
            OrvaneLogger::Log("[RECENT OPPONENTS] " + id + " is valid.");
        } else {
            gone.push_back(id);
        }
    }
    // A duel may have added one in the meantime.
    Change(*this, [&](auto& record) {
        for (const std::string& id : gone)
            std::erase(record.RecentOpponentsID, id);
    });
}

}  // namespace Orvane
