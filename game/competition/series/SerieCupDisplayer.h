#pragma once

#include <cstdint>

#include "engine/ui/Label.h"

namespace Orvane {

/// How many of a series' trophies the player has: "40/100".
class SerieCupDisplayer : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"CurrentTrophyText"};

    void Load(std::uint16_t serieID);

private:
    Engine::Ref<Engine::Label> _currentTrophyText;

    BOOST_DESCRIBE_CLASS(SerieCupDisplayer, (Component), (), (), (_currentTrophyText))
};

}  // namespace Orvane
