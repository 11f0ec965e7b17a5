#pragma once

namespace Engine {

/// Game code runs on the thread that started the process.
bool IsMainThread();

}  // namespace Engine
