/*
 * Puts the local time before a message, appends it to a file and repeats it on the console unless
 * it is for the file only. The start hook sets the usual file and the end hook takes it away;
 * outside that span, a message without a path of its own goes to the console alone, without the
 * time.
 */
#include "game/core/debugger/OrvaneLogger.h"

#include <fmt/format.h>

#include <utility>

#include "engine/base/DataFolder.h"
#include "engine/base/DateText.h"
#include "engine/base/DateTime.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/scene/Application.h"

namespace Orvane::Debugger {
namespace {

std::filesystem::path logFile;  // none before the game has started and after its end
bool isReportingItself = false;

// The constant exists for its initializer, which adds the hook while the process sets up its
// static objects.
const bool startsWithTheProcess =
    Engine::Application::AddStartHook(Engine::StartPhase::Log, "Logger", [] {
        logFile = Engine::DataFolder::Path() / OrvaneLogger::DefaultLogFilePath;
        Engine::Application::AddEndHook([] { logFile.clear(); });
    });

bool Append(const std::filesystem::path& file, const std::string& line) {
    try {
        Engine::Files::Append(file, line + "\n");
        return true;
    } catch (...) {
        // The error below reaches LoggerErrorMessageHandlerService, which would write it to the
        // file, fail again and report again without end. The flag covers just this call.
        isReportingItself = true;
        Engine::Log::Error("Failed to write in log file: " +
                           Engine::Describe(std::current_exception()));
        isReportingItself = false;
        return false;
    }
}

}  // namespace

bool OrvaneLogger::IsReportingItself() {
    return isReportingItself;
}

void OrvaneLogger::Log(const LogMessage& message) {
    const std::string text = message.Message();
    // The warning has a text, so when the error handler brings it back here it is written and
    // doesn't cause another.
    if (text.empty()) return Engine::Log::Warning("Received a null log message.");
    const std::filesystem::path& file = message.FilePath.empty() ? logFile : message.FilePath;
    if (file.empty()) return Engine::Log::Info(text);

    const Engine::Culture culture = Engine::Device::Current().Culture();
    const std::string now =
        Engine::DateText(Engine::DateTime::LocalNow(), culture.GeneralPattern, culture);
    const std::string line = now + " - " + text;
    // After a failed write the console gets the error from Append in place of this line.
    if (!Append(file, line) || message.IsForFileOnly) return;
    Engine::Log::Info("<color=white>" + line + "</color>");
}

void OrvaneLogger::ClearLogFile() {
    if (!Engine::Files::Exists(logFile)) return;
    try {
        Engine::Files::Empty(logFile);
    } catch (...) {
        return Engine::Log::Exception("the log file goes on with its old lines");
    }
    // Goes straight to the engine's log, since Log would put this line into the file just emptied.
    Engine::Log::Info(fmt::format("<color=purple>[Orvane LOGGER] Cleared log file at {}</color>",
                                  logFile.string()));
}

}  // namespace Orvane::Debugger
