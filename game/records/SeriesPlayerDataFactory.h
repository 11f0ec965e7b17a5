#pragma once

#include "game/records/SeriesPlayerData.h"

namespace Orvane::GameStateSystem::SeriesPlayerDataFactory {

/// An entry for each series of the catalogue.
Engine::Share<SeriesPlayerData> CreateDefaultSeriesTrophy();
/// Of a player who has won so many, from the first series on.
Engine::Share<SeriesPlayerData> CreateSeriesWith(std::int32_t trophies);
/// Gives an entry to every series that has none.
void AddMissingSeries(SeriesPlayerData& series);

}  // namespace Orvane::GameStateSystem::SeriesPlayerDataFactory
