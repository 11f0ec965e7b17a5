/*
 * Declares the line that each team has in the results, and the base of the one that also shows
 * riders.
 */
#pragma once

#include "engine/base/Latest.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/race/results/RaceResults.h"
#include "game/records/teams/Pilot.h"

namespace Orvane::Race {

/// A team's line in the results of a race.
class TeamRaceResultsDisplayer : public Engine::Component {
public:
    // This reference may stay empty in a scene; Load checks it before it asks for a picture.
    static constexpr std::string_view Optional[] = {"ProfilePictureImage"};

    // An override must call this one as well, or the team's own texts stay unset.
    virtual Engine::Task<> Load(TeamResult result);

private:
    Engine::Ref<Engine::Label> _positionText;
    Engine::Ref<Engine::Label> _teamNameText;
    Engine::Ref<Engine::Label> _totalScoreText;
    Engine::Ref<Engine::Image> _profilePictureImage;
    Engine::Latest _loading{*this};

    BOOST_DESCRIBE_CLASS(TeamRaceResultsDisplayer, (Component), (), (),
                         (_positionText, _teamNameText, _totalScoreText, _profilePictureImage))
};

}  // namespace Orvane::Race
