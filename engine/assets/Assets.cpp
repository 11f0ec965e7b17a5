/*
 * Finds assets in the index by address or id, reads their files and shares one object for each
 * address in memory. A task load joins one that is already running for that address, or starts
 * `ReadLater`, which reads through `Background` and builds the asset after the wait; `GetAsset`
 * goes through the same steps before it returns. Both end in `Keep`, which settles who is first.
 * Readers for a kind must be registered before its first load.
 */
#include "engine/assets/Assets.h"

#include <fmt/format.h>

#include <unordered_map>
#include <unordered_set>

#include "engine/base/Background.h"
#include "engine/base/Error.h"
#include "engine/base/Log.h"
#include "engine/base/Waits.h"

namespace Engine {
namespace {

struct State {
    AssetIndex Index;
    // Plain pointers that keep nothing alive; each asset takes its own entry out when it is
    // destroyed.
    std::unordered_map<std::string, Asset*> Loaded;
    std::unordered_map<std::string, Task<Share<Asset>>> Running;
    std::unordered_set<std::string> Reported;
};

State& TheState() {
    // Never destroyed, so an asset that dies while the process ends can still reach the table.
    static auto& state = *new State();
    return state;
}

std::unordered_map<std::string, Assets::Reader>& Readers() {
    static auto& readers = *new std::unordered_map<std::string, Assets::Reader>();
    return readers;
}

}  // namespace

Asset::~Asset() {
    // An object that `Keep` turned away must not remove the entry of the one that stayed, hence
    // the comparison of pointers.
    const auto place = TheState().Loaded.find(_address);
    if (place != TheState().Loaded.end() && place->second == this) TheState().Loaded.erase(place);
}

bool Assets::Register(std::string kind, Reader reader) {
    return Readers().emplace(std::move(kind), std::move(reader)).second;
}

void Assets::Open(AssetIndex index) {
    TheState().Index = std::move(index);
    TheState().Reported.clear();
}

const AssetIndex& Assets::Index() {
    return TheState().Index;
}
std::size_t Assets::CountLoaded() {
    return TheState().Loaded.size();
}

Signal<const Assets::FailedLoad&>& Assets::Failed() {
    static auto& failed = *new Signal<const FailedLoad&>();
    return failed;
}

// Call it only inside a catch block, since it passes on the current exception.
void Assets::Report(std::string address, Reports reports) {
    if (reports == Reports::Caller) return;
    if (!Failed().HasHandlers()) return Log::Exception("asset " + address);
    Failed().Raise({std::move(address), std::current_exception()});
}

const AssetRecord& Assets::Need(std::string_view key, std::string_view kind) {
    const AssetRecord* record = Index().Find(key);
    if (!record) throw Error(fmt::format("there is no asset \"{}\"", key));
    if (record->Kind != kind)
        throw Error(fmt::format("\"{}\" is a {}, not a {}", key, record->Kind, kind));
    return *record;
}

Share<Asset> Assets::Keep(const AssetRecord& record, Share<Asset> asset) {
    // It may have come another way meanwhile; the first one stays, so that there is only one.
    const auto [place, isNew] = TheState().Loaded.emplace(record.Address, asset.Get());
    if (!isNew) return Share<Asset>(place->second);
    // The entry and the address are in place before `OnLoaded`, which may load assets that refer
    // back to this one.
    asset->_address = record.Address;
    asset->OnLoaded();
    return asset;
}

Task<Share<Asset>> Assets::LoadAsset(std::string_view key, std::string_view kind, Reports reports) {
    State& state = TheState();
    try {
        const AssetRecord& record = Need(key, kind);
        const auto running = state.Running.find(record.Address);
        if (running != state.Running.end()) return running->second;
        Task<Share<Asset>> task = ReadLater(record, reports);
        task.IgnoreFailure();  // it is reported by then
        // A task that ended inside `ReadLater`, as when its kind has no reader, has already erased
        // its entry. Stored now, it would stay for good and answer every later load.
        if (!task.IsDone()) state.Running.emplace(record.Address, task);
        return task;
    } catch (...) {
        Report(std::string(key), reports);
        Promise<Share<Asset>> failed;
        failed.Fail(std::current_exception());
        failed.Task().IgnoreFailure();
        return failed.Task();
    }
}

// Takes a copy of the record, because `Open` may replace the index while this waits.
Task<Share<Asset>> Assets::ReadLater(AssetRecord record, Reports reports) {
    State& state = TheState();
    try {
        const auto loaded = state.Loaded.find(record.Address);
        Share<Asset> asset(loaded == state.Loaded.end() ? nullptr : loaded->second);
        // Also what is there already arrives in the tasks' turn: callers then see one order of
        // things.
        if (asset) {
            co_await NextTurn();
        } else {
            const Reader& reader = Readers().at(record.Kind);
            // The reader and the path are captured here, so the background work needs neither
            // table.
            const Finish finish = co_await Background::Run(
                [reader, file = Index().FileOf(record)] { return reader(file); });
            asset = Keep(record, finish());
        }
        state.Running.erase(record.Address);
        co_return asset;
    } catch (...) {
        state.Running.erase(record.Address);
        Report(record.Address, reports);
        throw;
    }
}

// Doesn't look at running loads: when one for the same address ends later, its `Keep` gives back
// this object while it lives.
Share<Asset> Assets::GetAsset(std::string_view key, std::string_view kind) {
    State& state = TheState();
    try {
        const AssetRecord& record = Need(key, kind);
        const auto loaded = state.Loaded.find(record.Address);
        if (loaded != state.Loaded.end()) return Share<Asset>(loaded->second);
        return Keep(record, Readers().at(record.Kind)(Index().FileOf(record))());
    } catch (...) {
        // Counts keys as they were given, so an address and an id of one asset are logged
        // separately, until `Open` clears the set.
        if (state.Reported.emplace(key).second) Log::Exception("asset " + std::string(key));
        return nullptr;
    }
}

}  // namespace Engine
