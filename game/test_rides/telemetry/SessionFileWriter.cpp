/*
 * Writes a run as JSON into the telemetry folder and deletes older runs to keep their number down.
 * Name and text are prepared first, then the work on the disk is done in the background. The time
 * in the file names is what tells old from new.
 */
#include "game/test_rides/telemetry/SessionFileWriter.h"

#include <fmt/format.h>

#include "engine/base/Background.h"
#include "engine/base/DataFolder.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"

namespace Orvane::Telemetry::IO {

namespace {

using Engine::DateTime;
using Path = std::filesystem::path;

// MakeRoom knows its files by this beginning and leaves others in the folder alone, so FileName
// must keep using it.
constexpr std::string_view Beginning = "session_";

// Fixed widths with leading zeros make the order of names the order of times: 7:08:09 becomes
// 070809. UTC keeps a change of the clocks from upsetting that order.
std::string FileName(const SessionData& session) {
    const DateTime now = DateTime::UtcNow();
    return fmt::format("{}{:04}{:02}{:02}_{:02}{:02}{:02}_{:03}_{}.json", Beginning, now.Year(),
                       now.Month(), now.Day(), now.Hour(), now.Minute(), now.Second(),
                       now.TimeOfDay().Milliseconds(), session.Signature.SessionId);
}

// Names begin with the time, so the oldest come first.
void MakeRoom(const Path& folder) {
    // Deleting starts at the front, which counts on List giving the files by name.
    std::vector<Path> files = Engine::Files::List(folder);
    std::erase_if(files, [](const Path& file) {
        return !file.filename().string().starts_with(Beginning) || file.extension() != ".json";
    });
    // Leaves room for the file about to be written: of 7 files the first 3 go and 4 stay, of 4
    // none goes. Adding on the left avoids subtracting from an unsigned size, which would wrap
    // with fewer files.
    for (std::size_t i = 0; i + SessionFileWriter::MaxSessions <= files.size(); ++i) {
        try {
            // A file that can't be deleted costs a warning, and the new one is still written.
            Engine::Files::Delete(files[i]);
        } catch (const std::exception& failure) {
            Engine::Log::Warning(fmt::format("Failed to delete old session file {}: {}",
                                             files[i].filename().string(), failure.what()));
        }
    }
}

}  // namespace

Engine::Task<> SessionFileWriter::WriteAsync(const SessionData& session) {
    const Path folder = Engine::DataFolder::Path() / "Telemetry";
    const Path file = folder / FileName(session);
    const std::string text = Engine::ToJson(session, Engine::JsonWriter::Form::Lines);
    // The lambda holds copies, and session, a reference, isn't read after this point.
    co_await Engine::Background::Run([folder, file, text] {
        Engine::Files::CreateFolder(folder);
        MakeRoom(folder);
        Engine::Files::Write(file, text);
    });
    Engine::Log::Info(fmt::format("Session file written to {}", file.string()));
}

}  // namespace Orvane::Telemetry::IO
