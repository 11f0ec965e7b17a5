#pragma once

#include <optional>

#include "engine/assets/Event.h"
#include "engine/ui/ScrollView.h"
#include "game/core/timer/Transition.h"

namespace Orvane {

/// Makes the list on its object rest with one item in the middle.
class MagneticScroll : public Engine::Component,
                       public Engine::IPressBelow,
                       public Engine::IReleaseBelow,
                       public Engine::IDragStart,
                       public Engine::IDragEnd {
public:
    /// With the item that has arrived; empty when the list has none.
    Engine::Event<Engine::Ref<Engine::RectTransform>> OnMagnetisation;
    /// A finger has taken hold of the list.
    Engine::Event<> OnUserInteraction;

    Engine::ScrollView* ScrollRectMagnetic() const { return _scrollRect.Get(); }
    /// Brings the nearest item to the middle.
    void StartMagnetisation(bool transition);
    void StartMagnetisationTo(Engine::RectTransform& target, bool transition);
    /// Tells that the item is there.
    void StopMagnetisation();
    /// A running movement arrives at once, and tells so.
    void StopTransitionMagnetisation();

    void OnCreated() override;
    void OnFrame() override;
    void OnPressBelow(const Engine::PointerEvent& event) override;
    void OnReleaseBelow(const Engine::PointerEvent& event) override;
    void OnDragStart(const Engine::PointerEvent& event) override;
    void OnDragEnd(const Engine::PointerEvent&) override { _isDragged = false; }
    void OnDisabled() override;

protected:
    virtual void OnMagnetised(Engine::RectTransform*) {}

    Engine::Ref<Engine::ScrollView> _scrollRect;

private:
    using Snap = Timer::Transition<Engine::Vector2>;

    bool NeedMagnetisation() const;
    void FollowShape();
    bool IsSlow() const;
    Engine::Vector2 GetMagnetPosition();
    Engine::Vector2 PositionWith(const Engine::RectTransform& item) const;
    Engine::Vector2 ContentPosition() const { return _scrollRect->Content->AnchoredPosition(); }
    void Place(Engine::Vector2 position) { _scrollRect->Content->SetAnchoredPosition(position); }

    float _magnetMinScrollSpeed = 10;     // units a second; slower lists are caught
    float _magnetisationDuration = 0.5f;  // seconds
    Engine::Vector2 _offset;              // of the item that rests, from the list's pivot

    std::unique_ptr<Snap> _magnetTransition;
    Engine::Ref<Engine::RectTransform> _currentTarget;
    Engine::Ref<Engine::RectTransform> _specificTarget;
    Engine::Ref<Engine::RectTransform> _restingItem;
    std::uint32_t _shapeVersion = 0;
    bool _isDragged = false;

    BOOST_DESCRIBE_CLASS(MagneticScroll, (Component),
                         (OnMagnetisation, OnUserInteraction, StartMagnetisation), (),
                         (_magnetMinScrollSpeed, _magnetisationDuration, _offset))
};

}  // namespace Orvane
