#pragma once

#include <string_view>

#include "game/terms/PaceMode.h"

namespace Orvane::Parties {

/// What one kind of race has of its own.
struct RaceKind {
    std::string_view Course;  // its steps: an object below the course of the race's scene
    // Scenes.
    std::string_view Controls = "race/Hud";
    std::string_view Results = "race/RaceResults";
    std::string_view LastResults;    // that follow these; empty for none
    bool HasQualifying = false;      // before it, for the places on its grid
    bool IsTimedQualifying = false;  // for the best lap, with a gauge of risk in place of stamina
    bool HasLastingTires = false;    // for twice as long
    bool IsTaught = false;           // the engineer tells who is who, and what to do when
    PaceMode FirstPace = PaceMode::Push;
};

/// A new kind begins here.
namespace RaceKinds {

inline constexpr RaceKind Duel{
    .Course = "Duel", .LastResults = "race/DuelResults", .HasQualifying = true};
inline constexpr RaceKind Tutorial{.Course = "Tutorial",
                                   .Results = "race/DuelResults",
                                   .HasQualifying = true,
                                   .IsTaught = true,
                                   .FirstPace = PaceMode::Fast};  // the player is told when to push
inline constexpr RaceKind GrandPrixQualifying{.Course = "GrandPrixQualifying",
                                              .IsTimedQualifying = true};
inline constexpr RaceKind GrandPrixRace{.Course = "GrandPrixRace", .HasLastingTires = true};

}  // namespace RaceKinds

}  // namespace Orvane::Parties
