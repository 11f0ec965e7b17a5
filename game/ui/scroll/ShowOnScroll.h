#pragma once

#include <boost/describe/enum.hpp>

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ScrollView.h"

namespace Orvane {

enum class VisibilityMode { THRESHOLD, TARGET };
BOOST_DESCRIBE_ENUM(VisibilityMode, THRESHOLD, TARGET)

/// Seen only while a list is scrolled down beyond a point, or beyond one of its elements: a way
/// back to the top, for one.
class ShowOnScroll final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"Target"};

    void OnStarted() override;

private:
    void Follow(Engine::Vector2 position);
    void Show(bool isVisible);

    Engine::Ref<Engine::ScrollView> _scrollRect;
    VisibilityMode _mode = VisibilityMode::THRESHOLD;
    float _threshold = 0.8f;  // 1 is the top of the list, 0 its end
    Engine::Ref<Engine::RectTransform> _target;
    Engine::Ref<Engine::CanvasGroup> _canvasGroup;

    BOOST_DESCRIBE_CLASS(ShowOnScroll, (Component), (), (),
                         (_scrollRect, _mode, _threshold, _target))
};

}  // namespace Orvane
