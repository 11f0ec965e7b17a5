#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/ScrollView.h"

namespace Orvane {

/// Leads a list back to its top.
class ScrollPositionReseter final : public Engine::Component {
public:
    void ResetScrollPosition();

private:
    Engine::Ref<Engine::ScrollView> _scrollRect;
    float _transitionDuration = 0.25f;  // seconds
    Engine::Tween _way;

    BOOST_DESCRIBE_CLASS(ScrollPositionReseter, (Component), (ResetScrollPosition), (),
                         (_scrollRect, _transitionDuration))
};

}  // namespace Orvane
