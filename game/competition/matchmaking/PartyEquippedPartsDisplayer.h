#pragma once

#include "game/cards/display/EquippedPartsDisplayer.h"

namespace Orvane {

/// The parts of a bike in the present party: the player's, or his rival's in a duel.
class PartyEquippedPartsDisplayer final : public EquippedPartsDisplayer {
public:
    /// Shows nothing when there is no such bike.
    Engine::Task<> Load(bool isPlayer);

private:
    BOOST_DESCRIBE_CLASS(PartyEquippedPartsDisplayer, (EquippedPartsDisplayer), (), (), ())
};

}  // namespace Orvane
