/*
 * Lists recent opponents who are still strangers, from the IDs in a record. It follows the signals
 * that change who is a stranger, and the first display waits for the record's validity check.
 */
#include "game/social/lists/RecentOpponentsListDisplayer.h"

#include "engine/scene/Register.h"
#include "game/records/GameState.h"
#include "game/records/RecentOpponentsData.h"

namespace Orvane::Friends {

REGISTER_COMPONENT(RecentOpponentsListDisplayer);

Engine::Task<> RecentOpponentsListDisplayer::Init() {
    FollowStrangers();
    return RecentOpponentsData::EnsureValidity();
}

std::optional<SocialListDisplayer::Users> RecentOpponentsListDisplayer::Datas() const {
    Users users;
    for (const std::string& id : Record<RecentOpponentsData>().RecentOpponentsID)
        users.push_back({.ID = id});
    return users;
}

std::string_view RecentOpponentsListDisplayer::EmptyKey() const {
    // Tells rivals who were all filtered out from having none at all.
    const bool hasRidden = !Record<RecentOpponentsData>().RecentOpponentsID.empty();
    return hasRidden ? "Social.KnownRivals" : "Social.NoRivals";
}

}  // namespace Orvane::Friends
