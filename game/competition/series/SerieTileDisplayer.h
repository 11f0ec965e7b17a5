#pragma once

#include <functional>

#include "engine/scene/Template.h"
#include "game/competition/series/SerieInfoDisplayer.h"
#include "game/competition/series/SerieProgressDisplayer.h"
#include "game/competition/series/SerieTrophyDisplayer.h"
#include "game/competition/track/TrackDisplayer.h"

namespace Orvane {

/// A series to choose: where the next duel is, what it costs and what there is to win. A locked one
/// says what it takes, and what it will bring.
class SerieTileDisplayer : public Engine::Component {
public:
    Engine::Task<> Load(std::shared_ptr<SerieData> serie);
    void SetupEntryButton(std::function<void()> onEnter, std::function<void()> onCantPay);
    /// The button has been tapped.
    void Enter() const;

    const std::shared_ptr<SerieData>& Serie() const { return _serieData; }
    bool IsUnlocked() const { return _isUnlocked; }
    /// That it announces for the next duel, which keeps it.
    WeatherType Weather() const { return _weather; }

private:
    void ShowProgress();
    void LoadTexts();
    void RefreshEntryButton();
    Engine::Task<> ShowLock();
    Engine::Task<> ShowTrack();

    Engine::Ref<TrackDisplayer> _trackDisplayer;
    Engine::Ref<Engine::Label> _recommendedTeamRangeText;
    Engine::Ref<SerieInfoDisplayer> _serieInfoDisplayer;
    Engine::Ref<Engine::LocalizedText> _serieNameText;
    Engine::Ref<SerieProgressDisplayer> _serieProgressDisplayer;  // its step of the ladder
    Engine::Ref<Engine::Label> _currencyRewardText;
    Engine::Ref<SerieTrophyDisplayer> _serieTrophyDisplayer;
    Engine::Ref<Engine::Object> _additionsParent;
    Engine::Share<Engine::Template> _trackAddition;
    Engine::Ref<Engine::LocalizedText> _entryCostText;
    Engine::Ref<Engine::LocalizedText> _trophyUnlockText;
    Engine::Ref<Engine::Object> _trophyRewardInfos;
    Engine::Ref<Engine::Object> _unlockPreview;
    Engine::Ref<Engine::Object> _lockedPreview;
    Engine::Ref<Engine::Image> _trackBackground;

    std::shared_ptr<SerieData> _serieData;
    WeatherType _weather = WeatherType::SUNNY;
    bool _isUnlocked = false;
    bool _canEnterSerie = false;
    std::function<void()> _onEnterCallback;
    std::function<void()> _onCantPayCallback;

    BOOST_DESCRIBE_CLASS(SerieTileDisplayer, (Component), (Enter), (),
                         (_trackDisplayer, _recommendedTeamRangeText, _serieInfoDisplayer,
                          _serieNameText, _serieProgressDisplayer, _currencyRewardText,
                          _serieTrophyDisplayer, _additionsParent, _trackAddition, _entryCostText,
                          _trophyUnlockText, _trophyRewardInfos, _unlockPreview, _lockedPreview,
                          _trackBackground))
};

}  // namespace Orvane
