#pragma once

#include <functional>

namespace Engine {

/// Runs work that needs an answer of the desktop's sound server, on a thread of its own. A server
/// that hangs answers after half a minute or never: nobody waits for it, nor does the end of the
/// process.
void AskSoundServer(std::function<void()> work);

}  // namespace Engine
