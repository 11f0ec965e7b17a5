#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>
#include "engine/base/JsonForms.h"
#include "game/core/utils/Range.h"
#include "game/terms/SerieFeature.h"

namespace Orvane {

struct TrackData;

/// One rung of the ladder of duels.
struct SerieData {
    std::uint16_t ID = 0;  // from 1 without gaps
    std::string NameKey;
    std::string DescKey;
    std::uint32_t EntryCost = 0;  // coins
    float CostInflation = 0;      // of what upgrades and offers cost here
    float RewardInflation = 0;
    // Trophies of a duel.
    std::int16_t WinTrophy = 0;
    std::int16_t LoseTrophy = 0;       // negative
    std::uint32_t MaxTrophy = 0;       // that this series has to give
    std::uint32_t TrophyToUnlock = 0;  // of all series together
    Utils::Range RecommendedTeamScoreRange;
    std::vector<std::uint16_t> TrackIDs;  // raced in turn
    std::vector<Engine::Color> GradientColor;
    std::vector<float> DropRates;  // of booster cards from this series, the one before, ...
    Engine::Color LightColor;
    std::optional<SerieFeature> UnlockedFeature;
    std::vector<std::uint16_t> UnlockedTrackIDs;
    std::string HexaColor;

    std::vector<std::shared_ptr<TrackData>> Tracks;  // those of TrackIDs

    void Initialize();

    BOOST_DESCRIBE_CLASS(SerieData, (),
                         (ID, NameKey, DescKey, EntryCost, CostInflation, RewardInflation,
                          WinTrophy, LoseTrophy, MaxTrophy, TrophyToUnlock,
                          RecommendedTeamScoreRange, TrackIDs, GradientColor, DropRates, LightColor,
                          UnlockedFeature, UnlockedTrackIDs, HexaColor),
                         (), ())
};

}  // namespace Orvane
