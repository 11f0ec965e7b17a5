/*
 * Draws the day's or the season's challenges from a published table. The seed comes from the UTC
 * date or the season's ID, and the rows are put in order of ID before the shuffle, so the same
 * table and seed give the same draw. The player's record then changes the result: challenges that
 * he has begun take places from the others.
 */
#include "game/records/economy/ChallengeDatabases.h"

#include <algorithm>
#include <boost/json/value.hpp>

#include "engine/base/Random.h"
#include "game/core/data/RowsOneByOne.h"
#include "game/records/ChallengesGameStateData.h"
#include "game/records/GameState.h"
#include "game/tables/competition/SeasonsDatabase.h"

namespace Orvane::Challenges {

using namespace Engine;

namespace {

/// As it is published. Each row is read by itself, so that a broken one costs only itself.
struct Definition {
    // Optional, so that a missing list is logged while an empty one passes as a table without
    // rows.
    std::optional<std::vector<JsonValue>> Items;

    BOOST_DESCRIBE_CLASS(Definition, (), (Items), (), ())
};

std::vector<std::shared_ptr<ChallengeData>> ReadAll(std::string_view key) {
    const auto definition = DataLoadingHelper::LoadData<Definition>(key);
    if (definition && definition->Items)
        return RowsOneByOne<ChallengeData>(*definition->Items, key);
    Log::Warning(fmt::format("[ChallengeDatabaseBase] ChallengeDefinition{} is null for key: {}",
                             definition ? ".Items" : "", key));
    return {};
}

}  // namespace

std::vector<std::shared_ptr<ChallengeData>> Draw(std::string_view key, int seed, int count) {
    std::vector<std::shared_ptr<ChallengeData>> challenges = ReadAll(key);
    const auto id = [](const std::shared_ptr<ChallengeData>& row) { return row->ID; };
    // The reversal puts later rows first, the stable sort keeps them so within an ID, and unique
    // keeps the first. Rows 7a, 3, 7b end as 3, 7b.
    std::ranges::reverse(challenges);  // of several with the same ID, the last one counts
    std::ranges::stable_sort(challenges, {}, id);
    const auto replaced = std::ranges::unique(challenges, {}, id);
    challenges.erase(replaced.begin(), replaced.end());

    Random random(seed);
    const int size = static_cast<int>(challenges.size());
    count = std::min(count, size);
    // A shuffle of the first places only: each step swaps one row of the undrawn rest into place
    // i.
    for (int i = 0; i < count; ++i)
        std::swap(challenges[static_cast<std::size_t>(i)],
                  challenges[static_cast<std::size_t>(random.Integer(i, size))]);
    // What the player has begun stays his, also when a table that was published meanwhile draws
    // others.
    const auto& record = GameStateSystem::GameState::Current().ChallengesGameStateData;
    const auto hasBegun = [&](const std::shared_ptr<ChallengeData>& row) {
        return record && record->HasBegun(row->ID, row->Type);
    };
    // With 5 places and 2 rows begun, the first 3 others in shuffled order stay. With 6 begun, all
    // 6 stay and no other does. A begun challenge without a row in the table can't be kept.
    std::ptrdiff_t others = count - std::ranges::count_if(challenges, hasBegun);
    std::erase_if(challenges, [&](const std::shared_ptr<ChallengeData>& row) {
        return !hasBegun(row) && others-- <= 0;
    });
    std::ranges::stable_sort(challenges, {}, [](const std::shared_ptr<ChallengeData>& row) {
        return row->ChallengeCoinsAmount;
    });
    return challenges;
}

// Year, month and day side by side as digits: year 2000, month 3, day 7 give 20000307. It changes
// at midnight UTC.
int ChallengeDailyDatabase::Seed() {
    const DateTime today = DateTime::UtcNow();
    return today.Year() * 10000 + today.Month() * 100 + today.Day();
}

int ChallengeSeasonDatabase::Seed() {
    if (const auto season = Season::SeasonsDatabase::GetInstance()->GetCurrentSeason())
        return season->ID;
    Log::Warning("[ChallengeSeasonDatabase] Current season is null, using default seed 0");
    return 0;
}

}  // namespace Orvane::Challenges
