/*
 * Builds profiles for players who have none yet: the real one, a random opponent and the rider of
 * a given team. All three go through WhoJoinsNow, which fills in what a first day needs, and
 * differ in where the name and country come from. Only the real player's needs a wait, for the
 * account's stored name.
 */
#include "game/records/PlayerDataFactory.h"

#include <algorithm>

#include "engine/base/DateText.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/cloud/Backend.h"
#include "game/core/text/CountryHelper.h"
#include "game/core/utils/ListExtensions.h"
#include "game/tables/cards/BikeDatabase.h"
#include "game/tables/cards/PilotDatabase.h"

namespace Orvane::GameStateSystem::PlayerDataFactory {

using namespace Engine;

namespace {

Share<PlayerData> WhoJoinsNow(std::string name, Country country) {
    const Share<PlayerData> player = MakeShare<PlayerData>();
    player->Name = std::move(name);
    player->Country = country;
    // The day of joining counts as the first of the streak, so the next day makes it 2.
    player->DaysStreak = 1;
    // The round-trip format keeps all digits and the mark for UTC, so that PlayerData can parse it
    // again.
    player->JoinedDate = DateText(DateTime::UtcNow(), "o");
    return player;
}

}  // namespace

Task<Share<PlayerData>> CreateDefaultPlayerData() {
    const auto accounts = Cloud::Backend::Current().Accounts;
    std::string name;
    if (accounts->IsSignedIn()) name = co_await accounts->StoredPlayerName();
    // Covers both a player without a sign-in and an account that has no name yet.
    if (name.empty()) name = fmt::format("GUEST_{}", Random::Shared().Integer(1000, 9999));
    co_return WhoJoinsNow(std::move(name), CountryHelper::DetectDeviceCountry());
}

Share<PlayerData> CreateDummyPlayerData() {
    const auto bike = Utils::GetRandom(Bikes::BikeDatabase::GetInstance()->Items());
    // The name is the key of the bike's text, not the text itself. Without a bike it stays empty.
    return WhoJoinsNow(bike ? bike->NameKey : "", Utils::GetRandomEnum<Country>());
}

Share<PlayerData> CreateSpecificTeamPlayerData(std::uint16_t teamId) {
    Log::Info(fmt::format("Creating specific team with ID {}", teamId));
    const auto pilots = PilotDatabase::GetInstance()->Items();
    // Takes the first pilot of the team; his country becomes the player's. A team without a pilot
    // gets a random one.
    const auto pilot =
        std::ranges::find(pilots, teamId, [](const auto& row) { return row->TeamID; });
    const Country country =
        pilot == pilots.end() ? Utils::GetRandomEnum<Country>() : (*pilot)->Country;
    const Share<PlayerData> player =
        WhoJoinsNow(Bikes::BikeDatabase::GetInstance()->GetDataByID(teamId)->NameKey, country);
    // The same number picks the bike, the pilot and the picture. Without this line the picture
    // would stay at 0.
    player->TeamImageID = teamId;
    return player;
}

}  // namespace Orvane::GameStateSystem::PlayerDataFactory
