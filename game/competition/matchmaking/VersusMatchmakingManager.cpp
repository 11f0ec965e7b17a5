#include "game/competition/matchmaking/VersusMatchmakingManager.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/constants/K.h"
#include "game/core/online/IRemoteDataService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/text/Icon.h"
#include "game/core/utils/IntExtensions.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/OnboardingParty.h"
#include "game/race/parties/SerieParty.h"
#include "game/records/GameState.h"
#include "game/records/social/RecentOpponentsData.h"

namespace Orvane::Matchmaking {

REGISTER_COMPONENT(VersusMatchmakingManager);

using Parties::SerieParty;

WeatherType DrawWeather(const Parties::Party& party) {
    const std::shared_ptr<TrackData> track = party.GetTrack();
    const auto* const duel = dynamic_cast<const SerieParty*>(&party);
    if (!duel || duel->Serie->ID > 2) return track->GetWeather();
    return duel->Serie->ID == 2 ? track->GetClearWeather() : WeatherType::SUNNY;
}

bool VersusMatchmakingManager::IsOffline() {
    return Service::ServiceLocator::Current().Need<IRemoteDataService>()->IsOffline;
}

void VersusMatchmakingManager::ShowParty(Parties::Party& party) {
    const bool isOnline = !IsOffline();
    const auto* const duel = dynamic_cast<const SerieParty*>(&party);
    if (duel) _serieInfoDisplayer->Load(*duel->Serie);
    _serieInfoDisplayer->GetObject().SetActive(duel && isOnline);
    _rewardText->SetText(
        fmt::format("{} {}", UI::TextIcons::Icon::Soft,
                    Utils::ToDisplayString(static_cast<double>(party.GetPrice()))));
    _rewardGroup->SetActive(isOnline);
    party.WeatherType = DrawWeather(party);
}

Engine::Task<MatchmakingManager::Participants> VersusMatchmakingManager::FindParticipants(
    Engine::Share<Parties::Party>) {
    if (IsOffline()) {
        Engine::Log::Info("[MATCHMAKER] Online unavailable, using onboarding participants.");
        co_return Parties::OnboardingParty::CreateOnboardingParticipants();
    }
    const std::shared_ptr<Parties::Participant> player = PlayerHimself();
    Participants participants = co_await Engine::MakeShare<AsyncMatchmaker>()->GetParticipantsAsync(
        K::MAX_OPPONENTS, player, true, false);
    for (const std::shared_ptr<Parties::Participant>& participant : participants)
        if (participant->Type == Parties::ParticipantType::RIVAL && participant->ID != MadeUpID)
            Record<RecentOpponentsData>().Add(participant->ID);
    participants.insert(participants.begin(), player);
    co_return participants;
}

// Whoever leaves from now on has lost.
void VersusMatchmakingManager::OnPartyPopulated() {
    if (const auto duel = Parties::CurrentParty<SerieParty>()) duel->TakeLossInAdvance();
}

CommandSequencer& VersusMatchmakingManager::RaceSequencer() const {
    return IsOffline() ? *_onboardingRaceSequencer : MatchmakingManager::RaceSequencer();
}

}  // namespace Orvane::Matchmaking
