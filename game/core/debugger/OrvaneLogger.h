#pragma once

#include "game/core/debugger/LogMessage.h"

namespace Orvane::Debugger {

/// Writes to the log file, which players send along when they ask for help, and to the console:
///
///     OrvaneLogger::Log("[BOOT] The game starts.");
class OrvaneLogger {
public:
    static constexpr const char* DefaultLogFilePath = "DebugLog.txt";  // in the data folder

    static void Log(const LogMessage& message);
    static void ClearLogFile();

    /// True while it reports that the file can't be written: that report must not go there too.
    static bool IsReportingItself();
};

}  // namespace Orvane::Debugger
