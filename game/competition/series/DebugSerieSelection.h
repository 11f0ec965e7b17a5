#pragma once

#include "engine/ui/Dropdown.h"
#include "game/core/commands/CommandSequencer.h"
#include "game/core/debug_menu/DebugSystem.h"
#include "game/ui/popups/Popup.h"
#include "game/ui/toggles/BetterToggle.h"

namespace Orvane {

/// For testers: a duel on any circuit, over any number of laps, without fee or prize. Their menu
/// opens it.
class DebugSerieSelection final : public Popup {
public:
    static constexpr std::string_view Optional[] = {
        "LapCountDropdown", "MatchmakingSequencer"};  // that of the page on which it lies

    void OnCreated() override;
    void StartRace();

private:
    void LoadTracks();
    void LoadLaps();
    void LoadToggles();
    static void ShowPreference(BetterToggle& toggle, const std::string& preference,
                               std::function<void(bool)> changed);

    Engine::Ref<CommandSequencer> _matchmakingSequencer;
    Engine::Ref<Engine::Dropdown> _trackDropdown;
    Engine::Ref<Engine::Dropdown> _lapCountDropdown;
    Engine::Ref<BetterToggle> _fpsToggle;
    Engine::Ref<BetterToggle> _riskGaugeToggle;
    Engine::Ref<BetterToggle> _friendsToggle;
    Engine::Ref<BetterToggle> _grandPrixToggle;

    std::uint16_t _debugTrackID = 0;
    std::uint8_t _debugLapCount = 5;

    BOOST_DESCRIBE_CLASS(DebugSerieSelection, (Popup), (StartRace), (),
                         (_matchmakingSequencer, _trackDropdown, _lapCountDropdown, _fpsToggle,
                          _riskGaugeToggle, _friendsToggle, _grandPrixToggle))
};

}  // namespace Orvane
