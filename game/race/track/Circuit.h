#pragma once

#include "engine/assets/Model.h"
#include "engine/base/Pose.h"
#include "engine/scene/Component.h"
#include "game/race/track/CircuitData.h"

namespace Orvane::Race {

/// Puts a circuit of content/circuits below its object: the ground and its types, barriers, lines,
/// checkpoints, the gates to other lines and the places for bikes.
class Circuit : public Engine::Component {
public:
    /// For one that is put together by code; once.
    void Build(std::string name);
    const Vehicle::CircuitData& Data() const { return _data; }

    void OnCreated() override;

private:
    std::string CollisionAddress() const;
    void AddSolids();
    void AddLine(const Vehicle::CircuitLine& line);
    void AddCheckpoints();
    void AddLineGates();
    void AddDeadZone(const Engine::Box& ground);
    void AddStanceZones();
    template <class Point>
    void AddPlaces(const std::vector<Vehicle::CircuitSpot>& spots, std::string_view name);

    std::string _name;
    Vehicle::CircuitData _data;

    BOOST_DESCRIBE_CLASS(Circuit, (Component), (), (), (_name))
};

}  // namespace Orvane::Race
