#pragma once

#include <functional>

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"

namespace Orvane::Season {

/// A figure of a finished season, which comes into view and counts up.
class EndSeasonDetailEntry : public Engine::Component {
public:
    /// The figure's text once this share of it, 0 to 1, has been counted.
    using Value = std::function<std::string(float share)>;

    void SetDetail(const std::string& detailKey, Value value);
    /// Hidden until then.
    void CountUp(float afterSeconds);

    Engine::Ref<Engine::LocalizedText> DetailText;

private:
    Engine::Ref<Engine::Label> _valueText;
    Engine::Ref<Engine::CanvasGroup> _group;
    Value _value;

    BOOST_DESCRIBE_CLASS(EndSeasonDetailEntry, (Component), (DetailText), (), (_valueText, _group))
};

}  // namespace Orvane::Season
