/*
 * Keeps the signed-in player's settings and records as one encrypted JSON text, with the IV that
 * opens it in a file of its own. Saving builds the text from the table of stored records and
 * leaves encryption and writing to a background line. Loading goes through the same table the
 * other way, after it has found the IV that fits and turned away another player's backup. Both
 * directions must agree on the member names and on the extra level around the inventory.
 */
#include "game/saving/GameStateBackup.h"

#include <boost/json/value.hpp>

#include "engine/base/Background.h"
#include "engine/base/DataFolder.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Log.h"
#include "engine/cloud/Backend.h"
#include "engine/cloud/SettingsFile.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/records/Keys.h"
#include "game/records/LocalData.h"
#include "game/saving/AESEncrypter.h"
#include "game/saving/GameStateUtils.h"
#include "game/saving/Keys.h"
#include "game/saving/StoredRecord.h"

namespace Orvane::LocalSave {

using namespace Engine;
using namespace GameStateSystem;

namespace {

struct BackupFiles {
    std::filesystem::path Text;
    std::filesystem::path IV;
    std::filesystem::path NextIV;  // of the text that is being written
};

BackupFiles FilesInDataFolder() {
    const auto file = [](std::string_view key, std::string_view ending = ".json") {
        return DataFolder::Path() / (std::string(key) + std::string(ending));
    };
    return {.Text = file(Keys::LOCAL_SAVE_BACKUP_FILE_NAME),
            .IV = file(Keys::LOCAL_SAVE_BACKUP_KEY_FILE_NAME),
            .NextIV = file(Keys::LOCAL_SAVE_BACKUP_KEY_FILE_NAME, "_next.json")};
}

AESEncrypter OwnEncrypter() {
    return AESEncrypter(SettingsFile::OwnPassword("BackupPassword"));
}

// The collection lies one level deeper, beside its snapshots, which only count while a pack opens.
std::string Wrap(const StoredRecord& record, std::string json) {
    // An inventory of [1] becomes {"Data":[1],"InventorySnapshot":{}}, and Unwrap gives back the
    // [1].
    if (record.Key != Keys::GAME_STATE_INVENTORY) return json;
    return R"({"Data":)" + json + R"(,"InventorySnapshot":{}})";
}
const JsonValue* Unwrap(const StoredRecord& record, const JsonValue* value) {
    if (!value || record.Key != Keys::GAME_STATE_INVENTORY) return value;
    // Null for an inventory of another shape; LoadGameStateBackup then leaves the record out.
    return value->is_object() ? value->get_object().if_contains("Data") : nullptr;
}

// Needs a state that IsComplete has let through: the settings and each record with Take are read
// unchecked.
std::string TextOf(const GameState& state) {
    std::string text = R"({"PlayerID":)" + ToJson(Cloud::Backend::Current().Accounts->PlayerId()) +
                       R"(,"LocalData":)" + ToJson(*state.LocalData);
    for (const StoredRecord& record : StoredRecord::All()) {
        if (!record.Take) continue;
        text += ",\"" + std::string(record.Member) + "\":";
        text += Wrap(record, record.Value(state).ToJson());
    }
    return text + "}";
}

JsonValue Open(const AESEncrypter& encrypter, const BackupFiles& files) {
    const std::string text = Files::Read(files.Text);
    // Between two of its writes, the text belongs to either.
    std::exception_ptr failure;
    // If a save stopped after writing NextIV, the text is still the old one and IV opens it. If it
    // stopped after the text, IV fails and NextIV opens it.
    for (const std::filesystem::path& iv : {files.IV, files.NextIV}) {
        if (!Files::Exists(iv)) continue;
        try {
            return ParseJson(encrypter.Decrypt({.EncryptedText = text, .IV = Files::Read(iv)}),
                             files.Text.string());
        } catch (const Error&) {
            if (!failure) failure = std::current_exception();
        }
    }
    // Not null as long as one of the IV files exists, which ReadAnyBackup checks before it calls
    // this.
    std::rethrow_exception(failure);
}

std::string OwnerOf(const JsonValue& backup) {
    const JsonValue* owner = backup.get_object().if_contains("PlayerID");
    return owner && owner->is_string() ? std::string(owner->get_string()) : "";
}

/// None without one.
std::optional<JsonValue> ReadAnyBackup() {
    const BackupFiles files = FilesInDataFolder();
    const bool hasText = Files::Exists(files.Text);
    const bool hasIV = Files::Exists(files.IV) || Files::Exists(files.NextIV);
    if (!hasText || !hasIV) {
        // A new player has neither.
        Log::Write(hasText || hasIV ? LogKind::Error : LogKind::Info,
                   "[FILE SAVING SERVICE] No game state backup found at " + files.Text.string() +
                       " or " + files.IV.string());
        return std::nullopt;
    }
    JsonValue backup = Open(OwnEncrypter(), files);
    // Callers use get_object on the result, so any other JSON, such as a list, counts as no
    // backup.
    return backup.is_object() ? std::optional(std::move(backup)) : std::nullopt;
}

/// None without one, and for that of another player, who may have signed in on this device.
std::optional<JsonValue> ReadBackup() {
    std::optional<JsonValue> backup = ReadAnyBackup();
    const std::string player = Cloud::Backend::Current().Accounts->PlayerId();
    const std::string owner = backup ? OwnerOf(*backup) : "";
    // Only two known IDs that differ count: player A gets nothing of owner B, while an empty ID on
    // either side lets the backup through.
    const bool isOfAnother = !player.empty() && !owner.empty() && owner != player;
    return isOfAnother ? std::nullopt : std::move(backup);
}

}  // namespace

Task<> SaveGameStateBackup(const GameState& gameState) {
    const bool isSignedIn = Cloud::Backend::Current().Accounts->IsSignedIn();
    if (!isSignedIn || !GameStateUtils::IsComplete(gameState)) co_return;
    if (!GameStateUtils::IsValid(gameState)) {
        Log::Info("[FILE SAVING SERVICE] No game state to save for backup.");
        co_return;
    }
    // Shared by all calls, so the steps of one save don't mix with those of another and the latest
    // text is written last.
    static auto& line = *new std::shared_ptr(std::make_shared<Background::Line>());
    co_await Background::Run(
        [text = TextOf(gameState), encrypter = OwnEncrypter(), files = FilesInDataFolder()] {
            const AESEncryptedText encrypted = encrypter.Encrypt(text);
            // The order matters: the text is replaced only when its new IV is on the disk, and the
            // old IV goes only when the new text is there. With the text first, a stop right after
            // it would leave it without its IV.
            Files::Write(files.NextIV, encrypted.IV);
            Files::Write(files.Text, encrypted.EncryptedText);
            std::filesystem::rename(files.NextIV, files.IV);
        },
        line);
    Debugger::OrvaneLogger::Log(
        "<color=purple>[FILE SAVING SERVICE] Saved game state backup</color>");
}

std::optional<std::string> OwnerOfGameStateBackup() {
    // Unlike the two loads below, this doesn't compare the owner with the signed-in player, so it
    // tells of another's backup too.
    const std::optional<JsonValue> backup = ReadAnyBackup();
    return backup ? std::optional(OwnerOf(*backup)) : std::nullopt;
}

std::optional<OrderedMap<std::string, std::string>> LoadGameStateBackup() {
    const std::optional<JsonValue> backup = ReadBackup();
    if (!backup) return std::nullopt;
    OrderedMap<std::string, std::string> records;
    for (const StoredRecord& record : StoredRecord::All()) {
        // A member that the backup lacks gives no entry, rather than an empty one.
        const JsonValue* value = backup->get_object().if_contains(record.Member);
        if (const JsonValue* own = Unwrap(record, value)) records.Set(record.Key, ToJson(*own));
    }
    Debugger::OrvaneLogger::Log(
        "<color=purple>[FILE SAVING SERVICE] Loaded game state backup</color>");
    return records;
}

Share<LocalData> LoadSettingsOfBackup() {
    const std::optional<JsonValue> backup = ReadBackup();
    const JsonValue* settings = backup ? backup->get_object().if_contains("LocalData") : nullptr;
    // Null also for a backup without settings.
    return settings ? MakeShare<LocalData>(FromJson<LocalData>(ToJson(*settings))) : nullptr;
}

}  // namespace Orvane::LocalSave
