#pragma once

#include "engine/base/Latest.h"
#include "engine/scene/Object.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/tables/economy/Reward.h"

namespace Orvane::RewardSystem::UI {

/// Shows a reward in few lines, where there is no room for a card. Of two rewards the newer shows.
class RewardDisplayer : public Engine::Component {
public:
    void OnStarted() override;
    Engine::Task<> Load(std::shared_ptr<RewardSystem::Reward> reward);
    /// None before the first one.
    const std::shared_ptr<RewardSystem::Reward>& Reward() const { return _reward; }

protected:
    virtual void Show(const RewardSystem::Reward& reward, const RewardInfo& info) = 0;

private:
    std::shared_ptr<RewardSystem::Reward> _reward;
    std::uint32_t _amount = 0;  // that is shown
    Engine::Latest _loading{*this};

    BOOST_DESCRIBE_CLASS(RewardDisplayer, (Component), (), (), ())
};

/// An icon, and how much.
class SimpleRewardDisplayer final : public RewardDisplayer {
public:
    static constexpr std::string_view Optional[] = {"IconImage", "TextComponent"};

    Engine::Ref<Engine::Image> IconImage;
    Engine::Ref<Engine::Label> TextComponent;

protected:
    void Show(const RewardSystem::Reward& reward, const RewardInfo& info) override;

private:
    BOOST_DESCRIBE_CLASS(SimpleRewardDisplayer, (RewardDisplayer), (IconImage, TextComponent), (),
                         ())
};

/// With its name. Packs have a picture of their own size.
class CompleteRewardDisplayer final : public RewardDisplayer {
public:
    static constexpr std::string_view Optional[] = {"BoosterImage", "AmountText", "NameText"};

    Engine::Ref<Engine::Image> IconImage;
    Engine::Ref<Engine::Image> BoosterImage;
    Engine::Ref<Engine::Label> AmountText;
    Engine::Ref<Engine::Label> NameText;

protected:
    void Show(const RewardSystem::Reward& reward, const RewardInfo& info) override;

private:
    BOOST_DESCRIBE_CLASS(CompleteRewardDisplayer, (RewardDisplayer),
                         (IconImage, BoosterImage, AmountText, NameText), (), ())
};

}  // namespace Orvane::RewardSystem::UI
