#pragma once

#include "engine/base/Error.h"
#include "engine/base/Join.h"
#include "game/core/service/Reboot.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::Service {

/// A restart ends no task: what waits for the cloud would go on in the next game, with services
/// that are gone. This throws `Cancelled` in place of that:
///
///     co_await InThisGame(accounts->SignIn());
template <class T>
Engine::Task<T> InThisGame(Engine::Task<T> step) {
    const Engine::Share<ServiceLocator> services(&ServiceLocator::Current());
    co_await Engine::FailureOf(step);
    if (IsRebooting() || services.Get() != &ServiceLocator::Current()) throw Engine::Cancelled();
    co_return co_await step;
}

}  // namespace Orvane::Service
