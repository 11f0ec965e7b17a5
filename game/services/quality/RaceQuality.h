#pragma once

/// The levels of detail in races. Each of those that the player can choose has one, because there
/// much more is drawn at once. A level may be given of either kind.
namespace Orvane::Race::RaceQuality {

int RaceLevelOf(int level);
int BaseLevelOf(int level);

}  // namespace Orvane::Race::RaceQuality
