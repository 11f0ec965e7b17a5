#pragma once

#include "engine/animation/Animator.h"
#include "engine/base/Latest.h"
#include "engine/ui/Image.h"
#include "engine/ui/LocalizedText.h"
#include "game/records/economy/NotEnoughCurrencyEvent.h"
#include "game/tables/economy/Cost.h"

namespace Orvane {

/// Says how much is missing, and leads to where it can be had.
class NotEnoughCurrencyPopupDisplayer final : public Engine::Component {
public:
    void OnCreated() override;
    void Confirm();
    void Hide();

private:
    Engine::Task<> Show(Shop::NotEnoughCurrencyEvent event);

    Engine::Ref<Engine::Image> _item;
    Engine::Ref<Engine::LocalizedText> _title;
    Engine::Ref<Engine::LocalizedText> _confirmText;
    Engine::Ref<Engine::Animator> _popupAnimator;

    Shop::Utils::Cost _cost;
    bool _isOpen = false;
    Engine::Latest _loading{*this};

    BOOST_DESCRIBE_CLASS(NotEnoughCurrencyPopupDisplayer, (Component), (Confirm, Hide), (),
                         (_item, _title, _confirmText, _popupAnimator))
};

}  // namespace Orvane
