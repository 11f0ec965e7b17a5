#pragma once

#include "game/core/data/Database.h"
#include "game/tables/Keys.h"
#include "game/tables/competition/SerieData.h"

namespace Orvane {

class SerieDatabase : public Database<SerieData, SerieDatabase> {
public:
    std::uint16_t GetMaxSerieID() const;
    /// Whether this series or an earlier one has brought it.
    bool SerieHasFeature(std::uint16_t id, SerieFeature feature) const;

private:
    std::string_view Key() const override { return Keys::SERIES; }
    void LoadDatas() override;
    Engine::JsonReader Reader() override;
};

}  // namespace Orvane
