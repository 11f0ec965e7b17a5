#pragma once

#include <boost/describe/enum.hpp>

#include "engine/base/Task.h"
#include "engine/ui/RectTransform.h"

namespace Orvane {

enum class ScaleMode { None, ToParent, ToTargetSize };
BOOST_DESCRIBE_ENUM(ScaleMode, None, ToParent, ToTargetSize)

/// Scales a card as a whole, as large as it fits into its parent or into a given size.
class UIScaler final : public Engine::Component {
public:
    void OnStarted() override { ApplyScale(); }
    /// Between layout groups and the card a wrapper takes the group's size, so that the card's
    /// scale disturbs no row.
    Engine::Task<> ScaleToParent(bool independentOfLayout);
    void Scale(Engine::Vector2 targetSize);
    void ScaleIndependentOfLayout(Engine::Vector2 targetSize);
    /// Again, after a size has changed.
    void ApplyScale();

private:
    Engine::RectTransform& Rect() const { return Engine::RectTransform::Of(GetObject()); }
    Engine::Vector2 WantedSize() const;
    void MakeWrapper();

    Engine::Vector2 _nativeSize{155, 214};
    ScaleMode _scaleMode = ScaleMode::None;
    Engine::Vector2 _targetSize{155, 214};
    Engine::Ref<Engine::Object> _layoutWrapper;

    BOOST_DESCRIBE_CLASS(UIScaler, (Component), (ApplyScale), (),
                         (_nativeSize, _scaleMode, _targetSize))
};

}  // namespace Orvane
