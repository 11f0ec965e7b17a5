/*
 * Declares the small card of one circuit, which a single call of Load fills.
 */
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/tables/circuits/TrackData.h"

namespace Orvane {

/// A circuit that a series brings.
class SerieTrackAdditionDisplayer : public Engine::Component {
public:
    // Texts and flag are set before the picture is awaited, so a slow picture doesn't hold them
    // back.
    Engine::Task<> Load(std::shared_ptr<TrackData> track);

private:
    Engine::Ref<Engine::Image> _additionImage;
    // Takes a finished name instead of a key, so Load must set it again for another language.
    Engine::Ref<Engine::Label> _countryName;
    Engine::Ref<Engine::Image> _countryImage;
    Engine::Ref<Engine::LocalizedText> _trackName;

    BOOST_DESCRIBE_CLASS(SerieTrackAdditionDisplayer, (Component), (), (),
                         (_additionImage, _countryName, _countryImage, _trackName))
};

}  // namespace Orvane
