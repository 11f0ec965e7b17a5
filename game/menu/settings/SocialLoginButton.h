#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Object.h"

namespace Orvane {

/// Joins the player's account on the device's games platform with this game. Then the game starts
/// anew, as whoever he is there.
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
