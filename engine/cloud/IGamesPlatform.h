#pragma once

#include <boost/describe/enum.hpp>
#include <string>
#include <vector>

#include "engine/base/Share.h"
#include "engine/base/Task.h"

namespace Engine::Cloud {

/// How the platform's own sign-in ended.
enum class PlatformSignIn { Success, Error, Cancelled };
BOOST_DESCRIBE_ENUM(PlatformSignIn, Success, Error, Cancelled)

/// What became of asking for a list of friends.
enum class FriendsLoad {
    Unknown = 0,
    Completed = 1,
    LoadMore = 2,             // there are more pages
    ResolutionRequired = -3,  // the player has yet to agree
    InternalError = -4,
    NotAuthorized = -5,
    NetworkError = -6,
};
BOOST_DESCRIBE_ENUM(FriendsLoad, Unknown, Completed, LoadMore, ResolutionRequired, InternalError,
                    NotAuthorized, NetworkError)

/// The device's games service, which knows its user in every game and can vouch for him.
class IGamesPlatform : public Counted {
public:
    /// There is always one. Assign another to replace it.
    static Share<IGamesPlatform>& Current();

    virtual void Activate() = 0;
    virtual Task<PlatformSignIn> SignIn() = 0;
    /// A code with which the cloud can sign this user in, once.
    virtual Task<std::string> ServerCode(bool isRefreshed) = 0;

    // Answer at once. The texts are empty without a user.
    virtual bool IsAuthenticated() const = 0;
    virtual std::string DisplayName() const = 0;
    virtual std::string UserId() const = 0;

    /// The first page of the user's friends.
    virtual Task<FriendsLoad> LoadFriends(int pageSize) = 0;
    virtual Task<FriendsLoad> LoadMoreFriends(int pageSize) = 0;
    /// Whether the user agrees that this game sees his friends.
    virtual Task<bool> AskForFriends() = 0;
    /// The IDs of those who were loaded so far. Answers at once.
    virtual std::vector<std::string> Friends() const = 0;
};

}  // namespace Engine::Cloud
