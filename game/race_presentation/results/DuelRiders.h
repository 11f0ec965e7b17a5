#pragma once

#include "engine/animation/Animator.h"
#include "game/looks/VisualLoaderManager.h"
#include "game/records/teams/Team.h"

namespace Orvane::Race::DuelResults {

/// The player's two riders after a duel, on a stage of their own. They cheer when they have won,
/// each in his way.
class DuelRiders final : public Engine::Component {
public:
    /// Ends when they are dressed.
    Engine::Task<> Show(const Teams::Team& team, bool hasWon);

private:
    Engine::Ref<Vehicle::VisualLoaderManager> _looks;
    Engine::Ref<Vehicle::VisualLoader> _bikeA;
    Engine::Ref<Vehicle::VisualLoader> _bikeB;
    Engine::Ref<Engine::Animator> _riderA;
    Engine::Ref<Engine::Animator> _riderB;

    BOOST_DESCRIBE_CLASS(DuelRiders, (Component), (), (),
                         (_looks, _bikeA, _bikeB, _riderA, _riderB))
};

}  // namespace Orvane::Race::DuelResults
