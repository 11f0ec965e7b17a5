/*
 * Keeps a local copy of the cloud's economy definitions and of the player's items, and passes
 * changes of balances on to the cloud. The definitions are synced at registration and emptied
 * together with the items when the service is unregistered. Balances aren't kept here: each query
 * asks the cloud.
 */
#include "game/boot/economy/CloudEconomyService.h"

#include <fmt/format.h>

#include "engine/base/Error.h"
#include "engine/base/Reflection.h"
#include "engine/cloud/Backend.h"
#include "game/core/debugger/OrvaneLogger.h"

namespace Orvane {

using namespace Engine;
using Debugger::OrvaneLogger;

namespace {

constexpr int FirstPage = 100;
constexpr int FurtherPages = 20;

Cloud::IEconomy& Economy() {
    return *Cloud::Backend::Current().Economy;
}

}  // namespace

Signal<>& CloudEconomyService::OnReloadCurrencies() {
    static auto& signal = *new Signal<>();
    return signal;
}

Task<> CloudEconomyService::SyncEconomyConfiguration() {
    co_await Economy().Sync();
    _definitions = Economy().Definitions();
    // The other methods name currencies by the enum, so an ID without an enumerator of the same
    // name makes the registration fail.
    for (const Cloud::CurrencyDefinition& currency : _definitions.Currencies)
        if (!ParseEnum<CurrencyType>(currency.Id))
            throw InvalidOperation("the game has no currency " + currency.Id);
}

Task<int> CloudEconomyService::GetCurrencyBalance(CurrencyType currency) {
    co_return static_cast<int>(co_await Economy().Balance(EnumName(currency)));
}

Task<> CloudEconomyService::AddCurrency(CurrencyType currency, int amount) {
    Task<> change = Economy().Increment(EnumName(currency), amount);
    OnReloadCurrencies().Raise();
    return change;
}

Task<> CloudEconomyService::SetCurrency(CurrencyType currency, int amount) {
    Task<> change = Economy().SetBalance(EnumName(currency), amount);
    OnReloadCurrencies().Raise();
    return change;
}

Task<CloudEconomyService::Items> CloudEconomyService::GetOrLoadInventory() {
    if (_playerItems.empty()) co_return co_await LoadInventory();
    co_return _playerItems;
}

Task<CloudEconomyService::Items> CloudEconomyService::LoadInventory() {
    // 130 items come as pages of 100, 20 and 10. Each further page is asked for with the last item
    // received so far.
    Cloud::ItemPage page = co_await Economy().Inventory(FirstPage);
    Items items = std::move(page.Items);
    OrvaneLogger::Log(fmt::format("Got {} items", items.size()));
    while (page.HasMore) {
        page = co_await Economy().Inventory(FurtherPages, items.back().InstanceId);
        items.insert(items.end(), page.Items.begin(), page.Items.end());
        OrvaneLogger::Log(
            fmt::format("Got {} more items, total {} items", page.Items.size(), items.size()));
    }
    // Stored only when all pages are there, so a failure midway keeps the former list.
    _playerItems = items;
    co_return items;
}

Task<> CloudEconomyService::RemoveItemFromInventory(std::string itemId) {
    OrvaneLogger::Log(fmt::format("Removing item {} from player.", itemId));
    return Economy().DeleteItem(std::move(itemId));
}

Task<> CloudEconomyService::ResetPlayerProfile() {
    // Loads anew instead of using the stored list, which may be out of date, since
    // RemoveItemFromInventory doesn't touch it.
    for (const Cloud::OwnedItem& item : co_await LoadInventory())
        co_await RemoveItemFromInventory(item.InstanceId);
    for (const Cloud::CurrencyDefinition& currency : _definitions.Currencies)
        co_await SetCurrency(*ParseEnum<CurrencyType>(currency.Id),
                             static_cast<int>(currency.InitialAmount));
    // LoadInventory has filled it with the items just deleted.
    _playerItems.clear();
}

Task<> CloudEconomyService::OnUnregistered() {
    _definitions = {};
    _playerItems.clear();
    co_return;
}

}  // namespace Orvane
