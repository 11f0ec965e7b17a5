#pragma once

#include <vector>

#include "engine/ui/Graphic.h"

namespace Orvane {

/// Steps of a way: those behind, those confirmed, and those to come.
class SegmentedProgressBar final : public Engine::Component {
public:
    Engine::Ref<Engine::Object> SegmentContainer;
    Engine::Ref<Engine::Graphic> SegmentTemplate;  // copied for each; stays out of the container
    Engine::Color EmptyColor{0.5f, 0.5f, 0.5f, 1};
    Engine::Color FillColor{1, 1, 1, 1};
    Engine::Color ValidatedColor{0, 1, 0, 1};

    void InitializeProgressBar(int segmentCount);
    /// Fills the segments up to this index. Those above keep their colour.
    void UpdateValue(int maxIndex);
    void ValidateSegment(int maxIndex);
    int CurrentValue() const { return _currentValue; }

private:
    void Paint(int maxIndex, Engine::Color color);

    std::vector<Engine::Ref<Engine::Graphic>> _segments;
    bool _initialized = false;
    int _currentValue = 0;

    BOOST_DESCRIBE_CLASS(SegmentedProgressBar, (Component),
                         (SegmentContainer, SegmentTemplate, EmptyColor, FillColor, ValidatedColor,
                          InitializeProgressBar, UpdateValue, ValidateSegment),
                         (), ())
};

}  // namespace Orvane
