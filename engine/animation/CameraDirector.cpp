/*
 * Each late step settles which camera is live, takes its shot and moves the director's own object
 * and the lens to the resulting view. The live source, the one being left and the last view shown
 * carry over between frames. A switch ties the old source to that last view, so a blend goes on
 * from what is on screen even if it cuts an earlier blend short. An override by two cameras goes
 * before the choice by priority.
 */
#include "engine/animation/CameraDirector.h"

#include <cmath>

#include "engine/animation/AnimatedProperty.h"
#include "engine/animation/Working.h"
#include "engine/base/Angle.h"
#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(CameraDirector);

/// The same from another side: the camera goes round what it looks at.
CameraShot TurnedBy(float degrees, const CameraShot& shot) {
    const Quaternion turn = Quaternion::Euler(0, degrees, 0);
    const Vector3 sought = shot.FocusPoint();
    CameraShot turned = shot;
    turned.Position = sought + turn * (shot.Position - sought);
    turned.Rotation = turn * shot.Rotation;
    return turned;
}

CameraShot Between(const CameraShot& a, const CameraShot& b, float way) {
    return {Lerp(a.Position, b.Position, way), Slerp(a.Rotation, b.Rotation, way),
            std::lerp(a.FieldOfView, b.FieldOfView, way), std::lerp(a.Focus, b.Focus, way)};
}

CameraShot Mix(const CameraShot& a, const CameraShot& b, float share) {
    // Eases in and out: a share of 0.25 gives 0.0625 * 2.5 = 0.156, while 0.5 stays 0.5.
    const float way = share * share * (3 - 2 * share);
    // Without a focus distance there is no point to go round, so both are mixed along the straight
    // way.
    if (a.Focus <= 0 || b.Focus <= 0) return Between(a, b, way);
    // Round what is looked at: the straight way to its other side leads over it, head down.
    const float turn = TurnBetween(HeadingOf(a.Rotation * Vector3::Forward),
                                   HeadingOf(b.Rotation * Vector3::Forward));
    // Both are first turned to one heading, so the straight mix only has to settle distance,
    // height and tilt. With a turn of 90 and a way of 0.25, `a` turns by 22.5 degrees and `b` by
    // -67.5.
    CameraShot mixed = Between(TurnedBy(turn * way, a), TurnedBy(turn * (way - 1), b), way);
    // From one thing that is looked at to the next, instead of past both.
    const Vector3 ahead = Lerp(a.FocusPoint(), b.FocusPoint(), way) - mixed.Position;
    mixed.Focus = ahead.Length();
    mixed.Rotation = Quaternion::LookRotation(ahead, mixed.Rotation * Vector3::Up);
    return mixed;
}

LinkedList<CameraDirector>& Directors() {
    // Made on first use and never destroyed, so a director can still unlink itself late in the
    // program's end.
    static auto& working = *new LinkedList<CameraDirector>();
    return working;
}

}  // namespace

void CameraDirector::OnEnabled() {
    Directors().Add(*this);
}

CameraDirector* CameraDirector::Find(std::string_view rig) {
    for (CameraDirector* director = Directors().First(); director;
         director = Directors().After(*director))
        if (director->Rig == rig && director->IsWorking()) return director;
    return nullptr;
}

void CameraDirector::Source::Update() {
    // One that is gone or switched off keeps its last shot.
    if (Camera && Camera->IsWorking()) Shot = Camera->Shoot(std::exchange(Jumps, false));
}

void CameraDirector::Source::LeaveFrom(const CameraShot& view) {
    // Everything is kept in the shot's own frame, so that `View` gives back exactly `view` while
    // the shot stands still and follows when it moves. A view of 50 degrees over a shot of 60
    // keeps -10, and a later shot of 65 then shows 55.
    const Quaternion back = Shot.Rotation.Inverse();
    Offset = back * (view.Position - Shot.Position);
    Turn = back * view.Rotation;
    WiderBy = view.FieldOfView - Shot.FieldOfView;
}

