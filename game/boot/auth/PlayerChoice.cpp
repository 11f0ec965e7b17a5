#include "game/boot/auth/PlayerChoice.h"

#include "engine/base/Join.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/cloud/Backend.h"
#include "engine/cloud/IGamesPlatform.h"
#include "game/boot/auth/AccountRecoveryPopupEvent.h"
#include "game/core/events/EventBus.h"
#include "game/core/text/PlainName.h"
#include "game/records/InventoryData.h"
#include "game/records/Keys.h"
#include "game/records/PlayerData.h"

namespace Orvane::PlayerChoice {

using namespace Engine;
using GameStateSystem::InventoryData;
using GameStateSystem::PlayerData;

namespace {

enum class Choice { Device, DeviceForGood, Platform };

Cloud::IAccounts& Accounts() {
    return *Cloud::Backend::Current().Accounts;
}

template <class T>
T Read(const Cloud::Items& items, std::string_view key) {
    const Cloud::Item* item = items.Find(std::string(key));
    return item ? FromJson<T>(item->Json(), key) : T();
}

Task<Choice> Choose() {
    const Cloud::Items found = co_await Cloud::Backend::Current().PlayerData->Load(
        {std::string(Keys::GAME_STATE_INVENTORY), std::string(Keys::GAME_STATE_PLAYER)},
        Cloud::Access::Private);
    // Without a card there is no game to lose.
    if (Read<InventoryData>(found, Keys::GAME_STATE_INVENTORY).Items.empty())
        co_return Choice::DeviceForGood;
    if (EventBus<AccountRecoveryPopupEvent>::CountListeners() == 0) {
        Log::Info("[AUTH] The platform has another player. This device's goes on for now.");
        co_return Choice::Device;
    }
    const auto answer = MakeShare<AccountChoice>();
    EventBus<AccountRecoveryPopupEvent>::Raise(
        {.TeamName = PlainName(Read<PlayerData>(found, Keys::GAME_STATE_PLAYER).Name),
         .ID = Accounts().PlayerId(),
         .Answer = answer});
    co_return co_await answer->Completion.Task() ? Choice::DeviceForGood : Choice::Platform;
}

}  // namespace

Task<> Ask() {
    const Task<Choice> choice = Choose();
    co_await FailureOf(choice);
    // What can't be read can't be chosen.
    const Choice chosen = choice.HasFailed() ? Choice::Device : choice.Result();
    if (chosen == Choice::Platform) co_return co_await Accounts().KeepOnDevice();
    co_await Accounts().SignInAnonymously();
    if (chosen == Choice::DeviceForGood)
        co_await Accounts().LinkPlatform(
            co_await Cloud::IGamesPlatform::Current()->ServerCode(true), true);
}

}  // namespace Orvane::PlayerChoice
