/*
 * Keeps the two row templates in a data asset, so that the drop list can copy one for each entry:
 * one serves riders, parts and drinks, the other both currencies.
 */
#pragma once

#include "engine/assets/DataAsset.h"
#include "engine/assets/DataReference.h"
#include "engine/scene/Template.h"

namespace Orvane {

/// The rows of the list of what a pack can hold.
class DropDisplayerHelper final : public Engine::DataAsset {
public:
    // The list copies this as a CardDropDisplayer, so the template needs that component.
    const Engine::Share<Engine::Template>& GetCardDropDisplayer() const {
        return _cardDropDisplayer;
    }
    const Engine::Share<Engine::Template>& GetCurrencyDropDisplayer() const {
        return _currencyDropDisplayer;
    }

private:
    Engine::Share<Engine::Template> _cardDropDisplayer;
    Engine::Share<Engine::Template> _currencyDropDisplayer;

    BOOST_DESCRIBE_CLASS(DropDisplayerHelper, (DataAsset), (), (),
                         (_cardDropDisplayer, _currencyDropDisplayer))
};

}  // namespace Orvane
