/*
 * Holds one current registry of services by interface type and runs their hooks as they come and
 * go. A service is entered before its beginning hook runs and taken out only after its end hook
 * has been called, so both can look it up. There are three ways to end them all: one by one, side
 * by side, or with a time limit and failures merely logged, which is how Renew clears the old
 * registry before it puts a new one in place.
 */
#include "game/core/service/ServiceLocator.h"

#include <fmt/format.h>

#include <cassert>

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/base/TaskLoop.h"
#include "engine/scene/Application.h"
#include "game/core/debugger/OrvaneLogger.h"

namespace Orvane::Service {
namespace {

using namespace std::chrono_literals;
using Debugger::OrvaneLogger;
using Engine::Share;
using Engine::Task;
using Engine::TypeName;

constexpr auto LongestHook = 5s;  // that an abandoned service may take to end

Share<ServiceLocator>& TheCurrent() {
    // Never destroyed: the last look-ups come from static destructors.
    static auto& current = *new Share<ServiceLocator>(Engine::MakeShare<ServiceLocator>());
    return current;
}

const bool endsWithTheProcess = Engine::Application::AddStartHook(
    Engine::StartPhase::Services, "Services",
    [] { Engine::Application::AddEndHook(&ServiceLocator::Renew); });

using Hook = Task<> (IService::*)();

// Holds the service until the hook has ended, and makes a failure of any kind the task's own.
Task<> Call(Share<IService> service, Hook hook) {
    co_await (*service.*hook)();
}

void ReportReplacing(const IService& service) {
    OrvaneLogger::Log(fmt::format("[SERVICE LOCATOR] Replacing existing service of type {}",
                                  TypeName(typeid(service))));
}

}  // namespace

ServiceLocator& ServiceLocator::Current() {
    return *TheCurrent();
}

void ServiceLocator::Renew() {
    TheCurrent()->Abandon();
    // Whoever still holds a Share in the old locator can compare it with the current one to see
    // that its game is over, as InThisGame does.
    TheCurrent() = Engine::MakeShare<ServiceLocator>();
}

void ServiceLocator::ReportMissing(Type type) {
    Engine::Log::Warning(fmt::format(
        "[SERVICE LOCATOR] Service of type {} is not registered or is of a different type.",
        TypeName(type)));
}

void ServiceLocator::Register(Type type, Share<IService> service) {
    assert(service);
    if (const Share<IService>* present = _services.Find(std::type_index(type))) {
        ReportReplacing(*service);
        // The old service's hook runs up to its first wait while it is still registered; the rest
        // goes on after the new one has taken its place.
        Call(*present, &IService::OnUnregistered).Forget("the end of a replaced service");
        _services.Remove(std::type_index(type));
    }
    _services.Set(std::type_index(type), service);
    Call(std::move(service), &IService::OnRegistered).Forget("the beginning of a service");
}

Task<> ServiceLocator::RegisterAsync(Type type, Share<IService> service) {
    assert(service);
    // A loop, because another service may have been registered under this type during the wait. If
    // the old one's end fails, the exception leaves before Set and the old one stays.
    while (_services.Contains(std::type_index(type))) {
        ReportReplacing(*service);
        co_await Unregister(type);
    }
    _services.Set(std::type_index(type), service);
    co_await service->OnRegistered();
}

Task<> ServiceLocator::Unregister(Type type) {
    const Share<IService>* present = _services.Find(std::type_index(type));
    if (!present)
        throw Engine::Error(
            fmt::format("[SERVICE LOCATOR] Service of type {} is not registered.", TypeName(type)));
    // A copy of the Share keeps the service alive through its hook, and the pointer into the map
    // may not outlast the wait.
    const Share<IService> service = *present;
    co_await service->OnUnregistered();
    // Another one may have taken its place meanwhile.
    present = _services.Find(std::type_index(type));
    if (present && *present == service) _services.Remove(std::type_index(type));
}

// Gives copies, so that hooks may change the registry while the callers walk the list.
std::vector<Share<IService>> ServiceLocator::All() const {
    std::vector<Share<IService>> services;
    for (const auto& [type, service] : _services)
        services.push_back(service);
    return services;
}

void ServiceLocator::UnregisterAll() {
    // A failing hook leaves the loop before Clear, so even the services that have already ended
    // stay registered.
    for (const Share<IService>& service : All())
        Engine::TaskLoop::Main().RunUntilDone(Call(service, &IService::OnUnregistered));
    Clear();
}

Task<> ServiceLocator::Dispose() {
    std::vector<Task<>> ends;
    for (const Share<IService>& service : All())
        ends.push_back(Call(service, &IService::OnUnregistered));
    co_await Engine::AllOf(std::move(ends));
    Clear();
}

// The limit holds for each service by itself: three that hang take up to 15 seconds together.
// After a Dispose that failed, the services are still here and get their end hook a second time,
// so that hook must bear being called twice.
void ServiceLocator::Abandon() {
    for (const Share<IService>& service : All()) {
        try {
            Engine::TaskLoop::Main().RunUntilDone(
                Engine::WithLimit(Call(service, &IService::OnUnregistered), LongestHook));
        } catch (...) {
            const IService& failed = *service;
            Engine::Log::Exception("the end of " + TypeName(typeid(failed)));
        }
    }
    Clear();
}

void ServiceLocator::Clear() {
    _services.Clear();
    OrvaneLogger::Log("[SERVICE LOCATOR] All services unregistered.");
}

}  // namespace Orvane::Service
