#pragma once

#include "game/tables/competition/SerieData.h"
#include "game/terms/WeatherType.h"

/// What it takes to race in a series.
namespace Orvane::SerieEntry {

/// With coins, or because an advertisement may still bring them.
bool CanEnter(const SerieData& serie);
/// An advertisement may bring coins for a fee. Their limit counts over the player's whole life and
/// is a million, so the way to the shop that lies behind it is never taken.
bool MayWatchAds();
/// Hosts a duel in the weather that its card has announced; false when the player can't pay. The
/// fee is taken once there are opponents.
bool TryHost(const std::shared_ptr<SerieData>& serie, WeatherType weather);
/// Without a fee, and in any weather that the series has.
void Host(const std::shared_ptr<SerieData>& serie);

}  // namespace Orvane::SerieEntry
