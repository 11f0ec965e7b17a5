#pragma once

#include <memory>
#include <vector>

#include "engine/base/Json.h"
#include "engine/base/Task.h"
#include "game/tables/economy/RewardInfo.h"
#include "game/terms/DataType.h"

namespace Orvane::RewardSystem {

/// One thing that the player can be given. It forgets what it has given: whoever hands it out keeps
/// the claims. Tables name its class by "Type" and hand out the same reward each time, so never
/// change one that you got from a catalogue.
class Reward {
public:
    virtual ~Reward() = default;

    std::int32_t Weight = 0;  // among the alternatives of a weighted list

    /// Books it with the player's records.
    virtual void Grant() = 0;
    virtual std::uint32_t GetAmount() const = 0;
    virtual void SetAmount(std::uint32_t amount) = 0;
    virtual Engine::Task<RewardInfo> GetRewardInfo() const = 0;

    /// Whether its card, pack or bike is in the tables. Without, another one would stand in for it.
    virtual bool Exists() const { return true; }
    /// Of the same class, and the same card or currency.
    virtual bool IsSameAs(const Reward& other) const { return false; }
    /// Takes in more of the same thing. False for whatever stays a reward of its own.
    virtual bool TryAdd(const Reward& other) { return false; }
    /// For the log: "400 SOFT", "1 BoosterReward 2".
    virtual std::string Describe() const;

    virtual Orvane::Rarity Rarity() const { return Orvane::Rarity::COMMON; }
    /// Whether the popup of claimed rewards shows it.
    virtual bool ShouldShowPopup() const { return _forcedShowPopup; }
    virtual std::uint16_t ID() const { return 0; }
    virtual Orvane::DataType DataType() const { return Orvane::DataType::UNKNOWN; }

    void ForcedShowPopup() { _forcedShowPopup = true; }

private:
    bool _forcedShowPopup = false;

    BOOST_DESCRIBE_CLASS(Reward, (), (Weight), (), ())
};

/// Owned by their table, and shared by whoever hands them out.
using Rewards = std::vector<std::shared_ptr<Reward>>;

bool AddRewardKind(Engine::JsonKind<Reward> kind);

}  // namespace Orvane::RewardSystem

/// In a reward's source file: tables name the class by this "Type".
///     REGISTER_REWARD(CurrencyReward, "CURRENCY");
#define REGISTER_REWARD(Class, type)                           \
    [[maybe_unused]] static const bool Is##Class##Registered = \
        ::Orvane::RewardSystem::AddRewardKind(                 \
            ::Engine::MakeJsonKind<Class, ::Orvane::RewardSystem::Reward>(type))

template <>
struct Engine::JsonKinds<Orvane::RewardSystem::Reward> {
    static constexpr std::string_view Name = "Reward";
    static std::span<const JsonKind<Orvane::RewardSystem::Reward>> Table();
};
