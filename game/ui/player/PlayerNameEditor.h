#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "game/core/constants/K.h"

namespace Orvane {

/// Lets the player rename himself where his name is shown.
class PlayerNameEditor final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"ValidateButton"};

    void StartEditingPlayerName();
    /// An empty one changes nothing.
    void FinishEditingPlayerName(std::string newName);
    void CancelEditingPlayerName();

    void OnStarted() override;

private:
    void EnableValidateButton(std::string input);

    Engine::Ref<Engine::InputField> _playerNameInput;
    Engine::Ref<Engine::Label> _playerNameText;
    Engine::Ref<Engine::Button> _editButton;
    Engine::Ref<Engine::Button> _validateButton;        // optional
    std::int32_t _longestName = K::PLAYER_NAME_LENGTH;  // where the field stops

    BOOST_DESCRIBE_CLASS(PlayerNameEditor, (Component),
                         (StartEditingPlayerName, CancelEditingPlayerName), (),
                         (_playerNameInput, _playerNameText, _editButton, _validateButton,
                          _longestName))
};

}  // namespace Orvane
