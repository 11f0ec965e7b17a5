/*
 * Declares the popup for a price that can't be paid; one cost and one run of loading serve all its
 * requests in turn.
 */
#pragma once

#include "engine/base/Latest.h"
#include "engine/ui/Image.h"
#include "engine/ui/LocalizedText.h"
#include "game/records/economy/NotEnoughCurrencyEvent.h"
#include "game/tables/economy/Cost.h"
#include "game/ui/popups/Popup.h"

namespace Orvane {

/// Says how much is missing, and leads to where it can be had.
class NotEnoughCurrencyPopupDisplayer final : public Popup {
public:
    void OnCreated() override;
    void Confirm();

private:
    Engine::Task<> Show(Shop::NotEnoughCurrencyEvent event);

    Engine::Ref<Engine::Image> _item;
    Engine::Ref<Engine::LocalizedText> _title;
    Engine::Ref<Engine::LocalizedText> _confirmText;

    // Set by Show and read again by Confirm, so the button follows the latest request.
    Shop::Utils::Cost _cost;
    Engine::Latest _loading{*this};

    BOOST_DESCRIBE_CLASS(NotEnoughCurrencyPopupDisplayer, (Popup), (Confirm), (),
                         (_item, _title, _confirmText))
};

}  // namespace Orvane
