/*
 * Keeps a list of toggles and remembers which one is on. Toggles register themselves and pass
 * their taps here. A new choice goes to the toggles through SetState first; only then is it
 * remembered and told to the group's own listeners. Destroyed toggles are skipped or removed, so
 * an index counts living ones only.
 */
#include "game/ui/toggles/BetterToggleGroup.h"

#include "engine/scene/Register.h"
#include "game/ui/toggles/BetterToggle.h"

namespace Orvane {

using Engine::Ref;

namespace {

REGISTER_COMPONENT(BetterToggleGroup);

constexpr int None = -1;

}  // namespace

void BetterToggleGroup::RegisterToggle(BetterToggle& toggle) {
    ForgetDestroyed();
    _toggles.emplace_back(&toggle);
    if (!toggle.IsActive()) return;
    // The newcomer wins, and the earlier one goes off without events.
    if (_activeToggle) _activeToggle->SetState(false, false);
    _activeToggle = &toggle;
}

void BetterToggleGroup::OnToggleClicked(BetterToggle& toggle) {
    if (_activeToggle.Get() != &toggle) return SetActiveToggle(&toggle, true);
    // Without this permission, a tap on the active toggle changes nothing.
    if (!_allowSwitchOff) return;
    toggle.SetState(false, true);
    _activeToggle = nullptr;
    Announce(None);
}

void BetterToggleGroup::SetActiveToggle(BetterToggle* chosen, bool notify) {
    // Listeners may add and destroy toggles.
    const std::vector<Ref<BetterToggle>> toggles = _toggles;
    const Ref<BetterToggle> next = chosen;
    for (const Ref<BetterToggle>& toggle : toggles)
        if (toggle) toggle->SetState(toggle == next, true);
    // A listener may have destroyed the chosen toggle or switched it off meanwhile, so it is
    // checked again.
    _activeToggle = next && next->IsActive() ? next : nullptr;
    // Switching all off this way isn't announced, even with notify.
    if (notify && _activeToggle) Announce(GetActiveIndex());
}

void BetterToggleGroup::SetSelectedIndex(int index) {
    ForgetDestroyed();
    if (index < 0 || index >= static_cast<int>(_toggles.size())) return;
    SetActiveToggle(_toggles[static_cast<std::size_t>(index)].Get(), false);
}

void BetterToggleGroup::SetInteractable(bool isInteractable) {
    for (const Ref<BetterToggle>& toggle : _toggles)
        if (toggle) toggle->SetInteractable(isInteractable);
}

int BetterToggleGroup::GetActiveIndex() const {
    int index = 0;
    for (const Ref<BetterToggle>& toggle : _toggles) {
        // If the second of three is gone and the third is on, the index is 1, not 2.
        if (!toggle) continue;
        if (toggle == _activeToggle) return index;
        ++index;
    }
    return None;
}

void BetterToggleGroup::Announce(int index) {
    OnSelectionChanged.Raise(index);
    _onSelectionChanged.Raise();
}

void BetterToggleGroup::ForgetDestroyed() {
    std::erase_if(_toggles, [](const Ref<BetterToggle>& toggle) { return !toggle; });
}

}  // namespace Orvane
