/*
 * Fills one side of a comparison from two sources: the player's profile, his own or from the
 * cloud, and, in a race, the participant who rides there. Load first resets the view, then fetches
 * the profile, lets the race data replace what it knows better, and writes texts before pictures
 * and cards. What no source provides keeps the placeholder of the reset. The loading token is
 * shared by Load and ShowTeam, so a newer call makes an older one stop at its next check.
 */
#include "game/competition/leagues/PlayerComparisonDisplayer.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/cloud/Backend.h"
#include "engine/scene/Register.h"
#include "game/competition/leagues/PublicProfile.h"
#include "game/competition/matchmaking/ParticipantDisplayer.h"
#include "game/core/text/Icon.h"
#include "game/core/text/OthersName.h"
#include "game/core/text/PlainName.h"
#include "game/core/utils/ColorExtensions.h"
#include "game/core/utils/DataUtils.h"
#include "game/core/utils/MathExtensions.h"
#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/InventoryUtils.h"
#include "game/tables/cards/PilotDatabase.h"
#include "game/tables/competition/LeagueDatabase.h"

namespace Orvane::League {

REGISTER_COMPONENT(PlayerComparisonDisplayer);

using Engine::Task;
using Utils::DataUtils::GetItemID;
using Utils::DataUtils::GetLevelFromID;

namespace {

// Stays visible wherever a record is missing, since the later steps write just what they have.
constexpr const char* Unknown = "???";

std::string TeamScore(const auto& score) {
    return fmt::format("{} {}", UI::TextIcons::Icon::TeamScore, score);
}

/// A card of this number and level, whoever owns it.
template <class Database, class Displayer>
Task<> ShowCard(Displayer& card, IDWithLevel idLevel, DataType type) {
    // The packed value holds both the card's number and its level. The inventory ID is built from
    // number and type, and the item data must be set before the card is displayed.
    const std::uint16_t id = GetItemID(idLevel);
    card.SetItemData(GameStateSystem::InventoryItemData{
        .ID = InventoryUtils::GetInventoryItemID(id, type), .Level = GetLevelFromID(idLevel)});
    return card.Display(Database::GetInstance()->GetDataByID(id));
}

/// Hidden when there is no such picture.
Task<> Show(Engine::Ref<Engine::Image> image, Task<Engine::Share<Engine::Picture>> load) {
    // A failed load ends here as a hidden image and isn't thrown on, so one missing picture
    // doesn't spoil the rest of the comparison.
    const std::exception_ptr failure = co_await Engine::FailureOf(load);
    // The image may have been destroyed while the picture was loading.
    if (!image) co_return;
    if (!failure) image->SetSprite(load.Result());
    image->GetObject().SetActive(!failure && load.Result());
}

}  // namespace

// The arguments are taken by value because they are needed after the waits, when the caller's own
// may be gone. The task ends when texts, pictures and cards are done, or early if a newer load has
// begun.
Task<> PlayerComparisonDisplayer::Load(std::string playerID, std::optional<std::uint16_t> leagueID,
                                       std::shared_ptr<const Parties::Participant> inRace) {
    const auto run = _loading.Begin();
    // Runs before the first wait, so the former player isn't seen while the new one loads. An
    // empty ID leaves the view in this state too.
    ShowNothingYet();
    if (playerID.empty())
        co_return Engine::Log::Error(
            "Player ID is null or empty. Cannot load player comparison data.");
    const bool isLocal = playerID == Engine::Cloud::Backend::Current().Accounts->PlayerId();
    const auto profile = std::make_shared<PublicProfile>();
    if (isLocal) {
        *profile = PublicProfile::Own();
    } else {
        // Outside a race a failed load is thrown to the caller, as there would be nothing to show.
        // In a race the failure is dropped and the profile stays empty.
        const Task<PublicProfile> load = PublicProfile::OfOther(playerID);
        // In a race enough is known of him without it.
        if (!inRace || !co_await Engine::FailureOf(load)) *profile = co_await load;
    }
    // Nothing may be written past this point by a load that has been overtaken.
    if (run.IsOutdated()) co_return;
    // The league the caller names wins over the one in the cloud record. For the local player his
    // own game state decides.
    if (leagueID && !isLocal) profile->LeagueID = leagueID;
    if (!profile->LeagueID && !inRace)
        Engine::Log::Error("Failed to load LeagueGameStateData for player " + playerID);
    if (inRace) {
        profile->Player = inRace->Data;  // the cloud may not know him
        ShowPlayer(*profile->Player, Matchmaking::NameOf(*inRace));
    } else if (profile->Player) {
        const std::string& name = profile->Player->Name;
        ShowPlayer(*profile->Player, isLocal ? PlainName(name) : OthersName(name));
    }
    // Must come before the trophies of the race are set: it writes the total of the series record,
    // which the next line then replaces with what the participant brings along.
    ShowFigures(*profile);
    if (inRace) _trophyText->SetText(std::to_string(inRace->Trophies));
    // Profile and participant are handed over as shared pointers, so they live as long as the
    // loads that read them.
    std::vector<Task<>> loads = {ShowPictures(profile, inRace)};
    if (inRace) {
        // The race team goes before the line-up in the profile, which may differ from what he
        // rides with.
        loads.push_back(ShowTeam(inRace->Team));
    } else if (profile->LineUp) {
        loads.push_back(ShowTeam(Teams::Team(*profile->LineUp)));
    } else {
        Engine::Log::Error("TeamConfig is null. Cannot display team configuration.");
    }
    co_await Engine::AllOf(std::move(loads));
}

void PlayerComparisonDisplayer::ShowNothingYet() {
    for (const auto& text : {_playerNameText, _trophyText, _seriesText, _duelText, _winRateText})
        text->SetText(Unknown);
    for (const auto& score :
         {_teamScoreText, _pilotATeamScoreText, _pilotBTeamScoreText, _bikeTeamScoreText})
        score->SetText(TeamScore(Unknown));
    for (const auto& image :
         {_profilePicture, _profilePictureFrame, _countryFlagImage, _leagueImage})
        image->GetObject().SetActive(false);
    _pilotADisplayer->DisplayAsUnavailable();
    _pilotBDisplayer->DisplayAsUnavailable();
    for (const auto& part : _bikePartCardDisplayers)
        part->DisplayAsUnavailable();
    // Paints the bike black, a mere silhouette, until ShowTeam has its picture and turns the
    // colour back to white.
    _bikeImage->Color = {0, 0, 0, 1};
    _adjusted->SetActive(false);
}

void PlayerComparisonDisplayer::ShowPlayer(const GameStateSystem::PlayerData& player,
                                           const std::string& name) {
    _playerNameText->SetText(name);
    _countryFlagImage->SetSprite(player.GetCountryFlagSprite());
    _countryFlagImage->GetObject().SetActive(true);
}

void PlayerComparisonDisplayer::ShowFigures(const PublicProfile& profile) {
    if (profile.Stats) {
        const std::uint32_t duels = profile.Stats->SprintsDuelPlayed;
        // Wins are capped at the duels played, since the record may come from another player's
        // save. 25 wins in 40 duels give 0.625; 12 wins in 10 duels count as 10 and give 1; no
        // duels give 0 without a division.
        const std::uint32_t wins = std::min(profile.Stats->SprintsDuelWins, duels);
        _duelText->SetText(std::to_string(duels));
        _winRateText->SetText(Utils::ToPercentage(
            duels == 0 ? 0 : static_cast<float>(wins) / static_cast<float>(duels)));
    }
    if (profile.Series) {
        _trophyText->SetText(std::to_string(profile.Series->GetTotalTrophies()));
        _seriesText->SetText(std::to_string(profile.Series->GetMostAdvancedSerieID()));
    }
}

// Starts only the pictures for which there is a source. Without a player record the portrait and
// its frame stay hidden, and an unknown league number leaves the league image hidden.
Task<> PlayerComparisonDisplayer::ShowPictures(std::shared_ptr<const PublicProfile> profile,
                                               std::shared_ptr<const Parties::Participant> inRace) {
    std::vector<Task<>> loads;
    if (profile->Player) {
        loads.push_back(
            Show(_profilePicture, inRace ? inRace->GetPictureAsync()
                                         : profile->Player->GetProfilePictureSpriteAsync()));
        loads.push_back(
            Show(_profilePictureFrame, profile->Player->GetProfilePictureFrameSpriteAsync()));
    }
    const auto leagues = LeagueDatabase::GetInstance();
    if (const auto league = profile->LeagueID ? leagues->Find(*profile->LeagueID) : nullptr)
        loads.push_back(Show(_leagueImage, league->GetLeagueIconAsync()));
    co_await Engine::AllOf(std::move(loads));
}

// The team is a copy held by this task, so the reference to its line-up stays valid across the
// waits.
Task<> PlayerComparisonDisplayer::ShowTeam(Teams::Team team) {
    // A new run on the shared token: it ends the run of Load, which has made its last check by
    // now.
    const auto run = _loading.Begin();
    const Teams::TeamConfig& lineUp = team.TeamConfig;
    const Engine::Color colour = Utils::HexToColor(team.Bike().Data->Color);
    _teamColorGradient->Fill = {colour, colour};
    _adjusted->SetActive(team.IsAdjusted());
    _teamScoreText->SetText(TeamScore(team.GetScore()));
    _pilotATeamScoreText->SetText(TeamScore(team.PilotA->GetRawScore()));
    _pilotBTeamScoreText->SetText(TeamScore(team.PilotB->GetRawScore()));
    _bikeTeamScoreText->SetText(TeamScore(team.Bike().GetScore()));

    std::vector<Task<>> loads;
    loads.push_back(
        ShowCard<PilotDatabase>(*_pilotADisplayer, lineUp.pilotA_IDLevel, DataType::PILOT));
    loads.push_back(
        ShowCard<PilotDatabase>(*_pilotBDisplayer, lineUp.pilotB_IDLevel, DataType::PILOT));
    // The one fitted last is the last of the line-up, but here each kind has its place.
    std::vector<IDWithLevel> fitted = lineUp.bikePart_IDLevels;
    // Orders the parts by type and keeps the order of equal types. A part the database doesn't
    // know sorts with the default type.
    std::ranges::stable_sort(fitted, {}, [](IDWithLevel part) {
        const auto data = BikePartDatabase::GetInstance()->Find(GetItemID(part));
        return data ? data->BikePartType : BikePartType();
    });
    // With fewer parts than slots the remaining slots stay unavailable; parts beyond the last slot
    // aren't shown.
    for (std::size_t i = 0; i < std::min(_bikePartCardDisplayers.size(), fitted.size()); ++i)
        loads.push_back(
            ShowCard<BikePartDatabase>(*_bikePartCardDisplayers[i], fitted[i], DataType::PART));
    const Engine::Share<Engine::Picture> bike = co_await team.Bike().Data->GetSidePictureAsync();
    if (run.IsOutdated()) co_return;
    _bikeImage->SetSprite(bike);
    _bikeImage->Color = {1, 1, 1, 1};
    co_await Engine::AllOf(std::move(loads));
}

}  // namespace Orvane::League
