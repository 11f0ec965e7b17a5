#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Label.h"
#include "game/records/GameState.h"
#include "game/records/IGameStateData.h"

namespace Orvane::GameStateSystem {

/// Shows something of one of the player's records, and follows it while it is seen.
class GameStateDisplayer : public Engine::Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;

protected:
    /// None: it shows nothing.
    virtual const IGameStateData* LinkedData() const = 0;
    /// The record is there.
    virtual void UpdateDisplays() = 0;
    /// Of what it shows now, if it is seen.
    void Follow();

private:
    Engine::Subscription _listens;

    BOOST_DESCRIBE_CLASS(GameStateDisplayer, (Component), (), (), ())
};

/// The same as a text.
class GameStateValueDisplayer : public GameStateDisplayer {
public:
    static constexpr std::string_view Optional[] = {"TextComponent"};
    Engine::Ref<Engine::Label> TextComponent;  // none: the one of its own object

protected:
    void Write(std::string text);

private:
    BOOST_DESCRIBE_CLASS(GameStateValueDisplayer, (GameStateDisplayer), (TextComponent), (), ())
};

}  // namespace Orvane::GameStateSystem
