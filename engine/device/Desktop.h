#pragma once

#include <string>
#include <string_view>

namespace Engine {

/// For a part of a link: letters, digits and "-_.~" stay, a blank becomes "+", and every other byte
/// a percent sign with two hexadecimal digits.
std::string EscapeForLink(std::string_view text);

/// Hands the link to the program that the desktop has for it, and returns at once. What goes wrong
/// is logged.
void OpenOnDesktop(const std::string& link);

/// Among the notifications of the desktop.
void RemindOnDesktop(const std::string& title, std::string text);

}  // namespace Engine
