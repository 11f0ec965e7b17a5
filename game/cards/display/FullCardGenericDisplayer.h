#pragma once

#include "game/cards/display/CardExperienceDisplayer.h"
#include "game/cards/display/IRewardDisplayer.h"

namespace Orvane {

/// A frame around any card that levels up, with a bar of copies of its own.
class FullCardGenericDisplayer final : public Engine::Component {
public:
    void OnCreated() override;
    /// Takes the card in, as large as it fits.
    template <class TCard>
    void LoadRewardDisplayer(TCard& cardDisplayer) {
        TakeIn(cardDisplayer.Transform());
        cardDisplayer.SetExperienceDisplayer(_experienceDisplayer.Get());
    }
    CardExperienceDisplayer& ExperienceDisplayer() const { return *_experienceDisplayer; }

private:
    void TakeIn(Engine::RectTransform& card);

    Engine::Ref<Engine::Object> _cardDisplayerContainer;
    Engine::Ref<CardExperienceDisplayer> _experienceDisplayer;

    BOOST_DESCRIBE_CLASS(FullCardGenericDisplayer, (Component), (), (),
                         (_cardDisplayerContainer, _experienceDisplayer))
};

}  // namespace Orvane
