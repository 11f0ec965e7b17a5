/*
 * Loads the weekends and picks them by date: those around today, the next one and the one under
 * way. The queries compare times that Initialize() makes from the table's texts, so loading has to
 * finish that step before any of them is right.
 */
#include "game/tables/competition/GrandPrixDatabase.h"
#include <algorithm>

namespace Orvane {

using namespace Engine;

void GrandPrixDatabase::LoadDatas() {
    // The rows must exist before they can be initialized.
    Database::LoadDatas();
    for (const std::shared_ptr<GrandPrixData>& weekend : Items())
        weekend->Initialize();
}

std::vector<std::shared_ptr<GrandPrixData>> GrandPrixDatabase::GetGrandPrixAroundCurrentDate()
    const {
    const DateTime now = DateTime::UtcNow();
    // Half of 12 months on each side: on 15 June, from 15 December to 15 December. Only the start
    // counts, and both ends belong to the window.
    const DateTime from = now.AddMonths(-MonthsWindow / 2);
    const DateTime to = now.AddMonths(MonthsWindow / 2);
    std::vector<std::shared_ptr<GrandPrixData>> weekends = Items();
    std::erase_if(weekends, [&](const std::shared_ptr<GrandPrixData>& weekend) {
        return weekend->StartTime < from || weekend->StartTime > to;
    });
    // Weekends with the same start keep their order from Items().
    std::ranges::stable_sort(weekends, {}, [](const std::shared_ptr<GrandPrixData>& weekend) {
        return weekend->StartTime;
    });
    return weekends;
}

std::shared_ptr<GrandPrixData> GrandPrixDatabase::GetNextGrandPrix() const {
    const DateTime now = DateTime::UtcNow();
    std::shared_ptr<GrandPrixData> next;
    // The rows may stand in any order, so all are compared. A weekend that starts at this very
    // moment is no longer next.
    for (const std::shared_ptr<GrandPrixData>& weekend : Items())
        if (weekend->StartTime > now && (!next || weekend->StartTime < next->StartTime))
            next = weekend;
    return next;
}

std::shared_ptr<GrandPrixData> GrandPrixDatabase::GetCurrentGrandPrix() const {
    for (std::shared_ptr<GrandPrixData>& weekend : Items())
        if (weekend->IsInProgress()) return std::move(weekend);
    return nullptr;
}

}  // namespace Orvane
