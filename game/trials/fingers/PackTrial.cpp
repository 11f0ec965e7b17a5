// A step by which a script opens packs like a small child, and counts what he gets.

#include <fmt/format.h>

#include <map>
#include <numeric>

#include "engine/base/Error.h"
#include "engine/base/Random.h"
#include "engine/base/Reflection.h"
#include "engine/base/Waits.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Script.h"
#include "game/cards/packs/BoosterDeliverySceneManager.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/utils/ListExtensions.h"
#include "game/records/CurrencyData.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/rewards/CurrencyReward.h"
#include "game/rewards/RacePointReward.h"
#include "game/rewards/boosters/Booster.h"
#include "game/rewards/boosters/BoosterDatabase.h"

namespace Orvane::Boosters {
namespace {

using Engine::Error;
using Engine::Script;
using Engine::Share;
using Engine::Task;
using GameStateSystem::GameState;

using Copies = std::map<std::pair<DataType, std::uint16_t>, std::uint64_t>;

/// A bike also brings its team's picture, which no pack holds.
bool IsCard(DataType type) {
    // Inventory and pack rewards go through this one filter, so both sides of the comparison count
    // the same kinds.
    return type == DataType::PILOT || type == DataType::PART || type == DataType::DRINK;
}

// The key pairs type and ID, so a rider and a part with the same number stay apart. The count is
// assigned, not added, as the inventory's item carries the whole number of copies.
Copies CopiesOfThePlayer() {
    Copies copies;
    for (const auto& item : Record<Inventory>().Data->Items)
        if (IsCard(item.GetDataType()))
            copies[{item.GetDataType(), item.GetOriginalID()}] = item.Duplicates;
    return copies;
}

// Counts up in place: a card that is missing from the map starts at 0, and one that comes twice in
// a pack adds both amounts. What isn't a card changes nothing.
void Add(Copies& copies, const RewardSystem::Rewards& rewards) {
    for (const auto& reward : rewards) {
        const DataType type = reward->DataType();
        if (IsCard(type)) copies[{type, reward->ID()}] += reward->GetAmount();
    }
}

/// Can't be granted.
struct BrokenReward : RewardSystem::CurrencyReward {
    // Whoever grants the pack meets an exception at this reward, with others before or after it.
    void Grant() override { throw Error("this reward is broken"); }
};

/// Every tenth reward can't be granted, and another one has no card.
void Damage(Booster& pack) {
    // The reference replaces the entry inside the pack itself, so whoever shares the pack sees the
    // change.
    for (auto& reward : pack.Rewards) {
        // The upper bound is excluded, so luck is 0 to 19: 0 and 1 break the reward (2 in 20), 2
        // swaps it (1 in 20), and 3 to 19 leave it as it is.
        const int luck = Engine::Random::Shared().Integer(0, 20);
        if (luck < 2) reward = std::make_shared<BrokenReward>();
        if (luck == 2) reward = std::make_shared<RewardSystem::RacePointReward>();
    }
}

// Goes through the expected cards and throws at the first whose number differs: with 3 copies
// expected and 2 found it names the card and both numbers.
void Check(const Copies& expected, std::string_view after) {
    const Copies found = CopiesOfThePlayer();
    for (const auto& [card, copies] : expected) {
        const auto own = found.find(card);
        // A card that isn't in the inventory counts as 0 copies.
        const std::uint64_t owned = own == found.end() ? 0 : own->second;
        if (owned != copies)
            throw Error(fmt::format("after {} the player has {} copies of {} {}, not {}", after,
                                    owned, Engine::EnumName(card.first), card.second, copies));
    }
}

/// Touches whatever is there until the page has closed again.
Task<> OpenOnePack(bool isFaulty) {
    constexpr double LongestOpening = 300;  // s
    const auto packs = Service::ServiceLocator::Current().Need<IBoosterDeliveryService>();
    auto& page = *Engine::Scenes::FindFirst<BoosterDeliverySceneManager>();
    auto& opening = *Engine::Scenes::FindFirst<BoosterOpeningSequencer>();
    // Must be read before the pack is queued, or cards granted early would be counted here and
    // once more by Add.
    Copies expected = CopiesOfThePlayer();
    const auto pack = Utils::GetRandom(BoosterDatabase::GetInstance()->Items());
    packs->EnqueueBoosterDelivery(
        pack->ID, 1, static_cast<std::uint16_t>(Engine::Random::Shared().Integer(1, 13)));
    packs->StartDeliveryProcessIfNeeded();

    // One deadline in real time for both loops below: the wait for the pack and the touching.
    const double end = Engine::Time::RealTime() + LongestOpening;
    Share<Booster> opened;
    // Keeps the pack from its first sighting on, because its rewards are needed after the page has
    // closed. The same pack returns early next time, so it is damaged at most once, and not at all
    // if it is first seen when the revealing has begun.
    const auto watch = [&] {
        const Share<Booster>& pack = opening.CurrentBooster();
        if (!pack || pack == opened) return;
        opened = pack;
        if (isFaulty && opening.CurrentState() < OpeningState::REVEALING) Damage(*pack);
    };
    // At the start of the game it waits for the rest of the menu.
    while (!opening.CurrentBooster() && Engine::Time::RealTime() < end)
        co_await Engine::NextFrame();
    while (page.IsVisible()) {
        if (Engine::Time::RealTime() > end)
            throw Error(fmt::format("the pack {} is never left", pack->ID));
        // Looks before the next touches begin, so that a pack that is already there is met as
        // early as possible.
        watch();
        // Started but not awaited, so that the loop below can look for the pack in each frame
        // while the fumbling goes on.
        const Task<> touches = Script::PlayLine("fumble Packs/Screen 0.3");
        while (!touches.IsDone()) {
            watch();
            co_await Engine::NextFrame();
        }
        // A card's popup can lie over the page and would keep it from closing.
        co_await Script::PlayLine("fumble CardPopups 0.1");
    }
    // The rewards are read as Damage left them, so a card that was replaced is no longer expected.
    Add(expected, opened->Rewards);
    Check(expected, fmt::format("pack {}", pack->ID));
}

// The first word must be a number, or the conversion throws. With 0 no pack is opened. The packs
// come one after another, each checked before the next is queued.
Task<> OpenPacks(Script::Words words) {
    const int count = std::stoi(words.at(0));
    const bool isFaulty = words.size() > 1 && words[1] == "faulty";
    // OpenOnePack takes the page and its sequencer as given, so the screen has to be there first.
    co_await Script::Find("Packs/Screen");
    for (int i = 0; i < count; ++i)
        co_await OpenOnePack(isFaulty);
}

/// For tools/crash_trial.py, of a player who had nothing but this pack: it waits, or all that was
/// in it is his.
Task<> CheckStarterPack(Script::Words) {
    const GameState& state = GameState::Current();
    const auto& inventory = *state.Inventory->Data;
    // Decides between the two states that are allowed: the pack still waits and nothing is
    // granted, or it is gone and its content is there.
    const bool waits = !inventory.WaitingBoosters.empty();
    // Which rider comes with more copies is drawn anew each time.
    Copies content;
    // While the pack waits, the content stays empty, and so must the player's cards.
    if (!waits) Add(content, BoosterDatabase::CreateStarterBooster()->Rewards);
    const Copies found = CopiesOfThePlayer();
    // Cards are compared by the number of kinds and the sum of copies, not one by one: 2, 1 and 1
    // copies match 1, 1 and 2, being 3 kinds and 4 copies both times.
    const auto sum = [](const Copies& copies) {
        return std::accumulate(
            copies.begin(), copies.end(), std::uint64_t(0),
            [](std::uint64_t total, const auto& card) { return total + card.second; });
    };
    const bool hasMoney = state.CurrencyData->Soft > 0 && state.CurrencyData->Hard > 0;
    const bool hasAnyMoney = state.CurrencyData->Soft > 0 || state.CurrencyData->Hard > 0;
    const bool hasCards = found.size() == content.size() && sum(found) == sum(content);
    // Half a grant fails both ways: a waiting pack allows neither currency, an opened one demands
    // both. Coins without gems are wrong in either state.
    if (!hasCards || (waits ? hasAnyMoney : !hasMoney))
        throw Error(fmt::format("{} packs wait, and the player has {} cards, {} coins and {} gems",
                                inventory.WaitingBoosters.size(), inventory.Items.size(),
                                state.CurrencyData->Soft, state.CurrencyData->Hard));
    // Nothing is awaited here, so this is what makes the function a coroutine.
    co_return;
}

// Initialising the constant registers the steps at the start of the program. The second is added
// only if the first call returned true.
[[maybe_unused]] const bool arePackStepsAdded =
    Script::AddStep("open-packs", "open-packs COUNT [faulty] (touching all that is there)",
                    &OpenPacks) &&
    Script::AddStep("check-starter-pack", "check-starter-pack", &CheckStarterPack);

}  // namespace
}  // namespace Orvane::Boosters
