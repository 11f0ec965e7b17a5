#pragma once

#include <string>

namespace Orvane::EmailHelper {

/// Prepares a mail that tells who and what the game runs on, with the log file if there is one.
void SendMailToSupport(const std::string& subject);
/// The same without the log file, in the mail program.
void WriteToSupport(const std::string& subject);

}  // namespace Orvane::EmailHelper
