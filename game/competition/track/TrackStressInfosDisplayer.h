#pragma once

#include "engine/ui/LocalizedText.h"
#include "engine/ui/Shape.h"
#include "game/tables/circuits/TrackData.h"

namespace Orvane {

/// How hard a circuit is on tyres: a row of bars and a word for accelerating, which wears the rear
/// one, and for braking.
class TrackStressInfosDisplayer : public Engine::Component {
public:
    void Load(const TrackData& track);

private:
    using Bars = std::vector<Engine::Ref<Engine::Shape>>;  // from the mildest step on

    void Show(const Bars& bars, Engine::LocalizedText& word, IntensityLevel level) const;

    Bars _accelerationLevel;
    Bars _brakingLevel;
    Engine::Ref<Engine::LocalizedText> _accelerationText;
    Engine::Ref<Engine::LocalizedText> _brakingText;
    Engine::Color _defaultColor{1, 1, 1, 1};
    Engine::Color _activeColor{1, 0, 0, 1};

    BOOST_DESCRIBE_CLASS(TrackStressInfosDisplayer, (Component), (), (),
                         (_accelerationLevel, _brakingLevel, _accelerationText, _brakingText,
                          _defaultColor, _activeColor))
};

}  // namespace Orvane
