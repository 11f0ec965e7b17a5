#pragma once

#include "engine/base/Task.h"
#include "game/records/IGameStateData.h"
#include "game/records/social/BuddiesRewards.h"

namespace Orvane {

/// A friend who wins for the player, too.
struct BuddyData {
    std::string BuddyID;
    std::uint32_t LastUpdatedWins = 0;  // the duels that he had won when they were last counted

    BOOST_DESCRIBE_CLASS(BuddyData, (), (BuddyID, LastUpdatedWins), (), ())
};

/// The friends whom the player has pinned, and what they have won together this season.
class BuddiesData : public GameStateSystem::IGameStateData {
public:
    static constexpr std::int32_t MAX_BUDDIES = 5;
    static constexpr std::uint32_t DEFAULT_BUDDIES_POINTS = 100;

    BuddiesData();

    std::vector<BuddyData> Buddies;           // in the order in which they were pinned
    std::uint32_t BuddiesProgression = 0;     // points
    std::uint32_t BuddiesRewardsClaimed = 0;  // of the set's three
    std::int32_t BuddiesRewardsID = -1;       // the set in its table; -1 before one is drawn

    /// Pins or unpins a friend. Only wins from now on count.
    static Engine::Task<> ToggleBuddy(std::string id);
    bool IsBuddy(std::string_view id) const;
    std::int32_t GetBuddiesCount() const { return static_cast<std::int32_t>(Buddies.size()); }
    std::int32_t GetBuddiesSlotAvailable() const { return MAX_BUDDIES - GetBuddiesCount(); }
    bool HasMaxBuddies() const { return GetBuddiesCount() == MAX_BUDDIES; }

    /// Counts what the buddies have won since, and leaves out those who are gone.
    static Engine::Task<> UpdateBuddies();
    /// The same, with the points as they are then.
    static Engine::Task<std::uint32_t> GetBuddiesProgression();
    void AddPersonalWin();
    void AddDebugProgression(std::uint32_t count);

    static const std::vector<BuddiesReward>& GetBuddiesRewards();
    /// At least 1.
    static std::uint32_t GetMaxBuddiesPoints();
    /// Of the next one in the set. What only a newer game knows is passed over.
    static std::uint32_t NextPlace();
    /// None while it is out of reach, and after the last one.
    static std::shared_ptr<RewardSystem::Reward> NextReward();
    void SetRewardsClaimed(std::uint32_t count);
    /// The season is over.
    static Engine::Task<> ResetProgression();

private:
    static void SetBuddiesRewards();

    mutable std::vector<BuddiesReward> _buddiesRewards;  // of the set, once they were asked for

    BOOST_DESCRIBE_CLASS(BuddiesData, (IGameStateData),
                         (Buddies, BuddiesProgression, BuddiesRewardsClaimed, BuddiesRewardsID), (),
                         ())
};

}  // namespace Orvane
