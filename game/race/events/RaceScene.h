#pragma once

#include <boost/describe/enum.hpp>

namespace Orvane::Race {

/// The screens that a race walks through, one shown at a time.
enum class RaceScene {
    Default,  // as a request: the first screen but the settings
    PresentationTrack,
    Qualifying,
    QualifyingResults,
    TireSelection,
    Race,
    RaceResults,
    DuelResults,
    Settings
};
BOOST_DESCRIBE_ENUM(RaceScene, Default, PresentationTrack, Qualifying, QualifyingResults,
                    TireSelection, Race, RaceResults, DuelResults, Settings)

}  // namespace Orvane::Race
