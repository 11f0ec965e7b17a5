#pragma once

#include "game/competition/series/SeriesDisplayer.h"
#include "game/core/commands/CommandSequencer.h"
#include "game/ui/pages/MainMenuFadeCategoryChangedEvent.h"
#include "game/ui/pages/MainMenuFadeSceneManager.h"
#include "game/ui/scroll/MagneticScroll.h"

namespace Orvane {

/// The page on which the player picks the series of his next duel.
class SerieSelectionManager : public MainMenuFadeSceneManager {
public:
    /// For races that run by themselves: enters one of the player's series, without a fee.
    void AutoPickSerie();

protected:
    Engine::Task<> LoadPage() override;

private:
    void OnFadeCategoryChanged(const MainMenuFadeCategoryChangedEvent& event);
    void Welcome();
    void ScrollTo(std::uint16_t serieID);
    void TryEnterSerie(const std::shared_ptr<SerieData>& serie, WeatherType weather);
    void GoToMatchmaking();

    Engine::Ref<SeriesDisplayer> _seriesDisplayer;
    Engine::Ref<CommandSequencer> _matchmakingSequencer;
    Engine::Ref<MagneticScroll> _magneticScroll;

    SeriesDisplayer::Tiles _displayers;
    bool _isLeaving = false;  // further taps on a button change nothing

    BOOST_DESCRIBE_CLASS(SerieSelectionManager, (MainMenuFadeSceneManager), (AutoPickSerie), (),
                         (_seriesDisplayer, _matchmakingSequencer, _magneticScroll))
};

}  // namespace Orvane
