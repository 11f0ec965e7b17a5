/*
 * Shows one pilot on an upgradable card, with optional flag and number images. The overrides
 * extend the base class's steps, so Display, DisplayAsUnavailable and UpdateUI call their base
 * version first.
 */
#pragma once

#include "game/cards/display/UpgradableDataDisplayer.h"
#include "game/tables/cards/PilotData.h"

namespace Orvane {

/// A rider's card.
class PilotCardDisplayer final : public UpgradableDataDisplayer<PilotData> {
public:
    static constexpr std::string_view Optional[] = {"PilotNumber", "Flag"};

    Engine::Task<> Display(Row pilot) override;
    void DisplayAsUnavailable() override;
    Engine::Task<> Load(std::shared_ptr<RewardSystem::Reward> reward) override;
    // Clicks the card's button from code; does nothing on a card without one.
    void SimulateCardClick();

protected:
    void UpdateUI() override;
    bool IsEquipped() const override;

private:
    void DisplayName();

    Engine::Ref<Engine::Image> _pilotNumber;
    Engine::Ref<Engine::Image> _flag;

    BOOST_DESCRIBE_CLASS(PilotCardDisplayer, (UpgradableDataDisplayer<PilotData>),
                         (SimulateCardClick), (), (_pilotNumber, _flag))
};

}  // namespace Orvane
