#include "game/social/lists/RecentOpponentsListDisplayer.h"

#include "engine/scene/Register.h"
#include "game/records/GameState.h"

namespace Orvane::Friends {

REGISTER_COMPONENT(RecentOpponentsListDisplayer);

using GameStateSystem::GameState;

Engine::Task<> RecentOpponentsListDisplayer::Init() {
    FollowStrangers();
    return GameState::Current().RecentOpponentsData->EnsureValidity();
}

std::optional<SocialListDisplayer::Users> RecentOpponentsListDisplayer::Datas() const {
    Users users;
    for (const std::string& id : GameState::Current().RecentOpponentsData->RecentOpponentsID)
        users.push_back({.ID = id});
    return users;
}

std::string_view RecentOpponentsListDisplayer::EmptyKey() const {
    const bool hasRidden = !GameState::Current().RecentOpponentsData->RecentOpponentsID.empty();
    return hasRidden ? "Social.KnownRivals" : "Social.NoRivals";
}

}  // namespace Orvane::Friends
