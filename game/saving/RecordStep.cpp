// The steps by which scripts make players: tests/players/.

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/JsonParse.h"
#include "engine/scene/Script.h"
#include "game/core/online/IProfileService.h"
#include "game/core/online/NetworkReachabilityUtility.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/Edit.h"
#include "game/records/IGameStateService.h"
#include "game/records/LocalData.h"
#include "game/saving/CloudProfileService.h"

namespace Orvane::GameStateSystem {
namespace {

using Engine::JsonValue;
using Engine::Script;
using Engine::Task;

// 12, true, "['a','b']"; anything else is a text.
JsonValue ReadValue(std::string text) {
    std::string json = text;
    std::ranges::replace(json, '\'', '"');
    try {
        return Engine::ParseJson(json, "a value");
    } catch (const Engine::Error&) {
        return JsonValue(boost::json::string_view(text));
    }
}

// Records are written member by member, so that a script also fits the records of later versions.
Task<> SetRecord(Script::Words words) {
    const std::string& key = words.at(0);
    const std::string& member = words.at(1);
    const JsonValue value = ReadValue(words.at(2));
    const auto profile = Service::ServiceLocator::Current().Need<IProfileService>();
    bool isPublic = true;
    std::optional<JsonValue> record = co_await profile->LoadData<JsonValue>(key, isPublic);
    if (!record) {
        isPublic = false;
        record = co_await profile->LoadData<JsonValue>(key, isPublic);
    }
    if (!record || !record->is_object()) record = boost::json::object();
    record->get_object()[member] = value;
    co_await profile->SaveData(key, std::move(*record), isPublic, true);
}

Task<> SetSetting(Script::Words words) {
    const boost::json::object member{{words.at(0), ReadValue(words.at(1))}};
    Engine::JsonReader reader;
    Engine::ReadJson(*Edit<LocalData>(), member, reader);
    co_return;
}

// Without a network the cloud gets them when the player has found one. They lie on this device.
Task<> Save(Script::Words) {
    const Task<> saving =
        Service::ServiceLocator::Current().Need<IGameStateService>()->GlobalSave();
    if (NetworkReachabilityUtility::IsNetworkReachable()) co_return co_await saving;
    saving.Forget("saving without a network");
}

// As support does for a player who can't.
Task<> SetUsername(Script::Words words) {
    const auto profile = Service::ServiceLocator::Current().Need<IProfileService>();
    auto* const cloud = dynamic_cast<CloudProfileService*>(profile.Get());
    if (!cloud) throw Engine::Error("before the end of the tutorial the cloud knows nobody");
    co_await cloud->SavePlayerUsername(words.at(0));
}

[[maybe_unused]] const bool areAdded =
    Script::AddStep("username", "username NAME (of the player's account in the cloud)",
                    &SetUsername) &&
    Script::AddStep("save", "save (all records of the player, as they are)", &Save) &&
    Script::AddStep("record", "record KEY MEMBER VALUE (from the next start on)", &SetRecord) &&
    Script::AddStep("setting", "setting MEMBER VALUE (of this installation)", &SetSetting);

}  // namespace
}  // namespace Orvane::GameStateSystem
