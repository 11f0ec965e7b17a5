/*
 * Holds the device's settings in memory and mirrors them to one JSON file. Save only marks them as
 * changed and starts a loop, which writes at the end of a frame and goes round while something is
 * still unsaved. One background line for all services keeps the writes in order. Load reads the
 * file once; if that fails, the settings come from the game state backup, or else are the
 * defaults.
 */
#include "game/saving/FileSavingService.h"

#include <fmt/format.h>

#include "engine/base/Background.h"
#include "engine/base/Characters.h"
#include "engine/base/DataFolder.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Join.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Waits.h"
#include "game/core/Keys.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/online/ConnectivityRetryRequestEvent.h"
#include "game/core/online/Undisturbed.h"
#include "game/saving/GameStateBackup.h"
#include "game/saving/Keys.h"
#include "game/saving/PlayerDeletion.h"

namespace Orvane::LocalSave {

using namespace Engine;
using Debugger::OrvaneLogger;

// Counts from the end of a failed attempt. A Save in between doesn't shorten it, since the loop is
// still running and no second one starts.
constexpr std::chrono::seconds BetweenAttempts{5};

FileSavingService::FileSavingService()
    : _file(DataFolder::Path() / (std::string(Keys::LOCAL_SAVE_FILE_NAME) + ".json")) {}

void FileSavingService::Save() {
    if (!_localData)
        return Log::Error(
            "[FILE SAVING SERVICE] No data to save. Load or create data before saving.");
    _isUnsaved = true;
    if (_writing.IsDone()) _writing = WriteChanges();
}

Task<> FileSavingService::WriteChanges() {
    while (_isUnsaved) {
        co_await EndOfFrame();
        // OnUnregistered may have written during the wait and cleared the mark.
        if (!_isUnsaved) co_return;
        const std::exception_ptr failure = co_await FailureOf(Write());
        if (failure) co_await TellFailure(failure);
    }
}

Task<> FileSavingService::Write() {
    // Also of services that have ended: the newest text comes last.
    static auto& line = *new std::shared_ptr(std::make_shared<Background::Line>());
    // Cleared before the text is made: a Save that comes while the disk is busy sets it again, and
    // WriteChanges goes round once more. If it were cleared after the write, that change would
    // stay in memory only.
    _isUnsaved = false;
    _localData->PictureInPictureEnabled = _localData->IsPictureInPictureEnabled();
    const auto write = [file = _file, text = ToJson(*_localData)] { Files::Write(file, text); };
    if (const std::exception_ptr failure = co_await FailureOf(Background::Run(write, line))) {
        _isUnsaved = true;
        std::rethrow_exception(failure);
    }
    OrvaneLogger::Log(fmt::format("<color=purple>[FILE SAVING SERVICE] Saved data to {}</color>",
                                  _file.string()));
    OnSave.Raise();
}

Task<> FileSavingService::TellFailure(const std::exception_ptr& failure) {
    if (!std::exchange(_hasToldFailure, true)) {
        Log::Exception("the settings are not saved yet", failure);
        co_await Undisturbed::Over();
        // Not awaited, so the attempts go on while the request is still unanswered.
        RetryRequest::Ask({.TitleKey = std::string(Keys::LOCA_CANT_SAVE_TITLE),
                           .MessageKey = std::string(Keys::LOCA_CANT_SAVE_MESSAGE)})
            .Forget("telling that the settings can't be saved");
    }
    co_await Delay(BetweenAttempts);
}

// The next one reads the file anew and must not be overwritten.
Task<> FileSavingService::OnUnregistered() {
    // A write under way is followed by another, even with nothing new: both run on the same line,
    // so when this one ends, the earlier has ended too.
    if (_isUnsaved || !_writing.IsDone()) co_await FailureOf(Write());
    // A failure has set it again; left so, WriteChanges would go on trying and write over the next
    // service's file.
    _isUnsaved = false;
}

Share<const LocalData> FileSavingService::Load() {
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
        JsonReader reader = DataLoadingHelper::WithoutUnknownKeys(_file.string());
        const std::string text = Files::Read(_file);
        // Blank text goes the same way as broken text, so that the backup is tried.
        if (Trim(text).empty()) throw Error(_file.string() + " is empty");
        JsonParts::ReadDocument(read.Get(), JsonTypeOf<LocalData>(), text, _file.string(), reader);
        return read;
    } catch (...) {
        Log::Exception("reading the settings");
        Log::Warning("[FILE SAVING SERVICE] The broken settings are kept as " +
                     Files::SetAside(_file).string());
        return FromBackup();
    }
}

// With the defaults he would stand before the tutorial again. Who has never signed in does, and the
// backup is that of somebody who played here before him.
Share<LocalData> FileSavingService::FromBackup() {
    if (!GameStateSystem::PlayerDeletion::KnowsPlayer()) return MakeShare<LocalData>();
    try {
        if (Share<LocalData> settings = LoadSettingsOfBackup()) return settings;
    } catch (...) {
        Log::Exception("reading the settings of the backup");
    }
    return MakeShare<LocalData>();
}

void FileSavingService::Delete() {
    if (!Files::Exists(_file))
        return Log::Warning("[FILE SAVING SERVICE] No save data to delete at " + _file.string());
    // The settings in memory stay, so a later Save makes the file anew.
    Files::Delete(_file);
}

}  // namespace Orvane::LocalSave
