/*
 * Fills the name, score and side picture of one bike, taken from the first pilot of either the
 * player's or the rival's team. The texts are set at once, but the picture has to be awaited, so a
 * later run can overtake an earlier one.
 */
#include "game/competition/matchmaking/BikeEquippedDisplayer.h"

#include "engine/scene/Register.h"
#include "game/race/parties/IPartyService.h"
#include "game/records/AllTeamsData.h"
#include "game/records/GameState.h"

namespace Orvane {

REGISTER_COMPONENT(BikeEquippedDisplayer);

namespace {

Engine::Share<Pilot> LeaderOf(bool isRival) {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    // There is no fallback for a rival: without one the result is null, and DisplayBikeData leaves
    // the widgets untouched.
    if (isRival) return party && party->Rival() ? party->Rival()->Team.PilotA : nullptr;
    // In the tutorial the player rides with a team that isn't his own.
    if (party && party->Player()) return party->Player()->Team.PilotA;
    return Record<AllTeamsData>().GetSelectedTeam().PilotA;
}

}  // namespace

Engine::Task<> BikeEquippedDisplayer::DisplayBikeData() {
    const Engine::Share<Pilot> leader = LeaderOf(_isRival);
    if (!leader || !leader->Bike || !leader->Bike->Data) co_return;
    const auto run = _loading.Begin();
    if (_bikeName) _bikeName->SetKey(leader->Bike->Data->NameKey);
    if (_bikeScoreValue) _bikeScoreValue->SetText(std::to_string(leader->Bike->GetScore()));
    if (!_equippedBike) co_return;
    const auto picture = co_await leader->Bike->Data->GetSidePictureAsync();
    // Both may have changed during the wait: a newer run may have begun, or the image may be gone.
    if (!run.IsOutdated() && _equippedBike) _equippedBike->SetSprite(picture);
}

}  // namespace Orvane
