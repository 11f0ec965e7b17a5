#include "game/competition/seasons/EndSeasonDetailEntry.h"

#include "engine/scene/Register.h"

namespace Orvane::Season {

REGISTER_COMPONENT(EndSeasonDetailEntry);

void EndSeasonDetailEntry::SetDetail(const std::string& detailKey, std::string value) {
    DetailText->SetKey(detailKey);
    _valueText->SetText(std::move(value));
}

}  // namespace Orvane::Season
