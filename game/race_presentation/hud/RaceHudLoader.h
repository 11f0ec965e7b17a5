#pragma once

#include "engine/base/Task.h"
#include "engine/scene/Component.h"
#include "game/core/scenes/SceneReference.h"

namespace Orvane::Race::UI {

/// Opens the controls that the party has for its race while the riders line up: before that there
/// is nobody to lead.
class RaceHudLoader final : public Engine::Component {
public:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    Engine::Task<> Load();

    SceneLoading::SceneList _scenes;  // from there on

    BOOST_DESCRIBE_CLASS(RaceHudLoader, (Component), (), (), ())
};

}  // namespace Orvane::Race::UI
