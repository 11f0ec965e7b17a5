#pragma once

#include "engine/scene/Component.h"

// What testers' buttons give to the player.

namespace Orvane {

/// Coins, and more of them while a boost runs.
class SoftCurrencyGiver final : public Engine::Component {
public:
    std::uint32_t Amount = 1000;

    void Give();

private:
    BOOST_DESCRIBE_CLASS(SoftCurrencyGiver, (Component), (Amount, Give), (), ())
};

/// Boosts that last a minute. One that multiplies by 0 is left out.
class TempModifierGiver final : public Engine::Component {
public:
    float SoftCurrencyMultiplier = 1;
    float RPMultiplier = 1;

    void Give();

private:
    BOOST_DESCRIBE_CLASS(TempModifierGiver, (Component),
                         (SoftCurrencyMultiplier, RPMultiplier, Give), (), ())
};

namespace Boosters {

class TMP_BoosterGiver final : public Engine::Component {
public:
    void GiveBooster();

private:
    std::uint16_t _boosterID = 0;
    std::uint32_t _amount = 1;

    BOOST_DESCRIBE_CLASS(TMP_BoosterGiver, (Component), (GiveBooster), (), (_boosterID, _amount))
};

/// Another first pack.
class BoosterDeliveryAction final : public Engine::Component {
public:
    void StartStarterBoosterDelivery();

private:
    BOOST_DESCRIBE_CLASS(BoosterDeliveryAction, (Component), (StartStarterBoosterDelivery), (), ())
};

}  // namespace Boosters
}  // namespace Orvane
