#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/ScrollView.h"

namespace Orvane {

/// Leads a long list to one of its sections.
class ScrollToCategory final : public Engine::Component {
public:
    /// Its upper edge comes to the top of the view, as far as the list's end lets it.
    void ScrollTo(Engine::Ref<Engine::Object> target);

private:
    Engine::Ref<Engine::ScrollView> _scrollRect;
    float _scrollSpeed = 10;  // ways a second
    Engine::Tween _way;

    BOOST_DESCRIBE_CLASS(ScrollToCategory, (Component), (ScrollTo), (), (_scrollRect, _scrollSpeed))
};

}  // namespace Orvane
