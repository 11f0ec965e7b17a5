#pragma once

#include "game/core/data/Database.h"
#include "game/tables/Keys.h"
#include "game/tables/economy/ChallengeData.h"

namespace Orvane::Challenges {

/// So many from the table.
std::vector<std::shared_ptr<ChallengeData>> Draw(std::string_view key, int seed, int count);

/// A few challenges out of a table, the least reward first. All players get the same ones, until
/// the day or the season is over: ask for them at each use.
template <class T>
class ChallengeDatabaseBase : public Database<ChallengeData, T> {
    using Base = Database<ChallengeData, T>;

public:
    static std::shared_ptr<T> GetInstance() {
        const std::shared_ptr<T> present = Base::GetInstance();
        if (present->_seed == T::Seed()) return present;
        present->Dispose();
        return Base::GetInstance();
    }
    /// The next use draws anew.
    static void Reset() { Base::Drop(); }

protected:
    void LoadDatas() override {
        _seed = T::Seed();
        this->Empty();
        for (std::shared_ptr<ChallengeData>& challenge : Draw(this->Key(), _seed, T::Count))
            this->Add(std::move(challenge));
    }

private:
    int _seed = 0;
};

/// Those of today.
class ChallengeDailyDatabase : public ChallengeDatabaseBase<ChallengeDailyDatabase> {
public:
    static constexpr int Count = 5;
    static int Seed();

private:
    std::string_view Key() const override { return Keys::CHALLENGES_DAILY; }
};

/// Those of this season.
class ChallengeSeasonDatabase : public ChallengeDatabaseBase<ChallengeSeasonDatabase> {
public:
    static constexpr int Count = 10;
    static int Seed();

private:
    std::string_view Key() const override { return Keys::CHALLENGES_SEASON; }
};

}  // namespace Orvane::Challenges
