/*
 * Declares the panel for one rider. Load has to be called before it shows anything, as OnFrame
 * does nothing without a vehicle.
 */
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/bike/vehicle/RacingVehicle.h"
#include "game/race/parties/SerieParty.h"
#include "game/race_presentation/qualifying/QualifPilotProgressBar.h"

namespace Orvane::Race {

/// One rider's lap in a qualifying, while he rides it.
class QualifPilotInfoDisplayer final : public Engine::Component {
public:
    Engine::Task<> Load(const Engine::Share<Pilot>& pilot);

    void OnFrame() override;

private:
    void OnMicroSectorFinished(int microSector);
    void SetDNFState();

    Engine::Ref<Engine::Image> _pilotImage;
    Engine::Ref<Engine::Label> _pilotNameText;
    Engine::Ref<Engine::Label> _pilotTimeText;
    Engine::Ref<Engine::Label> _deltaTimeText;
    Engine::Ref<Engine::Label> _estimatedPositionText;
    Engine::Ref<QualifPilotProgressBar> _progressBar;

    // None when the current party isn't a duel; micro sectors are then ignored.
    Engine::Share<Parties::SerieParty> _party;
    // Set by Load, which also hooks the handlers to it.
    Engine::Ref<Vehicle::RacingVehicle> _racingVehicle;
    // The last sector coloured by its time. It only grows, so each is coloured once.
    int _lastSectorIndex = -1;

    BOOST_DESCRIBE_CLASS(QualifPilotInfoDisplayer, (Component), (), (),
                         (_pilotImage, _pilotNameText, _pilotTimeText, _deltaTimeText,
                          _estimatedPositionText, _progressBar))
};

}  // namespace Orvane::Race
