#pragma once

#include <array>
#include <functional>
#include <string>
#include <vector>

namespace Engine {

/// The parts of a frame, in order. Those from BeforePhysics to AfterPhysics are repeated for each
/// physics step that is due.
enum class FramePhase {
    SceneChanges,
    Input,
    FirstStart,
    BeforePhysics,     // objects show what the last step has left
    Physics,           // the physics hooks of components
    PhysicsAnimation,  // animators that keep step with the bodies
    Simulation,
    AfterPhysics,  // contacts, triggers, tasks that wait for a step
    Interpolation,
    Frame,  // the frame hooks of components
    Tasks,
    Animation,  // tweens, then animators, then scroll views
    SecondStart,
    Late,     // the late hooks of components
    Removal,  // of what was destroyed
    Layout,
    Drawing,
    Overlay,
    Count,
};

/// Something that runs in every frame.
struct FrameEntry {
    std::string Tag;
    std::function<void()> Run;
    std::function<bool()> Condition = {};  // none: always
};

/// All that runs in a frame. It is data, so that a part of the game can put its own work in front
/// of the components' hooks.
class FrameLayout {
public:
    /// False when the phase has no such place; then nothing changes.
    bool Insert(FramePhase phase, std::size_t place, FrameEntry entry);
    void Add(FramePhase phase, FrameEntry entry);
    bool Remove(FramePhase phase, const std::string& tag);
    const std::vector<FrameEntry>& Entries(FramePhase phase) const {
        return _phases[static_cast<std::size_t>(phase)];
    }

private:
    std::vector<FrameEntry>& Edit(FramePhase phase) {
        return _phases[static_cast<std::size_t>(phase)];
    }

    std::array<std::vector<FrameEntry>, static_cast<std::size_t>(FramePhase::Count)> _phases;
};

}  // namespace Engine
