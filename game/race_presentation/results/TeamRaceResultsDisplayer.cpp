/*
 * Fills a team's line with its place, total score and name, then waits for its picture if the line
 * has room for one.
 */
#include "game/race_presentation/results/TeamRaceResultsDisplayer.h"

#include "engine/assets/Localisation.h"
#include "engine/scene/Register.h"
#include "game/competition/matchmaking/ParticipantDisplayer.h"

namespace Orvane::Race {

REGISTER_COMPONENT(TeamRaceResultsDisplayer);

using Parties::ParticipantType;

namespace {

// The others ride for the team whose bikes they have.
std::string NameOfBike(const Parties::Participant& team) {
    return Engine::Localisation::TextOf(team.Team.Bike().Data->NameKey);
}

}  // namespace

Engine::Task<> TeamRaceResultsDisplayer::Load(TeamResult result) {
    const std::shared_ptr<Parties::Participant> team = result.Participant;
    // An opponent goes by the name of its bike and its team's logo, while the player and the rival
    // go by their own name and picture.
    const bool isOpponent = team->Type == ParticipantType::OPPONENT;
    _positionText->SetText(std::to_string(result.Position));
    _totalScoreText->SetText(std::to_string(result.TotalScore()));
    _teamNameText->SetText(isOpponent ? NameOfBike(*team) : Matchmaking::NameOf(*team));
    // The texts are set by now, so a line without a picture is done.
    if (!_profilePictureImage) co_return;
    const auto run = _loading.Begin();
    const Engine::Share<Engine::Picture> picture =
        co_await (isOpponent ? team->Team.GetTeamLogo() : team->GetPictureAsync());
    // Should the line have been loaded again meanwhile, the newer run sets the picture.
    if (!run.IsOutdated()) _profilePictureImage->SetSprite(picture);
}

}  // namespace Orvane::Race
