/*
 * Fills one line of the order from an Entry, which its caller makes anew for each showing.
 * SetupEntry sets place, colours and arrows, then leaves the lap to ShowLap and the tyres to
 * ShowTire. The line may be given to another rider at any time, so nearly everything is written
 * again; _shown tells whether number and name must be too.
 */
#include "game/race_presentation/hud/ParticipantPilotLineDisplayer.h"

#include <fmt/format.h>

#include "engine/scene/Register.h"
#include "game/bike/model/RaceTires.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/time/TimeExtensions.h"
#include "game/race_presentation/tires/TireTypeDisplayer.h"

namespace Orvane::Race::UI {

using Parties::ParticipantType;

REGISTER_COMPONENT(ParticipantPilotLineDisplayer);

void ParticipantPilotLineDisplayer::SetupEntry(const Entry& entry) {
    const Parties::ParticipantPilot& pilot = entry.Pilot;
    Vehicle::BikeControllerComponent* const bike = pilot.Rider->BikeController();
    const bool isOut = bike && bike->RacingVehicle().IsDNF();
    // One who is out never counts as home, even if his vehicle says it has finished.
    const bool isHome = bike && !isOut && bike->RacingVehicle().IsFinished();
    _position->Text = isOut ? "OUT" : std::to_string(entry.Position);
    _background->Color = ColorOf(entry, isOut);
    _backgroundFinished->SetActive(isHome);
    for (const Engine::Ref<Engine::Label>& text : {_position, _name, _gap, _bestLap})
        text->Color = isHome ? Engine::Color{0, 0, 0, 1} : Engine::Color{1, 1, 1, 1};
    const bool canMove = pilot.Type != ParticipantType::OPPONENT && !isOut && !isHome;
    // A smaller number is a better place: from 6th to 4th gives -2 and shows the arrow up. Without
    // a last position there is no move.
    const int move = canMove && entry.LastPosition > 0 ? entry.Position - entry.LastPosition : 0;
    _up->SetActive(move < 0);
    _down->SetActive(move > 0);
    if (std::exchange(_shown, pilot.Rider) != pilot.Rider) {
        _number->Show(*pilot.Rider);
        _name->Text = pilot.Rider->Data->GetBoldPatternShortName();
    }
    ShowLap(entry);
    // Gap and tyres are written only while the details are shown, so after ShowDetails(true) they
    // are as old as their last SetupEntry until the next one.
    if (!bike || !_details->IsActive()) return;
    _gap->Text = entry.Gap ? fmt::format("+{:.1f}", *entry.Gap) : "";
    ShowTire(*_frontTire, bike->RaceTires().FrontTire);
    ShowTire(*_rearTire, bike->RaceTires().RearTire);
}

void ParticipantPilotLineDisplayer::ShowTire(Engine::Label& label, const RaceTire& tire) {
    label.Text = Tires::GetTireLetter(tire.Type());
    label.Color = tire.GetColorForDurability();
}

Engine::Color ParticipantPilotLineDisplayer::ColorOf(const Entry& entry, bool isOut) const {
    // The order matters: a fall being shown outdoes the party's colour, and after it a player's or
    // rival's rider has that colour again although he is out.
    if (isOut && !entry.IsCrashOver) return _crashColor;
    if (entry.Pilot.Type == ParticipantType::PLAYER) return _playerColor;
    if (entry.Pilot.Type == ParticipantType::RIVAL) return _rivalColor;
    return isOut ? _outColor : _opponentColor;
}

// The first one's lap, and what the others lack.
void ParticipantPilotLineDisplayer::ShowLap(const Entry& entry) {
    _bestLap->GetObject().SetActive(entry.BestLap.has_value());
    if (!entry.BestLap) return;
    const Vehicle::BikeControllerComponent* const bike = entry.Pilot.Rider->BikeController();
    const float lap = bike ? bike->RacingVehicle().BestLapTime() : 0;
    const auto lapTime = Engine::TimeSpan::FromSeconds(lap);
    const bool isInPits = bike && bike->RacingVehicle().IsPitstop();
    // With a best lap of 92.0 s, a rider at 92.0 gets his full time and one at 92.4 the gap of
    // 0.4. No lap yet, or no bike, gives a dash, or PIT while he is in there.
    _bestLap->Text = lap <= 0                ? isInPits ? "PIT" : "–"
                     : lap <= *entry.BestLap ? TimeExtensions::ToRaceTimeString(lapTime)
                                             : TimeExtensions::ToGapString(lap - *entry.BestLap);
}

void ParticipantPilotLineDisplayer::ShowDetails(bool isShown) {
    _details->SetActive(isShown);
}

}  // namespace Orvane::Race::UI
