#pragma once

#include "engine/base/Latest.h"
#include "engine/ui/Image.h"
#include "game/competition/track/TrackStressInfosDisplayer.h"
#include "game/competition/track/TrackWeatherInfoDisplayer.h"
#include "game/tables/circuits/TrackData.h"

namespace Orvane {

/// A circuit's card: where it is, how it runs, and what the weather is like. Each part is there if
/// the card has a place for it: small ones have name, country and flag alone.
class TrackDisplayer : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"TrackNameText",
                                                    "TrackCountryText",
                                                    "TrackNameTagText",
                                                    "TrackLengthText",
                                                    "TrackFlagImage",
                                                    "TrackPathImage",
                                                    "TrackBackgroundImage",
                                                    "TrackWeatherInfoDisplayer",
                                                    "TrackStressInfosDisplayer"};

    void OnCreated() override;
    Engine::Task<> Load(std::shared_ptr<TrackData> track, WeatherType weather);

private:
    void ShowTexts();

    Engine::Ref<Engine::LocalizedText> _trackNameText;
    Engine::Ref<Engine::Label> _trackCountryText;
    Engine::Ref<Engine::Label> _trackNameTagText;  // "#PortugalGP"
    Engine::Ref<Engine::Label> _trackLengthText;
    Engine::Ref<Engine::Image> _trackFlagImage;
    Engine::Ref<Engine::Image> _trackPathImage;
    Engine::Ref<Engine::Image> _trackBackgroundImage;  // a race there
    Engine::Ref<TrackStressInfosDisplayer> _trackStressInfosDisplayer;
    Engine::Ref<TrackWeatherInfoDisplayer> _trackWeatherInfoDisplayer;
    std::shared_ptr<TrackData> _track;
    Engine::Latest _loading{*this};

    BOOST_DESCRIBE_CLASS(TrackDisplayer, (Component), (), (),
                         (_trackNameText, _trackCountryText, _trackNameTagText, _trackLengthText,
                          _trackFlagImage, _trackPathImage, _trackBackgroundImage,
                          _trackStressInfosDisplayer, _trackWeatherInfoDisplayer))
};

}  // namespace Orvane
