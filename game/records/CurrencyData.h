#pragma once

#include <cstdint>
#include <string>

#include "game/records/IGameStateData.h"
#include "game/records/boosts/Modifier.h"
#include "game/terms/CurrencyType.h"

namespace Orvane::GameStateSystem {

/// What the player can spend.
class CurrencyData : public IGameStateData {
public:
    CurrencyData();

    std::uint64_t Soft = 0;
    std::uint64_t Hard = 0;
    std::uint64_t Season = 0;
    std::uint64_t PremiumWheelSpin = 0;

    bool HasEnough(CurrencyType type, std::uint64_t value) const;
    /// What would be left. Less than nothing wraps, so read it as a signed number.
    std::uint64_t AmountAfterPurchase(CurrencyType type, std::uint64_t value) const;
    /// False when there is not enough, and then nothing is taken.
    static bool TrySpend(CurrencyType type, std::uint64_t value);

    /// Answers what was added: the boosts count for coins alone, and only when asked for.
    std::uint64_t Add(CurrencyType type, std::uint64_t amount, bool useModifiers = false);
    std::uint64_t GetSoftWithModifiers(std::uint64_t amount) const;
    /// What was taken for something that he doesn't get. No challenge counts it as collected.
    void GiveBack(CurrencyType type, std::uint64_t amount);
    void AddSoftModifier(TempModifier& modifier);
    void RemoveSoftModifier(const TempModifier& modifier);

    bool HasWheelSpinCurrency() const { return PremiumWheelSpin != 0; }
    /// At the end of a season; answers what was left.
    std::uint64_t ResetSeasonCurrency();

    /// Short, or in full digits behind the currency's icon.
    std::string GetString(CurrencyType type, bool showIcon) const;
    std::string ToString() const;

private:
    /// None for what is no currency.
    std::uint64_t* Balance(CurrencyType type);
    std::uint64_t Amount(CurrencyType type) const;
    void Spend(CurrencyType type, std::uint64_t value);

    Modifier _softCurrencyModifiers;

    BOOST_DESCRIBE_CLASS(CurrencyData, (IGameStateData), (Soft, Hard, Season, PremiumWheelSpin), (),
                         ())
};

}  // namespace Orvane::GameStateSystem
