/*
 * Plays the part of a games platform on a desktop, with one user whose data is fixed by the
 * LocalPlatformUser handed over at construction. By default that user cancels the sign-in. While
 * _isAuthenticated is false, name and ID read as empty, although both are held from the start.
 */
#pragma once

#include <boost/describe/class.hpp>

#include "engine/cloud/IGamesPlatform.h"
#include "engine/cloud/local/PlatformCodes.h"

namespace Engine::Cloud {

/// "GamesPlatform" in settings.json. A desktop has no such service, so by itself nobody signs in.
struct LocalPlatformUser {
    PlatformSignIn SignIn = PlatformSignIn::Cancelled;
    std::string DisplayName;
    std::string UserId;
    std::vector<std::string> Friends = {};  // the IDs of their users
    bool SharesFriends = true;

    // Only members listed here are seen by code that walks the described members, so a new field
    // has to be added to this list as well.
    BOOST_DESCRIBE_CLASS(LocalPlatformUser, (),
                         (SignIn, DisplayName, UserId, Friends, SharesFriends), (), ())
};

class LocalGamesPlatform : public IGamesPlatform {
public:
    LocalGamesPlatform(LocalPlatformUser user, Share<PlatformCodes> codes)
        : _user(std::move(user)), _codes(std::move(codes)) {}

    void Activate() override {}
    Task<PlatformSignIn> SignIn() override;
    Task<std::string> ServerCode(bool isRefreshed) override;
    bool IsAuthenticated() const override { return _isAuthenticated; }
    std::string DisplayName() const override { return _isAuthenticated ? _user.DisplayName : ""; }
    std::string UserId() const override { return _isAuthenticated ? _user.UserId : ""; }
    Task<FriendsLoad> LoadFriends(int pageSize) override;
    Task<FriendsLoad> LoadMoreFriends(int pageSize) override;
    Task<bool> AskForFriends() override;
    std::vector<std::string> Friends() const override;

private:
    LocalPlatformUser _user;
    // A code is known only to the PlatformCodes that issued it, so whoever checks one needs this
    // same object.
    Share<PlatformCodes> _codes;
    bool _isAuthenticated = false;
    bool _hasAgreed = false;
    std::size_t _loadedFriends = 0;
};

}  // namespace Engine::Cloud
