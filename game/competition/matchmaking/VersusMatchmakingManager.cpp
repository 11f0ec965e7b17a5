/*
 * Supplies the duel's own part of matchmaking: what is shown beforehand, who takes part and which
 * sequencer leads to the race. All three depend on IsOffline, which is worked out anew at each
 * call. Online, rivals come from AsyncMatchmaker and are remembered as recent opponents; offline,
 * they come from the onboarding party and nothing is remembered.
 */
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
#include "game/records/Edit.h"
#include "game/records/RecentOpponentsData.h"

namespace Orvane::Matchmaking {

REGISTER_COMPONENT(VersusMatchmakingManager);

// Whoever begins while his older game is still looked for has the cloud's services already.
bool VersusMatchmakingManager::IsOffline() {
    // For an onboarding party the left side already decides, and the data service isn't asked at
    // all.
    return Parties::CurrentParty<Parties::OnboardingParty>() ||
           Service::ServiceLocator::Current().Need<IRemoteDataService>()->IsOffline;
}

void VersusMatchmakingManager::ShowParty(Parties::Party& party) {
    const bool isOnline = !IsOffline();
    const std::shared_ptr<SerieData> serie = party.GetSerie();
    if (serie) _serieInfoDisplayer->Load(*serie);
    // A serie is loaded even when offline, but its display is seen only if there is a serie and
    // the game is online.
    _serieInfoDisplayer->GetObject().SetActive(serie && isOnline);
    _rewardText->SetText(
        fmt::format("{} {}", UI::TextIcons::Icon::Soft,
                    Utils::ToDisplayString(static_cast<double>(party.GetPrice()))));
    _rewardGroup->SetActive(isOnline);
}

Engine::Task<MatchmakingManager::Participants> VersusMatchmakingManager::FindParticipants(
    Engine::Share<Parties::Party>) {
    if (IsOffline()) {
        Engine::Log::Info("[MATCHMAKER] Online unavailable, using onboarding participants.");
        co_return Parties::OnboardingParty::CreateOnboardingParticipants();
    }
    const std::shared_ptr<Parties::Participant> player = PlayerHimself();
    // The search gets this object's destruction token, which ties it to the life of the scene.
    Participants participants = co_await Engine::MakeShare<AsyncMatchmaker>(DestructionToken())
                                    ->GetParticipantsAsync(K::MAX_OPPONENTS, player, true, false);
    for (const std::shared_ptr<Parties::Participant>& participant : participants) {
        if (participant->Type != Parties::ParticipantType::RIVAL) continue;
        // Opened only for rivals, so other participants cause no edit. A made-up rival's riders
        // are remembered as well, but not his ID, which is the same constant for all such rivals.
        Edit<RecentOpponentsData> recent;
        recent->AddRiders(participant->Team);
        if (participant->ID != MadeUpID) recent->Add(participant->ID);
    }
    // The player goes in front once the rivals are recorded: three found participants become four,
    // with him at index 0.
    participants.insert(participants.begin(), player);
    co_return participants;
}

CommandSequencer& VersusMatchmakingManager::RaceSequencer() const {
    return IsOffline() ? *_onboardingRaceSequencer : MatchmakingManager::RaceSequencer();
}

}  // namespace Orvane::Matchmaking
