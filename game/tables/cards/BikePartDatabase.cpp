/*
 * Groups the parts by type whenever the table is loaded, so that lookups need no search through
 * the rows.
 */
#include "game/tables/cards/BikePartDatabase.h"

namespace Orvane {

void BikePartDatabase::LoadDatas() {
    // The base fills Items() first. Clearing then keeps a second load from listing parts twice.
    Database::LoadDatas();
    _filteredDatas.Clear();
    for (const Row& part : Items())
        _filteredDatas[part->BikePartType].push_back(part);
}

const std::vector<BikePartDatabase::Row>& BikePartDatabase::GetFilteredDatas(
    BikePartType type) const {
    // The result is a reference, so the empty list has to outlive the call.
    static const std::vector<Row> None;
    const std::vector<Row>* parts = _filteredDatas.Find(type);
    return parts ? *parts : None;
}

std::uint16_t BikePartDatabase::GetDefaultPartID(BikePartType type) const {
    const std::vector<Row>& parts = GetFilteredDatas(type);
    if (!parts.empty()) return parts.front()->ID;
    Engine::Log::Error(fmt::format("[BIKEPART DATABASE] No default part found for type {}",
                                   Engine::EnumName(type)));
    return 0;
}

}  // namespace Orvane
