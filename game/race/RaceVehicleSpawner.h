#pragma once

#include <vector>

#include "engine/base/Pose.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Template.h"

namespace Orvane::Race {

/// Hands out the circuit's places in their order, and begins anew after the last one.
class RaceVehicleSpawner : public Engine::Component {
public:
    /// Back to the first place, on the grid or in the pits.
    void Init(bool startsInPits);
    /// Throws when the circuit has none.
    Engine::Pose GetNextSpawnPoint();
    /// A copy below this object.
    Engine::Object& SpawnVehicle(const Engine::Template& vehicle);
    void SpawnOnGrid(Engine::RigidBody& vehicle);
    void Dispose() { _spawnPoints.clear(); }

private:
    void LoadSpawnPoints();

    std::vector<Engine::Pose> _spawnPoints;
    std::size_t _currentSpawnIndex = 0;
    bool _startsInPits = false;

    BOOST_DESCRIBE_CLASS(RaceVehicleSpawner, (Component), (), (), ())
};

}  // namespace Orvane::Race
