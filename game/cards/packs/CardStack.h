#pragma once

#include <vector>

#include "engine/assets/Event.h"
#include "game/cards/display/CardVisualHelper.h"
#include "game/cards/packs/CardParticlePlayer.h"
#include "game/cards/packs/PackCard.h"
#include "game/cards/packs/PackMouth.h"
#include "game/cards/packs/RevealLight.h"
#include "game/services/sound/SoundHolder.h"

namespace Orvane::Boosters {

/// How cards of a rarity are turned.
struct RaritySettings {
    Utils::Sound::SoundSettings SoundSettings;  // as long as pause and turn
    Engine::Share<Engine::Template> OnStartRevealEffectPlayer;
    Engine::Share<Engine::Template> OnRevealedEffectPlayer;

    BOOST_DESCRIBE_CLASS(RaritySettings, (),
                         (SoundSettings, OnStartRevealEffectPlayer, OnRevealedEffectPlayer), (), ())
};

/// The cards of an opened pack, one on the other with their backs up. The pack's first reward lies
/// on top.
class CardStack final : public Engine::Component {
public:
    using Cards = std::vector<Engine::Ref<PackCard>>;

    /// A reward that can't be shown is logged and has no card.
    Engine::Task<> Build(RewardSystem::Rewards rewards, std::string inventorySnapshotKey);
    bool IsEmpty() const { return _cards.empty(); }

    /// The first card comes up with its back to the player.
    void RiseOutOf(Engine::MeshRenderer& bag);
    /// Throws off the card that lies face up, and turns the next one.
    void RevealNext();
    bool IsRevealing() const { return _reveal.IsRunning(); }
    /// The last card has left.
    Engine::Event<> OnAllRevealed;

    /// Ends whatever moves, and gives all cards away: the pack's last one first.
    Cards TakeCards();
    void Clear();

private:
    PackCard* CardAt(int index) const;
    void ShowRemaining(int count);
    void ThrowOff(PackCard& card);
    void Turn(PackCard& card);
    void OnTurned(PackCard& card);
    void HideFacts();
    void PlayEffect(const Engine::Share<Engine::Template>& effect, PackCard& card);
    void EndEffect();
    void StopSound();
    const RaritySettings& SettingsFor(Rarity rarity) const;

    Engine::Share<RewardSystem::RewardHelper> _cardHelper;
    Engine::Share<CardVisualHelper> _looks;
    Engine::Share<Engine::Template> _card;
    Engine::Ref<Engine::Object> _cardsParent;
    Engine::Ref<PackMouth> _mouth;
    Engine::Ref<RevealLight> _light;
    Engine::Ref<Engine::Label> _remainingCardsCount;
    Engine::Ref<Engine::Label> _duplicateCardsCount;
    Engine::Ref<Engine::Object> _newCardIndicator;
    RaritySettings _commonRaritySettings;
    RaritySettings _rareRaritySettings;
    RaritySettings _epicRaritySettings;
    RaritySettings _legendaryRaritySettings;

    Cards _cards;              // the uppermost last
    int _rewardIndex = 0;      // of the card that lies face up; counts down
    std::string _snapshotKey;  // of the inventory before the pack was opened
    Engine::Tween _rise;
    Engine::Tween _reveal;
    std::vector<Engine::Tween> _activeTweens;
    Engine::Ref<CardParticlePlayer> _currentRevealEffect;
    Engine::Ref<Sound::SoundHolder> _sound;
    int _soundNumber = 0;

    BOOST_DESCRIBE_CLASS(CardStack, (Component), (OnAllRevealed), (),
                         (_cardHelper, _looks, _card, _cardsParent, _mouth, _light,
                          _remainingCardsCount, _duplicateCardsCount, _newCardIndicator,
                          _commonRaritySettings, _rareRaritySettings, _epicRaritySettings,
                          _legendaryRaritySettings))
};

}  // namespace Orvane::Boosters
