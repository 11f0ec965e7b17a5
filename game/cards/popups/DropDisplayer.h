#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/rewards/boosters/DropEntry.h"

namespace Orvane {

/// A row of the list of what a pack can hold.
class DropDisplayer : public Engine::Component {
protected:
    void DisplayChance(const DropEntry& entry);

private:
    Engine::Ref<Engine::Image> _icon;
    Engine::Ref<Engine::Image> _rarityBackground;
    Engine::Ref<Engine::Label> _rarity;
    Engine::Ref<Engine::Label> _dropRate;

    BOOST_DESCRIBE_CLASS(DropDisplayer, (Component), (), (),
                         (_icon, _rarityBackground, _rarity, _dropRate))
};

/// A rider, a part or a drink, with how many copies there can be.
class CardDropDisplayer final : public DropDisplayer {
public:
    void Display(const CardDropEntry& entry);

private:
    Engine::Ref<Engine::Label> _name;
    Engine::Ref<Engine::Label> _minDuplicates;
    Engine::Ref<Engine::Label> _maxDuplicates;

    BOOST_DESCRIBE_CLASS(CardDropDisplayer, (DropDisplayer), (), (),
                         (_name, _minDuplicates, _maxDuplicates))
};

class CurrencyDropDisplayer final : public DropDisplayer {
public:
    void Display(const CurrencyDropEntry& entry);

private:
    Engine::Ref<Engine::LocalizedText> _name;
    Engine::Ref<Engine::Label> _amount;

    BOOST_DESCRIBE_CLASS(CurrencyDropDisplayer, (DropDisplayer), (), (), (_name, _amount))
};

}  // namespace Orvane
