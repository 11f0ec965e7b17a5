#pragma once

#include "game/menu/codex/CodexManager.h"
#include "game/ui/pages/MainMenuFadeSceneManager.h"

namespace Orvane {

/// The page "Help": the codex, opened at its beginning each time.
class MainMenuCodexManager final : public MainMenuFadeSceneManager {
public:
    void Show() override;

protected:
    Engine::Task<> LoadPage() override { return _codexManager->Initialize(); }

private:
    Engine::Ref<CodexManager> _codexManager;

    BOOST_DESCRIBE_CLASS(MainMenuCodexManager, (MainMenuFadeSceneManager), (), (), (_codexManager))
};

}  // namespace Orvane
