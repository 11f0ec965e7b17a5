/*
 * Builds a row of segments by copying a template, then colours them from the first up to a given
 * index. InitializeProgressBar has to come first: until it has run with both references set,
 * painting just logs a warning. Calling it again starts over with empty segments.
 */
#include "game/ui/bars/SegmentedProgressBar.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(SegmentedProgressBar);

}  // namespace

void SegmentedProgressBar::InitializeProgressBar(int segmentCount) {
    if (!SegmentContainer || !SegmentTemplate) return;
    SegmentContainer->DestroyChildren();
    _segments.clear();
    for (int i = 0; i < segmentCount; ++i) {
        Engine::Object& segment = SegmentTemplate->GetObject().Copy(*SegmentContainer);
        // The copy is switched on in case the template itself is kept hidden.
        segment.SetActive(true);
        _segments.emplace_back(segment.Get<Engine::Graphic>())->Color = EmptyColor;
    }
    _currentValue = 0;
    _initialized = true;
}

void SegmentedProgressBar::UpdateValue(int maxIndex) {
    Paint(maxIndex, FillColor);
    if (_initialized) _currentValue = maxIndex;
}

void SegmentedProgressBar::ValidateSegment(int maxIndex) {
    Paint(maxIndex, ValidatedColor);
}

void SegmentedProgressBar::Paint(int maxIndex, Engine::Color color) {
    if (!_initialized) {
        Engine::Log::Warning(
            "SegmentedProgressBar not initialized. Call InitializeProgressBar first.");
        return;
    }
    // The index is included: 2 paints segments 0, 1 and 2. A negative one paints nothing, and one
    // past the end paints all.
    for (int i = 0; i <= maxIndex && i < static_cast<int>(_segments.size()); ++i)
        if (const auto& segment = _segments[static_cast<std::size_t>(i)]) segment->Color = color;
}

}  // namespace Orvane
