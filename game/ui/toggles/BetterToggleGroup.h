#pragma once

#include <vector>

#include "engine/assets/Event.h"
#include "engine/scene/Component.h"

namespace Orvane {

class BetterToggle;

/// Of its toggles, at most one is on. Their order is the one in which they were made.
class BetterToggleGroup final : public Engine::Component {
public:
    /// The index of the one that is on now, or -1.
    Engine::Signal<int> OnSelectionChanged;

    void RegisterToggle(BetterToggle& toggle);
    void OnToggleClicked(BetterToggle& toggle);
    /// None switches all off. The toggles tell of their own changes in any case.
    void SetActiveToggle(BetterToggle* toggle, bool notify);
    /// Without telling the group's listeners. An index that isn't there changes nothing.
    void SetSelectedIndex(int index);
    int GetActiveIndex() const;
    /// Of all its toggles.
    void SetInteractable(bool isInteractable);

private:
    void Announce(int index);
    void ForgetDestroyed();

    bool _allowSwitchOff = false;  // a tap on the one that is on
    Engine::Event<> _onSelectionChanged;

    std::vector<Engine::Ref<BetterToggle>> _toggles;
    Engine::Ref<BetterToggle> _activeToggle;

    BOOST_DESCRIBE_CLASS(BetterToggleGroup, (Component), (SetSelectedIndex), (),
                         (_allowSwitchOff, _onSelectionChanged))
};

}  // namespace Orvane
