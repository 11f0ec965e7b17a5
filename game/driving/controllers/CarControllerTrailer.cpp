// The trailer behind a car.

#include "engine/physics/Collider.h"
#include "engine/scene/Object.h"
#include "game/core/constants/Layers.h"
#include "game/driving/controllers/CarController.h"
#include "game/driving/controllers/TrailerController.h"

namespace Zelvic {

namespace {

constexpr float CouplingReach = 1;  // m

}  // namespace

void CarController::OnTriggerEntered(Engine::Collider& other) {
    if (!(TrailerConnectorMask & Layers::Mask(other.GetObject().Layer()))) return;
    const Engine::RigidBody* body = other.Body();
    auto* trailer = body ? body->GetObject().Get<TrailerController>() : nullptr;
    // The trailer stays remembered after the contact, so CanConnectTrailer has to measure the
    // distance itself. A collider without a body, or whose body has no TrailerController, leaves
    // the last one in place.
    if (trailer) _nearestTrailer = trailer;
}

// Which of the car's many solids have left again says nothing: dents make them anew.
bool CarController::CanConnectTrailer() const {
    return _nearestTrailer && !_connectedTrailer &&
           Distance(TrailerConnectorPosition->Position(), _nearestTrailer->Connector->Position()) <
               CouplingReach;
}

void CarController::TryConnectDisconnectTrailer() {
    if (_connectedTrailer) {
        // The trailer must let go before the pointer to it is cleared.
        _connectedTrailer->ConnectVehicle(nullptr);
        _connectedTrailer = nullptr;
    } else if (CanConnectTrailer()) {
        _connectedTrailer = _nearestTrailer;
        // The trailer does the coupling: it moves to the hook and makes the joint to this car's
        // body.
        _connectedTrailer->ConnectVehicle(this);
    } else {
        // Nothing changed, so the event is not raised.
        return;
    }
    OnConnectTrailer.Raise();
}

}  // namespace Zelvic
