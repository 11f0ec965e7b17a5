/*
 * Shows one circuit by its country, flag, name and background picture, and sets the country's name
 * again whenever the language changes.
 */
#include "game/competition/series/SerieTrackAdditionDisplayer.h"

#include "engine/assets/Localisation.h"
#include "engine/scene/Register.h"
#include "game/core/text/CountryHelper.h"

namespace Orvane {

REGISTER_COMPONENT(SerieTrackAdditionDisplayer);

Engine::Task<> SerieTrackAdditionDisplayer::Load(std::shared_ptr<TrackData> track) {
    // Holds a copy of the country, because the handler still runs after Load and its parameter are
    // gone.
    const auto showCountry = [this, country = track->Country](const auto&...) {
        _countryName->SetText(CountryHelper::GetLocalizedName(country));
    };
    Engine::Localisation::LocaleSelected().Add(*this, showCountry);
    showCountry();
    _countryImage->SetSprite(CountryHelper::GetFlag(track->Country));
    _trackName->SetKey(track->NameKey);
    const Engine::Share<Engine::Picture> picture = co_await track->GetBackground();
    // Tested after the wait, as the image may have gone meanwhile.
    if (_additionImage) _additionImage->SetSprite(picture);
}

}  // namespace Orvane
