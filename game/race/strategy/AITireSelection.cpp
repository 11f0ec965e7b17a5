/*
 * Draws a tyre for each wheel from the compounds made for the weather. The wheel's stress level
 * and the race distance give the way a tyre has to last, and each compound is weighted by how near
 * its durability comes to that. Front and rear differ only in the stress they are asked about.
 */
#include "game/race/strategy/AITireSelection.h"

#include <fmt/format.h>

#include <cmath>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "game/core/constants/K.h"
#include "game/core/utils/WeightedPick.h"
#include "game/tables/circuits/TrackUtils.h"
#include "game/tables/circuits/Tyres.h"
#include "game/tables/circuits/Weathers.h"
#include "game/tables/economy/BalancingData.h"

namespace Orvane::Race {

namespace {

constexpr float LengthReserve = 1.1f;  // of the race, beside what a worn tyre may still have

}  // namespace

// The race length is computed from _track, which must therefore stay declared before it.
AITireSelection::AITireSelection(const AIStrategyConfig& config, const Parties::Party& party,
                                 float difficulty)
    : _config(config),
      _difficulty(difficulty),
      _track(party.GetTrack()),
      _raceLength(K::REAL_LIFE_SCALE_FACTOR * static_cast<float>(_track->LengthMeters) *
                  static_cast<float>(party.GetLapCount())),
      _isWet(IsWet(party.WeatherType)) {}

TireType AITireSelection::ChooseFrontTire() const {
    return GetTireType(_track->BrakingStress);
}

TireType AITireSelection::ChooseRearTire() const {
    return GetTireType(_track->TyresStress);
}

TireType AITireSelection::GetTireType(IntensityLevel intensityLevel) const {
    // The low threshold is added so that a tyre isn't worn down to it at the finish: with 0.2, a
    // race of 100 km at a degradation of 1 asks for 130 km.
    const float length = TrackUtils::GetStressTireDegradation(intensityLevel) * _raceLength *
                         (BalancingData::Get().durabilityLowThreshold + LengthReserve);
    std::vector<TireType> candidates;
    for (const TyreRow& tyre : Tyres)
        if (tyre.IsForRain == _isWet) candidates.push_back(tyre.Type);
    // A draw by weight, so the best compound isn't certain to be taken.
    const int choice = Utils::PickByWeight(static_cast<int>(candidates.size()), [&](int i) {
        return ScoreTireType(candidates[static_cast<std::size_t>(i)], length);
    });
    return candidates[static_cast<std::size_t>(choice)];
}

float AITireSelection::ScoreTireType(TireType type, float totalTrackLength) const {
    const RaceTireData* data = _config.GetTireData(type);
    if (!data) {
        Engine::Log::Error(
            fmt::format("Tire data not found for tire type: {}. Defaulting to MEDIUM tire.",
                        Engine::EnumName(type)));
        data = _config.GetTireData(TireType::MEDIUM);
        if (!data) return 0;
    }
    // At difficulty 0 the exponent is 0 and every compound scores 1, a blind choice. With an
    // exponent of 2, a tyre lasting half the way scores about 0.57, one lasting twice the way
    // 0.25, and an exact fit 1.
    const float fit =
        std::pow(data->DurabilityMax / totalTrackLength, K::DIFFICULTY_EXPONENT * _difficulty);
    return 1 / (std::abs(1 - fit) + 1);
}

}  // namespace Orvane::Race
