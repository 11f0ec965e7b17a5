// The trailer behind a car.

#include "engine/physics/Collider.h"
#include "engine/scene/Object.h"
#include "game/core/constants/Layers.h"
#include "game/driving/controllers/CarController.h"
#include "game/driving/controllers/TrailerController.h"

namespace Zelvic {

TrailerController* CarController::TrailerOf(const Engine::Collider& connector) const {
    if (!(TrailerConnectorMask & Layers::Mask(connector.GetObject().Layer()))) return nullptr;
    const Engine::RigidBody* body = connector.Body();
    return body ? body->GetObject().Get<TrailerController>() : nullptr;
}

void CarController::OnTriggerEntered(Engine::Collider& other) {
    if (TrailerController* trailer = TrailerOf(other)) _nearestTrailer = trailer;
}

void CarController::OnTriggerLeft(Engine::Collider& other) {
    if (_nearestTrailer && TrailerOf(other) == _nearestTrailer.Get()) _nearestTrailer = nullptr;
}

void CarController::TryConnectDisconnectTrailer() {
    if (_connectedTrailer) {
        _connectedTrailer->ConnectVehicle(nullptr);
        _connectedTrailer = nullptr;
    } else if (_nearestTrailer) {
        _connectedTrailer = _nearestTrailer;
        _connectedTrailer->ConnectVehicle(this);
    } else {
        return;
    }
    OnConnectTrailer.Raise();
}

}  // namespace Zelvic
