/*
 * Ties each session of a weekend to its points and to the members that hold the player's attempts,
 * best result and best points. Code that has a session looks up its row and follows the member
 * pointers, so it needs no switch of its own. A new session needs a row here and members to point
 * to.
 */
#pragma once

#include <span>

#include "engine/base/EnumRows.h"
#include "game/records/GrandPrixRacePassPlayerData.h"
#include "game/records/competition/GrandPrixPlayerData.h"

namespace Orvane {

/// What belongs to a session of a weekend.
struct GrandPrixSessionRow {
    // The key by which a row is looked up.
    GrandPrixSession Type;
    std::span<const std::uint32_t> Points;  // of the first places
    // The player's, of one weekend.
    std::uint32_t GrandPrixPlayerData::* Attempts;
    // Empty as long as no result has been saved for the session.
    std::optional<GrandPrixRaceResultData> GrandPrixPlayerData::* Result;  // his best
    std::uint32_t GameStateSystem::GrandPrixRacePassPlayerData::* BestPoints;
};

// Index 0 is the first place, and the length decides how many places score: 7 here, 9 in the
// sprint, 15 in the main race. Both riders in front bring at most 8 + 6 = 14.
inline constexpr std::uint32_t QualifyingPoints[] = {8, 6, 5, 4, 3, 2, 1};
inline constexpr std::uint32_t SprintPoints[] = {12, 9, 7, 6, 5, 4, 3, 2, 1};
inline constexpr std::uint32_t MainRacePoints[] = {25, 20, 16, 13, 11, 10, 9, 8,
                                                   7,  6,  5,  4,  3,  2,  1};

// The spans point to the arrays above, which live as long as the program.
inline constexpr Engine::EnumRows GrandPrixSessions(std::to_array<GrandPrixSessionRow>({
    {.Type = GrandPrixSession::QUALIFYING,
     .Points = QualifyingPoints,
     .Attempts = &GrandPrixPlayerData::QualifyingAttempts,
     .Result = &GrandPrixPlayerData::QualifyingPlayerResultData,
     .BestPoints = &GameStateSystem::GrandPrixRacePassPlayerData::QualifyingPoints},
    {.Type = GrandPrixSession::SPRINT,
     .Points = SprintPoints,
     .Attempts = &GrandPrixPlayerData::SprintAttempts,
     .Result = &GrandPrixPlayerData::SprintPlayerResultData,
     .BestPoints = &GameStateSystem::GrandPrixRacePassPlayerData::SprintPoints},
    {.Type = GrandPrixSession::MAIN_RACE,
     .Points = MainRacePoints,
     .Attempts = &GrandPrixPlayerData::MainRaceAttempts,
     .Result = &GrandPrixPlayerData::MainRacePlayerResultData,
     .BestPoints = &GameStateSystem::GrandPrixRacePassPlayerData::MainRacePoints},
}));

}  // namespace Orvane
