#pragma once

#include "game/core/scenes/BaseSceneManager.h"
#include "game/race/state/RaceSequenceBase.h"

namespace Orvane::Race {

/// Of the scene in which races are ridden: it begins the course below it that the current party
/// asks for, and is set up once the bikes stand on the circuit.
class RacePhysicsSceneManager : public BaseSceneManager {
public:
    /// 1 in the device's preferences: testers see the riders before a qualifying, too.
    static constexpr std::string_view PRESENTED_QUALIFYING = "DEBUG_PRESENTED_QUALIFYING";

protected:
    Engine::Task<> OnLoadingComplete() override;
    Engine::Task<> OnSetupFailed() override;

private:
    RaceSequenceBase& SequenceOfParty() const;

    BOOST_DESCRIBE_CLASS(RacePhysicsSceneManager, (BaseSceneManager), (), (), ())
};

}  // namespace Orvane::Race
