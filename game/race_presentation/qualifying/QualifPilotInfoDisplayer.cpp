/*
 * Follows one rider's vehicle through its qualifying lap. Load ties the display to the vehicle and
 * its events; from then on OnFrame shows the running time and the progress, while each finished
 * micro sector updates the gap, the estimated position and the colour of a sector.
 */
#include "game/race_presentation/qualifying/QualifPilotInfoDisplayer.h"

#include <cmath>

#include "engine/scene/Register.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/bike/vehicle/RaceSession.h"
#include "game/core/constants/UIColors.h"
#include "game/core/time/TimeExtensions.h"
#include "game/race/parties/IPartyService.h"

namespace Orvane::Race {

REGISTER_COMPONENT(QualifPilotInfoDisplayer);

Engine::Task<> QualifPilotInfoDisplayer::Load(const Engine::Share<Pilot>& pilot) {
    _party = Parties::CurrentParty<Parties::SerieParty>();
    _racingVehicle = &pilot->BikeController()->RacingVehicle();
    _racingVehicle->OnMicroSectorFinished.Add(*this,
                                              &QualifPilotInfoDisplayer::OnMicroSectorFinished);
    _racingVehicle->OnDNFRace.Add(*this, [this](Vehicle::RacingVehicle&) { SetDNFState(); });
    _pilotNameText->Text = pilot->Data->GetDisplayNameFirstLetter();
    _deltaTimeText->Text = _estimatedPositionText->Text = "-";
    // He may have dropped out before the handler above was added, and then no event would tell.
    if (_racingVehicle->IsDNF()) SetDNFState();
    // The picture comes last, so the texts don't wait for it.
    const Engine::Share<Engine::Picture> picture = co_await pilot->Data->GetDefaultSpriteAsync();
    if (_pilotImage) _pilotImage->SetSprite(picture);
}

void QualifPilotInfoDisplayer::OnFrame() {
    if (!_racingVehicle || _racingVehicle->IsFinished()) return;
    _pilotTimeText->Text = TimeExtensions::ToRaceTimeString(_racingVehicle->CurrentLapTime());
    // The progress covers all laps, and only the part after the point is shown: 0.625 of two laps
    // is 1.25, so the bar stands at 0.25.
    const float laps = _racingVehicle->ProgressDistanceNormalized() *
                       static_cast<float>(_racingVehicle->Session().TotalLaps);
    _progressBar->SetProgress(laps - std::floor(laps));
}

void QualifPilotInfoDisplayer::OnMicroSectorFinished(int microSector) {
    if (!_party) return;
    const float time = _racingVehicle->CurrentLapTime();
    const float delta = time - _party->GetBestTimeAtMicroSector(microSector);
    const Engine::Color color = delta <= 0 ? UIColors::PositiveGreen : UIColors::NegativeRed;
    // A rider ahead gets green and no figure; an equal time is green too, but shown as a gap of
    // zero.
    _deltaTimeText->Text = delta < 0 ? "" : "+" + TimeExtensions::ToShortestRaceTimeString(delta);
    _deltaTimeText->Color = color;
    _estimatedPositionText->Text =
        std::to_string(_party->GetEstimatedQualifPosition(time, microSector));

    // If a sector had 4 micro sectors, 3 would give -1 and colour nothing, 4 would give sector 0,
    // and 5 to 7 would give 0 again and be passed over below.
    const int sector = microSector / Parties::SerieParty::MicroSectorsPerSector - 1;
    if (sector <= _lastSectorIndex) return;
    _progressBar->SetSectorColor(sector, color);
    _lastSectorIndex = sector;
}

// Paints every sector red, also those already coloured by their times.
void QualifPilotInfoDisplayer::SetDNFState() {
    for (int sector = 0; sector < _progressBar->SectorCount(); ++sector)
        _progressBar->SetSectorColor(sector, UIColors::NegativeRed);
    _estimatedPositionText->Text = "DNF";
    _pilotTimeText->Text = "-:--.---";
    _deltaTimeText->Text = "+" + TimeExtensions::ToShortestRaceTimeString(0);
    _deltaTimeText->Color = UIColors::NegativeRed;
}

}  // namespace Orvane::Race
