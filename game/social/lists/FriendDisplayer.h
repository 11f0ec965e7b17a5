/*
 * A friend's row with figures, online mark and buddy pin on top of the base's name, picture and
 * flag; ToggleEmpty turns the same row into a free place. Load also ties it to the buddies'
 * record, whose changes call UpdateDisplay.
 */
#pragma once

#include "engine/ui/Button.h"
#include "game/social/lists/DataUserDisplayer.h"

namespace Orvane::Friends {

/// A friend, or a place that waits for a buddy.
class FriendDisplayer final : public DataUserDisplayer {
public:
    // Hides the base's array of the same name, so the base's two entries stand here again.
    static constexpr std::string_view Optional[] = {
        "Username",      "CountryFlag",       "Trophies",   "Wins",
        "BuddiesButton", "BuddiesButtonIcon", "EmptyState", "OnlineMark"};

    Engine::Task<> Load(UserData userData,
                        Engine::Share<GameStateSystem::PlayerData> playerData) override;
    /// Pins or unpins him.
    void ToggleBuddy();
    // Reads ID and presence from the user that Load has stored.
    void UpdateDisplay();
    void ToggleEmpty(bool isEmpty);

private:
    Engine::Ref<Engine::Label> _trophies;
    Engine::Ref<Engine::Label> _wins;  // of duels and races this season
    Engine::Ref<Engine::Button> _buddiesButton;
    Engine::Ref<Engine::Graphic> _buddiesButtonIcon;
    Engine::Ref<Engine::Object> _emptyState;
    Engine::Ref<Engine::Object> _onlineMark;
    // Replaced by each Load that gets past the base's wait.
    Engine::Subscription _followsBuddies;

    BOOST_DESCRIBE_CLASS(FriendDisplayer, (DataUserDisplayer), (ToggleBuddy), (),
                         (_trophies, _wins, _buddiesButton, _buddiesButtonIcon, _emptyState,
                          _onlineMark))
};

}  // namespace Orvane::Friends
