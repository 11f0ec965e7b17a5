#pragma once

#include "game/cards/display/StatsDisplayer.h"
#include "game/competition/track/TrackDisplayer.h"
#include "game/race_presentation/screens/RaceSceneManager.h"
#include "game/race_presentation/tires/TireSelectionBoostDisplayer.h"
#include "game/race_presentation/tires/TiresSelector.h"
#include "game/records/onboarding/OnboardingStepAsset.h"
#include "game/records/teams/Pilot.h"
#include "game/terms/TirePosition.h"
#include "game/ui/buttons/TouchButton.h"
#include "game/ui/time/CountdownText.h"
#include "game/ui/toggles/BetterToggle.h"

namespace Orvane::Parties {
class Party;
}

namespace Orvane::Tires::Selection {

/// One compound for one wheel.
struct TireToggle {
    Engine::Ref<BetterToggle> Toggle;
    TirePosition Position = TirePosition::FRONT;
    TireType Type = TireType::SOFT;

    BOOST_DESCRIBE_CLASS(TireToggle, (), (Toggle, Position, Type), (), ())
};

/// A rider, as he stands beside his drink.
struct RiderPlace {
    Engine::Ref<Engine::Label> Name;
    std::vector<Engine::Ref<StatsSystem::UI::StatsDisplayer>> Stats;

    BOOST_DESCRIBE_CLASS(RiderPlace, (), (Name, Stats), (), ())
};

/// Before a race the player chooses tyres for both riders, and then a drink for each. When the time
/// is up, what he has chosen so far counts; it stands still while he buys or reads something in
/// front of the page.
class TireSelectionManager final : public Race::RaceSceneManager {
public:
    /// Of who lets the time run out.
    static TireType UsualTire(WeatherType weather);

    // The first press of each counts.
    void NextButtonInvoke();
    void StartButtonInvoke();

    void OnCreated() override;
    void OnFrame() override;

protected:
    Engine::Task<> LoadScreen() override;

private:
    enum class Step { Tires, Drinks, Done };

    bool IsRain() const;
    void BindToggles();
    void BindPresets();
    /// As if both had been tapped.
    void Choose(TireType front, TireType rear);
    void ShowLapCount() const;
    void ShowRider(Teams::TeamSlot rider);
    void SetupBikesTires(TirePosition position, TireType type);
    void StartCountdown(const OnboardingStepAsset& step, float seconds,
                        void (TireSelectionManager::*end)());

    Engine::Ref<OnboardingStepAsset> _onboardingStepDataTire;  // from here on the clock runs
    Engine::Ref<OnboardingStepAsset> _onboardingStepDataDrink;
    Engine::Ref<TrackDisplayer> _trackDisplayer;
    Engine::Ref<Engine::Label> _lapCountText;
    Engine::Ref<Engine::Object> _tireSelectionTransform;
    Engine::Ref<Engine::Object> _drinkSelectionTransform;
    RiderPlace _pilotA;
    RiderPlace _pilotB;
    Engine::Ref<Engine::LocalizedText> _tireSelectionText;
    std::vector<TireToggle> _toggles;
    std::vector<Engine::Ref<TiresSelector>> _presets;
    Engine::Ref<TouchButton> _nextButton;
    Engine::Ref<TouchButton> _startButton;
    Engine::Ref<CountdownText> _countdownText;
    Engine::Ref<TireSelectionBoostDisplayer> _pilotBoostSelection;
    float _tireSeconds = 20;
    float _drinkSeconds = 15;
    Engine::Event<> _onDrinkSelectionVisible;

    Engine::Share<Parties::Party> _party;
    Engine::Share<Pilot> _leftPilot;
    Engine::Share<Pilot> _rightPilot;
    bool _tireFrontIsSet = false;
    bool _tireRearIsSet = false;
    Step _step = Step::Tires;

    BOOST_DESCRIBE_CLASS(TireSelectionManager, (RaceSceneManager),
                         (NextButtonInvoke, StartButtonInvoke), (),
                         (_onboardingStepDataTire, _onboardingStepDataDrink, _trackDisplayer,
                          _lapCountText, _tireSelectionTransform, _drinkSelectionTransform, _pilotA,
                          _pilotB, _tireSelectionText, _toggles, _presets, _nextButton,
                          _startButton, _countdownText, _pilotBoostSelection, _tireSeconds,
                          _drinkSeconds, _onDrinkSelectionVisible))
};

}  // namespace Orvane::Tires::Selection
