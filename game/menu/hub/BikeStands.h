#pragma once

#include "engine/base/Latest.h"
#include "game/looks/VisualLoaderManager.h"
#include "game/menu/hub/MainMenuBikeChangedEvent.h"
#include "game/terms/TeamSlot.h"

namespace Orvane {

/// A place for a bike. With a rider it bears his number, without one none.
struct BikeObject {
    Engine::Ref<Vehicle::VisualLoader> Stand;
    Teams::TeamSlot Slot = Teams::TeamSlot::NONE;
    BOOST_DESCRIBE_CLASS(BikeObject, (), (Stand, Slot), (), ())
};

struct PilotObject {
    Engine::Ref<Engine::Object> Root;
    Teams::TeamSlot Slot = Teams::TeamSlot::PILOT_A;
    BOOST_DESCRIBE_CLASS(PilotObject, (), (Root, Slot), (), ())
};

/// The bikes on one of the menu's stages, and who sits on them. They follow what the player rides
/// and tries on; of several changes the newest wins. While nobody sees the stage, they wait.
class BikeStands final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"Pilots", "VehicleNumberHidingMat"};

    void OnCreated() override;
    void OnEnabled() override;

    /// Ends when all is there.
    Engine::Task<> Dress();

private:
    Engine::Task<> DressBikes(Engine::Latest::Run run, MainMenuBikeChangedEvent bike);
    Engine::Task<> DressPilots(Engine::Latest::Run run, MainMenuBikeChangedEvent bike);

    std::vector<BikeObject> _bikes;
    std::vector<PilotObject> _pilots;
    Engine::Ref<Vehicle::VisualLoaderManager> _visualLoaderManager;
    Engine::Share<Engine::Material> _vehicleNumberHidingMat;

    std::optional<MainMenuBikeChangedEvent> _bike;  // none: the one that he rides
    bool _isOutdated = true;
    Engine::Latest _dressing{*this};

    BOOST_DESCRIBE_CLASS(BikeStands, (Component), (), (),
                         (_bikes, _pilots, _visualLoaderManager, _vehicleNumberHidingMat))
};

}  // namespace Orvane
