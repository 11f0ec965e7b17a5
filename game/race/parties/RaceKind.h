#pragma once

#include <string_view>

#include "game/bike/vehicle/RaceRules.h"

namespace Orvane::Parties {

/// What one kind of race has of its own.
struct RaceKind {
    std::string_view Course;  // its steps: an object below the course of the race's scene
    // Scenes.
    std::string_view Controls = "race/Hud";
    std::string_view Results = "race/RaceResults";
    std::string_view LastResults;  // that follow these; empty for none
    bool HasQualifying = false;    // before it, for the places on its grid
    bool IsTaught = false;         // the engineer tells who is who, and what to do when
    Race::RaceRules Rules;
};

/// A new kind begins here.
namespace RaceKinds {

inline constexpr RaceKind Duel{
    .Course = "Duel", .LastResults = "race/DuelResults", .HasQualifying = true};
inline constexpr RaceKind Tutorial{.Course = "Tutorial",
                                   .Results = "race/DuelResults",
                                   .HasQualifying = true,
                                   .IsTaught = true,
                                   // The player is told when to push.
                                   .Rules = {.FirstPace = PaceMode::Fast}};
inline constexpr RaceKind GrandPrixQualifying{.Course = "GrandPrixQualifying",
                                              .Rules = {.IsTimedQualifying = true}};
inline constexpr RaceKind GrandPrixRace{.Course = "GrandPrixRace",
                                        .Rules = {.HasLastingTires = true}};

}  // namespace RaceKinds

}  // namespace Orvane::Parties
