/*
 * Fills up to three widgets for one stat: the name as a localization key, the value as text in the
 * device's culture, and the icon from the stats service. A widget that is not set is skipped, and
 * without the service the icon keeps its sprite.
 */
#include "game/cards/display/StatsDisplayer.h"

#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/utils/IntExtensions.h"
#include "game/records/stats/IStatsService.h"
#include "game/tables/cards/StatsUtils.h"

namespace Orvane::StatsSystem::UI {

REGISTER_COMPONENT(StatsDisplayer);

void StatsDisplayer::Display(StatsType type, float value) {
    if (StatNameText) StatNameText->SetKey(std::string(StatsUtils::GetStatNameKey(type)));
    if (StatValueText)
        StatValueText->SetText((_addSignPrefix ? "+" : "") +
                               Engine::ShortestText(value, Engine::Device::Current().Culture()));
    if (!StatIconImage) return;
    if (const auto stats = Service::ServiceLocator::Current().Get<IStatsService>())
        StatIconImage->SetSprite(stats->GetStatIcon(type));
}

}  // namespace Orvane::StatsSystem::UI
