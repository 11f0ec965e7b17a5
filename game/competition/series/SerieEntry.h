#pragma once

#include "game/tables/competition/SerieData.h"

/// What it takes to race in a series.
namespace Orvane::SerieEntry {

/// With coins, or because an advertisement may still bring them.
bool CanEnter(const SerieData& serie);
/// An advertisement may bring coins for a fee. Their limit counts over the player's whole life and
/// is a million, so the way to the shop that lies behind it is never taken.
bool MayWatchAds();
/// Takes the fee and hosts the duel; false when the player can't pay.
bool PayAndHost(const std::shared_ptr<SerieData>& serie);
/// Without a fee.
void Host(const std::shared_ptr<SerieData>& serie, std::uint32_t paidFee = 0);

}  // namespace Orvane::SerieEntry
