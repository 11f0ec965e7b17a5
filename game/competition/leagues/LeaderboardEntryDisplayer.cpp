/*
 * Fills a row of a board and asks for a comparison when it is tapped. Other players are shown from
 * the metadata of their entry, while the player's own row reads the local record and follows its
 * changes. LoadPlayer has to run first, as it stores the ID that a tap passes on.
 */
#include "game/competition/leagues/LeaderboardEntryDisplayer.h"

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/cloud/Backend.h"
#include "game/core/events/EventBus.h"
#include "game/core/text/CountryHelper.h"
#include "game/core/text/OthersName.h"
#include "game/core/text/PlainName.h"
#include "game/records/GameState.h"
#include "game/records/PlayerData.h"
#include "game/records/competition/OnPlayerComparisonRequested.h"
#include "game/tables/cards/TeamImageDatabase.h"

namespace Orvane::League {

using Engine::Cloud::BoardEntry;

namespace {

// Empty text and text that fails to parse both give none, so one bad entry doesn't stop the board
// from being built.
std::optional<LeagueLeaderboardMetadata> Read(const std::string& metadata) {
    if (metadata.empty()) return {};
    try {
        return Engine::FromJson<LeagueLeaderboardMetadata>(metadata);
    } catch (const std::exception&) {
        return {};
    }
}

}  // namespace

bool LeaderboardEntryDisplayer::IsOwn(const BoardEntry& entry) {
    return entry.PlayerId == Engine::Cloud::Backend::Current().Accounts->PlayerId();
}

std::optional<LeagueLeaderboardMetadata> LeaderboardEntryDisplayer::LoadPlayer(
    const BoardEntry& entry) {
    _playerId = entry.PlayerId;
    _rankText->SetText(std::to_string(entry.Rank + 1));
    const std::optional<LeagueLeaderboardMetadata> player = Read(entry.Metadata);
    if (IsOwn(entry)) {
        Record<PlayerData>().OnBecomeDirty.Add(*this, &LeaderboardEntryDisplayer::ShowOwnRecord);
        ShowOwnRecord();
        // The own row doesn't return none: if its metadata can't be read, the caller gets default
        // values, and the row itself is already filled from the record.
        return player.value_or(LeagueLeaderboardMetadata());
    }
    if (!player) {
        Engine::Log::Warning("A player on a leaderboard has no name or picture that can be read.");
        return {};
    }
    _playerNameText->SetText(OthersName(player->PlayerName));
    _countryFlag->SetSprite(CountryHelper::GetFlag(player->Country));
    ShowPicture(*player).Forget("the picture of a player on a leaderboard");
    return player;
}

// The board may still have an older name.
void LeaderboardEntryDisplayer::ShowOwnRecord() {
    const GameStateSystem::PlayerData& player = Record<PlayerData>();
    _playerNameText->SetText(PlainName(player.Name));
    _countryFlag->SetSprite(player.GetCountryFlagSprite());
    // ShowPicture reads only the image's ID, so the other fields can stay at their defaults.
    ShowPicture({.TeamImageID = player.TeamImageID}).Forget("the player's own picture");
}

Engine::Task<> LeaderboardEntryDisplayer::ShowPicture(LeagueLeaderboardMetadata player) {
    const auto image = TeamImageDatabase::GetInstance()->GetDataByID(player.TeamImageID);
    if (!image) co_return;
    const Engine::Share<Engine::Picture> picture = co_await image->GetSpriteAsync();
    // The row can be destroyed during the wait, so its image is tested before use.
    if (_playerProfilePicture) _playerProfilePicture->SetSprite(picture);
}

void LeaderboardEntryDisplayer::RequestLeaguePlayerPopup() {
    const bool isOther = _playerId != Engine::Cloud::Backend::Current().Accounts->PlayerId();
    // A row that hasn't been loaded has an empty ID and does nothing, and neither does the
    // player's own.
    if (_playerId.empty() || !isOther) return;
    EventBus<OnPlayerComparisonRequested>::Raise(
        {.PlayerID = _playerId, .LeagueID = PopupLeagueId()});
    Engine::Log::Info("Requesting player popup for player ID: " + _playerId);
}

}  // namespace Orvane::League
