#pragma once

#include <memory>
#include <vector>

#include "game/core/utils/ListExtensions.h"
#include "game/records/IGameStateData.h"
#include "game/records/boosts/Modifier.h"
#include "game/records/competition/SeriePlayerData.h"

namespace Orvane {
struct SerieData;
}

namespace Orvane::GameStateSystem {

/// How far the player has come in the series. His trophies together unlock the next ones.
class SeriesPlayerData : public IGameStateData {
public:
    SeriesPlayerData();

    std::vector<SeriePlayerData> seriesPlayerData;
    std::uint16_t LastPlayedSerieID = 0;

    /// None without an entry. It holds until one comes.
    SeriePlayerData* GetSeriePlayerDataBySerieID(std::uint16_t serieID) {
        return Utils::FindBy(seriesPlayerData, serieID, &SeriePlayerData::ID);
    }
    const SeriePlayerData* GetSeriePlayerDataBySerieID(std::uint16_t serieID) const {
        return Utils::FindBy(seriesPlayerData, serieID, &SeriePlayerData::ID);
    }
    std::int32_t GetTotalTrophies() const;
    std::string GetTrophiesString(bool showIcon) const;
    std::int32_t GetSerieTrophiesCount(std::uint16_t serieID) const;
    bool IsSerieUnlocked(std::uint16_t serieID) const;

    /// The highest that is unlocked, whether he has seen it or not; none without entries.
    const SeriePlayerData* GetMostAdvancedSeriePlayerData() const;
    /// The highest that is unlocked and that he has seen: it counts for matches, prices and
    /// rewards. The first one in doubt.
    std::shared_ptr<SerieData> GetMostAdvancedSerieData() const;
    std::uint16_t GetMostAdvancedSerieID() const;

    /// Answers by how much the count has moved, which is less at its ends.
    std::int32_t AddSerieTrophies(std::uint16_t serieID, std::int32_t trophies, bool useModifiers);
    /// Gives back what a duel that was lost in advance took, before anything else is asked: without
    /// them the series itself may be locked.
    void GiveBackSerieTrophies(std::uint16_t serieID, std::int32_t trophies);
    void IncrementSerieTrackIndex(std::uint16_t serieID);
    void SetSerieTrackIndex(std::uint16_t serieID, std::int32_t index);
    /// He has been welcomed there.
    void Discover(std::uint16_t serieID);
    /// What the next duel of a series would bring, with the boosts that are running: less where its
    /// count ends.
    std::int32_t ForecastTrophies(const SerieData& serie, bool isWon) const;
    void AddTrophyModifier(TempModifier& modifier);
    void RemoveTrophyModifier(const TempModifier& modifier);

    /// Without a service to save it, nobody hears of it either.
    void SetDirty() const override;
    std::string ToString() const;

private:
    /// His trophies, or those that it takes to get into the last series where he has any, or past
    /// the last one that he has completed: an earlier one may hold more than it did, be gone or be
    /// back, and what he lacks there can't be won.
    std::int32_t GetReach() const;

    Modifier _trophyModifiers;

    BOOST_DESCRIBE_CLASS(SeriesPlayerData, (IGameStateData), (seriesPlayerData, LastPlayedSerieID),
                         (), ())
};

}  // namespace Orvane::GameStateSystem
