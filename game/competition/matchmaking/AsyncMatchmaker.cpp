/*
 * Finds the opponents for a duel among the cloud saves and makes up those who are lacking.
 * GetParticipantsAsync runs the search, which widens the trophy window until enough are found,
 * takes the rival out first and turns the rest into opponents. One set of free cards goes through
 * all these steps: it starts without the player's cards and loses the rival's before the other
 * teams are redrawn. A failed search isn't fatal, since FillUp completes the list either way.
 */
#include "game/competition/matchmaking/AsyncMatchmaker.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <functional>

#include "engine/base/Log.h"
#include "engine/cloud/Backend.h"
#include "game/competition/matchmaking/FoundOpponent.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/online/NetworkReachabilityUtility.h"
#include "game/core/utils/ListExtensions.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/PartyUtils.h"
#include "game/records/GameState.h"
#include "game/records/Keys.h"
#include "game/records/RecentOpponentsData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/records/teams/TeamFactory.h"

namespace Orvane::Matchmaking {

using Debugger::OrvaneLogger;
using Engine::Cloud::FoundPlayer;
using GameStateSystem::GameState;
using Parties::Participant;
using Parties::ParticipantType;

namespace {

constexpr int QUERY_BUFFER_SIZE = 50;  // more than are wanted, to choose from
constexpr MatchSearch::TrophyWindow Everybody{0, 1'000'000};
// Large enough to rank such a team behind those with a smaller gap, yet it stays a candidate if
// too few others are found.
constexpr float UnknownGap = 999;  // of a team that can't be read

// The series of the current party, or the furthest one the player has reached when there is no
// party.
std::shared_ptr<SerieData> PlayedSerie() {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    return party ? party->GetDifficulty() : Record<SeriesPlayerData>().GetMostAdvancedSerieData();
}

float GapOf(const FoundPlayer& candidate, const MatchSearch& search) {
    const std::optional<std::uint32_t> score = TeamScoreOf(candidate);
    if (!score) return UnknownGap;
    // Makes the ranking vary a little between searches. For a team score of 84.7, a candidate with
    // 80 and a jitter of 2.9, the gap is 4 + 2 = 6; a jitter of -5.5 would give -1, which is
    // raised to 0.
    const float jitter = Engine::Random::Shared().Float(search.MinJitter, search.MaxJitter);
    return std::max(0.0f, std::abs(static_cast<float>(*score) - std::trunc(search.TeamScore)) +
                              std::trunc(jitter));
}

void AddNewOnes(std::vector<FoundPlayer>& candidates, std::vector<FoundPlayer> more,
                std::size_t most) {
    // Wider windows can return players already found, so IDs are compared first. With 2 of 4
    // places filled, a second batch of 4 that repeats those 2 adds the other 2. The list thus
    // holds no ID twice, which PopRival relies on.
    for (FoundPlayer& player : more) {
        if (candidates.size() >= most) return;
        if (std::ranges::find(candidates, player.PlayerId, &FoundPlayer::PlayerId) ==
            candidates.end())
            candidates.push_back(std::move(player));
    }
}

bool IsMetTooOften(const Teams::Team& team) {
    constexpr int Often = 3;         // in ten duels
    constexpr int OftenInFirst = 5;  // which has few riders
    const int most = PlayedSerie()->ID <= 1 ? OftenInFirst : Often;
    // One familiar rider is enough. Someone met 3 times rules the team out in series 2, but not in
    // series 1, where it takes 5.
    return std::ranges::any_of(team.Riders(), [&](const auto& rider) {
        return Record<RecentOpponentsData>().CountMeetings(rider->Data->ShortName) >= most;
    });
}

/// Leaves only those for whom it holds, if there are any.
void Prefer(AsyncMatchmaker::Participants& rivals,
            const std::function<bool(const Teams::Team& team)>& isBetter) {
    AsyncMatchmaker::Participants better;
    std::ranges::copy_if(rivals, std::back_inserter(better),
                         [&](const auto& rival) { return isBetter(rival->Team); });
    // If nobody qualifies the list stays as it was, so a preference can't leave it empty. The
    // order is kept, best match first.
    if (!better.empty()) rivals = std::move(better);
}

// Has the same ID and trophies as other made-up opponents. His riders come from the free cards,
// and he starts as a plain opponent whom FillUp may turn into the rival.
std::shared_ptr<Participant> MakeUpOpponent(FreeCards& cards) {
    constexpr int Trophies = 123;
    const auto profile = Engine::MakeShare<GameStateSystem::PlayerData>();
    profile->Name = Parties::PartyUtils::GetRandomPseudo();
    profile->Country = Country::FRANCE;
    const std::shared_ptr<PilotData> riderA = cards.DrawRider();
    const std::shared_ptr<PilotData> riderB = cards.DrawRider();
    OrvaneLogger::Log("[MATCHMAKER] Created dummy opponent: " + profile->Name);
    return std::make_shared<Participant>(Participant{
        .ID = std::string(MadeUpID),
        .Data = profile,
        .Team = Teams::Team(Teams::TeamFactory::CreateSpecificTeamConfig(riderA->ID, riderB->ID)),
        .Trophies = Trophies,
        .Type = ParticipantType::OPPONENT});
}

}  // namespace

// The count includes the rival. Errors of the search are logged and those found until then are
// kept.
Engine::Task<AsyncMatchmaker::Participants> AsyncMatchmaker::GetParticipantsAsync(
    std::uint32_t count, std::shared_ptr<Participant> player, bool needsRival,
    bool keepOpponentTeams) {
    FreeCards cards;
    cards.Take(player->Team);
    Participants participants;
    try {
        co_await NetworkReachabilityUtility::EnsureNetworkReachableOrRetryAsync();
        const GameState& state = GameState::Current();
        Candidates candidates = co_await GetAsyncMatch(
            Engine::Cloud::Backend::Current().Accounts->PlayerId(), static_cast<int>(count),
            state.SeriesPlayerData->GetTotalTrophies(), state.Stats->CurrentWinStreak);
        // Goes first, so that the rival's cards are taken before the teams of the others are
        // redrawn.
        if (needsRival && !candidates.empty()) participants.push_back(PopRival(candidates, cards));
        for (const FoundPlayer& candidate : candidates) {
            participants.push_back(
                CreateParticipantFromEntity(candidate, ParticipantType::OPPONENT));
            if (!keepOpponentTeams)
                participants.back()->Team = cards.Redrawn(participants.back()->Team);
        }
    } catch (const std::exception& problem) {
        // A cancelled search must end here and not go on with made-up opponents.
        _token.ThrowIfCancelled();
        Engine::Log::Error(
            fmt::format("[MATCHMAKER] Fetching the participants from the cloud saves failed: {}",
                        problem.what()));
    }
    if (participants.size() < count)
        Engine::Log::Warning(fmt::format(
            "[MATCHMAKER] Found {} of {} opponents in the cloud saves. Making up the others.",
            participants.size(), count));
    FillUp(participants, count, needsRival, cards);
    co_return participants;
}

void AsyncMatchmaker::FillUp(Participants& participants, std::uint32_t count, bool needsRival,
                             FreeCards& cards) {
    // A full list needs no look for the rival: if one was wanted, PopRival has already put him in
    // front.
    if (participants.size() >= count) return;
    Parties::PartyUtils::ResetUsedNames();
    while (participants.size() < count)
        participants.push_back(MakeUpOpponent(cards));

    const auto isRival = [](const auto& one) { return one->Type == ParticipantType::RIVAL; };
    // The rival is lacking here when the search found nobody or failed before choosing him, so the
    // draw below is among made-up opponents.
    if (!needsRival || std::ranges::any_of(participants, isRival)) return;
    const std::shared_ptr<Participant> rival = Utils::GetRandom(participants);
    OrvaneLogger::Log(fmt::format("[MATCHMAKER] Opponent {} set as RIVAL", rival->ID));
    rival->SetType(ParticipantType::RIVAL);
}

// One of the best matches: if possible one whose riders are no old acquaintances, and who needs no
// card of the player's. Nobody comes twice running unless he is the only one.
std::shared_ptr<Participant> AsyncMatchmaker::PopRival(Candidates& candidates, FreeCards& cards) {
    // Expects at least one candidate. As IDs are unique, leaving out the last one met removes at
    // most one of several, and a single candidate is kept regardless, so there is a rival to draw.
    const std::vector<std::string>& met = Record<RecentOpponentsData>().RecentOpponentsID;
    Participants rivals;
    for (const FoundPlayer& candidate : candidates)
        if (candidates.size() == 1 || met.empty() || candidate.PlayerId != met.back())
            rivals.push_back(CreateParticipantFromEntity(candidate, ParticipantType::RIVAL));
    Prefer(rivals, [](const Teams::Team& team) { return !IsMetTooOften(team); });
    // Chooses among those the first preference left, so unfamiliar riders weigh more than free
    // cards.
    Prefer(rivals, [&](const Teams::Team& team) { return cards.HasAllOf(team); });

    // A setting of 0 or less counts as 1, which means the best match.
    const int best = std::max(BalancingData::Get().popRandomAmount, 1);
    const std::shared_ptr<Participant> rival = Utils::PopRandomFirst(rivals, best);
    // Without this he would come a second time, as a plain opponent.
    std::erase_if(candidates,
                  [&](const FoundPlayer& candidate) { return candidate.PlayerId == rival->ID; });
    rival->Team = cards.WithFreeCards(rival->Team);
    cards.Take(rival->Team);
    return rival;
}

Engine::Task<AsyncMatchmaker::Candidates> AsyncMatchmaker::GetAsyncMatch(std::string playerId,
                                                                         int opponentsCount,
                                                                         int targetTrophies,
                                                                         int currentWinStreak) {
    const std::shared_ptr<SerieData> serie = PlayedSerie();
    // Null before any series has been played, which counts as series 0 below. It is used before
    // the first wait.
    const SeriePlayerData* const furthest =
        Record<SeriesPlayerData>().GetMostAdvancedSeriePlayerData();
    const int trophies = TrophiesToAimAt(*serie, furthest ? furthest->ID : 0, targetTrophies);
    const MatchSearch search(*serie, trophies, currentWinStreak, BalancingData::Get());
    Engine::Log::Info(fmt::format(
        "[MATCHMAKER] True score : {} - Target trophies : {} - Modified player Score : {}",
        Record<AllTeamsData>().GetSelectedTeam().GetScore(), trophies, search.SerieScore));
    Engine::Log::Info(
        fmt::format("[MATCHMAKER] Player Score after winstreak : {}", search.TeamScore));

    Candidates candidates;
    // From the narrowest window to the widest. If 5 are wanted and the close one gives 3, the far
    // one is asked, and everybody only if it still isn't enough.
    for (const MatchSearch::TrophyWindow window : {search.Close, search.Far, Everybody}) {
        if (std::ssize(candidates) >= opponentsCount) break;
        AddNewOnes(candidates, co_await QueryCloudSaves(playerId, opponentsCount, search, window),
                   static_cast<std::size_t>(opponentsCount));
    }
    Engine::Log::Info(fmt::format("Number of results from query: {}", candidates.size()));
    co_return candidates;
}

Engine::Task<AsyncMatchmaker::Candidates> AsyncMatchmaker::QueryCloudSaves(
    std::string playerId, int opponentsCount, MatchSearch search,
    MatchSearch::TrophyWindow trophies) {
    using enum Engine::Cloud::Comparison;
    OrvaneLogger::Log(
        fmt::format("[QueryCloudSaves] Getting {} opponents with trophies between {} & {}",
                    opponentsCount, trophies.Min, trophies.Max));
    const std::string trophiesKey(Keys::GAME_STATE_TROPHIES);
    // Both ends of the window count, and the player himself is excluded. For 4 opponents it asks
    // for up to 54 players, of whom the 4 with the smallest gaps are returned.
    Candidates found = co_await Engine::Cloud::Backend::Current().PlayerData->FindPlayers({
        .Filters = {{trophiesKey, GreaterOrEqual, double(trophies.Min)},
                    {trophiesKey, LessOrEqual, double(trophies.Max)},
                    {std::string(Keys::GAME_STATE_ID), NotEqual, playerId}},
        .Keys = {std::string(Keys::GAME_STATE_PLAYER), std::string(Keys::GAME_STATE_TEAM),
                 trophiesKey, std::string(Keys::GAME_STATE_LEAGUE_ID)},
        .Limit = opponentsCount + QUERY_BUFFER_SIZE,
        .SampleSize = opponentsCount + QUERY_BUFFER_SIZE,
    });
    // Checked straight after the wait, before a cancelled search does more work.
    _token.ThrowIfCancelled();
    OrvaneLogger::Log(fmt::format("[QueryCloudSaves] Got {} opponents !", found.size()));

    std::vector<std::pair<float, FoundPlayer>> ranked;
    for (FoundPlayer& candidate : found) {
        // Drawn once for each candidate and stored, as a jitter drawn anew in each comparison
        // would make the sort inconsistent. It must also be read before the candidate is moved
        // away.
        const float gap = GapOf(candidate, search);
        ranked.emplace_back(gap, std::move(candidate));
    }
    std::ranges::stable_sort(ranked, {}, &std::pair<float, FoundPlayer>::first);
    if (std::ssize(ranked) > opponentsCount)
        ranked.resize(static_cast<std::size_t>(opponentsCount));

    Candidates best;
    std::string lines = "[QueryCloudSaves] rankedOpponents :";
    for (auto& [gap, candidate] : ranked) {
        lines += fmt::format("\n - ID: {} | TeamScoreDelta: {}", candidate.PlayerId, gap);
        best.push_back(std::move(candidate));
    }
    Engine::Log::Info(lines);
    co_return best;
}

}  // namespace Orvane::Matchmaking
