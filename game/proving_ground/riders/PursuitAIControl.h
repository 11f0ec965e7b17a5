#pragma once

#include <string_view>

#include "game/proving_ground/riders/BaseAIControl.h"
#include "game/proving_ground/riders/PursuitAIConfigAsset.h"

namespace Zelvic {

/// Waits until he sees his target, and from then on chases it for ever.
class PursuitAIControl : public BaseAIControl {
public:
    static constexpr std::string_view Optional[] = {"TargetRB"};

    Engine::Ref<Engine::RigidBody> TargetRB;

    bool InPursuit() const { return _inPursuit; }

protected:
    void Drive() override;
    void DrawView(Engine::WorldLines& lines) const override;

private:
    const PursuitAIConfig& PursuitConfig() const {
        return ConfigOf(&PursuitAIConfigAsset::PursuitAIConfig);
    }
    void Chase();
    bool SeesTarget();
    // Where the target will be.
    Engine::Vector3 TargetPoint() const;
    Engine::Vector3 TurnPredictionPoint() const;
    Engine::Ray ViewOfTarget() const;

    bool _inPursuit = false;
    double _lastHitTime = -1e9;  // s

    BOOST_DESCRIBE_CLASS(PursuitAIControl, (BaseAIControl), (TargetRB), (), ())
};

}  // namespace Zelvic
