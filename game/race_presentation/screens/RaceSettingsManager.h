#pragma once

#include "game/race_presentation/screens/RaceSceneManager.h"

namespace Orvane::Race {

/// The pause: time stands still while the settings are shown.
class RaceSettingsManager final : public RaceSceneManager {
public:
    void Show(RaceSceneOffset direction) override;
    void Hide(std::optional<RaceSceneOffset> direction = {}) override;

    void OnDestroyed() override;

protected:
    Engine::Task<> LoadScreen() override;

private:
    Engine::Task<> Pause();
    void GoOn();

    Engine::CancellationSource _pausing;
    std::optional<float> _lastTimeScale;  // while time stands still

    BOOST_DESCRIBE_CLASS(RaceSettingsManager, (RaceSceneManager), (), (), ())
};

}  // namespace Orvane::Race
