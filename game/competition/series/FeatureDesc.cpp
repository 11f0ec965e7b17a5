/*
 * Sets a feature's sentence by its text key; an empty key changes nothing.
 */
#include "game/competition/series/FeatureDesc.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(FeatureDesc);

void FeatureDesc::Load(const std::string& key) {
    if (!key.empty()) _featureDescText->SetKey(key);
}

}  // namespace Orvane
