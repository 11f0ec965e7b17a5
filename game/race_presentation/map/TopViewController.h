#pragma once

#include "engine/assets/Event.h"
#include "engine/ui/Image.h"
#include "game/race_presentation/cameras/RaceCameraFocusEvent.h"
#include "game/race_presentation/map/IMinimapService.h"
#include "game/race_presentation/map/MapMarkers.h"
#include "game/race_presentation/map/TopViewZoomPan.h"

namespace Orvane::Race::TopView {

/// The whole circuit with every rider on it, in place of the race's picture.
class TopViewController final : public Engine::Component {
public:
    /// Makes the party's bikes known to the map's service.
    void Load();
    /// The bike's marker, or none.
    MinimapIconController* GetIconController(const Vehicle::RacingVehicle& vehicle) const {
        return _markers.Find(vehicle);
    }
    void SetTopViewVisible(bool isVisible);

    void OnLate() override;
    void OnDestroyed() override;

private:
    void AddVehicles();
    void Follow(const Vehicle::RacingVehicle* vehicle);

    Engine::Ref<Engine::Image> _splineImage;
    Engine::Ref<Engine::Object> _contentCanvas;
    Engine::Ref<TopViewZoomPan> _zoomPanController;
    Engine::Ref<Engine::RectTransform> _iconsContentRect;
    Engine::Share<Engine::Template> _marker;
    Engine::Event<> _onOpened;  // the race's camera need not draw what it hides
    Engine::Event<> _onClosed;

    Engine::Share<IMinimapService> _minimapService;
    MapMarkers _markers;

    BOOST_DESCRIBE_CLASS(TopViewController, (Component), (SetTopViewVisible), (),
                         (_splineImage, _contentCanvas, _zoomPanController, _iconsContentRect,
                          _marker, _onOpened, _onClosed))
};

}  // namespace Orvane::Race::TopView
