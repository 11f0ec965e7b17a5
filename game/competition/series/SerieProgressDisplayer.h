#pragma once

#include <cstdint>

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace Orvane {

/// One step of the ladder of series: from where it is open to where the next one is.
class SerieProgressDisplayer : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"CurrentTrophyText"};

    /// Steps stand side by side, so only the first one shows where it begins.
    void DisplaySerieProgress(std::uint16_t serieID, bool showMinTrophy);

    void OnCreated() override;

private:
    void Show();

    Engine::Ref<Engine::RectTransform> _progressImage;  // as wide as its bar when it is full
    Engine::Ref<Engine::Label> _minTrophyText;
    Engine::Ref<Engine::Label> _maxTrophyText;
    Engine::Ref<Engine::RectTransform> _end;
    Engine::Ref<Engine::RectTransform> _currentTrophyMarker;
    Engine::Ref<Engine::Label> _currentTrophyText;
    std::uint16_t _serieID = 0;
    bool _showsMinTrophy = false;

    BOOST_DESCRIBE_CLASS(SerieProgressDisplayer, (Component), (), (),
                         (_progressImage, _minTrophyText, _maxTrophyText, _end,
                          _currentTrophyMarker, _currentTrophyText))
};

/// From 0 to 1.
float SerieProgress(std::int32_t trophies, std::uint32_t maxTrophy);

}  // namespace Orvane
