#pragma once

#include "game/menu/onboarding/OnboardingChecker.h"
#include "game/menu/onboarding/OnboardingSequencer.h"
#include "game/records/inventory/IBoosterDeliveryService.h"
#include "game/tables/cards/PilotData.h"
#include "game/ui/pages/MainMenuScene.h"

namespace Orvane {

/// Leads a new player from his first race online: through his first pack and a first upgrade. Each
/// step opens the place that it needs, wherever the player has been meanwhile.
class GarageGuide final : public Engine::Component {
public:
    void OnCreated() override;
    void OnFrame() override;
    /// Once the menu is there.
    void Begin();
    /// A tap on what the engineer says of the first pack.
    void OpenPack();

private:
    void GivePack();
    void FinishPacks();
    void ShowRider();
    void FrameCard();
    void OpenRider();
    void UpgradeRider();

    Engine::Ref<OnboardingSequencer> _sequencer;
    Engine::Ref<OnboardingChecker> _packOverlay;
    Engine::Ref<OnboardingStepAsset> _packStep;
    Engine::Ref<OnboardingStepAsset> _riderStep;
    Engine::Ref<OnboardingStepAsset> _upgradeStep;
    Engine::Share<Boosters::BoosterBlockerToken> _blocker;  // until a step lets packs come
    bool _isLookingForCard = false;
    bool _hasChangedPage = false;

    BOOST_DESCRIBE_CLASS(GarageGuide, (Component), (Begin, OpenPack), (),
                         (_sequencer, _packOverlay, _packStep, _riderStep, _upgradeStep))
};

}  // namespace Orvane
