#include "game/race_presentation/tires/TireTypeDisplayer.h"

#include "engine/scene/Register.h"
#include "game/core/text/ValueKeys.h"

namespace Orvane::Tires {

REGISTER_COMPONENT(TireTypeDisplayer);

namespace {

struct Sign {
    TireType Type;
    std::string_view Letter;
    Engine::Color Color;
};
constexpr Sign Signs[] = {{TireType::SOFT, "S", {1, 0.23f, 0.27f, 1}},
                          {TireType::MEDIUM, "M", {1, 0.80f, 0.16f, 1}},
                          {TireType::HARD, "H", {0.95f, 0.96f, 0.98f, 1}},
                          {TireType::SOFT_RAIN, "S", {0.24f, 0.86f, 0.59f, 1}},
                          {TireType::MEDIUM_RAIN, "M", {0.30f, 0.66f, 1, 1}}};

const Sign* SignOf(TireType type) {
    for (const Sign& sign : Signs)
        if (sign.Type == type) return &sign;
    return nullptr;
}

}  // namespace

std::string_view GetTireLetter(TireType type) {
    const Sign* const sign = SignOf(type);
    return sign ? sign->Letter : std::string_view();
}

Engine::Color GetTireColor(TireType type) {
    const Sign* const sign = SignOf(type);
    return sign ? sign->Color : Engine::Color{0.5f, 0.5f, 0.5f, 1};
}

void TireTypeDisplayer::SetType(TireType type) {
    _type = type;
    _letter->SetText(std::string(GetTireLetter(type)));
    _ring->OutlineColor = GetTireColor(type);
    if (_name) _name->SetKey(std::string(Keys::GetTireTypeKey(type)));
}

}  // namespace Orvane::Tires
