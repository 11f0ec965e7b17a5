#pragma once

#include <cstdint>
#include <string>

#include "engine/animation/CameraShot.h"
#include "engine/base/LinkedList.h"
#include "engine/scene/Component.h"

namespace Engine {

/// What a camera director can show: a virtual camera or a group of them. The one with the highest
/// priority is live; among equals, the one that was last given a priority, enabled or prioritised.
class RigCamera : public Component, public Link {
public:
    /// The director that may show it, by its own Rig.
    std::string Rig = "Main";

    int Priority() const { return _priority; }
    /// Also to the same value: it then comes before its equals.
    void SetPriority(int priority);
    void Prioritize();
    /// Whether it goes before another one.
    bool Beats(const RigCamera& other) const;

    /// Where it stands now. `jumps` is true when nobody has seen it in the last frame.
    virtual CameraShot Shoot(bool jumps) = 0;

    /// All that compete for a director now.
    static LinkedList<RigCamera>& Competing();

    void OnEnabled() override;
    void OnDisabled() override { Unlink(); }

private:
    int _priority = 0;
    std::uint64_t _turn = 0;  // grows with each claim

    BOOST_DESCRIBE_CLASS(RigCamera, (Component), (Rig, SetPriority, Prioritize), (), (_priority))
};

}  // namespace Engine
