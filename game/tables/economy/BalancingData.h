#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>
#include <string_view>
#include <vector>

namespace Orvane {

// The designers' numbers, by the names that their table has for them.

struct PaceBalancing {
    // Percent.
    float baseStaminaStart = 0;
    float staminaUpperThreshold = 0;  // from here on the rider can attack
    float staminaLowerThreshold = 0;  // where his gauge splits into its two parts

    // Of each pace: stamina a second, wear, speed on new and on worn tyres, how far ahead he looks,
    // km/h and degrees that he dares more; 1 is neutral for all but the first.
    float ecoStaminaRate = 0;
    float ecoTireWearMultiplier = 0;
    float ecoHighDurabilitySpeedMultiplier = 0;
    float ecoLowDurabilitySpeedMultiplier = 0;
    float ecoTurnPreditionMultiplier = 0;
    float ecoSpeedLimitOffset = 0;
    float ecoTurnAngleLimitOffset = 0;
    float fastStaminaRate = 0;
    float fastTireWearMultiplier = 0;
    float fastHighDurabilitySpeedMultiplier = 0;
    float fastLowDurabilitySpeedMultiplier = 0;
    float fastTurnPreditionMultiplier = 0;
    float fastSpeedLimitOffset = 0;
    float fastTurnAngleLimitOffset = 0;
    float pushStaminaRate = 0;
    float pushTireWearMultiplier = 0;
    float pushHighDurabilitySpeedMultiplier = 0;
    float pushLowDurabilitySpeedMultiplier = 0;
    float pushTurnPreditionMultiplier = 0;
    float pushSpeedLimitOffset = 0;
    float pushTurnAngleLimitOffset = 0;
    float attackStaminaRate = 0;
    float attackDuration = 0;  // seconds
    float attackTireWearMultiplier = 0;
    float attackHighDurabilitySpeedMultiplier = 0;
    float attackLowDurabilitySpeedMultiplier = 0;
    float attackTurnPreditionMultiplier = 0;
    float attackSpeedLimitOffset = 0;
    float attackTurnAngleLimitOffset = 0;

    BOOST_DESCRIBE_CLASS(
        PaceBalancing, (),
        (baseStaminaStart, staminaUpperThreshold, staminaLowerThreshold, ecoStaminaRate,
         ecoTireWearMultiplier, ecoHighDurabilitySpeedMultiplier, ecoLowDurabilitySpeedMultiplier,
         ecoTurnPreditionMultiplier, ecoSpeedLimitOffset, ecoTurnAngleLimitOffset, fastStaminaRate,
         fastTireWearMultiplier, fastHighDurabilitySpeedMultiplier,
         fastLowDurabilitySpeedMultiplier, fastTurnPreditionMultiplier, fastSpeedLimitOffset,
         fastTurnAngleLimitOffset, pushStaminaRate, pushTireWearMultiplier,
         pushHighDurabilitySpeedMultiplier, pushLowDurabilitySpeedMultiplier,
         pushTurnPreditionMultiplier, pushSpeedLimitOffset, pushTurnAngleLimitOffset,
         attackStaminaRate, attackDuration, attackTireWearMultiplier,
         attackHighDurabilitySpeedMultiplier, attackLowDurabilitySpeedMultiplier,
         attackTurnPreditionMultiplier, attackSpeedLimitOffset, attackTurnAngleLimitOffset),
        (), ())
};

struct CrashBalancing {
    float gForceBaseLimit = 0;             // sideways; the rider's skill is taken off below
    float gForceLerpMin = 0;               // for each unit of his skill
    float crashCooldown = 0;               // seconds between two tests of a bike
    float proximityDistanceThreshold = 0;  // squared metres to the bike ahead
    float proximityChance = 0;             // factor right behind it; 1 from that distance on
    float durabilityHighThreshold = 0;     // of a good tyre
    float durabilityLowThreshold = 0;      // below it a tyre is worn out
    float neutralStressValue = 0;          // of a circuit on tyres, by its intensity
    float mediumStressValue = 0;
    float highStressValue = 0;
    float extremeStressValue = 0;

    BOOST_DESCRIBE_CLASS(CrashBalancing, (),
                         (gForceBaseLimit, gForceLerpMin, crashCooldown, proximityDistanceThreshold,
                          proximityChance, durabilityHighThreshold, durabilityLowThreshold,
                          neutralStressValue, mediumStressValue, highStressValue,
                          extremeStressValue),
                         (), ())
};

struct StartBalancing {
    float poorStartWeight = 0;
    float goodStartWeight = 0;
    float excellentStartWeight = 0;
    float poorStartLerpMin = 0;
    float poorStartLerpMax = 0;
    // Of a rider's skill at the start against the average, from -1 to 1.
    float poorStartThreshold = 0;
    float excellentStartThreshold = 0;
    float poorStartSpeedMultiplier = 0;
    float normalStartSpeedMultiplier = 0;
    float excellentStartSpeedMultiplier = 0;

    BOOST_DESCRIBE_CLASS(StartBalancing, (),
                         (poorStartWeight, goodStartWeight, excellentStartWeight, poorStartLerpMin,
                          poorStartLerpMax, poorStartThreshold, excellentStartThreshold,
                          poorStartSpeedMultiplier, normalStartSpeedMultiplier,
                          excellentStartSpeedMultiplier),
                         (), ())
};

struct TyreBalancing {
    float softMotorTorqueMultiplier = 0;
    float softStiffnessMultiplier = 0;
    float mediumMotorTorqueMultiplier = 0;
    float mediumStiffnessMultiplier = 0;
    float hardMotorTorqueMultiplier = 0;
    float hardStiffnessMultiplier = 0;

