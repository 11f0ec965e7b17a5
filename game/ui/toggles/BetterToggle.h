#pragma once

#include "engine/animation/Animator.h"
#include "engine/assets/Event.h"
#include "engine/ui/Control.h"
#include "game/ui/haptics/HapticData.h"
#include "game/ui/toggles/BetterToggleGroup.h"

namespace Orvane {

/// On or off. A group on its object, or the nearest one above, makes it one choice of several.
///
/// It also tells of its state when it is made and when a setting fills it in, so what is heard or
/// felt at a tap belongs to OnClicked.
class BetterToggle : public Engine::Control {
public:
    /// Its animator has to be at work before it is told what to play.
    static constexpr int Order = 10;
    static constexpr std::string_view Optional[] = {"VisualObject", "Animator", "Data", "Group"};

    Engine::Event<bool> OnValueChanged;
    Engine::Event<> OnActivated;
    Engine::Event<> OnDeactivated;
    /// The player's tap was accepted; the state changes right after.
    Engine::Event<> OnClicked;

    bool IsActive() const { return _isActive; }
    /// Changes neither the look nor anybody's mind.
    void SetIsActive(bool isActive) { _isActive = isActive; }
    /// Without a group it tells of each call, also when nothing changes.
    void SetState(bool active, bool fireEvents);
    /// As if it had been tapped.
    void Toggle() { HandleClick(); }
    void SetInteractable(bool isInteractable) override;
    void InitializeIfNeeded();

    void OnPointerDown(const Engine::PointerEvent& event) override;
    void OnPointerUp(const Engine::PointerEvent& event) override;
    void OnCreated() override { InitializeIfNeeded(); }
    void OnEnabled() override;

protected:
    void HandleClick();

private:
    void ApplyVisualState();
    void PlayState();
    void FireEvents();

    bool _activeByDefault = false;
    /// In a list, where a press may become a scroll.
    bool _usePointerUp = false;
    Engine::Ref<Engine::Object> _visualObject;  // seen while it is on
    Engine::Ref<Engine::Animator> _animator;
    std::string _activateTrigger = "Activated";
    std::string _deactivateTrigger = "Deactivated";
    std::string _disabledTrigger = "Disabled";  // empty: a locked one still shows its state
    Engine::Ref<HapticData> _data;
    Engine::Ref<BetterToggleGroup> _group;

    bool _isActive = false;
    bool _initialized = false;

    BOOST_DESCRIBE_CLASS(BetterToggle, (Control),
                         (OnValueChanged, OnActivated, OnDeactivated, OnClicked, SetState, Toggle),
                         (),
                         (_activeByDefault, _usePointerUp, _visualObject, _animator,
                          _activateTrigger, _deactivateTrigger, _disabledTrigger, _data, _group,
                          _isActive))
};

}  // namespace Orvane
