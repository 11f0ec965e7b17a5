#pragma once

#include "engine/animation/Animator.h"
#include "engine/scene/Template.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Shape.h"
#include "game/competition/series/OnSerieWelcomePopupRequested.h"

namespace Orvane {

/// Greets the player in a series that he has just reached, and shows what is new there.
class SerieWelcomePopup : public Engine::Component {
public:
    void OnCreated() override;
    /// For the popup's button.
    void CloseWelcomePopup();

private:
    void Open(const OnSerieWelcomePopupRequested& request);
    Engine::Task<> Close();

    Engine::Ref<Engine::Animator> _popupAnimator;  // on the popup; plays "Open" and "Close"
    Engine::Ref<Engine::Object> _additionsParent;
    Engine::Share<Engine::Template> _trackAddition;
    Engine::Ref<Engine::LocalizedText> _serieText;
    Engine::Ref<Engine::Shape> _serieTextBackgroundGradient;
    Engine::Ref<Engine::Shape> _popupBackgroundGradient;  // runs into the series' light colour
    Engine::Ref<Engine::LocalizedText> _serieDesc;

    std::uint16_t _serieID = 0;  // 0 while it is closed

    BOOST_DESCRIBE_CLASS(SerieWelcomePopup, (Component), (CloseWelcomePopup), (),
                         (_popupAnimator, _additionsParent, _trackAddition, _serieText,
                          _serieTextBackgroundGradient, _popupBackgroundGradient, _serieDesc))
};

}  // namespace Orvane
