#include "game/race_presentation/hud/ParticipantPilotLineDisplayer.h"

#include "engine/scene/Register.h"
#include "game/vehicle/BikeControllerComponent.h"

namespace Orvane::Race::UI {

using Parties::ParticipantType;

REGISTER_COMPONENT(ParticipantPilotLineDisplayer);

void ParticipantPilotLineDisplayer::SetupEntry(const Parties::ParticipantPilot& pilot,
                                               int position) {
    Vehicle::BikeControllerComponent* const bike = pilot.Rider->BikeController();
    const bool isOut = bike && bike->RacingVehicle().IsDNF();
    _position->Text = isOut ? "–" : std::to_string(position);
    _background->Color = pilot.Type == ParticipantType::PLAYER  ? _playerColor
                         : pilot.Type == ParticipantType::RIVAL ? _rivalColor
                         : isOut                                ? _outColor
                                                                : _opponentColor;
    if (std::exchange(_shown, pilot.Rider) != pilot.Rider) {
        _number->Show(*pilot.Rider->Data);
        _name->Text = pilot.Rider->Data->ShortName;
    }
    if (!bike || !_details->IsActive()) return;
    _frontTire->Color = bike->RaceTires().FrontTire.GetColorForDurability();
    _rearTire->Color = bike->RaceTires().RearTire.GetColorForDurability();
}

void ParticipantPilotLineDisplayer::ShowDetails(bool isShown) {
    _details->SetActive(isShown);
}

}  // namespace Orvane::Race::UI
