#include "game/gamestate/local/FileSavingService.h"

#include <fmt/format.h>

#include "engine/base/DataFolder.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/JsonParse.h"
#include "engine/base/Log.h"
#include "game/core/constants/Keys.h"
#include "game/core/debugger/OrvaneLogger.h"

namespace Orvane::LocalSave {

using namespace Engine;
using Debugger::OrvaneLogger;

FileSavingService::FileSavingService()
    : _file(DataFolder::Path() / (std::string(Keys::LOCAL_SAVE_FILE_NAME) + ".json")) {}

void FileSavingService::Save() {
    if (!_localData)
        return Log::Error(
            "[FILE SAVING SERVICE] No data to save. Load or create data before saving.");
    _localData->PictureInPictureEnabled = _localData->IsPictureInPictureEnabled();
    Files::Write(_file, ToJson(*_localData));
    OrvaneLogger::Log(fmt::format("<color=purple>[FILE SAVING SERVICE] Saved data to {}</color>",
                                  _file.string()));
    OnSave.Raise();
}

Share<LocalData> FileSavingService::Load() {
    if (_localData) return _localData;
    if (!Files::Exists(_file)) {
        Log::Warning("[FILE SAVING SERVICE] No save data found at " + _file.string());
        _localData = MakeShare<LocalData>();
        return _localData;
    }
    _localData = Read();
    OnLoad.Raise(*_localData);
    OrvaneLogger::Log(fmt::format("<color=purple>[FILE SAVING SERVICE] Loaded data from {}</color>",
                                  _file.string()));
    return _localData;
}

Share<LocalData> FileSavingService::Read() const {
    try {
        Share<LocalData> read = MakeShare<LocalData>();
        JsonReader reader;
        ReadJson(*read, ParseJson(Files::Read(_file), _file.string()), reader);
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
    Files::Delete(_file);
}

}  // namespace Orvane::LocalSave
