/*
 * Keeps one series' trophies and the place among its circuits, with the limits read from the
 * series table at each call. A record whose ID has left that table borrows the last series' row
 * for them. Only IsUnlocked looks for the record's own row first.
 */
#include "game/records/competition/SeriePlayerData.h"
#include <algorithm>
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/tables/competition/SerieDatabase.h"

namespace Orvane {

SeriePlayerData::SeriePlayerData(const SerieData& serie) : ID(serie.ID) {}

std::shared_ptr<SerieData> SeriePlayerData::Serie() const {
    const std::shared_ptr<SerieDatabase> series = SerieDatabase::GetInstance();
    if (std::shared_ptr<SerieData> serie = series->Find(ID)) return serie;
    Engine::Log::Error(
        fmt::format("SerieData not found for ID: {0} fallback to last serie data", ID));
    return series->GetDataByID(series->GetMaxSerieID());
}

bool SeriePlayerData::IsUnlocked(std::int32_t totalTrophies) const {
    if (!SerieDatabase::GetInstance()->Find(ID)) return false;  // it isn't raced any more
    return totalTrophies >= static_cast<std::int64_t>(Serie()->TrophyToUnlock);
}

// The second test keeps the last series open, however many trophies it has.
bool SeriePlayerData::IsCompleted() const {
    return Trophy >= static_cast<std::int64_t>(Serie()->MaxTrophy) &&
           ID < SerieDatabase::GetInstance()->GetMaxSerieID();
}

void SeriePlayerData::IncrementTrackIndex() {
    // An empty list counts as one circuit, since a remainder by zero is undefined. With 3
    // circuits, index 2 goes back to 0.
    const auto count = static_cast<std::int32_t>(std::max<std::size_t>(Serie()->Tracks.size(), 1));
    CurrentTrackIndex = (CurrentTrackIndex + 1) % count;
}

void SeriePlayerData::AddTrophies(std::int32_t amount) {
    if (IsCompleted() || !Record<SeriesPlayerData>().IsSerieUnlocked(ID)) return;
    // The sum is made in 64 bits and then clamped: at most 100, 95 plus 10 gives 100, and 5 minus
    // 10 gives 0.
    const std::int64_t most = Serie()->MaxTrophy;
    Trophy =
        static_cast<std::int32_t>(std::clamp<std::int64_t>(std::int64_t{Trophy} + amount, 0, most));
}

std::string SeriePlayerData::ToString() const {
    return fmt::format("[SERIE TROPHY DATA] (ID: {0}, Trophy: {1})", ID, Trophy);
}

}  // namespace Orvane
