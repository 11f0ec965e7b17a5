#pragma once

#include "engine/ui/Shape.h"
#include "game/tables/competition/SeasonData.h"

namespace Orvane::Season {

/// An area in a season's colours.
class SeasonGradientDisplayer : public Engine::Component {
public:
    void SetGradient(const SeasonData& season);

private:
    Engine::Ref<Engine::Shape> _seasonGradient;

    BOOST_DESCRIBE_CLASS(SeasonGradientDisplayer, (Component), (), (), (_seasonGradient))
};

/// In those of the present one.
class CurrentSeasonGradientDisplayer final : public SeasonGradientDisplayer {
public:
    void OnStarted() override;

private:
    void Show();

    BOOST_DESCRIBE_CLASS(CurrentSeasonGradientDisplayer, (SeasonGradientDisplayer), (), (), ())
};

}  // namespace Orvane::Season
