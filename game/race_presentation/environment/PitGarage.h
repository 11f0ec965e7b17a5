#pragma once

#include <map>

#include "engine/animation/CameraDirector.h"
#include "engine/animation/VirtualCamera.h"
#include "engine/scene/Template.h"
#include "game/records/teams/Pilot.h"
#include "game/terms/TeamSlot.h"

namespace Orvane::Race {

/// On a camera that follows a bike: while a rider of the player waits in his box, it looks at him
/// from the pit lane, with his garage behind him.
class PitGarage : public Engine::Component, public Engine::ICameraExtension {
public:
    static constexpr int Order = Engine::CameraDirector::Order + 1;

    void Adjust(const Engine::VirtualCamera& camera, Engine::CameraStage stage,
                Engine::CameraShot& shot) override;
    void OnLate() override;

private:
    Engine::Object& Open(const Pilot& rider) const;

    Engine::Share<Engine::Template> _garage;  // z runs from its wall to the lane
    float _distance = 4.1f;                   // m
    float _height = 1.2f;                     // m
    // What it aims at, in m from him: the table of riders and the controls cover the left and the
    // lowest part of the picture.
    Engine::Vector3 _aim{-0.2f, 0.5f, 0};
    float _fieldOfView = 56;

    std::map<Teams::TeamSlot, Engine::Ref<Engine::Object>> _garages;

    BOOST_DESCRIBE_CLASS(PitGarage, (Component), (), (),
                         (_garage, _distance, _height, _aim, _fieldOfView))
};

}  // namespace Orvane::Race
