#pragma once

#include <fmt/format.h>

#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Reflection.h"
#include "game/core/data/IData.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/service/OneGame.h"

namespace Orvane {

/// Rows by ID, of which the whole game shares one instance. Where they come from is up to
/// `Database` and `AtlasDatabase`; U is the class of the catalogue itself. Whoever got a row may
/// keep it; a table that is read again has new ones.
template <class T, class U>
class Catalogue {
public:
    using Row = std::shared_ptr<T>;

    virtual ~Catalogue() = default;
    Catalogue() = default;
    Catalogue(const Catalogue&) = delete;

    bool IsEmpty() const { return !_datas || _datas->IsEmpty(); }
    /// Fails without any row, for a table without which there is no game.
    void Require() const {
        if (IsEmpty())
            throw Engine::Error(fmt::format("there is no game without the table {}", Key()));
    }

    /// The first row of the table stands in for an ID that it lacks: callers get something to show.
    /// Fails when there is none at all.
    virtual Row GetDataByID(std::uint16_t id) const {
        if (!_datas) {
            Debugger::OrvaneLogger::Log(
                fmt::format("Database of type {} is not loaded.", Engine::ShortTypeName<T>()));
            return nullptr;
        }
        if (const Row* row = _datas->Find(id)) return *row;
        Debugger::OrvaneLogger::Log(fmt::format("Data with ID {} not found in database of type {}.",
                                                id, Engine::ShortTypeName<T>()));
        if (_datas->IsEmpty()) throw Engine::Error(fmt::format("the table {} is empty", Key()));
        return _datas->begin()->second;
    }
    /// None for an ID that the table lacks.
    Row Find(std::uint16_t id) const {
        const Row* row = _datas ? _datas->Find(id) : nullptr;
        return row ? *row : nullptr;
    }
    std::vector<Row> GetDatasByIDs(const std::vector<std::uint16_t>& ids) const {
        std::vector<Row> rows;
        for (const std::uint16_t id : ids)
            rows.push_back(GetDataByID(id));
        return rows;
    }

    /// In the table's order.
    std::vector<Row> Items() const {
        std::vector<Row> items;
        for (const auto& [id, row] : Loaded())
            items.push_back(row);
        return items;
    }
    std::vector<std::uint16_t> IDs() const {
        std::vector<std::uint16_t> ids;
        for (const auto& [id, row] : Loaded())
            ids.push_back(id);
        return ids;
    }

    virtual void Dispose() {
        _datas.reset();
        if (Instance().get() == this) Instance() = nullptr;
    }

protected:
    /// Where its rows come from.
    virtual std::string_view Key() const = 0;

    /// Begins an empty table.
    void Empty() { _datas.emplace(); }
    /// A later row takes the place of an earlier one with its ID.
    void Add(Row row) {
        const std::uint16_t id = row->ID;
        _datas->Set(id, std::move(row));
    }
    bool Has(std::uint16_t id) const { return _datas && _datas->Contains(id); }

    /// Puts a fresh instance in the place of the present one.
    static void Install(std::shared_ptr<U> fresh) {
        static const bool isKnown = (OneGame::AtItsEnd([] { Drop(); }), true);
        static_cast<void>(isKnown);
        Drop();
        Instance() = std::move(fresh);
    }
    static void Drop() {
        if (const std::shared_ptr<U> present = Instance()) present->Dispose();
    }
    static std::shared_ptr<U>& Instance() {
        static auto& instance = *new std::shared_ptr<U>();
        return instance;
    }

private:
    const Engine::OrderedMap<std::uint16_t, Row>& Loaded() const {
        static_assert(IData<T>, "a row has an ID of 16 bits");
        if (!_datas)
            throw Engine::InvalidOperation(fmt::format("the table {} is not loaded", Key()));
        return *_datas;
    }

    std::optional<Engine::OrderedMap<std::uint16_t, Row>> _datas;
};

}  // namespace Orvane
