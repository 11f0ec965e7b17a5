/*
 * Remembers the thread that runs static initialisation and compares the calling thread with it.
 */
#include "engine/base/MainThread.h"

#include <thread>

namespace Engine {
namespace {

const std::thread::id mainThread = std::this_thread::get_id();

}  // namespace

bool IsMainThread() {
    return std::this_thread::get_id() == mainThread;
}

}  // namespace Engine