    BOOST_DESCRIBE_CLASS(TyreBalancing, (),
                         (softMotorTorqueMultiplier, softStiffnessMultiplier,
                          mediumMotorTorqueMultiplier, mediumStiffnessMultiplier,
                          hardMotorTorqueMultiplier, hardStiffnessMultiplier),
                         (), ())
};

struct MatchmakingBalancing {
    // How far an opponent's trophies may be from the player's. The lists have an entry for each
    // series; without one the single value counts.
    float closeRangeMinTrophies = 0;
    float closeRangeMaxTrophies = 0;
    float farRangeMinTrophies = 0;
    float farRangeMaxTrophies = 0;
    float closeRangeMinLeague = 0;
    float closeRangeMaxLeague = 0;
    float farRangeMinLeague = 0;
    float farRangeMaxLeague = 0;
    float winStreakTrophyAddition = 0;  // for each win in a row
    float winStreakTrophyLimit = 0;
    std::vector<std::int32_t> closeRangeMinTrophiesBySerie;
    std::vector<std::int32_t> closeRangeMaxTrophiesBySerie;
    std::vector<std::int32_t> farRangeMinTrophiesBySerie;
    std::vector<std::int32_t> farRangeMaxTrophiesBySerie;
    std::int32_t popRandomAmount = 0;      // the rival is drawn from so many of the best matches
    float winStreakTeamScoreAddition = 0;  // as a share of the team's score
    float winStreakTeamScoreLimit = 0;
    std::vector<float> teamScoreJitterMinBySerie;  // points of team score
    std::vector<float> teamScoreJitterMaxBySerie;

    BOOST_DESCRIBE_CLASS(MatchmakingBalancing, (),
                         (closeRangeMinTrophies, closeRangeMaxTrophies, farRangeMinTrophies,
                          farRangeMaxTrophies, closeRangeMinLeague, closeRangeMaxLeague,
                          farRangeMinLeague, farRangeMaxLeague, winStreakTrophyAddition,
                          winStreakTrophyLimit, closeRangeMinTrophiesBySerie,
                          closeRangeMaxTrophiesBySerie, farRangeMinTrophiesBySerie,
                          farRangeMaxTrophiesBySerie, popRandomAmount, winStreakTeamScoreAddition,
                          winStreakTeamScoreLimit, teamScoreJitterMinBySerie,
                          teamScoreJitterMaxBySerie),
                         (), ())
};

struct RiskBalancing {
    // The most that each of these adds to the gauge.
    float tirePenalityMax = 0;
    float gForcePenaltyMax = 0;
    float proximityPenaltyMax = 0;
    float bikeSpeedPenaltyMax = 0;

    BOOST_DESCRIBE_CLASS(RiskBalancing, (),
                         (tirePenalityMax, gForcePenaltyMax, proximityPenaltyMax,
                          bikeSpeedPenaltyMax),
                         (), ())
};

struct WeatherBalancing {
    float dryTrackCrashChanceMultiplier = 0;
    float wetTrackCrashChanceMultiplier = 0;
    // From 0, dry, to 1; the rates are a minute.
    float sunnyStartWetness = 0;
    float sunnyWetnessDecayRate = 0;
    float cloudyStartWetness = 0;
    float cloudyWetnessDecayRate = 0;
    float lightRainStartWetness = 0;
    float lightRainWetnessDecayRate = 0;
    float heavyRainStartWetness = 0;
    float heavyRainWetnessDecayRate = 0;

    BOOST_DESCRIBE_CLASS(WeatherBalancing, (),
                         (dryTrackCrashChanceMultiplier, wetTrackCrashChanceMultiplier,
                          sunnyStartWetness, sunnyWetnessDecayRate, cloudyStartWetness,
                          cloudyWetnessDecayRate, lightRainStartWetness, lightRainWetnessDecayRate,
                          heavyRainStartWetness, heavyRainWetnessDecayRate),
                         (), ())
};

struct ShopBalancing {
    std::vector<std::uint32_t> dailyShopPrices;         // hard currency, by rarity
    std::vector<std::uint32_t> dailyShopBoosterPrices;  // the same, by quality

    BOOST_DESCRIBE_CLASS(ShopBalancing, (), (dailyShopPrices, dailyShopBoosterPrices), (), ())
};

struct RiderBalancing {
    // Of a rider on the racing line, without and with full skill.
    float baseAccelSensitivity = 0;
    float maxAccelSensitivity = 0;
    float baseBreakSensitivity = 0;
    float maxBreakSensitivity = 0;

    BOOST_DESCRIBE_CLASS(RiderBalancing, (),
                         (baseAccelSensitivity, maxAccelSensitivity, baseBreakSensitivity,
                          maxBreakSensitivity),
                         (), ())
};

/// What races, matchmaking and the daily shop are tuned with. It is read at each start of the game,
/// from the remote table if there is one.
class BalancingData : public PaceBalancing,
                      public CrashBalancing,
                      public StartBalancing,
                      public TyreBalancing,
                      public MatchmakingBalancing,
                      public RiskBalancing,
                      public WeatherBalancing,
                      public ShopBalancing,
                      public RiderBalancing {
public:
    /// Fails before anything is loaded.
    static const BalancingData& Get();

    static void LoadRemoteData();
    /// The copy that comes with the game. It fills in what the remote table lacks.
    static void Load(std::string_view json);
    static void Reset();

private:
    BOOST_DESCRIBE_CLASS(BalancingData,
                         (PaceBalancing, CrashBalancing, StartBalancing, TyreBalancing,
                          MatchmakingBalancing, RiskBalancing, WeatherBalancing, ShopBalancing,
                          RiderBalancing),
                         (), (), ())
};

}  // namespace Orvane
