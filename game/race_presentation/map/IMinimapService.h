#pragma once

#include <vector>

#include "engine/assets/Picture.h"
#include "engine/base/Ref.h"
#include "engine/base/Vector2.h"
#include "engine/base/Vector3.h"
#include "game/core/service/IService.h"

namespace Orvane::Vehicle {
class RacingVehicle;
}

namespace Orvane {

/// Something that stands beside the track, to be shown on its map.
struct MinimapIcon {
    std::string Name;
    Engine::Vector3 WorldPosition;
    Engine::Share<Engine::Picture> IconSprite;

    bool operator==(const MinimapIcon&) const = default;
};

/// The map of a race's circuit, and whom it shows.
class IMinimapService : public Service::IService {
public:
    /// None where no party races.
    virtual const Engine::Share<Engine::Picture>& MapTexture() const = 0;
    virtual const std::vector<Engine::Ref<Vehicle::RacingVehicle>>& Vehicles() const = 0;
    virtual const std::vector<MinimapIcon>& StaticIcons() const = 0;

    // Each is listed once.
    virtual void RegisterVehicle(Vehicle::RacingVehicle& vehicle) = 0;
    virtual void UnregisterVehicle(Vehicle::RacingVehicle& vehicle) = 0;
    virtual void RegisterIcon(const MinimapIcon& icon) = 0;
    virtual void UnregisterIcon(const MinimapIcon& icon) = 0;

    /// Where a place lies on the picture, in its pixels from the bottom left.
    virtual Engine::Vector2 WorldToMinimap(Engine::Vector3 world) const = 0;
    virtual Engine::Vector2 WorldToTopView(Engine::Vector3 world) const = 0;
};

}  // namespace Orvane
