#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/boot/managers/BaseSceneManager.h"

namespace Orvane::Menu {

/// Of the first menu: the player's team, his bike, and the settings.
class FirstMenuManager : public BaseSceneManager {
protected:
    Engine::Task<> OnLoadingComplete() override;

private:
    void ShowLanguage();

    Engine::Ref<Engine::LocalizedText> _team;  // has a place for the player's name
    Engine::Ref<Engine::Label> _language;

    BOOST_DESCRIBE_CLASS(FirstMenuManager, (BaseSceneManager), (), (), (_team, _language))
};

}  // namespace Orvane::Menu
