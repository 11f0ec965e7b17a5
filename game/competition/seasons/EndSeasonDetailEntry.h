#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"

namespace Orvane::Season {

/// A figure of a finished season.
class EndSeasonDetailEntry : public Engine::Component {
public:
    void SetDetail(const std::string& detailKey, std::string value);

    Engine::Ref<Engine::LocalizedText> DetailText;

private:
    Engine::Ref<Engine::Label> _valueText;

    BOOST_DESCRIBE_CLASS(EndSeasonDetailEntry, (Component), (DetailText), (), (_valueText))
};

}  // namespace Orvane::Season
