/*
 * Stacks a pack's rewards as cards with their backs up and turns them one after the other. Build
 * comes first; RiseOutOf may then lift the top card out of the bag, and each RevealNext throws off
 * the card that lies open and turns the one below it. All of them share an index that counts down
 * through the cards. TakeCards can break in at any point: it stops what moves and hands the cards
 * over.
 */
#include "game/cards/packs/CardStack.h"

#include <ranges>

#include "engine/animation/Tweens.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/utils/TweenExtensions.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/services/sound/ISoundService.h"

namespace Orvane::Boosters {

namespace Tweens = Engine::Tweens;

REGISTER_COMPONENT(CardStack);

Engine::Task<> CardStack::Build(RewardSystem::Rewards rewards, std::string inventorySnapshotKey) {
    constexpr std::string_view Failure = "Error loading booster reward displayers: ";
    Clear();
    _snapshotKey = std::move(inventorySnapshotKey);
    const auto before = Record<Inventory>().GetInventoryData(_snapshotKey);
    std::vector<Engine::Task<>> loads;
    // Reversed, so that the first reward is copied last and lies on top: rewards A, B, C become
    // the cards C, B, A.
    for (const auto& reward : rewards | std::views::reverse) {
        PackCard& card = _card->Copy<PackCard>(*_cardsParent);
        try {
            // The tasks are collected here and awaited after the loop, when the whole stack is in
            // place. A reward that throws already here loses its card.
            loads.push_back(card.Load(_cardHelper, reward, CardFacts::Of(*reward, *before)));
        } catch (const std::exception& error) {
            Engine::Log::Error(std::string(Failure) + error.what());
            card.GetObject().Destroy();
            continue;
        }
        // Half a turn shows the back, and scale 0 keeps the card unseen until it rises or is
        // turned.
        card.GetObject().SetLocalRotation(Engine::Quaternion::Euler(0, 180, 0));
        card.GetObject().SetLocalScale({});
        _cards.emplace_back(&card);
    }
    // One above the top card, as none lies open yet. With 3 cards it is 3, and the first
    // RevealNext takes it to 2, the top one.
    _rewardIndex = static_cast<int>(_cards.size());
    ShowRemaining(_rewardIndex + 1);
    for (const Engine::Task<>& load : loads) {
        try {
            co_await load;
        } catch (const std::exception& error) {
            Engine::Log::Error(std::string(Failure) + error.what());
        }
    }
    // Only after the loads, because the bar is looked up below the loaded face.
    for (const auto& card : _cards)
        card->HoldCopies(_snapshotKey);
}

// Null outside the stack. RevealNext relies on this before the first card and after the last.
PackCard* CardStack::CardAt(int index) const {
    return index >= 0 && std::cmp_less(index, _cards.size())
               ? _cards[static_cast<std::size_t>(index)].Get()
               : nullptr;
}

void CardStack::ShowRemaining(int count) {
    _remainingCardsCount->SetText(std::to_string(count));
}

void CardStack::RiseOutOf(Engine::MeshRenderer& bag) {
    constexpr float Seconds = 0.4f;  // as long as the bag sinks
    // The index is still one above the top card here, so this must run before the first
    // RevealNext.
    const PackCard* const first = CardAt(_rewardIndex - 1);
    if (!first) return;
    _mouth->Follow(bag);
    // From 0.72 of its size and 110 units down to full size in its place; at a share of 0.5 it has
    // a scale of 0.86 and lies 55 units down.
    const auto rise = [card = Engine::Ref(&first->GetObject())](float share) {
        // Inside, the bag hides it.
        constexpr float Depth = 110;  // canvas units
        constexpr float Size = 0.72f;
        if (!card) return;
        card->SetLocalScale(Engine::Vector3::One * (Size + (1 - Size) * share));
        Engine::RectTransform::Of(*card).SetAnchoredPosition({0, Depth * (share - 1)});
    };
    _rise = Tweens::Change(*this, 0.0f, 1.0f, Seconds, rise, {.Ease = Engine::Ease::InOutQuad});
}

void CardStack::RevealNext() {
    // An early tap may find the card still rising. It has to reach its final place before it
    // turns.
    _rise.Complete();
    HideFacts();
    PackCard* const shown = CardAt(_rewardIndex);
    // Stops at -1, which means that no card is left to turn. ThrowOff looks for this value when
    // its card has gone.
    if (_rewardIndex >= 0) --_rewardIndex;
    if (shown) ThrowOff(*shown);
    if (PackCard* const next = CardAt(_rewardIndex)) Turn(*next);
}

void CardStack::ThrowOff(PackCard& card) {
    constexpr float Seconds = 0.4f;
    EndEffect();
    _light->Fade();
    const float side = Engine::Random::Shared().Float(0, 1) > 0.5f ? 1 : -1;
    Engine::Object& object = card.GetObject();
    // The card tilts to one side while it drifts to the other: side 1 turns it by 20 degrees and
    // moves it 5 to the left.
    _activeTweens.push_back(Tweens::TurnTo(object, {0, 0, 20 * side}, Seconds));
    _activeTweens.push_back(Tweens::MoveBy(object, {-5 * side, -1, 0}, Seconds,
                                           {.Owner = this, .OnCompleted = [this, &object] {
                                                object.SetActive(false);
                                                // Raised by a card that leaves, so a stack without
                                                // cards doesn't raise it.
                                                if (_rewardIndex < 0) OnAllRevealed.Raise();
                                            }}));
}

void CardStack::Turn(PackCard& card) {
    // The card that is turning still counts: the last one, at index 0, shows 1.
    ShowRemaining(_rewardIndex + 1);
    const Rarity rarity = card.Facts().Rarity;
    const RaritySettings& settings = SettingsFor(rarity);
    if (const auto sounds = Service::ServiceLocator::Current().Get<Sound::ISoundService>()) {
        _sound = sounds->Play2DSound(settings.SoundSettings);
        // Kept so that StopSound can tell this sound from a later one in the same holder.
        if (_sound) _soundNumber = _sound->PlayNumber();
    }
    _light->Gather();
    PlayEffect(settings.OnStartRevealEffectPlayer, card);
    // The callback holds a reference to the card. LieDown kills the sequence before TakeCards
    // gives the card away.
    _reveal = card.Turner().Reveal(rarity, [this, &card] { OnTurned(card); });
}

void CardStack::OnTurned(PackCard& card) {
    const CardFacts& facts = card.Facts();
    const Engine::Gradient* const colors = _looks->GetGradientForRarity(facts.Rarity);
    _light->Burst(colors ? colors->At(0) : Engine::Color());
    PlayEffect(SettingsFor(facts.Rarity).OnRevealedEffectPlayer, card);
    // Build has held the bar at the old number; now that the face is seen, it may run.
    card.CountCopies(_snapshotKey);
    if (facts.Copies > 0) _duplicateCardsCount->SetText(PackCard::CopiesText(facts.Copies));
    _newCardIndicator->SetActive(facts.IsNew);
    if (facts.IsNew) Tweens::PunchScale(*_newCardIndicator, Engine::Vector3::One * 0.1f, 0.25f);
}

void CardStack::HideFacts() {
    _newCardIndicator->SetActive(false);
    _duplicateCardsCount->SetText("");
}

void CardStack::PlayEffect(const Engine::Share<Engine::Template>& effect, PackCard& card) {
    // One effect at a time: the one of the finished turn ends the one of its start, even where the
    // rarity has none to follow.
    EndEffect();
    if (!effect) return;
    _currentRevealEffect = &effect->Copy<CardParticlePlayer>(card.GetObject());
    _currentRevealEffect->GetObject().MoveFirst();  // it comes from behind the card
    _currentRevealEffect->PlayParticleEffect();
}

void CardStack::EndEffect() {
    if (_currentRevealEffect) _currentRevealEffect->GetObject().Destroy();
}

void CardStack::StopSound() {
    // The holder may play somebody else's sound by now.
    if (_sound && _sound->PlayNumber() == _soundNumber) _sound->Release();
    _sound = nullptr;
}

CardStack::Cards CardStack::TakeCards() {
    // No card lies open or waits any more, so a RevealNext after this turns nothing.
    _rewardIndex = -1;
    HideFacts();
    EndEffect();
    StopSound();
    _light->Fade();
    _rise.Complete();
    Utils::ClearTweens(_activeTweens);
    for (const auto& card : _cards)
        card->LieDown();
    // Leaves the stack empty, so a later Clear can't destroy cards that now belong to the caller.
    return std::exchange(_cards, {});
}

void CardStack::Clear() {
    for (const auto& card : TakeCards())
        card->GetObject().Destroy();
}

const RaritySettings& CardStack::SettingsFor(Rarity rarity) const {
    switch (rarity) {
        case Rarity::RARE:
            return _rareRaritySettings;
        case Rarity::EPIC:
            return _epicRaritySettings;
        case Rarity::LEGENDARY:
            return _legendaryRaritySettings;
        // Any other rarity is turned as a common one.
        default:
            return _commonRaritySettings;
    }
}

}  // namespace Orvane::Boosters
