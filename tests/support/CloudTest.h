#pragma once

#include <string>

#include "engine/base/DataFolder.h"
#include "engine/base/TaskLoop.h"
#include "engine/cloud/local/LocalBackend.h"
#include "support/EngineTest.h"

namespace Engine::Cloud {

/// A game with a cloud of its own. Further devices share it.
class CloudTest : public EngineTest {
protected:
    static Backend& Own() { return Backend::Current(); }
    static Cloud::Switches& Switches() { return LocalBackend::Current().Switches(); }

    /// Another player at the same cloud, on a device with its own files.
    static Backend Device(const std::string& name) {
        const auto home = DataFolder::Path();
        DataFolder::Set(home / name);
        const Backend device = LocalBackend({.Store = home / "Cloud/Store.db"}).Parts();
        DataFolder::Set(home);
        return device;
    }
    static Backend SignedIn(const std::string& name) {
        const Backend device = Device(name);
        Wait(device.Accounts->SignInAnonymously());
        return device;
    }

    template <class T>
    static T Wait(Task<T> task) {
        return TaskLoop::Main().RunUntilDone(std::move(task));
    }
    /// The reason of a failure, "none" or "another failure".
    template <class T>
    static std::string ReasonOf(Task<T> task) {
        try {
            Wait(std::move(task));
        } catch (const Failure& failure) {
            return EnumName(failure.Reason());
        } catch (...) {
            return "another failure";
        }
        return "none";
    }
};

}  // namespace Engine::Cloud
