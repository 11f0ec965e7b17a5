#pragma once

#include <fmt/format.h>

#include <memory>
#include <optional>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Reflection.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/core/data/Databases.h"
#include "game/core/data/IData.h"
#include "game/core/debugger/OrvaneLogger.h"

namespace Orvane {

/// A table of rows by ID, read once from the remote data and dropped when fresh data arrives:
///
///     class BikeDatabase : public Database<BikeData, BikeDatabase> {
///         std::string_view Key() const override { return Keys::BIKES; }
///     };
///
///     const auto bike = BikeDatabase::GetInstance()->GetDataByID(id);
///
/// Whoever got a row may keep it; a table that is read again has new ones.
template <class T, class U>
class Database {
public:
    using Row = std::shared_ptr<T>;

    virtual ~Database() = default;
    Database() = default;
    Database(const Database&) = delete;

    /// Read on first use, and again for as long as it is empty. Fails when there is no such table.
    static std::shared_ptr<U> GetInstance() {
        if (Instance() && !Instance()->IsEmpty()) return Instance();
        const std::shared_ptr<U> fresh = Install();
        fresh->LoadDatas();
        return fresh;
    }

    bool IsEmpty() const { return !_datas || _datas->IsEmpty(); }

    /// The first row of the table stands in for an ID that it lacks: callers get something to show.
    virtual Row GetDataByID(std::uint16_t id) const {
        if (!_datas) {
            Debugger::OrvaneLogger::Log(
                fmt::format("Database of type {} is not loaded.", Engine::ShortTypeName<T>()));
            return nullptr;
        }
        if (const Row* row = _datas->Find(id)) return *row;
        Debugger::OrvaneLogger::Log(fmt::format("Data with ID {} not found in database of type {}.",
                                                id, Engine::ShortTypeName<T>()));
        return _datas->IsEmpty() ? nullptr : _datas->begin()->second;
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

    void Dispose() {
        _listens.Remove();
        _datas.reset();
        if (Instance().get() == this) Instance() = nullptr;
    }

protected:
    /// The remote table that it is read from.
    virtual std::string_view Key() const = 0;

    virtual void LoadDatas() {
        Engine::Log::Info(fmt::format("Loading Database from key : {}", Key()));
        std::optional<DataLoadingHelper::Rows<T>> rows = DataLoadingHelper::LoadDatas<T>(Key());
        _datas.emplace();
        if (!rows) throw Engine::Error(fmt::format("there is no table {}", Key()));
        SetDatas(std::move(*rows));
    }
    /// A later row takes the place of an earlier one with its ID.
    void SetDatas(DataLoadingHelper::Rows<T> rows) {
        _datas.emplace();
        for (std::unique_ptr<T>& row : rows) {
            if (row) {
                Add(std::move(row));
            } else {
                Engine::Log::Error(fmt::format("The table {} has an empty row.", Key()));
            }
        }
    }
    void Add(Row row) {
        const std::uint16_t id = row->ID;
        _datas->Set(id, std::move(row));
    }

    /// Puts a fresh instance in the place of the present one. It listens to the service of this
    /// moment.
    static std::shared_ptr<U> Install() {
        static const bool isKnown = (Databases::Add([] { Drop(); }), true);
        static_cast<void>(isKnown);
        Drop();
        auto fresh = std::make_shared<U>();
        Instance() = fresh;
        U* instance = fresh.get();
        fresh->_listens = DataLoadingHelper::RemoteData()->OnConfigsUpdated.Add(
            [instance] { instance->Dispose(); });
        return fresh;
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
    Engine::Subscription _listens;
};

}  // namespace Orvane
