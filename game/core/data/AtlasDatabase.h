#pragma once

#include <charconv>

#include "engine/assets/SpriteSheet.h"
#include "engine/base/Log.h"
#include "engine/base/Task.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/data/Catalogue.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane {

/// A row that is made from a sprite. It keeps the sprite's name, by which its picture is found.
template <class T>
concept IAtlasData = IData<T> && requires(T& row, std::uint16_t id, std::string spriteName) {
    row.Initialize(id, spriteName);
};

/// The number behind the last underscore of a sprite's name; none when there is no such number.
inline std::optional<std::uint16_t> SpriteID(std::string_view spriteName) {
    const std::string_view digits = spriteName.substr(spriteName.rfind('_') + 1);
    std::uint16_t id = 0;
    const char* last = digits.data() + digits.size();
    const auto [end, error] = std::from_chars(digits.data(), last, id);
    if (digits.empty() || error != std::errc() || end != last) return {};
    return id;
}

/// A catalogue whose rows are the sprites of one sheet: "Falcon_12" is the row 12. The start of the
/// game reads it, and then it stays as it is.
template <class T, class U>
class AtlasDatabase : public Catalogue<T, U> {
public:
    /// Before the first GetInstance.
    static Engine::Task<> InitializeAsync() {
        if (IsLoaded()) co_return;
        const auto fresh = std::make_shared<U>();
        AtlasDatabase& database = *fresh;
        co_await database.LoadDatasAsync();
        AtlasDatabase::Install(fresh);
    }

    static std::shared_ptr<U> GetInstance() {
        if (!IsLoaded())
            throw Engine::InvalidOperation(
                fmt::format("{} has to be read with InitializeAsync first", Engine::TypeName<U>()));
        return AtlasDatabase::Instance();
    }

private:
    static bool IsLoaded() {
        const std::shared_ptr<U> present = AtlasDatabase::Instance();
        return present && !present->IsEmpty();
    }

    Engine::Task<> LoadDatasAsync() {
        static_assert(IAtlasData<T>);
        const std::string key(this->Key());
        Engine::Log::Info("Creating Atlas Database from key : " + key);
        this->Empty();
        const auto assets =
            Service::ServiceLocator::Current().Need<AssetLoading::IAssetLoadingService>();
        const auto sheet = co_await assets->GetOrLoadAssetAsync<Engine::SpriteSheet>(key);
        if (!sheet) {
            Engine::Log::Error("[AtlasDatabase] Failed to load SpriteAtlas using key: " + key);
            co_return;
        }
        for (const std::string& name : sheet->Names())
            AddSprite(name);
    }

    void AddSprite(const std::string& name) {
        const std::optional<std::uint16_t> id = SpriteID(name);
        if (!id)
            return Engine::Log::Error(fmt::format(
                "[AtlasDatabase] Sprite '{}' in atlas '{}' is not a valid ushort ID, skipping.",
                name, this->Key()));
        if (this->Has(*id))
            Engine::Log::Error(
                fmt::format("[AtlasDatabase] Duplicate ID {} in atlas '{}' (sprite '{}'), "
                            "overwriting previous entry.",
                            *id, this->Key(), name));
        auto row = std::make_shared<T>();
        row->Initialize(*id, name);
        this->Add(std::move(row));
    }
};

}  // namespace Orvane
