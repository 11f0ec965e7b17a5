#pragma once

#include <span>

#include "engine/physics/ContactEvent.h"

namespace Engine {

class RigidBody;

/// What touches a body, as that body sees it.
struct Contact {
    Engine::Collider& Own;
    Engine::Collider& Other;
    RigidBody* OtherBody = nullptr;
    Vector3 RelativeVelocity;              // of the other, from before they pushed each other
    Vector3 Impulse;                       // on this body, N s
    std::span<const ContactPoint> Points;  // their normals point to this body
};

/// For components on the object of a body. They hear of it after the physics step, so they may
/// destroy, move and change whatever they like.
class IContactListener {
public:
    virtual void OnContactBegan(const Contact& contact) {}
    virtual void OnContactStayed(const Contact& contact) {}
    virtual void OnContactEnded(const Contact& contact) {}

protected:
    ~IContactListener() = default;
};

/// For components beside a collider or on the object of its body, on either side: what comes into a
/// trigger hears of it as the trigger does. Like contacts, after the step.
class ITriggerListener {
public:
    virtual void OnTriggerEntered(Collider& other) {}
    virtual void OnTriggerLeft(Collider& other) {}

protected:
    ~ITriggerListener() = default;
};

}  // namespace Engine
