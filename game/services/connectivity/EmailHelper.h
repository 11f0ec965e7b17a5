#pragma once

#include <string>
#include <string_view>

namespace Orvane::EmailHelper {

/// Which build this is.
std::string Version();
/// Whose game it is, and how far he has come: "ID-52" has reached series 5 and league 2.
std::string Player();

/// Prepares a mail that tells who and what the game runs on, with the log file if there is one.
void SendMailToSupport(const std::string& subject);
/// The same without the log file, in the mail program. `player` stands in it as whose game it is.
void WriteToSupport(const std::string& subject, std::string_view player);

}  // namespace Orvane::EmailHelper
