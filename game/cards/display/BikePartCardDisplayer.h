#pragma once

#include "engine/assets/Event.h"
#include "game/cards/display/UpgradableDataDisplayer.h"
#include "game/records/cards/BikePartData.h"

namespace Orvane {

/// A part's card.
class BikePartCardDisplayer final : public UpgradableDataDisplayer<BikePartData> {
public:
    static constexpr std::string_view Optional[] = {"Equipped"};

    void OnStarted() override;
    Engine::Task<> Load(std::shared_ptr<RewardSystem::Reward> reward) override;
    void UpgradeItem() override;
    void UpdateEquippedState();

protected:
    void UpdateUI() override;

private:
    bool IsEquipped() const;

    Engine::Ref<Engine::Object> _equipped;
    Engine::Event<> _onAvailableUpgradeFinished;  // a part of the team has had its last upgrade

    BOOST_DESCRIBE_CLASS(BikePartCardDisplayer, (UpgradableDataDisplayer<BikePartData>),
                         (UpgradeItem, UpdateEquippedState), (),
                         (_equipped, _onAvailableUpgradeFinished))
};

}  // namespace Orvane
