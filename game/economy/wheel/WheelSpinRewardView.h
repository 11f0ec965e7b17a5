#pragma once

#include "engine/animation/Tween.h"
#include "engine/assets/Event.h"
#include "engine/base/Latest.h"
#include "engine/physics/Contact.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/cards/display/CardVisualHelper.h"
#include "game/cards/display/RewardHelper.h"

namespace Orvane::WheelSpin {

/// A place on the wheel, with the card of what can be won there. It lights up while the bike points
/// at it.
class WheelSpinRewardView final : public Engine::Component, public Engine::ITriggerListener {
public:
    /// The bike has come by.
    Engine::Event<> OnPassed;

    void Bind(std::shared_ptr<RewardSystem::Reward> reward);
    /// All are bright before a spin, and only one while the bike turns.
    enum class Light { Bright, Lit, Dim };
    void SetLight(Light light);
    /// What was won rises in the light of its rarity.
    void Present();
    /// Makes room for the one that was won.
    void Withdraw();

    void OnTriggerEntered(Engine::Collider& other) override;
    void OnTriggerLeft(Engine::Collider& other) override;

private:
    /// With its amount, once it is loaded.
    Engine::Task<> ShowCard();
    void GrowTo(float scale, float height, float seconds);

    Engine::Ref<Engine::Object> _rewardTransform;  // the card with all that belongs to it
    Engine::Ref<Engine::Canvas> _canvas;
    Engine::Ref<Engine::Object> _rewardContainer;
    Engine::Share<RewardSystem::RewardHelper> _rewardDisplayerHelper;
    Engine::Share<CardVisualHelper> _looks;
    Engine::Ref<Engine::Label> _amount;
    Engine::Ref<Engine::Image> _glow;  // behind the card
    Engine::Ref<Engine::Object> _backgroundLocked;
    Engine::Ref<Engine::Object> _selectedState;
    float _valueScale = 1.25f;   // while it is lit
    float _valueHeight = 0.25f;  // m above its place, or the ground would cut it off
    float _presentedScale = 1.5f;
    float _presentedHeight = 2.65f;  // m above its place

    std::shared_ptr<RewardSystem::Reward> _reward;
    Engine::Latest _loading{*this};

    BOOST_DESCRIBE_CLASS(WheelSpinRewardView, (Component), (OnPassed), (),
                         (_rewardTransform, _canvas, _rewardContainer, _rewardDisplayerHelper,
                          _looks, _amount, _glow, _backgroundLocked, _selectedState, _valueScale,
                          _valueHeight, _presentedScale, _presentedHeight))
};

}  // namespace Orvane::WheelSpin
