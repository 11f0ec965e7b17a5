#pragma once

#include "engine/base/Log.h"
#include "game/core/Keys.h"
#include "game/core/data/Catalogue.h"
#include "game/core/data/DataLoadingHelper.h"

namespace Orvane {

/// A catalogue that is published as a remote table. It is read once and dropped when fresh data
/// arrives:
///
///     class BikeDatabase : public Database<BikeData, BikeDatabase> {
///         std::string_view Key() const override { return Keys::BIKES; }
///     };
///
///     const auto bike = BikeDatabase::GetInstance()->GetDataByID(id);
template <class T, class U>
class Database : public Catalogue<T, U> {
public:
    /// Read on first use, and again for as long as it is empty. Fails when there is no such table.
    static std::shared_ptr<U> GetInstance() {
        const std::shared_ptr<U> present = Database::Instance();
        if (present && !present->IsEmpty()) return present;
        const auto fresh = std::make_shared<U>();
        Database::Install(fresh);
        Database& database = *fresh;
        database._listens = DataLoadingHelper::RemoteData()->OnConfigsUpdated.Add(
            [&database] { database.Dispose(); });
        database.LoadDatas();
        return fresh;
    }

    void Dispose() override {
        _listens.Remove();
        Catalogue<T, U>::Dispose();
    }

protected:
    virtual void LoadDatas() {
        Engine::Log::Info(fmt::format("Loading Database from key : {}", this->Key()));
        std::optional<DataLoadingHelper::Rows<T>> rows =
            DataLoadingHelper::LoadDatas<T>(this->Key());
        this->Empty();
        if (!rows) throw Engine::Error(fmt::format("there is no table {}", this->Key()));
        SetDatas(std::move(*rows));
    }
    void SetDatas(DataLoadingHelper::Rows<T> rows) {
        this->Empty();
        for (std::unique_ptr<T>& row : rows) {
            if (row) {
                this->Add(std::move(row));
            } else {
                Engine::Log::Error(fmt::format("The table {} has an empty row.", this->Key()));
            }
        }
    }

private:
    Engine::Subscription _listens;  // to the service that it was read from
};

}  // namespace Orvane
