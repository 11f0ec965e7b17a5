#pragma once

#include "engine/base/Log.h"
#include "game/core/Keys.h"
#include "game/core/data/Catalogue.h"
#include "game/core/data/DataLoadingHelper.h"

namespace Orvane {

/// A catalogue that is published as a remote table. It is read once and dropped when fresh data
/// arrives. Without a table that can be read it is empty, so ask it before you rely on a row:
///
///     class BikeDatabase : public Database<BikeData, BikeDatabase> {
///         std::string_view Key() const override { return Keys::BIKES; }
///     };
///
///     const auto bike = BikeDatabase::GetInstance()->GetDataByID(id);
template <class T, class U>
class Database : public Catalogue<T, U> {
public:
    static std::shared_ptr<U> GetInstance() {
        if (const std::shared_ptr<U> present = Database::Instance()) return present;
        const auto remote = DataLoadingHelper::RemoteData();
        const auto fresh = std::make_shared<U>();
        Database::Install(fresh);
        Database& database = *fresh;
        database._listens = remote->OnConfigsUpdated.Add([&database] { database.Dispose(); });
        database.LoadDatas();
        return fresh;
    }

    /// Not when some of it is known to a newer game alone.
    bool IsWhole() const { return !_lacksSome; }
    /// Whether what the player is owed has to wait for this row, instead of being paid by another
    /// one: there are none at all, or only a newer game knows it.
    bool IsAwaited(std::uint16_t id) const {
        return this->IsEmpty() || (!IsWhole() && !this->Find(id));
    }

    void Dispose() override {
        _listens.Remove();
        Catalogue<T, U>::Dispose();
    }

protected:
    virtual void LoadDatas() {
        Engine::Log::Info(fmt::format("Loading Database from key : {}", this->Key()));
        SetDatas(DataLoadingHelper::LoadDatas<T>(this->Key(), Reader())
                     .value_or(DataLoadingHelper::Rows<T>()));
    }
    /// How its text is read. A row that can't be read counts as taken out. Where that would cost
    /// the player what he has, the whole table has to wait instead.
    virtual Engine::JsonReader Reader() { return OneByOne<std::unique_ptr<T>>(); }
    /// A Part that can't be read costs only itself.
    template <class Part>
    Engine::JsonReader OneByOne(Engine::JsonReader reader = {}) {
        return DataLoadingHelper::OneByOne<Part>(this->Key(), std::move(reader), &_lacksSome);
    }
    void SetDatas(DataLoadingHelper::Rows<T> rows) {
        this->Empty();
        for (std::unique_ptr<T>& row : rows) {
            if (row) {
                this->Add(std::move(row));
            } else if (IsWhole()) {  // or the log has said it
                Engine::Log::Error(fmt::format("The table {} has an empty row.", this->Key()));
            }
        }
    }

private:
    Engine::Subscription _listens;  // to the service that it was read from
    bool _lacksSome = false;
};

}  // namespace Orvane
