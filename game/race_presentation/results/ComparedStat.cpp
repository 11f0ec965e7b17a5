/*
 * Writes one stat's values into its labels and colours the highest, for the comparison of riders
 * and of bikes alike.
 */
#include "game/race_presentation/results/ComparedStat.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "game/tables/cards/StatsUtils.h"

namespace Orvane::Race::DuelResults {

REGISTER_COMPONENT(ComparedStat);

void ComparedStat::Show(const std::vector<std::uint32_t>& values) {
    _name->SetKey(std::string(StatsSystem::StatsUtils::GetStatNameKey(_statType)));
    // The list has to hold at least one value, since an empty range has no maximum.
    const std::uint32_t best = std::ranges::max(values);
    // With 12, 30, 30 and 7 the best value occurs twice, so no label is coloured; nor is one when
    // all are 0.
    const bool isMarked = best > 0 && std::ranges::count(values, best) == 1;
    for (std::size_t i = 0; i < std::min(values.size(), _values.size()); ++i) {
        _values[i]->SetText(std::to_string(values[i]));
        if (isMarked && values[i] == best) _values[i]->Color = _bestColor;
    }
}

}  // namespace Orvane::Race::DuelResults
