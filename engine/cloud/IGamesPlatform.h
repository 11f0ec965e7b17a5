#pragma once

#include <boost/describe/enum.hpp>
#include <string>

#include "engine/base/Share.h"
#include "engine/base/Task.h"

namespace Engine::Cloud {

/// How the platform's own sign-in ended.
enum class PlatformSignIn { Success, Error, Cancelled };
BOOST_DESCRIBE_ENUM(PlatformSignIn, Success, Error, Cancelled)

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
};

}  // namespace Engine::Cloud
