/*
 * Keeps the local settings in one JSON file and one shared object in memory. Load reads the file
 * once and later returns the same object, which Save writes back. If a write fails, the player is
 * told and a background loop tries again until _isUnsaved is cleared. A file that can't be read is
 * set aside and replaced by default settings.
 */
#include "game/gamestate/local/FileSavingService.h"

#include <fmt/format.h>

#include "engine/base/Characters.h"
#include "engine/base/DataFolder.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Waits.h"
#include "game/core/constants/Keys.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/services/connectivity/ConnectivityRetryRequestEvent.h"

namespace Orvane::LocalSave {

using namespace Engine;
using Debugger::OrvaneLogger;

constexpr std::chrono::seconds BetweenAttempts{5};

FileSavingService::FileSavingService()
    : _file(DataFolder::Path() / (std::string(Keys::LOCAL_SAVE_FILE_NAME) + ".json")) {}

void FileSavingService::Save() {
    if (!_localData)
        return Log::Error(
            "[FILE SAVING SERVICE] No data to save. Load or create data before saving.");
    _localData->PictureInPictureEnabled = _localData->IsPictureInPictureEnabled();
    // Set before the attempt, because only a successful Write clears it and the retry loop runs as
    // long as it is set.
    _isUnsaved = true;
    // One loop is enough: it writes whatever the settings hold at its next attempt, later changes
    // included.
    if (!Write() && !_isWaitingForRoom)
        SaveWhenThereIsRoom(Share<FileSavingService>(this)).Forget("saving the settings later");
}

bool FileSavingService::Write() {
    try {
        Files::Write(_file, ToJson(*_localData));
    } catch (...) {
        // Logs the first failure only; the retries would repeat it every 5 seconds.
        if (!_isWaitingForRoom) Log::Exception("the settings are not saved yet");
        return false;
    }
    _isUnsaved = false;
    OrvaneLogger::Log(fmt::format("<color=purple>[FILE SAVING SERVICE] Saved data to {}</color>",
                                  _file.string()));
    OnSave.Raise();
    return true;
}

// The unnamed parameter keeps the service alive while the loop waits, even if its other owners let
// go.
Task<> FileSavingService::SaveWhenThereIsRoom(Share<FileSavingService>) {
    _isWaitingForRoom = true;
    RetryRequest::Ask({.TitleKey = std::string(Keys::LOCA_CANT_SAVE_TITLE),
                       .MessageKey = std::string(Keys::LOCA_CANT_SAVE_MESSAGE)})
        .Forget("telling that the settings can't be saved");
    while (_isUnsaved) {
        co_await Delay(BetweenAttempts);
        // Asked again after the wait, since another Save or the unregistering may have settled it
        // meanwhile.
        if (_isUnsaved) Write();
    }
    _isWaitingForRoom = false;
}

// The next one reads the file anew and must not be overwritten.
Task<> FileSavingService::OnUnregistered() {
    if (_isUnsaved) Write();
    // Cleared even if the last write failed, so that the retry loop ends without writing again.
    _isUnsaved = false;
    co_return;
}

Share<LocalData> FileSavingService::Load() {
    if (_localData) return _localData;
    if (!Files::Exists(_file)) {
        Log::Warning("[FILE SAVING SERVICE] No save data found at " + _file.string());
        // Defaults for a first start; OnLoad isn't raised for them.
        _localData = MakeShare<LocalData>();
        return _localData;
    }
    _localData = Read();
    // Also raised when Read had to fall back to defaults.
    OnLoad.Raise(*_localData);
    OrvaneLogger::Log(fmt::format("<color=purple>[FILE SAVING SERVICE] Loaded data from {}</color>",
                                  _file.string()));
    return _localData;
}

Share<LocalData> FileSavingService::Read() const {
    try {
        Share<LocalData> read = MakeShare<LocalData>();
        JsonReader reader;
        const std::string text = Files::Read(_file);
        // A file of nothing but white space counts as broken and takes the same way as unreadable
        // JSON.
        if (Trim(text).empty()) throw Error(_file.string() + " is empty");
        JsonParts::ReadDocument(read.Get(), JsonTypeOf<LocalData>(), text, _file.string(), reader);
        return read;
    } catch (...) {
        Log::Exception("reading the settings");
        Log::Warning("[FILE SAVING SERVICE] The broken settings are kept as " +
                     Files::SetAside(_file).string());
        return MakeShare<LocalData>();
    }
}

void FileSavingService::Delete() {
    if (!Files::Exists(_file))
        return Log::Warning("[FILE SAVING SERVICE] No save data to delete at " + _file.string());
    // Only the file goes. Settings already loaded stay in memory, and the next Save writes them
    // again.
    Files::Delete(_file);
}

}  // namespace Orvane::LocalSave
