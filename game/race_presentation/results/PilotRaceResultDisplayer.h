/*
 * Declares the part of a results line that shows one rider, whose texts are set before his picture
 * has arrived.
 */
#pragma once

#include "engine/base/Latest.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/race/results/RaceResults.h"
#include "game/records/teams/Pilot.h"

namespace Orvane::Race {

/// What one rider has brought his team.
class PilotRaceResultDisplayer final : public Engine::Component {
public:
    Engine::Task<> Load(PilotRaceResult result);

private:
    Engine::Ref<Engine::Image> _pictureImage;
    Engine::Ref<Engine::Label> _placeText;
    Engine::Ref<Engine::Label> _scoreText;
    // Marks each load, so that one overtaken while it waited leaves the picture alone.
    Engine::Latest _loading{*this};

    BOOST_DESCRIBE_CLASS(PilotRaceResultDisplayer, (Component), (), (),
                         (_pictureImage, _placeText, _scoreText))
};

}  // namespace Orvane::Race
