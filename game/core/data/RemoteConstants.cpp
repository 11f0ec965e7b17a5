/*
 * Reads one remote object into a map on the first lookup and answers later lookups from that map.
 * When the service reports updated configs, Dispose empties the state, and the next Find loads
 * again.
 */
#include "game/core/data/RemoteConstants.h"

#include <optional>

#include "engine/base/JsonParse.h"
#include "engine/base/Log.h"
#include "engine/base/OrderedMap.h"
#include "game/core/Keys.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/core/service/ForOneGame.h"

namespace Orvane::Utils {
namespace {

using Constants = Engine::OrderedMap<std::string, Engine::JsonValue>;

struct State {
    std::optional<Constants> Values;
    Engine::Subscription Listens;
};

const ForOneGame<State> state;

}  // namespace

const Engine::JsonValue* RemoteConstants::Find(std::string_view key) {
    if (!state->Values) Load();
    return state->Values->Find(std::string(key));
}

void RemoteConstants::Load() {
    // Throws without a service, before anything is stored, so the next lookup tries again.
    const Engine::Share<IRemoteDataService> service = DataLoadingHelper::RemoteData();
    Engine::Log::Info(
        fmt::format("Loading Remote Constants from key : {}", Keys::REMOTE_CONSTANTS));
    state->Values = DataLoadingHelper::LoadData<Constants>(Keys::REMOTE_CONSTANTS);
    state->Listens = service->OnConfigsUpdated.Add([] { Dispose(); });
    if (state->Values) return;
    // An empty map counts as loaded: after a failed read, lookups find nothing and don't read
    // again until Dispose.
    state->Values.emplace();
    Debugger::OrvaneLogger::Log(
        fmt::format("RemoteConstants: no data found for key {}.", Keys::REMOTE_CONSTANTS));
}

void RemoteConstants::Dispose() {
    state->Listens.Remove();
    state->Values.reset();
}

}  // namespace Orvane::Utils
