#pragma once

#include <array>

#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Shape.h"
#include "game/terms/TireType.h"

namespace Orvane::Tires {

/// S, M or H; nothing for what is no compound.
std::string_view GetTireLetter(TireType type);
/// Of the ring on its side.
Engine::Color GetTireColor(TireType type);

/// A compound's sign: its letter in a ring of its colour, and its name.
class TireTypeDisplayer : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"Name"};

    void SetType(TireType type);

    void OnCreated() override { SetType(_type); }

private:
    TireType _type = TireType::SOFT;
    Engine::Ref<Engine::Label> _letter;
    Engine::Ref<Engine::Shape> _ring;
    Engine::Ref<Engine::LocalizedText> _name;

    BOOST_DESCRIBE_CLASS(TireTypeDisplayer, (Component), (), (), (_type, _letter, _ring, _name))
};

}  // namespace Orvane::Tires
