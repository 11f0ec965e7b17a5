#pragma once

#include "engine/scene/Template.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Shape.h"
#include "game/competition/series/OnSerieWelcomePopupRequested.h"
#include "game/ui/popups/Popup.h"

namespace Orvane {

/// Greets the player in a series that he has just reached, and shows what is new there.
class SerieWelcomePopup : public Popup {
public:
    void OnCreated() override;
    /// For the popup's button. Only then has the player discovered the series: whoever leaves the
    /// game before is welcomed again.
    void CloseWelcomePopup();

private:
    void Welcome(const OnSerieWelcomePopupRequested& request);
    Engine::Task<> Close();

    Engine::Ref<Engine::Object> _additionsParent;
    Engine::Share<Engine::Template> _trackAddition;
    Engine::Ref<Engine::LocalizedText> _serieText;
    Engine::Ref<Engine::Shape> _serieTextBackgroundGradient;
    Engine::Ref<Engine::Shape> _popupBackgroundGradient;  // runs into the series' light colour
    Engine::Ref<Engine::LocalizedText> _serieDesc;

    std::uint16_t _serieID = 0;

    BOOST_DESCRIBE_CLASS(SerieWelcomePopup, (Popup), (CloseWelcomePopup), (),
                         (_additionsParent, _trackAddition, _serieText,
                          _serieTextBackgroundGradient, _popupBackgroundGradient, _serieDesc))
};

}  // namespace Orvane
