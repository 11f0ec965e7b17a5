/*
 * Holds one circuit's picture with its vehicles and icons, and offers two conversions from the
 * world to that picture. Both go through ToPixel with the same picture and rotation and differ
 * only in the metres that the picture spans.
 */
#pragma once

#include "game/bike/vehicle/RacingVehicle.h"
#include "game/race_presentation/map/IMinimapService.h"

namespace Orvane::Race::Minimap {

class MinimapService final : public IMinimapService {
public:
    /// Sizes are metres from the map's middle to its edges, the rotation is in degrees.
    MinimapService(float topViewOrthographicSize, float minimapOrthographicSize, float rotation)
        : _topViewOrthographicSize(topViewOrthographicSize),
          _minimapOrthographicSize(minimapOrthographicSize),
          _rotation(rotation) {}

    /// Loads the picture of the present party's circuit.
    Engine::Task<> OnRegistered() override;
    // Empties the list of vehicles only; the icons and the picture stay.
    Engine::Task<> OnUnregistered() override;

    const Engine::Share<Engine::Picture>& MapTexture() const override { return _mapTexture; }
    // This is the list itself, not a copy: registering or unregistering a vehicle while going
    // through it would invalidate the iterators.
    const std::vector<Engine::Ref<Vehicle::RacingVehicle>>& Vehicles() const override {
        return _vehicles;
    }
    const std::vector<MinimapIcon>& StaticIcons() const override { return _staticIcons; }

    void RegisterVehicle(Vehicle::RacingVehicle& vehicle) override;
    void UnregisterVehicle(Vehicle::RacingVehicle& vehicle) override;
    void RegisterIcon(const MinimapIcon& icon) override;
    void UnregisterIcon(const MinimapIcon& icon) override;

    Engine::Vector2 WorldToMinimap(Engine::Vector3 world) const override {
        return ToPixel(world, _minimapOrthographicSize);
    }
    Engine::Vector2 WorldToTopView(Engine::Vector3 world) const override {
        return ToPixel(world, _topViewOrthographicSize);
    }

private:
    // The larger the size, the closer to the middle a place lies: doubling it halves the distance
    // in pixels.
    Engine::Vector2 ToPixel(Engine::Vector3 world, float size) const;

    Engine::Share<Engine::Picture> _mapTexture;
    std::vector<Engine::Ref<Vehicle::RacingVehicle>> _vehicles;
    std::vector<MinimapIcon> _staticIcons;
    // Fixed for the service's life, so another scale or rotation takes a new service.
    const float _topViewOrthographicSize;
    const float _minimapOrthographicSize;
    const float _rotation;
};

}  // namespace Orvane::Race::Minimap
