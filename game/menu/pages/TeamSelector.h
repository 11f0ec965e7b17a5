#pragma once

#include "engine/scene/Object.h"
#include "game/ui/toggles/BetterToggleGroup.h"

namespace Orvane {

/// Switches between the player's line-ups, once his series allows for more than one.
class TeamSelector final : public Engine::Component {
public:
    void OnStarted() override;
    void Select(int teamIndex);

private:
    void Refresh();

    Engine::Ref<BetterToggleGroup> _toggles;  // one for each line-up
    Engine::Ref<Engine::Object> _content;     // hidden until then

    BOOST_DESCRIBE_CLASS(TeamSelector, (Component), (Select), (), (_toggles, _content))
};

}  // namespace Orvane
