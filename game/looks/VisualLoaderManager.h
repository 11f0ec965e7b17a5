#pragma once

#include "engine/render/Material.h"
#include "game/looks/PilotHelmetDatabase.h"
#include "game/looks/VehicleDatabase.h"
#include "game/looks/VisualLoader.h"
#include "game/records/teams/Pilot.h"
#include "game/terms/TirePosition.h"
#include "game/terms/TireType.h"

namespace Orvane::Vehicle {

/// Makes bikes and riders to look at, in the colours of their teams. An empty name or "Debug" takes
/// any model or livery; one that there isn't fails the load.
class VisualLoaderManager : public Engine::Component {
public:
    /// A bike on soft tyres, placed where the loader says. Its number is hidden by a material, if
    /// given.
    Engine::Task<Engine::Object*> LoadVisual(Engine::Ref<VisualLoader> loader, std::string name,
                                             std::string liveryName, std::uint32_t pilotNumberID,
                                             Engine::Share<Engine::Material> hidingNumberMat = {});
    Engine::Task<> SetBikeTiresMaterials(Engine::Ref<Engine::Object> bike, TirePosition position,
                                         TireType type);
    /// Any figure of a rider will do: its materials are found by their names.
    Engine::Task<> LoadPilotSuitVisual(Engine::Ref<Engine::Object> rider, std::string vehicleName,
                                       std::string liveryName);
    /// A number without a helmet of its own gets the first one.
    Engine::Task<> LoadPilotHelmetVisual(Engine::Ref<Engine::Object> rider, std::uint32_t numberID);
    /// Him and the bike that he rides.
    Engine::Task<> LoadPilot(Engine::Share<Pilot> pilot, Engine::Ref<VisualLoader> bike,
                             Engine::Ref<Engine::Object> rider);

private:
    const VehicleData& FindVehicle(const std::string& name) const;
    static const VisualLivery& FindLivery(const std::vector<VisualLivery>& liveries,
                                          const std::string& name);

    Engine::Ref<VehicleDatabase> _vehicleDatabase;
    Engine::Ref<PilotHelmetDatabase> _pilotHelmetDatabase;

    BOOST_DESCRIBE_CLASS(VisualLoaderManager, (Component), (), (),
                         (_vehicleDatabase, _pilotHelmetDatabase))
};

}  // namespace Orvane::Vehicle
