#pragma once

#include <string_view>

#include "engine/base/Color.h"
#include "engine/base/EnumRows.h"
#include "game/tables/economy/BalancingData.h"
#include "game/terms/TireType.h"

namespace Orvane {

/// What belongs to a tyre. How it wears stands in "vehicle/RaceTires".
struct TyreRow {
    TireType Type;
    bool IsForRain = false;
    std::string_view NameKey;  // rain tyres read as the dry ones of their hardness
    std::string_view Letter;
    Engine::Color Color;  // of the ring on its side
    // None for those of rain.
    float TyreBalancing::* Stiffness = nullptr;
    float TyreBalancing::* Torque = nullptr;
};

inline constexpr Engine::EnumRows Tyres(std::to_array<TyreRow>({
    {.Type = TireType::SOFT,
     .NameKey = "Tires.Type.Soft",
     .Letter = "S",
     .Color = {1, 0.23f, 0.27f, 1},
     .Stiffness = &TyreBalancing::softStiffnessMultiplier,
     .Torque = &TyreBalancing::softMotorTorqueMultiplier},
    {.Type = TireType::MEDIUM,
     .NameKey = "Tires.Type.Medium",
     .Letter = "M",
     .Color = {1, 0.80f, 0.16f, 1},
     .Stiffness = &TyreBalancing::mediumStiffnessMultiplier,
     .Torque = &TyreBalancing::mediumMotorTorqueMultiplier},
    {.Type = TireType::HARD,
     .NameKey = "Tires.Type.Hard",
     .Letter = "H",
     .Color = {0.95f, 0.96f, 0.98f, 1},
     .Stiffness = &TyreBalancing::hardStiffnessMultiplier,
     .Torque = &TyreBalancing::hardMotorTorqueMultiplier},
    {.Type = TireType::SOFT_RAIN,
     .IsForRain = true,
     .NameKey = "Tires.Type.Soft",
     .Letter = "S",
     .Color = {0.24f, 0.86f, 0.59f, 1}},
    {.Type = TireType::MEDIUM_RAIN,
     .IsForRain = true,
     .NameKey = "Tires.Type.Medium",
     .Letter = "M",
     .Color = {0.30f, 0.66f, 1, 1}},
}));

}  // namespace Orvane

namespace Keys {

constexpr std::string_view GetTireTypeKey(Orvane::TireType type) {
    const Orvane::TyreRow* const row = Orvane::Tyres.Find(type);
    return row ? row->NameKey : "Tires.Type.Unknown";
}

}  // namespace Keys
