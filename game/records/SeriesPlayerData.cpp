/*
 * Keeps a trophy count for each series entry and works out from them which series are open.
 * Changes go to one entry by its ID, and without such an entry they do nothing. Questions about
 * what is unlocked go through GetReach, which can be higher than the plain total, so the two must
 * not be swapped. Boosts bear on trophies that are added with modifiers and on forecasts of a win.
 */
#include "game/records/SeriesPlayerData.h"

#include <fmt/format.h>

#include <algorithm>

#include "game/core/service/ServiceLocator.h"
#include "game/core/text/Icon.h"
#include "game/records/IGameStateService.h"
#include "game/records/Keys.h"
#include "game/tables/competition/SerieDatabase.h"

namespace Orvane::GameStateSystem {

// The second key belongs to the trophy total, which is derived from these entries and stored
// beside them.
SeriesPlayerData::SeriesPlayerData()
    : IGameStateData(Keys::GAME_STATE_SERIES, Keys::GAME_STATE_TROPHIES) {}

std::int32_t SeriesPlayerData::GetTotalTrophies() const {
    std::int32_t total = 0;
    for (const SeriePlayerData& serie : seriesPlayerData)
        total += serie.Trophy;
    return total;
}

// Walks the catalogue in its order and lifts the total to the price of the last series that he can
// claim. Say three series cost 0, 100 and 250, and he holds 80, 0 and 20, with none completed. The
// total is 100, but the 20 in the third, with only one empty series before it, lift the reach to
// 250.
std::int32_t SeriesPlayerData::GetReach() const {
    std::int32_t reach = GetTotalTrophies();
    bool isPassed = true;  // nothing stands before the first one, whichever it is
    int leftOut = 0;       // series in a row where he has none
    for (const SerieDatabase::Row& serie : SerieDatabase::GetInstance()->Items()) {
        const SeriePlayerData* const progress = GetSeriePlayerDataBySerieID(serie->ID);
        const bool hasTrophies = progress && progress->Trophy > 0;
        // A lost duel may have cost the only ones.
        const bool wasThere = hasTrophies || serie->ID == LastPlayedSerieID;
        // One may have been gone when he went on. Past several only a faulty table has let him.
        if (isPassed || (wasThere && leftOut <= 1))
            reach = std::max(reach, static_cast<std::int32_t>(serie->TrophyToUnlock));
        // Updated after the check, so that it counts the series before the current one. The series
        // played last counts as empty here too if it holds no trophies.
        leftOut = hasTrophies ? 0 : leftOut + 1;
        // A completed series opens the next one even if the total falls short. One without an
        // entry opens nothing.
        isPassed = progress && progress->IsCompleted();
    }
    return reach;
}

std::string SeriesPlayerData::GetTrophiesString(bool showIcon) const {
    return fmt::format("{}{}", showIcon ? UI::TextIcons::Icon::Trophy : "", GetTotalTrophies());
}

std::int32_t SeriesPlayerData::GetSerieTrophiesCount(std::uint16_t serieID) const {
    const SeriePlayerData* serie = GetSeriePlayerDataBySerieID(serieID);
    return serie ? serie->Trophy : 0;
}

bool SeriesPlayerData::IsSerieUnlocked(std::uint16_t serieID) const {
    const SeriePlayerData* serie = GetSeriePlayerDataBySerieID(serieID);
    return serie && serie->IsUnlocked(GetReach());
}

const SeriePlayerData* SeriesPlayerData::GetMostAdvancedSeriePlayerData() const {
    const std::int32_t reach = GetReach();
    const SeriePlayerData* best = nullptr;
    // Goes by the highest ID, not by the place in the list, since entries that are added later
    // stand at the end.
    for (const SeriePlayerData& serie : seriesPlayerData)
        if (serie.IsUnlocked(reach) && (!best || serie.ID > best->ID)) best = &serie;
    // With nothing unlocked, the first entry stands in, so a result need not be an unlocked
    // series.
    if (best || seriesPlayerData.empty()) return best;
    return &seriesPlayerData.front();
}

std::uint16_t SeriesPlayerData::GetMostAdvancedSerieID() const {
    const std::int32_t reach = GetReach();
    // Series 1 is the answer even if it has no entry or is not discovered, so callers get an ID in
    // any case.
    std::uint16_t best = 1;
    for (const SeriePlayerData& serie : seriesPlayerData)
        if (serie.ID > best && serie.Discovered && serie.IsUnlocked(reach)) best = serie.ID;
    return best;
}

std::shared_ptr<SerieData> SeriesPlayerData::GetMostAdvancedSerieData() const {
    return SerieDatabase::GetInstance()->GetDataByID(GetMostAdvancedSerieID());
}

std::int32_t SeriesPlayerData::AddSerieTrophies(std::uint16_t serieID, std::int32_t trophies,
                                                bool useModifiers) {
    // The cast cuts towards zero: a boosted 7.5 adds 7.
    if (useModifiers)
        trophies =
            static_cast<std::int32_t>(_trophyModifiers.GetFinalValue(static_cast<float>(trophies)));
    SeriePlayerData* serie = GetSeriePlayerDataBySerieID(serieID);
    if (!serie) return 0;
    const std::int32_t before = serie->Trophy;
    serie->AddTrophies(trophies);
    // The real change, not the amount asked for, since AddTrophies settles how much of it lands.
    return serie->Trophy - before;
}

std::int32_t SeriesPlayerData::ForecastTrophies(const SerieData& serie, bool isWon) const {
    // Boosts raise only what a win brings; a defeat costs what the table says.
    const std::int32_t change = isWon ? static_cast<std::int32_t>(_trophyModifiers.GetFinalValue(
                                            static_cast<float>(serie.WinTrophy)))
                                      : serie.LoseTrophy;
    const SeriePlayerData* const progress = GetSeriePlayerDataBySerieID(serie.ID);
    // Without an entry, or while the series is locked, there is no count to try the change on, so
    // it is answered in full.
    if (!progress || !IsSerieUnlocked(serie.ID)) return change;
    // Tried on a copy, so that asking moves no trophies and yet follows the same rule as
    // AddSerieTrophies.
    SeriePlayerData afterwards = *progress;
    afterwards.AddTrophies(change);
    return afterwards.Trophy - progress->Trophy;
}

void SeriesPlayerData::GiveBackSerieTrophies(std::uint16_t serieID, std::int32_t trophies) {
    // Added directly and not through AddTrophies, so exactly this amount comes back, with no boost
    // on it.
    if (SeriePlayerData* serie = GetSeriePlayerDataBySerieID(serieID)) serie->Trophy += trophies;
}

void SeriesPlayerData::IncrementSerieTrackIndex(std::uint16_t serieID) {
    if (SeriePlayerData* serie = GetSeriePlayerDataBySerieID(serieID)) serie->IncrementTrackIndex();
}

void SeriesPlayerData::SetSerieTrackIndex(std::uint16_t serieID, std::int32_t index) {
    if (SeriePlayerData* serie = GetSeriePlayerDataBySerieID(serieID))
        serie->CurrentTrackIndex = index;
}

void SeriesPlayerData::Discover(std::uint16_t serieID) {
    if (SeriePlayerData* serie = GetSeriePlayerDataBySerieID(serieID)) serie->Discovered = true;
}

void SeriesPlayerData::AddTrophyModifier(TempModifier& modifier) {
    _trophyModifiers.Add(Engine::Share(&modifier));
}

void SeriesPlayerData::RemoveTrophyModifier(const TempModifier& modifier) {
    _trophyModifiers.Remove(modifier);
}

void SeriesPlayerData::SetDirty() const {
    // Records can be built and filled before a service is registered, and then this does nothing.
    if (Service::ServiceLocator::Current().Has<IGameStateService>()) IGameStateData::SetDirty();
}

std::string SeriesPlayerData::ToString() const {
    std::string text = "[SERIES TROPHY DATA] ";
    for (const SeriePlayerData& serie : seriesPlayerData)
        text += serie.ToString() + " ";
    return text;
}

}  // namespace Orvane::GameStateSystem
