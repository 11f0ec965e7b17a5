#pragma once

#include "engine/ui/Image.h"
#include "game/race_presentation/map/IMinimapService.h"
#include "game/race_presentation/map/MapMarkers.h"

namespace Orvane::Race {

/// The small map: where the riders of a duel are, or all of a Grand Prix. The view from above takes
/// its place.
class MinimapUI final : public Engine::Component {
public:
    /// Once the bikes are known to the map's service.
    void Initialize();

    void OnLate() override;

private:
    void AddMarkers();

    Engine::Ref<Engine::Image> _map;
    Engine::Ref<Engine::RectTransform> _iconsContentRect;
    Engine::Share<Engine::Template> _marker;
    std::vector<Engine::Ref<Engine::Object>> _toHideInTopView;
    bool _displayOpponentIcons = true;

    Engine::Share<IMinimapService> _minimapService;
    MapMarkers _markers;

    BOOST_DESCRIBE_CLASS(MinimapUI, (Component), (), (),
                         (_map, _iconsContentRect, _marker, _toHideInTopView,
                          _displayOpponentIcons))
};

}  // namespace Orvane::Race
