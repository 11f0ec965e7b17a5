#pragma once

#include "engine/base/LinkedList.h"
#include "engine/scene/Component.h"

namespace Engine {

/// When a played component has its turn: all of them come after tweens and animators.
enum class PlayedOrder { Movement, Reach, Count };

/// A component that moves things while it works, as animators do: after all frame hooks and before
/// the late ones.
class Played : public Component, public Link {
public:
    void OnEnabled() override;
    void OnDisabled() override { Unlink(); }

protected:
    virtual PlayedOrder Turn() const { return PlayedOrder::Movement; }
    virtual void Advance() = 0;

private:
    static void AdvanceAll(PlayedOrder turn);
    static const bool _runs;

    BOOST_DESCRIBE_CLASS(Played, (Component), (), (), ())
};

}  // namespace Engine
