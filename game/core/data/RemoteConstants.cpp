#include "game/core/data/RemoteConstants.h"

#include <optional>

#include "engine/base/JsonParse.h"
#include "engine/base/Log.h"
#include "engine/base/OrderedMap.h"
#include "game/core/constants/Keys.h"
#include "game/core/data/DataLoadingHelper.h"
#include "game/core/data/Databases.h"

namespace Orvane::Utils {
namespace {

struct State {
    std::optional<Engine::OrderedMap<std::string, Engine::JsonValue>> Values;
    Engine::Subscription Listens;
};

State& TheState() {
    static auto& state = *new State();
    return state;
}

const bool isDroppedAtBoot = (Databases::Add(&RemoteConstants::Dispose), true);

}  // namespace

const Engine::JsonValue* RemoteConstants::Find(std::string_view key) {
    if (!TheState().Values) Load();
    return TheState().Values->Find(std::string(key));
}

void RemoteConstants::Load() {
    State& state = TheState();
    const Engine::Share<IRemoteDataService> service = DataLoadingHelper::RemoteData();
    Engine::Log::Info(
        fmt::format("Loading Remote Constants from key : {}", Keys::REMOTE_CONSTANTS));
    const std::string text = service->GetJson(Keys::REMOTE_CONSTANTS, "");
    state.Values.emplace();
    state.Listens = service->OnConfigsUpdated.Add([] { Dispose(); });
    if (text.empty()) {
        Debugger::OrvaneLogger::Log(
            fmt::format("RemoteConstants: no data found for key {}.", Keys::REMOTE_CONSTANTS));
        return;
    }
    *state.Values = Engine::FromJson<Engine::OrderedMap<std::string, Engine::JsonValue>>(
        text, Keys::REMOTE_CONSTANTS);
}

void RemoteConstants::Dispose() {
    TheState().Listens.Remove();
    TheState().Values.reset();
}

}  // namespace Orvane::Utils
