#pragma once

#include "engine/ui/InputField.h"

namespace Orvane {

/// A field with the player's name. The cloud decides about a new one.
class GameStatePlayerNameChanger final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"NameInput"};

    void OnStarted() override;

private:
    void OnNameChanged(std::string newName);
    Engine::Task<> Rename(std::string newName);

    Engine::Ref<Engine::InputField> _nameInput;  // none: the one of its own object

    BOOST_DESCRIBE_CLASS(GameStatePlayerNameChanger, (Component), (), (), (_nameInput))
};

}  // namespace Orvane
