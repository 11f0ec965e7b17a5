#pragma once

#include "engine/ui/Shape.h"
#include "game/competition/series/SerieCupDisplayer.h"
#include "game/competition/series/SerieNumberDisplayer.h"
#include "game/tables/competition/SerieData.h"

namespace Orvane {

/// A series' badge: its number in its colours, and the player's trophies there.
class SerieInfoDisplayer : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"SerieCupDisplayer", "Gradient"};

    void Load(const SerieData& serie);

    Engine::Ref<Orvane::SerieNumberDisplayer> SerieNumberDisplayer;
    Engine::Ref<Orvane::SerieCupDisplayer> SerieCupDisplayer;
    Engine::Ref<Engine::Shape> Gradient;

private:
    BOOST_DESCRIBE_CLASS(SerieInfoDisplayer, (Component),
                         (SerieNumberDisplayer, SerieCupDisplayer, Gradient), (), ())
};

}  // namespace Orvane
