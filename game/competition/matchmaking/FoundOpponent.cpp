/*
 * Turns the texts that a found player has saved into a participant, or into no more than his
 * team's score. Trophies, profile and line-up are read separately, each with its own fallback, so
 * one broken entry doesn't spoil the others. Both public functions read the line-up through
 * LineUpOf, so the score is that of the same checked team which the participant gets.
 */
#include "game/competition/matchmaking/FoundOpponent.h"

#include <algorithm>
#include <charconv>

#include "engine/base/Log.h"
#include "game/competition/matchmaking/LineUpCheck.h"
#include "game/core/text/OthersName.h"
#include "game/records/AllTeamsData.h"
#include "game/records/Keys.h"
#include "game/records/PlayerDataFactory.h"
#include "game/records/teams/TeamFactory.h"

namespace Orvane::Matchmaking {

using Engine::Cloud::FoundPlayer;
using GameStateSystem::PlayerData;

namespace {

// A missing entry reads as empty text. The callers keep this call inside their try blocks.
std::string TextOf(const FoundPlayer& candidate, std::string_view key) {
    const Engine::Cloud::Item* const item = candidate.Items.Find(std::string(key));
    return item ? item->Text() : "";
}

int TrophiesOf(const FoundPlayer& candidate) {
    int trophies = 0;
    try {
        const std::string text = TextOf(candidate, Keys::GAME_STATE_TROPHIES);
        // Reads the leading number and leaves the 0 in place when there is none or it doesn't fit:
        // "120abc" gives 120, "abc" gives 0. A "-5" is read as such and raised to 0 at the end.
        std::from_chars(text.data(), text.data() + text.size(), trophies);
    } catch (const std::exception&) {
        return 0;
    }
    return std::max(trophies, 0);
}

Engine::Share<PlayerData> ProfileOf(const FoundPlayer& candidate) {
    try {
        if (Engine::Share<PlayerData> profile =
                PlayerData::FromJson(TextOf(candidate, Keys::GAME_STATE_PLAYER))) {
            // Still inside the try, so a failure here leads to the default profile too.
            profile->Name = OthersName(profile->Name);
            return profile;
        }
    } catch (const std::exception&) {
        // The same as none.
    }
    Engine::Log::Warning("[MATCHMAKER] Opponent player data is null, creating default.");
    return GameStateSystem::PlayerDataFactory::CreateDummyPlayerData();
}

std::optional<Teams::TeamConfig> LineUpOf(const FoundPlayer& candidate) {
    try {
        return SelectedLineUp(
            Teams::AllTeamsData::FromJson(TextOf(candidate, Keys::GAME_STATE_TEAM)).Get());
    } catch (const std::exception&) {
        return {};
    }
}

}  // namespace

std::shared_ptr<Parties::Participant> CreateParticipantFromEntity(const FoundPlayer& candidate,
                                                                  Parties::ParticipantType type) {
    std::optional<Teams::TeamConfig> lineUp = LineUpOf(candidate);
    if (!lineUp) {
        Engine::Log::Warning("[MATCHMAKER] Opponent teams data is null, creating default.");
        lineUp = CheckedLineUp({});
    }
    const Engine::Share<PlayerData> profile = ProfileOf(candidate);
    // Who wears the shield of his bike wears that of the one he gets for the race.
    if (profile->TeamImageID == lineUp->bike_ID) profile->TeamImageID = 0;
    return std::make_shared<Parties::Participant>(
        Parties::Participant{.ID = candidate.PlayerId,
                             .Data = profile,
                             .Team = Teams::Team(*std::move(lineUp)),
                             .Trophies = TrophiesOf(candidate),
                             .Type = type});
}

// Gives nothing for an unreadable line-up instead of scoring a default one, so the caller can tell
// the two apart.
std::optional<std::uint32_t> TeamScoreOf(const FoundPlayer& candidate) {
    const std::optional<Teams::TeamConfig> lineUp = LineUpOf(candidate);
    if (!lineUp) return {};
    return Teams::Team(*lineUp).GetScore();
}

}  // namespace Orvane::Matchmaking
