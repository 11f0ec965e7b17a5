#pragma once

#include <string>
#include <vector>

#include "engine/animation/AnimatedProperty.h"
#include "engine/animation/RigCamera.h"

namespace Engine {

/// How long one camera takes to hand over to another.
struct CameraBlend {
    std::string From;   // the object's name; empty: any
    std::string To;     // the same
    float Seconds = 0;  // 0 cuts

    BOOST_DESCRIBE_CLASS(CameraBlend, (), (From, To, Seconds), (), ())
};

/// Stands beside an engine camera and moves it, and its field of view, as the live one of the
/// virtual cameras of its rig wants. Without any, the engine camera stays where it is. It runs
/// after most late hooks: what is to see the cameras in their new place takes a higher order
/// number.
class CameraDirector : public Component, public Link {
public:
    static constexpr int Order = 100;

    std::string Rig = "Main";
    float BlendSeconds = 1;
    /// Exceptions; the first that fits counts.
    std::vector<CameraBlend> Blends;

    /// The one that works for a rig, in whatever scene; none when there is none.
    static CameraDirector* Find(std::string_view rig);

    /// None when there is nothing to show.
    RigCamera* Live() const;
    bool IsBlending() const { return _blended < _blend; }

    /// Shows a mixture of two cameras, whatever their priorities, until it is released: for
    /// timelines.
    void Override(RigCamera& from, RigCamera& to, float share);
    void ReleaseOverride() { _overrideFrom = _overrideTo = nullptr; }

    void OnEnabled() override;
    void OnDisabled() override { Unlink(); }
    void OnLate() override;

private:
    /// A camera on screen. When a blend leaves it, it keeps how the whole view then stood to its
    /// own shot: so the blend starts from the present view and yet goes on with what the camera
    /// follows.
    struct Source {
        Ref<RigCamera> Camera;
        CameraShot Shot;
        bool Jumps = true;
        Vector3 Offset;
        Quaternion Turn;
        float WiderBy = 0;  // degrees

        void Update();
        void LeaveFrom(const CameraShot& view);
        CameraShot View() const;
    };

    RigCamera* Choose() const;
    void Switch(RigCamera& next);
    float SecondsBetween(const RigCamera* from, const RigCamera& to) const;
    void Show(const CameraShot& view);

    Source _live;
    Source _leaving;
    CameraShot _view;
    Ref<Referable> _lens;
    Ref<RigCamera> _overrideFrom;
    Ref<RigCamera> _overrideTo;
    float _overrideShare = 0;
    float _blend = 0;  // seconds
    float _blended = 0;
    bool _hasView = false;

    BOOST_DESCRIBE_CLASS(CameraDirector, (Component), (Rig, BlendSeconds, Blends), (), ())
};

}  // namespace Engine
