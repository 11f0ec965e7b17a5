// For a trial under the sanitizers: damaged copies of all tables that give and take, each shown on
// the screen that uses it. One costs at most its own shelf, and nothing becomes free.

#include <fmt/format.h>

#include <map>

#include "engine/assets/TextResources.h"
#include "engine/base/Error.h"
#include "engine/base/Waits.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Script.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/core/events/EventBus.h"
#include "game/economy/Keys.h"
#include "game/economy/ads/OnAdControllerRequested.h"
#include "game/economy/wheel/WheelSpinSceneManager.h"
#include "game/records/Keys.h"
#include "game/rewards/Keys.h"
#include "game/rewards/shop/ShopDatabases.h"
#include "game/tables/Keys.h"
#include "game/trials/spoilt/SpoiltRecord.h"

namespace Orvane::Trials {
namespace {

using namespace Engine;
using Shop::Utils::ShopType;

// A table that can be published, the screen that shows it and, if it fills one, its shelf in the
// shop. Those without a shelf must leave all shelves as they were.
struct Table {
    std::string_view Key;
    std::string_view Screen;
    std::optional<ShopType> Shelf = {};
};
constexpr Table Tables[] = {
    {Keys::SHOP_DRINKS, "menu/Shop", ShopType::Drinks},
    {Keys::SHOP_SOFTCURRENCY, "menu/Shop", ShopType::SoftCurrency},
    {Keys::SHOP_HARDCURRENCY, "menu/Shop", ShopType::HardCurrency},
    {Keys::SHOP_SEASON, "menu/Shop", ShopType::Season},
    {Keys::SHOP_BIKES, "menu/Shop", ShopType::Bikes},
    {Keys::CHALLENGES_DAILY, "menu/Season"},
    {Keys::CHALLENGES_SEASON, "menu/Season"},
    {Keys::RACE_PASSES, "menu/RacePass"},
    {Keys::GRAND_PRIX_RACE_PASSES, "menu/GrandPrix"},
    {Keys::WHEEL_SPIN, "menu/Wheel"},
    {Keys::AD_STREAK_MENU_REWARD, "menu/EconomyPopups"},
    {Keys::DAILY_REWARD_BOOSTER_LIST, "menu/Home"},
};

/// As when others are published while the game runs.
void Publish(TextResources::Texts tables) {
    // The texts are replaced before the event is raised, so that listeners who read at once find
    // the new ones. An empty set takes the damage back.
    TextResources::Replace(std::move(tables));
    DataLoadingHelper::RemoteData()->OnConfigsUpdated.Raise();
}

Task<> Show(std::string_view screen) {
    constexpr int Frames = 5;
    co_await Script::PlayLine(fmt::format("open {}", screen));
    // The wheel and the ad streak are asked for with each table, not just with their own, so they
    // also run while another one is damaged.
    if (auto* const wheel = Scenes::FindFirst<WheelSpin::WheelSpinSceneManager>()) wheel->Show({});
    EventBus<OnAdControllerRequested>::Raise({AdStreakReward::MENU});
    // Gives the screen a few frames to update and draw with the damaged table before the shelves
    // are counted.
    for (int i = 0; i < Frames; ++i)
        co_await NextFrame();
}

using OffersByShelf = std::map<ShopType, std::size_t>;  // and how much is on each

// Counts the offers on each shelf and throws as soon as one costs 0. It runs on the sound tables
// first, so a free offer there ends the trial before anything is damaged.
OffersByShelf LookAtShelves() {
    OffersByShelf shelves;
    for (const Table& table : Tables) {
        if (!table.Shelf) continue;
        const auto offers = Shop::GetShopDatabase(*table.Shelf)->Offers();
        for (const auto& offer : offers)
            if (offer->Cost.Amount == 0)
                throw Error(fmt::format("{} {} is free", table.Key, offer->ID));
        shelves[*table.Shelf] = offers.size();
    }
    return shelves;
}

Task<> ShowSpoilt(Script::Words words) {
    const int rounds = std::stoi(words.at(0));
    Random random(words.size() > 1 ? std::stoi(words[1]) : 1);
    const OffersByShelf sound = LookAtShelves();
    for (int round = 1; round <= rounds; ++round) {
        for (const Table& table : Tables) {
            // Read after the previous Publish({}), so the damage is done to the sound text and
            // does not add up.
            const std::string spoilt = SpoiltRecord(*TextResources::Read(table.Key), random);
            Publish({{std::string(table.Key), spoilt}});
            co_await Show(table.Screen);
            OffersByShelf shelves = LookAtShelves();
            // The damaged table may lose offers from its own shelf, so that count is set to the
            // sound one before comparing. If drinks fall from 6 to 0 this passes; if bikes then
            // fall from 8 to 7 it throws.
            if (table.Shelf) shelves[*table.Shelf] = sound.at(*table.Shelf);
            // The message carries the whole damaged text, so that the case can be tried again
            // without the seed.
            if (shelves != sound)
                throw Error(fmt::format("{} has cost another shelf: {}", table.Key, spoilt));
            Publish({});
        }
        // Twelve tables a round, so round 10 reports 120.
        if (round % 10 == 0)
            Log::Warning(fmt::format("{} damaged tables shown", round * std::size(Tables)));
    }
}

[[maybe_unused]] const bool isTablesTrialAdded = Script::AddStep(
    "show-spoilt", "show-spoilt ROUNDS [SEED] (12 damaged tables a round, on their screens)",
    &ShowSpoilt);

}  // namespace
}  // namespace Orvane::Trials
