#pragma once

#include "engine/animation/VirtualCamera.h"
#include "game/terms/ParticipantType.h"

namespace Orvane {

/// Shows the first rider of one team of the present duel.
class ParticipantCamera final : public Engine::Component {
public:
    void Aim();

private:
    Parties::ParticipantType _participant = Parties::ParticipantType::PLAYER;
    Engine::Ref<Engine::VirtualCamera> _camera;

    BOOST_DESCRIBE_CLASS(ParticipantCamera, (Component), (Aim), (), (_participant, _camera))
};

}  // namespace Orvane
