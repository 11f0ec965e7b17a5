#pragma once

#include "game/bike/ground/GroundDetectionModule.h"
#include "game/driving/ground/GroundDetection.h"

namespace Orvane::GroundDetectionSystem {

/// The grounds of a race: a working copy of what is authored, and which of them lie off the track.
class GroundDetection final : public Zelvic::GroundDetection {
public:
    /// In place of an earlier one.
    static void Create(const GroundDetectionModule* module, Engine::Object& parent);
    static void Release();

    /// That of the type, else the default one; none when that is missing too.
    static Engine::Share<Zelvic::GroundConfig> GetGroundConfig(Zelvic::GroundType type);
    static const Zelvic::IGroundEntity* GetGroundEntity(const Engine::Object& object);
    static bool IsOnTrack(Zelvic::GroundType type);
    /// A wet ground raises neither dust nor smoke.
    static void SetWet(bool isWet);

private:
    static GroundDetection* Current() { return static_cast<GroundDetection*>(Instance()); }
    void Read(const GroundDetectionModule& module, Engine::Object& parent);

    std::vector<Zelvic::GroundType> _offTrackGroundTypes;
};

}  // namespace Orvane::GroundDetectionSystem
