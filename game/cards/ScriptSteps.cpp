// Steps by which a script gives cards and uses them before there are screens for that, and by which
// it looks at what the player has.

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/scene/Script.h"
#include "game/core/events/EventBus.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/utils/DataUtils.h"
#include "game/records/AllTeamsData.h"
#include "game/records/CurrencyData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/DailyData.h"
#include "game/records/Edit.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/PlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/records/inventory/IBoosterDeliveryService.h"
#include "game/records/inventory/InventoryFactory.h"
#include "game/rewards/boosters/Booster.h"
#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/PilotDatabase.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"

namespace Orvane {
namespace {

using Engine::Error;
using Engine::Script;
using Engine::Task;
using GameStateSystem::GameState;

// Reads the word as JSON into 16 bits, so the target type sets the range: 65535 is the highest
// number that fits.
std::uint16_t Number(const std::string& word) {
    return Engine::FromJson<std::uint16_t>(word, "a card's number");
}

// The kind is tested before the number is read, so an unknown kind is reported as such whatever
// follows it. The result can be null, which OwnCard tests for.
std::shared_ptr<IInventoryData> Card(const std::string& kind, const std::string& id) {
    if (kind == "rider") return PilotDatabase::GetInstance()->Find(Number(id));
    if (kind == "part") return BikePartDatabase::GetInstance()->Find(Number(id));
    throw Error("a card is a rider or a part, not a " + kind);
}

// A missing kind or number already throws from at(), so words[0] and words[1] exist when the
// message is built. A number that no card has and a card that the player lacks end in the same
// error.
std::shared_ptr<IInventoryData> OwnCard(const Script::Words& words) {
    const std::shared_ptr<IInventoryData> card = Card(words.at(0), words.at(1));
    if (!card || !Record<Inventory>().HasItem(*card))
        throw Error(fmt::format("the player has no {} {}", words[0], words[1]));
    return card;
}

/// A reward as a table has it, without its quotes: BOOSTER BoosterID=1 Amount=2
Task<> Grant(Script::Words words) {
    // Builds a JSON object as text. The doubled brace is how fmt writes a single one, so the words
    // BOOSTER BoosterID=1 Amount=2 end up as {"Type":"BOOSTER","BoosterID":1,"Amount":2}.
    std::string row = fmt::format(R"({{"Type":"{}")", words.at(0));
    for (std::size_t i = 1; i < words.size(); ++i) {
        const std::size_t equals = words[i].find('=');
        const std::string value = words[i].substr(equals + 1);
        // Digits and dots alone go in bare. Other values are put in quotes, names as well as a
        // number with a minus sign.
        const bool isNumber = value.find_first_not_of("0123456789.") == std::string::npos;
        row += fmt::format(R"(,"{}":{})", words[i].substr(0, equals),
                           isNumber ? value : '"' + value + '"');
    }
    // The closing brace is added here, after the last member. The value of Type then picks the
    // class from the table of reward kinds.
    Engine::FromJson<std::shared_ptr<RewardSystem::Reward>>(row + '}', "the reward")->Grant();
    co_return;
}

// Goes through the debug inventory and adds what the player lacks. Cards that he already has are
// skipped, so they keep their level and copies, and a second run finds nothing more to add.
Task<> OwnAll(Script::Words) {
    const auto all = GameStateSystem::InventoryFactory::CreateDefaultDebugInventory();
    for (const GameStateSystem::InventoryItemData& item : all->Data->Items)
        if (!Record<Inventory>().Data->HasItem(item.GetOriginalID(), item.GetDataType()))
            Edit<InventoryData>()->AddItem(
                item.GetDataType(),
                Utils::DataUtils::GetIDWithLevel(item.GetOriginalID(), item.Level),
                item.Duplicates);
    co_return;
}

// Puts the pack in the queue without starting its delivery. The step "open-pack" can then take it.
Task<> StarterPack(Script::Words) {
    const auto packs = Service::ServiceLocator::Current().Need<Boosters::IBoosterDeliveryService>();
    packs->EnqueueStarterBooster();
    co_return;
}

// Takes one pack from the queue and grants what is in it, with no screen in between. The event
// goes out just when the queue is empty, and the queue is asked again after it, so a pack that a
// listener puts back is still found. The error comes if there is none even then.
Task<> OpenPack(Script::Words) {
    const auto packs = Service::ServiceLocator::Current().Need<Boosters::IBoosterDeliveryService>();
    // The page of packs may have it in hand.
    if (packs->CountWaitingBoosters() == 0) EventBus<MainMenuCategoryChangedEvent>::Raise();
    const auto pack = packs->TakeNextBooster();
    if (!pack) throw Error("no pack waits");
    pack->GrantRewards();
    co_return;
}

// Raises the card one level at a time, by one level when no number is given. A refused level stops
// the step with an error, but levels gained before it stay: if 3 are asked for and the third is
// refused, the card is two levels higher. The words are taken by value so that the coroutine's
// frame holds its own copy.
Task<> Upgrade(Script::Words words) {
    const std::shared_ptr<IInventoryData> card = OwnCard(words);
    for (int levels = words.size() > 2 ? std::stoi(words[2]) : 1; levels > 0; --levels)
        if (!InventoryData::UpgradeItem(*card))
            throw Error(fmt::format("the {} {} can't be upgraded", words[0], words[1]));
    // Brings the teams up to date once, after the last level, not after each one.
    AllTeamsData::UpdateData(card->ID, card->Type());
    co_return;
}

// The card's class decides what is done with it. A part needs no slot, so a third word is ignored
// for it.
Task<> Equip(Script::Words words) {
    const std::shared_ptr<IInventoryData> card = OwnCard(words);
    if (const auto part = std::dynamic_pointer_cast<BikePartData>(card)) {
        Edit<AllTeamsData>()->AssignNewPart(*part);
    } else {
        // Slot B must be asked for by exactly "B"; no third word, or a different one, means slot
        // A.
        const bool isSecond = words.size() > 2 && words[2] == "B";
        // The unchecked cast rests on Card, which gives either a part or a rider. A further kind
        // there would need a branch of its own here.
        Edit<AllTeamsData>()->AssignNewPilot(
            static_cast<const PilotData&>(*card),
            isSecond ? Teams::TeamSlot::PILOT_B : Teams::TeamSlot::PILOT_A);
    }
    co_return;
}

// Pairs a word of the script with the function that reads its number. The lambdas below capture
// nothing, so they convert to plain function pointers and the table can be constexpr.
struct Value {
    std::string_view Name;
    std::uint64_t (*Of)(const GameState& state);
};
// Each entry gives a std::uint64_t, whatever the type of its source, so that CheckPlayer can treat
// them alike. A new entry can be checked by its name at once, with no other change.
constexpr Value Values[] = {
    {"coins", [](const GameState& state) { return state.CurrencyData->Soft; }},
    {"gems", [](const GameState& state) { return state.CurrencyData->Hard; }},
    {"tickets", [](const GameState& state) { return state.CurrencyData->Season; }},
    {"tokens", [](const GameState& state) { return state.CurrencyData->PremiumWheelSpin; }},
    {"cards",
     [](const GameState& state) { return std::uint64_t(state.Inventory->Data->Items.size()); }},
    {"packs",
     [](const GameState& state) {
         return std::uint64_t(state.Inventory->Data->WaitingBoosters.size());
     }},
    {"drinks",
     [](const GameState& state) {
         return static_cast<std::uint64_t>(state.Inventory->Data->GetTotalItems(DataType::DRINK));
     }},
    {"upgrades", [](const GameState& state) { return std::uint64_t(state.Stats->CardUpgrades); }},
    {"spins", [](const GameState& state) { return std::uint64_t(state.Stats->WheelSpinned); }},
    {"prizes",  // of the wheel, not yet collected
     [](const GameState& state) { return std::uint64_t(state.DailyData->WheelReward != nullptr); }},
    {"trophies",
     [](const GameState& state) {
         return static_cast<std::uint64_t>(state.SeriesPlayerData->GetTotalTrophies());
     }},
    {"league",
     [](const GameState& state) {
         // This is the league's ID, not a count.
         return std::uint64_t(state.LeagueGameStateData->CurrentPlayerLeagueID);
     }},
    {"duels", [](const GameState& state) { return std::uint64_t(state.Stats->SprintsDuelPlayed); }},
    {"wins", [](const GameState& state) { return std::uint64_t(state.SeasonData->RaceVictories); }},
    {"unclaimed-seasons",
     [](const GameState& state) { return std::uint64_t(state.SeasonData->SeasonResults.size()); }},
    {"days", [](const GameState& state) { return std::uint64_t(state.Player->DaysStreak); }},
    {"score",
     [](const GameState& state) {
         // The score is that of the selected team, not a sum over the teams.
         return std::uint64_t(state.AllTeamsData->GetSelectedTeam().GetScore());
     }},
};

// Compares as text, so the expected number must be written the way std::to_string writes it: 7
// matches "7" but not "07". The value is read when the step runs and therefore includes what
// earlier steps changed.
Task<> CheckPlayer(Script::Words words) {
    const auto* value = std::ranges::find(Values, words.at(0), &Value::Name);
    // An unknown name is an error, so a misspelt check can't pass unnoticed.
    if (value == std::end(Values)) throw Error("the player has no " + words[0]);
    const std::string found = std::to_string(value->Of(GameState::Current()));
    if (found != words.at(1))
        throw Error(fmt::format("the player has {} {}, not {}", found, words[0], words[1]));
    co_return;
}

// Nothing reads this constant; it exists for its initializer, which adds the steps when the
// program's static objects are set up. The && chain stops at the first AddStep that returns false,
// and the steps after it would then not be added.
[[maybe_unused]] const bool areAdded =
    Script::AddStep("grant", "grant TYPE MEMBER=VALUE ... (a reward, as tables have it)", &Grant) &&
    Script::AddStep("own-all", "own-all (every rider and part)", &OwnAll) &&
    Script::AddStep("starter-pack", "starter-pack", &StarterPack) &&
    Script::AddStep("open-pack", "open-pack", &OpenPack) &&
    Script::AddStep("upgrade", "upgrade rider|part NUMBER [LEVELS]", &Upgrade) &&
    Script::AddStep("equip", "equip rider|part NUMBER [A|B]", &Equip) &&
    Script::AddStep("check-player", "check-player coins|gems|cards|packs|score|... NUMBER",
                    &CheckPlayer);

}  // namespace
}  // namespace Orvane
