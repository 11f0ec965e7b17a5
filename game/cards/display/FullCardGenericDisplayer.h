#pragma once

#include "game/cards/display/CardExperienceDisplayer.h"
#include "game/cards/display/IRewardDisplayer.h"

namespace Orvane {

/// A frame around any card. One that levels up has its bar of copies there, where it is larger.
class FullCardGenericDisplayer final : public Engine::Component {
public:
    void OnCreated() override;
    /// Takes the card in, as large as it fits.
    void LoadRewardDisplayer(RewardSystem::IRewardDisplayer& cardDisplayer);
    CardExperienceDisplayer& ExperienceDisplayer() const { return *_experienceDisplayer; }

private:
    Engine::Ref<Engine::Object> _cardDisplayerContainer;
    Engine::Ref<CardExperienceDisplayer> _experienceDisplayer;

    BOOST_DESCRIBE_CLASS(FullCardGenericDisplayer, (Component), (), (),
                         (_cardDisplayerContainer, _experienceDisplayer))
};

}  // namespace Orvane
