/*
 * Draws a line-up of two riders and bike parts whose score comes near a wanted one. The
 * constructor copies the cards with their scores at each level. Draw then makes several attempts,
 * in which DrawCards picks cards and Train raises their levels, and keeps the one with the
 * smallest gap. Riders come first in the list of chosen cards, and Draw relies on that order.
 */
#include "game/competition/crowd/CrowdLineUps.h"

#include <algorithm>
#include <cstdlib>
#include <numeric>

#include "engine/base/Reflection.h"
#include "game/core/constants/K.h"
#include "game/core/utils/DataUtils.h"
#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/PilotDatabase.h"
#include "game/tables/cards/StatsUtils.h"

namespace Orvane::Crowd {
namespace {

constexpr std::size_t Riders = 2;

std::vector<int> ScoresOf(const GrowingCardData& card) {
    std::vector<int> scores;
    // Index 0 holds level 1, so the list is as long as the highest level.
    for (std::uint32_t level = 1; level <= K::MAX_STATS_LEVEL; ++level)
        scores.push_back(static_cast<int>(StatsSystem::StatsUtils::Sum(card.GetStatsAt(level))));
    return scores;
}

}  // namespace

CrowdLineUps::CrowdLineUps(Engine::Random& random) : _random(random) {
    for (const PilotDatabase::Row& rider : PilotDatabase::GetInstance()->Items())
        _riders.push_back({.ID = rider->ID,
                           .SerieID = rider->SerieID,
                           .TeamID = rider->TeamID,
                           .Rider = rider->ShortName,
                           .Scores = ScoresOf(*rider)});
    for (const BikePartDatabase::Row& part : BikePartDatabase::GetInstance()->Items())
        _parts.push_back({.ID = part->ID,
                          .SerieID = part->SerieID,
                          .Place = part->BikePartType,
                          .Scores = ScoresOf(*part)});
}

std::vector<CrowdLineUps::Chosen> CrowdLineUps::DrawCards(const SerieData& serie, int oldestSerie) {
    std::vector<Chosen> cards;
    const auto draw = [&](const std::vector<Card>& from, const auto& fits) {
        std::vector<const Card*> fitting;
        for (const Card& card : from)
            if (card.SerieID >= oldestSerie && card.SerieID <= serie.ID && fits(card))
                fitting.push_back(&card);
        if (fitting.empty()) return;
        const int index = _random.Integer(0, static_cast<int>(fitting.size()));
        // Points into _riders or _parts, so these must not change while a choice is in use.
        cards.push_back({.Card = fitting[static_cast<std::size_t>(index)]});
    };
    draw(_riders, [](const Card&) { return true; });
    // The first draw has to succeed, as its name is compared here, and Draw needs both riders: the
    // range of series must hold two different names.
    draw(_riders, [&](const Card& card) { return card.Rider != cards.front().Card->Rider; });
    // A place without a fitting part is skipped, so the number of parts may vary.
    for (const BikePartType place : Engine::EnumValues<BikePartType>())
        draw(_parts, [&](const Card& card) { return card.Place == place; });
    return cards;
}

int CrowdLineUps::Train(std::vector<Chosen>& cards, int score) {
    const auto missing = [&] {
        return std::accumulate(cards.begin(), cards.end(), score,
                               [](int left, const Chosen& card) { return left - card.Score(); });
    };
    int left = missing();
    // One random card grows by one level per round, until the score is reached or none can grow.
    // From 90 towards 100, steps to 97 and 104 end with left at -4.
    for (int next = left; next > 0; next = missing()) {
        std::vector<Chosen*> growing;
        for (Chosen& card : cards)
            if (card.Level < card.Card->Scores.size()) growing.push_back(&card);
        if (growing.empty()) break;
        const int index = _random.Integer(0, static_cast<int>(growing.size()));
        ++growing[static_cast<std::size_t>(index)]->Level;
        left = missing();
    }
    // Too much counts like too little: -4 is returned as 4.
    return std::abs(left);
}

Teams::TeamConfig CrowdLineUps::Draw(const SerieData& serie, int score, int oldestSerie) {
    constexpr int Tries = 12;
    std::vector<Chosen> best;
    int smallest = 0;
    for (int i = 0; i < Tries; ++i) {
        std::vector<Chosen> cards = DrawCards(serie, oldestSerie);
        const int gap = Train(cards, score);
        // The value of smallest means nothing before the first attempt, hence the test for an
        // empty best. On a tie the earlier attempt stays.
        if (!best.empty() && gap >= smallest) continue;
        best = std::move(cards);
        smallest = gap;
    }

    const auto packed = [&](const Chosen& card) {
        return Utils::DataUtils::GetIDWithLevel(card.Card->ID,
                                                static_cast<std::uint8_t>(card.Level));
    };
    // The bike follows the first rider's team, whatever team the second one is from.
    Teams::TeamConfig lineUp{.pilotA_IDLevel = packed(best[0]),
                             .pilotB_IDLevel = packed(best[1]),
                             .bike_ID = best[0].Card->TeamID};
    std::transform(best.begin() + Riders, best.end(), std::back_inserter(lineUp.bikePart_IDLevels),
                   packed);
    return lineUp;
}

}  // namespace Orvane::Crowd