CameraShot CameraDirector::Source::View() const {
    return {Shot.Position + Shot.Rotation * Offset, Shot.Rotation * Turn,
            Shot.FieldOfView + WiderBy, Shot.Focus};
}

RigCamera* CameraDirector::Live() const {
    return _live.Camera.Get();
}

void CameraDirector::Override(RigCamera& from, RigCamera& to, float share) {
    _overrideFrom = &from;
    _overrideTo = &to;
    _overrideShare = share;
}

RigCamera* CameraDirector::Choose() const {
    RigCamera* best = nullptr;
    LinkedList<RigCamera>& all = RigCamera::Competing();
    for (RigCamera* camera = all.First(); camera; camera = all.After(*camera)) {
        const bool competes = camera->IsWorking() && camera->Rig == Rig;
        if (competes && (!best || camera->Beats(*best))) best = camera;
    }
    return best;
}

float CameraDirector::SecondsBetween(const RigCamera* from, const RigCamera& to) const {
    const auto fits = [](const std::string& name, const RigCamera* camera) {
        // With no camera to come from, only an entry whose `From` is empty fits.
        return name.empty() || (camera && camera->GetObject().Name() == name);
    };
    for (const CameraBlend& blend : Blends)
        if (fits(blend.From, from) && fits(blend.To, &to)) return blend.Seconds;
    return BlendSeconds;
}

void CameraDirector::Switch(RigCamera& next) {
    // Must be asked before the fields below are overwritten. A camera that is still partly on
    // screen is returned to without a jump.
    const bool wasSeen = IsBlending() && _leaving.Camera == &next;
    // The very first view has nothing to blend from, so it cuts.
    _blend = _hasView ? SecondsBetween(_live.Camera.Get(), next) : 0;
    _blended = 0;
    _leaving = _live;
    _leaving.LeaveFrom(_view);
    _live = {.Camera = &next, .Jumps = !wasSeen};
}

void CameraDirector::OnLate() {
    if (_overrideFrom && _overrideTo) {
        Source from{.Camera = _overrideFrom, .Jumps = _live.Camera != _overrideFrom};
        from.Update();
        if (_live.Camera != _overrideTo) _live = {.Camera = _overrideTo};
        _live.Update();
        // Ends a blend that was under way. After the release, a chosen camera other than
        // `_overrideTo` is blended to from the last mixture.
        _blend = 0;
        return Show(_overrideFrom == _overrideTo ? _live.Shot
                                                 : Mix(from.Shot, _live.Shot, _overrideShare));
    }

    RigCamera* next = Choose();
    if (!next) {
        // The shot stays behind in `_live`, so a camera that turns up later can still blend from
        // the last view.
        _live.Camera = nullptr;
        return;
    }
    if (_live.Camera != next) {
        // Time isn't added in this frame, so a blend starts at a share of 0.
        Switch(*next);
    } else {
        // Screens switch cameras while the game's time stands still.
        _blended += MovementTime(true);
    }
    _live.Update();
    if (!IsBlending()) return Show(_live.Shot);
    _leaving.Update();
    // `IsBlending` has just held, so `_blend` is above 0 and the share below 1.
    Show(Mix(_leaving.View(), _live.Shot, _blended / _blend));
}

void CameraDirector::Show(const CameraShot& view) {
    _view = view;
    _hasView = true;
    Object& object = GetObject();
    object.SetPosition(view.Position);
    object.SetRotation(view.Rotation);

    static const AnimatedProperty* const fieldOfView = AnimatedProperty::Find("Camera.FieldOfView");
    static const AnimatedProperty* const focus = AnimatedProperty::Find("Camera.Focus");
    if (!fieldOfView || !focus) return;
    // Looked up again in each call until a holder is found, and also once the old one is gone.
    if (!_lens) _lens = fieldOfView->HolderOn(object);
    if (!_lens) return;
    fieldOfView->Write(*_lens, &view.FieldOfView);
    focus->Write(*_lens, &view.Focus);
}

}  // namespace Engine
