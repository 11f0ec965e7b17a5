/*
 * A component that shows a series' ID within a localised text, which must be set before Load.
 */
#pragma once

#include <cstdint>

#include "engine/ui/LocalizedText.h"

namespace Orvane {

/// "Series 3".
class SerieNumberDisplayer : public Engine::Component {
public:
    void Load(std::uint16_t serieID);

    Engine::Ref<Engine::LocalizedText> SerieText;

private:
    BOOST_DESCRIBE_CLASS(SerieNumberDisplayer, (Component), (SerieText), (), ())
};

}  // namespace Orvane
