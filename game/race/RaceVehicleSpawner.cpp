/*
 * Collects the places where bikes start and deals them out one by one, putting a new copy or an
 * existing body on each. Init picks the kind of place and resets the counter; every request then
 * moves the counter on, whichever method makes it.
 */
#include "game/race/RaceVehicleSpawner.h"

#include <algorithm>
#include <charconv>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/race/track/BaseSpawnPoint.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceVehicleSpawner);

namespace {

/// The first one in brackets; 0 without one.
int NumberIn(std::string_view name) {
    for (std::size_t open = name.find('('); open != name.npos; open = name.find('(', open + 1)) {
        int number = 0;
        const char* const begin = name.data() + open + 1;
        const auto [end, error] = std::from_chars(begin, name.data() + name.size(), number);
        const bool isNumber = error == std::errc() && *begin != '-';
        if (isNumber && end != name.data() + name.size() && *end == ')') return number;
    }
    return 0;
}

template <class Point>
std::vector<Engine::Pose> PosesOf() {
    std::vector<Point*> points = Engine::Scenes::FindAll<Point>();
    // Compares numbers, not text, so "(2)" comes before "(10)"; points with equal numbers keep the
    // order in which they were found.
    std::ranges::stable_sort(
        points, {}, [](const Point* point) { return NumberIn(point->GetObject().Name()); });
    std::vector<Engine::Pose> poses;
    for (const Point* point : points)
        poses.push_back({point->GetObject().Position(), point->GetObject().Rotation()});
    return poses;
}

}  // namespace

void RaceVehicleSpawner::Init(bool startsInPits) {
    _startsInPits = startsInPits;
    _currentSpawnIndex = 0;
    LoadSpawnPoints();
}

void RaceVehicleSpawner::LoadSpawnPoints() {
    Engine::Log::Info("[RaceVehicleSpawner] LoadSpawnPoints");
    _spawnPoints = _startsInPits ? PosesOf<QualifyingSpawnPoint>() : PosesOf<RaceSpawnPoint>();
}

Engine::Pose RaceVehicleSpawner::GetNextSpawnPoint() {
    if (_spawnPoints.empty()) {
        Engine::Log::Warning("[RaceVehicleSpawner] No spawn points found, reloading...");
        LoadSpawnPoints();
        if (_spawnPoints.empty()) throw Engine::Error("The circuit has no places for bikes.");
    }
    // The counter itself never wraps here, only the index does: three places give 0, 1, 2, 0. A
    // reload leaves the counter as it is.
    return _spawnPoints[_currentSpawnIndex++ % _spawnPoints.size()];
}

Engine::Object& RaceVehicleSpawner::SpawnVehicle(const Engine::Template& vehicle) {
    // Taken before the copy is made, so that a circuit without places throws and leaves no stray
    // bike behind.
    const Engine::Pose place = GetNextSpawnPoint();
    Engine::Object& object = vehicle.Copy(GetObject());
    if (auto* const body = object.Get<Engine::RigidBody>()) body->SetPlace(place);
    return object;
}

void RaceVehicleSpawner::SpawnOnGrid(Engine::RigidBody& vehicle) {
    vehicle.SetPlace(GetNextSpawnPoint());
}

}  // namespace Orvane::Race
