#pragma once

#include "engine/ui/LocalizedText.h"

namespace Orvane {

/// The sentence on a feature's panel. Without a key it keeps the one that it was made with.
class FeatureDesc final : public Engine::Component {
public:
    void Load(const std::string& key);

private:
    Engine::Ref<Engine::LocalizedText> _featureDescText;

    BOOST_DESCRIBE_CLASS(FeatureDesc, (Component), (), (), (_featureDescText))
};

}  // namespace Orvane
