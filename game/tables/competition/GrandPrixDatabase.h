#pragma once

#include "game/core/data/Database.h"
#include "game/tables/Keys.h"
#include "game/tables/competition/GrandPrixData.h"

namespace Orvane {

class GrandPrixDatabase : public Database<GrandPrixData, GrandPrixDatabase> {
public:
    static constexpr int MonthsWindow = 12;  // of the calendar, with today in the middle

    /// By their start.
    std::vector<std::shared_ptr<GrandPrixData>> GetGrandPrixAroundCurrentDate() const;
    /// None when no more come.
    std::shared_ptr<GrandPrixData> GetNextGrandPrix() const;
    /// None between two weekends.
    std::shared_ptr<GrandPrixData> GetCurrentGrandPrix() const;

private:
    std::string_view Key() const override { return Keys::GRAND_PRIX; }
    void LoadDatas() override;
};

}  // namespace Orvane
