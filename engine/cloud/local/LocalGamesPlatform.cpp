/*
 * Plays a games platform whose single user comes from the settings. SignIn has to succeed before
 * ServerCode or the friends work, and AskForFriends has to gain consent before the first page
 * loads. Pages only move the count _loadedFriends, up to which Friends() shows the list.
 */
#include "engine/cloud/local/LocalGamesPlatform.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/Waits.h"

namespace Engine::Cloud {

Share<IGamesPlatform>& IGamesPlatform::Current() {
    // Empty until a backend assigns a platform, and never destroyed.
    static auto& current = *new Share<IGamesPlatform>();
    return current;
}

Task<PlatformSignIn> LocalGamesPlatform::SignIn() {
    co_await NextTurn();
    _isAuthenticated = _user.SignIn == PlatformSignIn::Success;
    co_return _user.SignIn;
}

Task<std::string> LocalGamesPlatform::ServerCode(bool) {
    co_await NextTurn();
    if (!_isAuthenticated) throw InvalidOperation("nobody is signed in to the games platform");
    co_return _codes->Issue(_user.UserId);
}

Task<FriendsLoad> LocalGamesPlatform::LoadFriends(int pageSize) {
    // Starts again from the first friend.
    _loadedFriends = 0;
    return LoadMoreFriends(pageSize);
}

Task<FriendsLoad> LocalGamesPlatform::LoadMoreFriends(int pageSize) {
    co_await NextTurn();
    if (!_isAuthenticated) co_return FriendsLoad::NotAuthorized;
    if (!_hasAgreed) co_return FriendsLoad::ResolutionRequired;
    const std::size_t all = _user.Friends.size();
    // With 5 friends and pages of 2 the count goes 2, 4, 5, which gives LoadMore twice and then
    // Completed.
    _loadedFriends = std::min(all, _loadedFriends + static_cast<std::size_t>(pageSize));
    co_return _loadedFriends < all ? FriendsLoad::LoadMore : FriendsLoad::Completed;
}

Task<bool> LocalGamesPlatform::AskForFriends() {
    co_await NextTurn();
    // If the settings refuse, loading keeps returning ResolutionRequired.
    _hasAgreed = _user.SharesFriends;
    co_return _hasAgreed;
}

std::vector<std::string> LocalGamesPlatform::Friends() const {
    return {_user.Friends.begin(),
            _user.Friends.begin() + static_cast<std::ptrdiff_t>(_loadedFriends)};
}

}  // namespace Engine::Cloud
