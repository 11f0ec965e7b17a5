#pragma once

#include <functional>
#include <string>

#include "engine/assets/Asset.h"
#include "engine/base/Task.h"

namespace Engine {

enum class LoadStatus { Running, Succeeded, Failed };

/// One load of one asset. It holds the asset until it is released or dropped.
template <class T>
class AssetLoad {
public:
    AssetLoad() = default;
    AssetLoad(std::string address, Task<Share<Asset>> task)
        : _address(std::move(address)), _task(std::move(task)) {}

    /// False for one that was never started or has been released.
    bool IsValid() const { return !_address.empty(); }
    LoadStatus Status() const {
        if (!_task.IsDone()) return LoadStatus::Running;
        return Result() ? LoadStatus::Succeeded : LoadStatus::Failed;
    }
    /// None while it runs and when it failed.
    Share<T> Result() const {
        if (!IsValid() || !_task.IsDone() || _task.HasFailed()) return {};
        return Share<T>(static_cast<T*>(_task.Result().Get()));
    }
    std::exception_ptr Failure() const { return _task.Failure(); }
    const std::string& DebugName() const { return _address; }

    /// Gives the asset, or none when the load fails: its failure has been reported by then.
    Task<Share<T>> Done() const { return Wait(_task); }
    void Release() { *this = {}; }

private:
    static Task<Share<T>> Wait(Task<Share<Asset>> task) {
        try {
            co_return Share<T>(static_cast<T*>((co_await task).Get()));
        } catch (...) {
            co_return nullptr;
        }
    }

    std::string _address;
    Task<Share<Asset>> _task;
};

}  // namespace Engine
