/*
 * Waits for services that register at the same time and logs which of them are late. Watch follows
 * a single service, WaitForAll the whole group. Neither limit cancels anything: after the message
 * the same task is awaited to its end.
 */
#include "game/boot/BootServices.h"

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "game/core/debugger/OrvaneLogger.h"

namespace Orvane {

using namespace std::chrono_literals;
using Engine::Task;

namespace {

constexpr auto Slow = 5s;
constexpr auto TooSlow = 15s;

}  // namespace

Task<> BootServices::Watch(std::string name, Task<> registration) {
    const double start = Engine::Time::RealTime();
    if (!co_await Engine::EndsWithin(registration, Slow))
        Engine::Log::Error(fmt::format(
            "[InitialLoadingManager] Service {} is taking more than 5 seconds to register...",
            name));
    // A service that takes 7 seconds leaves both the error above and the line below. If it fails,
    // the exception leaves from here and no success is logged.
    co_await registration;
    Debugger::OrvaneLogger::Log(
        fmt::format("[InitialLoadingManager] Service {} registered in {:.2f}s", name,
                    Engine::Time::RealTime() - start));
}

Task<> BootServices::WaitForAll(std::vector<Registration> registrations) {
    std::vector<Task<>> tasks;
    // The tasks are copied, not moved, since the names and states are needed again if time runs
    // out.
    for (const Registration& registration : registrations)
        tasks.push_back(registration.Task);
    const Task<> all = Engine::AllOf(std::move(tasks));
    if (!co_await Engine::EndsWithin(all, TooSlow)) {
        for (const Registration& registration : registrations)
            if (!registration.Task.IsDone())
                Engine::Log::Error("[InitialLoadingManager] Service initialization timed out: " +
                                   registration.Name);
    }
    co_await all;
}

}  // namespace Orvane
