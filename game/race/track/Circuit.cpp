/*
 * Builds a circuit below its object from the collision model and the Circuit.json in the same
 * folder. Build fills _data first, and the Add methods then turn it into ground and barriers, a
 * dead zone, AI lines, checkpoints, line gates and places for bikes. Objects that carry colliders,
 * triggers or lines are created inactive, get their components and settings, and are woken last.
 * The lists keep their order from the data, which for the checkpoints is the order of the lap.
 */
#include "game/race/track/Circuit.h"

#include <fmt/format.h>

#include "engine/assets/Assets.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/scene/Audience.h"
#include "engine/scene/Register.h"
#include "engine/scene/Template.h"
#include "game/bike/riders/AnimatorLayerTrigger.h"
#include "game/core/constants/Layers.h"
#include "game/driving/ground/TerrainGroundEntity.h"
#include "game/driving/line/AIPath.h"
#include "game/race/track/AIPathSwitcher.h"
#include "game/race/track/BaseSpawnPoint.h"
#include "game/race/track/CheckpointController.h"
#include "game/race/track/DeadZoneReset.h"

using Engine::Object;
using Engine::Vector3;

namespace Orvane::Race {

REGISTER_COMPONENT(Circuit);

namespace {

constexpr float GateHeight = 10;  // m, half of it below the road
constexpr float GateDepth = 0.5f;
constexpr float PitBoxWidth = 2;
constexpr float DeadZoneDepth = 20;   // m, of what lies below everything
constexpr float DeadZoneMargin = 50;  // m on each side

// Whoever calls this has to wake the object with SetActive(true) once its components are set up;
// until then it stays inactive.
Object& CreateSleeping(std::string name, Object& parent) {
    Object& object = Object::Create(std::move(name), parent);
    object.SetActive(false);
    return object;
}

/// Below `parent`, an upright trigger across the way. It wakes once its owner is complete.
template <class Gate>
Object& AddGate(const Gate& gate, Object& parent, int layer = Layers::GATES) {
    Object& object = CreateSleeping("Gate", parent);
    object.SetLayer(layer);
    object.SetPosition(gate.Position);
    object.SetRotation(Engine::Quaternion::Euler(0, gate.Heading, 0));
    auto& collider = object.Add<Engine::BoxCollider>();
    collider.SetTrigger(true);
    collider.SetSize({gate.Width, GateHeight, GateDepth});
    return object;
}

template <class Gate>
void AddStanceZone(const Gate& gate, Vehicle::RiderStance stance, Object& parent) {
    Object& zone = AddGate(gate, parent, Layers::STANCES);
    // Excludes every layer except STANCES, so bodies on other layers don't set off the zone.
    zone.Get<Engine::BoxCollider>()->SetExcludedLayers(~Layers::Mask(Layers::STANCES));
    zone.Add<Vehicle::AnimatorLayerTrigger>().SetRiderStance(stance);
    zone.SetActive(true);
}

}  // namespace

// A name from the scene's data builds the circuit at once; without one, the object waits for code
// to call Build.
void Circuit::OnCreated() {
    if (!_name.empty()) Build(_name);
}

// Nothing here removes earlier children, so a second call would put another circuit on top of the
// first. An unknown name throws before anything is added.
void Circuit::Build(std::string name) {
    _name = std::move(name);
    const Engine::AssetIndex& assets = Engine::Assets::Index();
    const Engine::AssetRecord* model = assets.Find(CollisionAddress());
    if (!model) throw Engine::Error(fmt::format("there is no circuit \"{}\"", _name));
    // Has to come before the Add methods, since they read their lists from _data.
    _data = Vehicle::CircuitData::Read(assets.FileOf(*model).parent_path() / "Circuit.json");
    AddSolids();
    for (const Vehicle::CircuitLine& line : _data.Lines)
        AddLine(line);
    AddCheckpoints();
    AddLineGates();
    AddPlaces<RaceSpawnPoint>(_data.Grid, "GridPlace");
    AddPlaces<QualifyingSpawnPoint>(_data.PitBoxes, "PitBox");
    if (Engine::Audience::IsThere) AddStanceZones();
}

std::string Circuit::CollisionAddress() const {
    return fmt::format("circuits/{}/Collision", _name);
}

// A model that doesn't load leaves the circuit without ground, barriers and dead zone, while Build
// goes on with the rest. A model that lacks one of the two nodes throws instead.
void Circuit::AddSolids() {
    const auto model = Engine::Assets::Get<Engine::Model>(CollisionAddress());
    if (!model) return;
    for (const bool isGround : {true, false}) {
        const std::string name = isGround ? "Ground" : "Barriers";
        const int node = model->FindNode(name);
        if (node < 0) throw Engine::Error(fmt::format("{} has no node \"{}\"", _name, name));
        Object& object = CreateSleeping(name, GetObject());
        object.SetLayer(isGround ? Layers::GROUND : Layers::DEFAULT);
        object.Add<Engine::MeshCollider>().SetMesh(model->Meshes[model->Nodes[node].Mesh]);
        if (isGround) {
            auto& ground = object.Add<Zelvic::TerrainGroundEntity>();
            ground.SetMap(_data.GroundTypes);
            ground.SetColors(_data.GroundColors);
            // The zone is measured from the ground's bounds, so it is made in this pass and not
            // for the barriers.
            AddDeadZone(model->Meshes[model->Nodes[node].Mesh]->Bounds());
        }
        object.SetActive(true);
    }
}

// Nobody can leave a circuit, but physics let somebody fall through it once in a long while.
void Circuit::AddDeadZone(const Engine::Box& ground) {
    Object& object = CreateSleeping("DeadZone", GetObject());
    object.SetLayer(Layers::GATES);
    const Vector3 middle = ground.Center();
    // The box is centred on this position and 20 m high, so its top lies 10 m below the lowest
    // ground. With the lowest point at -4, the centre is at -24 and the box reaches from -34 to
    // -14.
    object.SetPosition({middle.X, ground.Min.Y - DeadZoneDepth, middle.Z});
    auto& collider = object.Add<Engine::BoxCollider>();
    collider.SetTrigger(true);
    const Vector3 size = ground.Size();
    // The margin counts on both sides: ground 1000 m wide gets a zone of 1100 m.
    collider.SetSize({size.X + 2 * DeadZoneMargin, DeadZoneDepth, size.Z + 2 * DeadZoneMargin});
    object.Add<DeadZoneReset>();
    object.SetActive(true);
}

void Circuit::AddLine(const Vehicle::CircuitLine& line) {
    Object& object = CreateSleeping(line.Name, GetObject());
    auto& path = object.Add<Zelvic::AIPath>();
    path.IsPerfectPath = line.IsPerfectPath;
    path.LoopedPath = line.LoopedPath;
    path.MaxSpeedLimit = line.MaxSpeedLimit;
    path.Waypoints.reserve(line.Waypoints.size());
    for (const Vehicle::CircuitWaypoint& waypoint : line.Waypoints) {
        // Named by the number of points already in the path, so the first is Waypoint-0. The
        // points are children of the line's object, which sleeps until all are in.
        Object& point = Object::Create(fmt::format("Waypoint-{}", path.Waypoints.size()), object);
        point.SetPosition(waypoint.Position);
        path.Waypoints.push_back(
            {&point, waypoint.OvertakeZoneLeft, waypoint.OvertakeZoneRight, waypoint.SpeedLimit});
    }
    object.SetActive(true);
}

// The controller collects the gates below it in OnStarted and takes the last as the finishing
// line, so the copies are made in the data's order and the parent wakes after the last one.
void Circuit::AddCheckpoints() {
    Object& checkpoints = CreateSleeping("Checkpoints", GetObject());
    checkpoints.Add<CheckpointController>();
    const auto original = Engine::Assets::Get<Engine::Template>("race/Checkpoint");
    for (const Vehicle::CircuitGate& gate : _data.Checkpoints) {
        Object& checkpoint = original->Copy(checkpoints);
        checkpoint.SetPosition(gate.Position);
        checkpoint.SetRotation(Engine::Quaternion::Euler(0, gate.Heading, 0));
        // Each copy of the template gets its own gate's width, with the same height and depth as
        // the other gates.
        checkpoint.GetBelow<Engine::BoxCollider>(true)->SetSize(
            {gate.Width, GateHeight, GateDepth});
    }
    checkpoints.SetActive(true);
}

void Circuit::AddLineGates() {
    for (const Vehicle::CircuitLineGate& gate : _data.LineGates) {
        Object& trigger = AddGate(gate, GetObject());
        trigger.Add<AIPathSwitcher>().SetTargetPath(gate.Line);
        trigger.SetActive(true);
    }
}

// Riders sit up in the pit lane, and lean once they are on the track.
void Circuit::AddStanceZones() {
    using Vehicle::RiderStance;
    // A pit box has a position and a heading but no width, so a gate of PitBoxWidth is made up for
    // it.
    for (const Vehicle::CircuitSpot& box : _data.PitBoxes)
        AddStanceZone(Vehicle::CircuitGate{box.Position, box.Heading, PitBoxWidth},
                      RiderStance::Balance, GetObject());
    for (const Vehicle::CircuitLineGate& gate : _data.LineGates)
        AddStanceZone(gate, RiderStance::Lean, GetObject());
    // back() must not be called on an empty list, and a circuit's data may hold no checkpoints.
    if (!_data.Checkpoints.empty())
        AddStanceZone(_data.Checkpoints.back(), RiderStance::Lean, GetObject());
}

// Declared in the header but defined here, so it can be used in this .cpp only, where Build needs
// it for both kinds of place. These objects are awake from the start, so the pose is set before
// the component is added. Names count from 1, as in "GridPlace (1)".
template <class Point>
void Circuit::AddPlaces(const std::vector<Vehicle::CircuitSpot>& spots, std::string_view name) {
    int number = 0;
    for (const Vehicle::CircuitSpot& spot : spots) {
        Object& place = Object::Create(fmt::format("{} ({})", name, ++number), GetObject());
        place.SetPosition(spot.Position);
        place.SetRotation(Engine::Quaternion::Euler(0, spot.Heading, 0));
        place.Add<Point>();
    }
}

}  // namespace Orvane::Race
