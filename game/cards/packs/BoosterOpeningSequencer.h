#pragma once

#include "engine/ui/LocalizedText.h"
#include "game/cards/packs/BoosterDisplayer.h"
#include "game/cards/packs/BoosterUpgradeChanceDisplayer.h"
#include "game/cards/packs/PackSummary.h"
#include "game/records/inventory/IBoosterDeliveryService.h"
#include "game/rewards/boosters/Booster.h"

namespace Orvane::Boosters {

enum class OpeningState { UPGRADE, OPENING, REVEALING, SUMMARY, FINISHED };

/// Opens one pack at a time, a step at each tap: tries to make a better one of it, opens it, turns
/// its cards, and shows them all together. What is in the pack belongs to the player before the
/// first card turns.
class BoosterOpeningSequencer final : public Engine::Component {
public:
    static constexpr const char* INVENTORY_SNAPSHOT_KEY = "BoosterOpeningSequence";

    /// Once, when the page is set up.
    void Initialize();
    void OnDestroyed() override;

    Engine::Task<> StartSequence(Engine::Share<Booster> booster);
    /// A tap on the page. It doesn't count while a pack loads or something moves that matters.
    void Next();
    void OnBoosterInfoClicked();
    /// Only while cards are being turned.
    void SkipToResults();
    /// Somebody else needs the screen. A pack that isn't open yet waits again.
    void Abandon();

    OpeningState CurrentState() const { return _currentState; }
    /// Something moves or loads, and taps don't count.
    bool IsHeld() const { return _heldBy > 0; }
    /// None between two packs.
    const Engine::Share<Booster>& CurrentBooster() const { return _currentBooster; }
    Engine::Event<> OnBoosterOpeningComplete;

private:
    Engine::Task<> SpawnBooster(Engine::Share<Booster> booster);
    Engine::Task<> LoadNextMaterial(Engine::Share<Booster> booster);
    static Engine::Task<Engine::Share<Engine::Material>> LoadMaterial(
        std::shared_ptr<const BoosterData> data);
    /// Taps don't count until the step has ended.
    Engine::Task<> HoldTaps(Engine::Task<> step);

    void TryUpgrade();
    void Upgrade();
    Engine::Task<> ReplaceBooster(Engine::Share<Booster> better);
    Engine::Task<> OpenBooster();
    void BookContent();
    void ShowSummary();
    void Finish();
    /// The pack in hand, unless it has been opened. False when there is none.
    bool PutBack();

    void SetState(OpeningState state);
    void ClearSnapshot();

    Engine::Share<Engine::Template> _booster;
    Engine::Ref<Engine::Object> _boosterParent;
    Engine::Ref<BoosterUpgradeChanceDisplayer> _upgradeChanceDisplayer;
    Engine::Ref<CardStack> _cards;
    Engine::Ref<PackSummary> _summary;
    Engine::Ref<Engine::LocalizedText> _leaguePerkText;
    Engine::Ref<Engine::LocalizedText> _serieText;  // while the pack is closed
    Engine::Ref<Engine::Object> _boosterInfoButton;
    Engine::Ref<Engine::Object> _contentUpgrade;
    Engine::Ref<Engine::Object> _contentOpen;
    Engine::Ref<Engine::Object> _contentOpening;
    Engine::Ref<Engine::Object> _contentSummary;
    Engine::Event<> _onTriedUpgradeBoosterFailure;
    Engine::Event<> _onTriedUpgradeBoosterSuccess;
    Engine::Event<> _onOpenedBooster;

    Engine::Share<IBoosterDeliveryService> _delivery;
    Engine::Share<Booster> _currentBooster;
    Engine::Ref<BoosterDisplayer> _currentBoosterDisplayer;
    Engine::Share<Engine::Material> _nextBoosterMaterial;  // loaded ahead
    OpeningState _currentState = OpeningState::FINISHED;
    int _heldBy = 0;  // steps during which taps don't count
    bool _isOnDropRatePopup = false;
    bool _hasSnapshot = false;

    BOOST_DESCRIBE_CLASS(BoosterOpeningSequencer, (Component),
                         (OnBoosterOpeningComplete, _onTriedUpgradeBoosterFailure,
                          _onTriedUpgradeBoosterSuccess, _onOpenedBooster, Next,
                          OnBoosterInfoClicked, SkipToResults),
                         (),
                         (_booster, _boosterParent, _upgradeChanceDisplayer, _cards, _summary,
                          _leaguePerkText, _serieText, _boosterInfoButton, _contentUpgrade,
                          _contentOpen, _contentOpening, _contentSummary))
};

}  // namespace Orvane::Boosters
