/*
 * Fills a circuit's card with whatever parts it has. Load sets texts, flag, stress and weather
 * first, then awaits the path picture and after it the background. A newer Load outdates the run
 * of an older one, so late pictures of the former circuit are dropped.
 */
#include "game/competition/track/TrackDisplayer.h"

#include <string>

#include "engine/assets/Localisation.h"
#include "engine/scene/Register.h"
#include "game/core/text/CountryHelper.h"
#include "game/core/utils/IntExtensions.h"

namespace Orvane {

REGISTER_COMPONENT(TrackDisplayer);

void TrackDisplayer::OnCreated() {
    Engine::Localisation::LocaleSelected().Add(*this, [this](const auto&) {
        // The language may change before the first Load, when there is no track to show yet.
        if (_track) ShowTexts();
    });
}

Engine::Task<> TrackDisplayer::Load(std::shared_ptr<TrackData> track, WeatherType weather) {
    const auto run = _loading.Begin();
    _track = track;
    ShowTexts();
    if (_trackFlagImage) _trackFlagImage->SetSprite(CountryHelper::GetFlag(track->Country));
    if (_trackStressInfosDisplayer) _trackStressInfosDisplayer->Load(*track);
    if (_trackWeatherInfoDisplayer) {
        _trackWeatherInfoDisplayer->SetWeatherType(weather);
        // Without conditions for this weather, the temperature text stays as it was.
        if (const WeatherData* conditions = track->WeatherDatas.Find(weather))
            _trackWeatherInfoDisplayer->SetTemperature(conditions->StartTemp);
    }
    if (_trackPathImage) {
        const Engine::Share<Engine::Picture> path = co_await track->GetTrackPathSprite();
        if (run.IsOutdated()) co_return;
        // Tested again because the image may have gone during the wait, even if the run is still
        // the latest.
        if (_trackPathImage) _trackPathImage->SetSprite(path);
    }
    if (!_trackBackgroundImage) co_return;
    const Engine::Share<Engine::Picture> background = co_await track->GetBackground();
    if (!run.IsOutdated() && _trackBackgroundImage) _trackBackgroundImage->SetSprite(background);
}

void TrackDisplayer::ShowTexts() {
    const TrackData& track = *_track;
    const std::string country = CountryHelper::GetLocalizedName(track.Country);
    if (_trackNameText) _trackNameText->SetKey(track.NameKey);
    if (_trackCountryText) _trackCountryText->SetText(country);
    if (_trackNameTagText) {
        std::string tag = "#" + country + "GP";
        // Takes out the spaces, so that the tag stays one word: "South Africa" becomes
        // "#SouthAfricaGP". Other signs, such as hyphens, remain.
        std::erase(tag, ' ');
        _trackNameTagText->SetText(tag);
    }
    if (_trackLengthText)
        _trackLengthText->SetText(Utils::ToKilometersString(float(track.LengthMeters)));
}

}  // namespace Orvane
