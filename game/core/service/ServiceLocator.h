#pragma once

#include <string>
#include <type_traits>
#include <typeindex>
#include <vector>

#include "engine/base/Error.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Reflection.h"
#include "engine/base/Share.h"
#include "game/core/service/IService.h"

namespace Orvane::Service {

/// Finds the game's services by their interface:
///
///     const Share<ISoundService> sound = ServiceLocator::Current().Get<ISoundService>();
class ServiceLocator : public Engine::Counted {
public:
    /// There is always one.
    static ServiceLocator& Current();
    /// Begins an empty registry. Services that the present one still holds are unregistered first,
    /// while they can be found; a failure or a hook that takes too long holds nobody up.
    static void Renew();

    /// None when there is no such service, and the log then says so.
    template <class T>
    Engine::Share<T> Get() const {
        const Engine::Share<IService>* service = _services.Find(std::type_index(typeid(T)));
        if (!service) ReportMissing(typeid(T));
        return Engine::Share<T>(service ? static_cast<T*>(service->Get()) : nullptr);
    }
    /// For those who can't go on without it: throws when there is none. During a restart any
    /// service may be gone.
    template <class T>
    Engine::Share<T> Need() const {
        Engine::Share<T> service = Get<T>();
        if (!service)
            throw Engine::InvalidOperation("a service is missing: " + Engine::TypeName(typeid(T)));
        return service;
    }
    template <class T>
    bool Has() const {
        return _services.Contains(std::type_index(typeid(T)));
    }

    /// Waits for neither the old service's end nor the new one's beginning.
    template <class T>
    void RegisterOrReplace(Engine::Share<std::type_identity_t<T>> service) {
        Register(typeid(T), std::move(service));
    }
    /// The new service takes the place only when the old one has ended without a failure. When its
    /// own beginning fails, it stays, and so does the failure in the task.
    template <class T>
    Engine::Task<> RegisterOrReplaceAsync(Engine::Share<std::type_identity_t<T>> service) {
        return RegisterAsync(typeid(T), std::move(service));
    }
    /// Fails when there is no such service.
    template <class T>
    Engine::Task<> Unregister() {
        return Unregister(typeid(T));
    }

    /// One after the other, inside the call: frames stand still, tasks go on. A failure ends it.
    void UnregisterAll();
    /// All side by side. After a failure the services stay registered.
    Engine::Task<> Dispose();

private:
    using Type = const std::type_info&;

    static void ReportMissing(Type type);
    void Register(Type type, Engine::Share<IService> service);
    Engine::Task<> RegisterAsync(Type type, Engine::Share<IService> service);
    Engine::Task<> Unregister(Type type);
    std::vector<Engine::Share<IService>> All() const;
    void Abandon();
    void Clear();

    Engine::OrderedMap<std::type_index, Engine::Share<IService>> _services;
};

}  // namespace Orvane::Service
