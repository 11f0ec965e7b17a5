#pragma once

#include "game/economy/race_pass/RacePassController.h"
#include "game/records/inventory/DeliveryHold.h"
#include "game/ui/pages/MainMenuSceneManager.h"

namespace Orvane {

/// The page "RacePass": that of the season. With each new season it opens by itself, and packs wait
/// until it has.
class MainMenuRacePassManager final : public MainMenuSceneManager {
public:
    void OnDestroyed() override { _packs.Set(false); }

protected:
    Engine::Task<> LoadPage() override;

private:
    Engine::Task<> Open();

    Engine::Ref<RacePass::RacePassController> _racePassController;

    Boosters::DeliveryHold _packs;

    BOOST_DESCRIBE_CLASS(MainMenuRacePassManager, (MainMenuSceneManager), (), (),
                         (_racePassController))
};

}  // namespace Orvane
