#pragma once

#include "game/core/constants/Keys.h"
#include "game/core/data/Database.h"
#include "game/economy/ChallengeData.h"

namespace Orvane::Challenges {

/// A few challenges out of a table, the same for every player, least reward first.
template <class T>
class ChallengeDatabaseBase : public Database<ChallengeData, T> {
protected:
    /// Keeps `count` of them, drawn by `seed`.
    void LoadDatas(int seed, int count);
};

/// Those of today.
class ChallengeDailyDatabase : public ChallengeDatabaseBase<ChallengeDailyDatabase> {
public:
    static constexpr int DAILY_CHALLENGE_COUNT = 5;

private:
    std::string_view Key() const override { return Keys::CHALLENGES_DAILY; }
    void LoadDatas() override;
};

/// Those of this season.
class ChallengeSeasonDatabase : public ChallengeDatabaseBase<ChallengeSeasonDatabase> {
public:
    static constexpr int SEASON_CHALLENGE_COUNT = 10;

private:
    std::string_view Key() const override { return Keys::CHALLENGES_SEASON; }
    void LoadDatas() override;
};

}  // namespace Orvane::Challenges
