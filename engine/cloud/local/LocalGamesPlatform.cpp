#include "engine/cloud/local/LocalGamesPlatform.h"

#include "engine/base/Error.h"
#include "engine/base/Waits.h"

namespace Engine::Cloud {

Share<IGamesPlatform>& IGamesPlatform::Current() {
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

}  // namespace Engine::Cloud
