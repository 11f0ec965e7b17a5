/*
 * Shows a pilot by name and portrait, either of which can be left out. Both public loads share
 * Show and its _loading marker, so the latest call wins whichever of them made it.
 */
#pragma once

#include "engine/base/Latest.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/records/teams/Pilot.h"

namespace Orvane {

/// A rider's name and portrait, in races.
class PilotDisplayer final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"PilotNameText", "PilotPortraitImage"};

    Engine::Ref<Engine::Label> PilotNameText;
    Engine::Ref<Engine::Image> PilotPortraitImage;

    Engine::Task<> Load(Engine::Share<Pilot> pilot);
    /// "L Vance".
    Engine::Task<> LoadWithShortName(Engine::Share<Pilot> pilot);

private:
    // Takes the pilot by value, so the coroutine holds its own Share across the wait.
    Engine::Task<> Show(Engine::Share<Pilot> pilot, std::string name);

    Engine::Latest _loading{*this};

    BOOST_DESCRIBE_CLASS(PilotDisplayer, (Component), (PilotNameText, PilotPortraitImage), (), ())
};

}  // namespace Orvane
