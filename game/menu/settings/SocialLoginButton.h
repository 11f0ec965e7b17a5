#pragma once

#include <boost/describe/enum.hpp>

#include "engine/scene/Component.h"
#include "engine/scene/Object.h"

namespace Orvane {

/// Ties this game to the player's account on the device's games platform, and shows whether it is.
/// Then the game starts anew: where that account has another game, he is asked which one goes on.
class SocialLoginButton final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"LoggedInStateObject"};
    enum class Platforms { EDITOR, GAMES_PLATFORM, OTHER_PLATFORM };

    void OnStarted() override;
    void UpdateLoggedInState();
    void Login();

private:
    Engine::Task<> LoginAndRestart();

    Platforms _platform = Platforms::EDITOR;
    Engine::Ref<Engine::Object> _loggedInStateObject;

    BOOST_DESCRIBE_CLASS(SocialLoginButton, (Component), (Login), (),
                         (_platform, _loggedInStateObject))
};
BOOST_DESCRIBE_ENUM(SocialLoginButton::Platforms, EDITOR, GAMES_PLATFORM, OTHER_PLATFORM)

}  // namespace Orvane
