#pragma once

#include <fmt/format.h>

#include <string>
#include <vector>

#include "engine/base/Reflection.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane {

/// Registers services side by side, and tells of those that are slow.
class BootServices {
public:
    template <class T>
    void Register(Engine::Share<std::type_identity_t<T>> service) {
        const std::string name = Engine::ShortTypeName<T>();
        auto& services = Service::ServiceLocator::Current();
        _registrations.push_back(
            {name, Watch(name, services.RegisterOrReplaceAsync<T>(std::move(service)))});
    }
    /// Waits for all, however long they take, and fails with the first failure.
    Engine::Task<> AllRegistered() { return WaitForAll(std::move(_registrations)); }

private:
    struct Registration {
        std::string Name;
        Engine::Task<> Task;
    };

    static Engine::Task<> Watch(std::string name, Engine::Task<> registration);
    static Engine::Task<> WaitForAll(std::vector<Registration> registrations);

    std::vector<Registration> _registrations;
};

}  // namespace Orvane
