#pragma once

#include "engine/assets/Event.h"
#include "engine/scene/Component.h"

namespace Orvane {

/// What buttons may do with the whole profile.
class GameStateAction final : public Engine::Component {
public:
    /// A reset begins: nothing must be tapped until it has failed or the game starts again.
    Engine::Event<> OnResetBegun;
    /// Nothing was deleted.
    Engine::Event<> OnResetFailed;

    void SaveProfile();
    void ResetPlayerPrefs();
    /// Deletes the player for good. Further calls do nothing.
    void ResetProfile();

private:
    Engine::Task<> Reset();

    bool _isResetting = false;

    BOOST_DESCRIBE_CLASS(GameStateAction, (Component),
                         (OnResetBegun, OnResetFailed, SaveProfile, ResetPlayerPrefs, ResetProfile),
                         (), ())
};

}  // namespace Orvane
