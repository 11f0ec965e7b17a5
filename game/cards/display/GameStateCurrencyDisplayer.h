/*
 * Declares a text that follows one balance of the player. LinkedData names the currency record,
 * and UpdateDisplays redraws from it and remembers the number in _shown.
 */
#pragma once

#include <optional>

#include "game/cards/display/GameStateDisplayer.h"
#include "game/records/CurrencyData.h"
#include "game/records/GameState.h"
#include "game/ui/text/AnimationTextDisplayer.h"

namespace Orvane::GameStateSystem {

/// A balance, which counts to its new value.
class GameStateCurrencyDisplayer : public GameStateValueDisplayer {
public:
    static constexpr std::string_view Optional[] = {"AnimationTextDisplayer"};

    // The described list on the next line repeats these names and has to be kept in step.
    enum class ValueType { Soft, Hard, Season, WheelSpin, PremiumWheelSpin };
    BOOST_DESCRIBE_NESTED_ENUM(ValueType, Soft, Hard, Season, WheelSpin, PremiumWheelSpin)

    ValueType DisplayedValueType = ValueType::Soft;
    bool ShowIcon = true;
    Engine::Ref<Orvane::AnimationTextDisplayer> AnimationTextDisplayer;

protected:
    const IGameStateData* LinkedData() const override { return &Record<CurrencyData>(); }
    void UpdateDisplays() override;

private:
    // Empty until the first drawing, which is why the first balance appears without counting.
    std::optional<std::uint64_t> _shown;

    BOOST_DESCRIBE_CLASS(GameStateCurrencyDisplayer, (GameStateValueDisplayer),
                         (DisplayedValueType, ShowIcon, AnimationTextDisplayer), (), ())
};

}  // namespace Orvane::GameStateSystem
