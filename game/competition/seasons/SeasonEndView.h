#pragma once

#include "engine/animation/Animator.h"
#include "engine/scene/Template.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/Shape.h"
#include "game/competition/seasons/EndSeasonDetailEntry.h"
#include "game/records/competition/OnSeasonEndEvent.h"
#include "game/records/inventory/DeliveryHold.h"
#include "game/tables/economy/Reward.h"
#include "game/ui/pages/MenuMenuOnSceneVisibleEvent.h"

namespace Orvane::Season {

/// How the finished season went, and what it has brought. It comes again until the player has
/// claimed that. Packs wait until he has.
class SeasonEndView : public Engine::Component {
public:
    void OnCreated() override;
    void OnDestroyed() override;

    /// The one button: grants everything and closes.
    void GrantSeasonRewards();

private:
    void OnSeasonEnded(const OnSeasonEndEvent& event);
    Engine::Task<> Show(GameStateSystem::SeasonResultData result);
    void ShowSentence(const GameStateSystem::SeasonResultData& result);
    void ShowDetails(const GameStateSystem::SeasonResultData& result);
    EndSeasonDetailEntry& AddDetailEntry(std::string_view detailKey,
                                         EndSeasonDetailEntry::Value value);
    /// What the season has led to, and then its figures, one after another.
    void Celebrate(const GameStateSystem::SeasonResultData& result);
    void Hide();
    void Present(const RewardSystem::Rewards& rewards);

    enum class State { Closed, Loading, Open };

    Engine::Ref<Engine::Animator> _animator;  // "Open" and "Close"
    Engine::Ref<Engine::Shape> _seasonGradient;
    Engine::Ref<Engine::Label> _yearText;
    Engine::Ref<Engine::LocalizedText> _seasonText;
    Engine::Ref<Engine::Label> _seasonDate;
    Engine::Ref<Engine::Animator> _outcome;  // "Rise", "Stay" and "Fall"
    Engine::Ref<Engine::Image> _previousLeagueIcon;
    Engine::Ref<Engine::Image> _nextLeagueIcon;
    Engine::Ref<Engine::LocalizedText> _seasonEndText;
    Engine::Ref<Engine::Image> _previousSponsorImage;
    Engine::Ref<Engine::Object> _detailsContainer;
    Engine::Share<Engine::Template> _detailEntryTemplate;

    State _state = State::Closed;
    bool _shouldShowFooter = true;  // around the page below
    Boosters::DeliveryHold _packs;

    BOOST_DESCRIBE_CLASS(SeasonEndView, (Component), (GrantSeasonRewards), (),
                         (_animator, _seasonGradient, _yearText, _seasonText, _seasonDate, _outcome,
                          _previousLeagueIcon, _nextLeagueIcon, _seasonEndText,
                          _previousSponsorImage, _detailsContainer, _detailEntryTemplate))
};

}  // namespace Orvane::Season
