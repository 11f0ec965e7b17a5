#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Random.h"
#include "game/records/teams/TeamConfig.h"
#include "game/tables/competition/SerieData.h"
#include "game/terms/BikePartType.h"

namespace Orvane::Crowd {

/// Line-ups as players of a series have them: of its cards and those of earlier ones.
class CrowdLineUps {
public:
    explicit CrowdLineUps(Engine::Random& random);

    /// With about this score, or what comes closest with such cards. Newer ones reach it at lower
    /// levels.
    Teams::TeamConfig Draw(const SerieData& serie, int score, int oldestSerie = 1);

private:
    struct Card {
        std::uint16_t ID = 0;
        std::uint16_t SerieID = 0;
        BikePartType Place{};      // of a part
        std::uint16_t TeamID = 0;  // of a rider
        std::string Rider;         // who has several cards
        std::vector<int> Scores;   // by level, from 1
    };
    struct Chosen {
        const Card* Card = nullptr;
        std::size_t Level = 1;

        int Score() const { return Card->Scores[Level - 1]; }
    };

    std::vector<Chosen> DrawCards(const SerieData& serie, int oldestSerie);
    /// Gives how far the score then is from the aim.
    int Train(std::vector<Chosen>& cards, int score);

    Engine::Random& _random;
    std::vector<Card> _riders;
    std::vector<Card> _parts;
};

}  // namespace Orvane::Crowd
