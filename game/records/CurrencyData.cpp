#include "game/records/CurrencyData.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "game/core/utils/IntExtensions.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/GameState.h"
#include "game/records/Keys.h"
#include "game/records/economy/Currencies.h"
#include "game/records/economy/ReportAction.h"

namespace Orvane::GameStateSystem {

CurrencyData::CurrencyData() : IGameStateData(Keys::GAME_STATE_CURRENCY) {}

const std::uint64_t* CurrencyData::Balance(CurrencyType type) const {
    const CurrencyRow* const row = Currencies.Find(type);
    return row ? &(this->*row->Balance) : nullptr;
}

bool CurrencyData::HasEnough(CurrencyType type, std::uint64_t value) const {
    const std::uint64_t* balance = Balance(type);
    return (balance ? *balance : 0) >= value;
}

std::uint64_t CurrencyData::AmountAfterPurchase(CurrencyType type, std::uint64_t value) const {
    const std::uint64_t* balance = Balance(type);
    return (balance ? *balance : 0) - value;
}

bool CurrencyData::TrySpend(CurrencyType type, std::uint64_t value) const {
    if (!HasEnough(type, value)) return false;
    Change(*this, [&](auto& self) {
        if (std::uint64_t* balance = self.Balance(type)) *balance -= value;
    });
    return true;
}

std::uint64_t CurrencyData::Add(CurrencyType type, std::uint64_t amount, bool useModifiers) const {
    const bool isBoosted = useModifiers && type == CurrencyType::SOFT;
    const std::uint64_t added = isBoosted ? GetSoftWithModifiers(amount) : amount;
    Change(*this, [&](auto& self) {
        if (std::uint64_t* balance = self.Balance(type)) *balance += added;
        if (type == CurrencyType::SEASON) Record<CurrentSeasonData>().AddSeasonPoint(amount);
        Challenges::ReportAction(Challenges::ChallengeAction::Collect,
                                 Challenges::ChallengeObjective::Currencies, amount,
                                 {std::make_shared<Challenges::CurrencyTypeCondition>(type)});
    });
    return added;
}

void CurrencyData::GiveBack(CurrencyType type, std::uint64_t amount) const {
    Change(*this, [&](auto& self) {
        if (std::uint64_t* balance = self.Balance(type)) *balance += amount;
    });
}

std::uint64_t CurrencyData::GetSoftWithModifiers(std::uint64_t amount) const {
    return static_cast<std::uint64_t>(
        _softCurrencyModifiers.GetFinalValue(static_cast<float>(amount)));
}

void CurrencyData::AddSoftModifier(TempModifier& modifier) const {
    Change(*this, [&](auto& self) { self._softCurrencyModifiers.Add(Engine::Share(&modifier)); });
}

void CurrencyData::RemoveSoftModifier(const TempModifier& modifier) const {
    Change(*this, [&](auto& self) { self._softCurrencyModifiers.Remove(modifier); });
}

std::uint64_t CurrencyData::ResetSeasonCurrency() const {
    Engine::Log::Info(fmt::format("[BOOKING] the season's end for {} SEASON: nothing", Season));
    return Change(*this, [](auto& self) { return std::exchange(self.Season, 0); });
}

std::string CurrencyData::GetString(CurrencyType type, bool showIcon) const {
    const CurrencyRow& row = Currencies[type];
    const std::uint64_t balance = this->*row.Balance;
    return showIcon ? fmt::format("{}{}", row.Icon, balance)
                    : Orvane::Utils::ToDisplayString(static_cast<double>(balance));
}

std::string CurrencyData::ToString() const {
    return fmt::format("[CURRENCY] (Soft: {}, Hard: {}, Weekly: {})", Soft, Hard, Season);
}

}  // namespace Orvane::GameStateSystem
