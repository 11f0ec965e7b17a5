#pragma once

#include "engine/assets/Event.h"
#include "game/cards/display/UpgradableDataDisplayer.h"
#include "game/records/cards/PilotData.h"

namespace Orvane {

/// A rider's card.
class PilotCardDisplayer final : public UpgradableDataDisplayer<PilotData> {
public:
    static constexpr std::string_view Optional[] = {"Equipped", "PilotNumber", "Flag"};

    void OnStarted() override;
    Engine::Task<> Display(Row pilot) override;
    void DisplayAsUnavailable() override;
    Engine::Task<> Load(std::shared_ptr<RewardSystem::Reward> reward) override;
    void UpgradeItem() override;
    void UpdateEquippedState();
    void SimulateCardClick();

protected:
    void UpdateUI() override;

private:
    bool IsEquipped() const;
    void DisplayName();

    Engine::Ref<Engine::Object> _equipped;
    Engine::Ref<Engine::Image> _pilotNumber;
    Engine::Ref<Engine::Image> _flag;
    Engine::Event<> _onAvailableUpgradeFinished;  // a rider of the team has had his last upgrade

    BOOST_DESCRIBE_CLASS(PilotCardDisplayer, (UpgradableDataDisplayer<PilotData>),
                         (UpgradeItem, UpdateEquippedState, SimulateCardClick), (),
                         (_equipped, _pilotNumber, _flag, _onAvailableUpgradeFinished))
};

}  // namespace Orvane
