/*
 * Holds the player's balances and changes them by currency type, through a table whose rows point
 * to the field of each balance. For a type without a row, Amount gives 0, and spending or adding
 * changes no balance. Spending goes through TrySpend, which checks first; income goes through Add,
 * which also tells the season record and the challenges.
 */
#include "game/records/CurrencyData.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "game/core/utils/IntExtensions.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/Edit.h"
#include "game/records/Keys.h"
#include "game/records/economy/Currencies.h"
#include "game/records/economy/ReportAction.h"

namespace Orvane::GameStateSystem {

CurrencyData::CurrencyData() : IGameStateData(Keys::GAME_STATE_CURRENCY) {}

std::uint64_t* CurrencyData::Balance(CurrencyType type) {
    const CurrencyRow* const row = Currencies.Find(type);
    return row ? &(this->*row->Balance) : nullptr;
}

std::uint64_t CurrencyData::Amount(CurrencyType type) const {
    const CurrencyRow* const row = Currencies.Find(type);
    return row ? this->*row->Balance : 0;
}

bool CurrencyData::HasEnough(CurrencyType type, std::uint64_t value) const {
    return Amount(type) >= value;
}

// With 30 in hand, a price of 50 wraps round, and reads as -20 once it is taken as signed.
std::uint64_t CurrencyData::AmountAfterPurchase(CurrencyType type, std::uint64_t value) const {
    return Amount(type) - value;
}

// The check reads the record first, so a refused purchase opens no edit. Spend relies on it, as
// its unsigned subtraction would wrap.
bool CurrencyData::TrySpend(CurrencyType type, std::uint64_t value) {
    if (!Record<CurrencyData>().HasEnough(type, value)) return false;
    Edit<CurrencyData>()->Spend(type, value);
    return true;
}

void CurrencyData::Spend(CurrencyType type, std::uint64_t value) {
    if (std::uint64_t* balance = Balance(type)) *balance -= value;
}

// The challenges count the plain amount, while the balance and the answer have the boosts in them:
// if these turn 100 coins into 150, the balance gains 150 and the challenges see 100.
std::uint64_t CurrencyData::Add(CurrencyType type, std::uint64_t amount, bool useModifiers) {
    const bool isBoosted = useModifiers && type == CurrencyType::SOFT;
    const std::uint64_t added = isBoosted ? GetSoftWithModifiers(amount) : amount;
    if (std::uint64_t* balance = Balance(type)) *balance += added;
    if (type == CurrencyType::SEASON) Edit<CurrentSeasonData>()->AddSeasonPoint(amount);
    Challenges::ReportAction(Challenges::ChallengeAction::Collect,
                             Challenges::ChallengeObjective::Currencies, amount,
                             {std::make_shared<Challenges::CurrencyTypeCondition>(type)});
    return added;
}

void CurrencyData::GiveBack(CurrencyType type, std::uint64_t amount) {
    if (std::uint64_t* balance = Balance(type)) *balance += amount;
}

// The cast back drops the fraction, so 12.9 becomes 12. A float holds each whole number exactly
// only up to 16,777,216; larger amounts may be rounded.
std::uint64_t CurrencyData::GetSoftWithModifiers(std::uint64_t amount) const {
    return static_cast<std::uint64_t>(
        _softCurrencyModifiers.GetFinalValue(static_cast<float>(amount)));
}

void CurrencyData::AddSoftModifier(TempModifier& modifier) {
    _softCurrencyModifiers.Add(Engine::Share(&modifier));
}

void CurrencyData::RemoveSoftModifier(const TempModifier& modifier) {
    _softCurrencyModifiers.Remove(modifier);
}

std::uint64_t CurrencyData::ResetSeasonCurrency() {
    // Logged before the exchange, which leaves 0 in the field.
    Engine::Log::Info(fmt::format("[BOOKING] the season's end for {} SEASON: nothing", Season));
    return std::exchange(Season, 0);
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
