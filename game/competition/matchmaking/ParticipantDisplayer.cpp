/*
 * Turns a participant into the texts, picture and leader mark of one card. Load keeps the
 * participant and hands his name and picture on to PlayerDataDisplayer; OnFrame later holds him
 * against the results of the current party.
 */
#include "game/competition/matchmaking/ParticipantDisplayer.h"

#include "engine/assets/Localisation.h"
#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/core/text/PlainName.h"
#include "game/core/text/ProfanityFilter.h"
#include "game/race/parties/IPartyService.h"

namespace Orvane::Matchmaking {

REGISTER_COMPONENT(ParticipantDisplayer);

using Parties::ParticipantType;

std::string NameOf(const Parties::Participant& participant) {
    const std::string& name = participant.Data->Name;
    if (participant.Type == ParticipantType::PLAYER) return PlainName(name);
    // Teams of the championship are called after their bikes, whose names are translated.
    return Profanity::ProfanityFilter::Filter(Engine::Localisation::TextOf(name));
}

void ParticipantDisplayer::Load(std::shared_ptr<Parties::Participant> participant) {
    // The parameter is empty after the move, so everything below reads the member.
    _participant = std::move(participant);
    const GameStateSystem::PlayerData& profile = *_participant->Data;
    if (TrophiesText) TrophiesText->SetText(std::to_string(_participant->Trophies));
    if (TeamScoreText) TeamScoreText->SetText(std::to_string(_participant->Team.GetScore()));
    // The name and flag are set before this call returns; only the picture comes later, and nobody
    // waits for it.
    PlayerDataDisplayer::Load(profile, NameOf(*_participant), _participant->GetPictureAsync())
        .Forget("the picture of a participant");
}

void ParticipantDisplayer::OnFrame() {
    constexpr float Interval = 1;  // s
    if (!MarksLeader() || !_participant) return;
    // Starting again from zero keeps at least a full second between two updates, so the mark may
    // lag behind the results by about that much.
    _leaderUpdateElapsed += Engine::Time::FrameTime();
    if (_leaderUpdateElapsed < Interval) return;
    _leaderUpdateElapsed = 0;
    // Before the race nobody leads.
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    if (!party || !party->RaceResults) return UpdateLeader(false);
    const bool isPlayer = _participant->Type == ParticipantType::PLAYER;
    // Equality serves both cards. If the player is behind, his card gets false == true, no mark,
    // and the rival's gets false == false, a mark.
    UpdateLeader(party->IsPlayerLeader() == isPlayer);
}

}  // namespace Orvane::Matchmaking
