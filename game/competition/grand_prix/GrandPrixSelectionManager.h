/*
 * Ties the list of weekends and the view of a single one together as a page of the main menu.
 */
#pragma once

#include "game/competition/grand_prix/GrandPrixDisplayer.h"
#include "game/ui/pages/MainMenuFadeSceneManager.h"

namespace Orvane {

/// The page with the Grand Prix weekends.
class GrandPrixSelectionManager final : public MainMenuFadeSceneManager {
protected:
    // Ends when the list's own load ends, whose task is handed on.
    Engine::Task<> LoadPage() override;

private:
    Engine::Ref<GrandPrixDisplayer> _grandPrixDisplayer;
    Engine::Ref<GrandPrixManager> _grandPrixManager;

    BOOST_DESCRIBE_CLASS(GrandPrixSelectionManager, (MainMenuFadeSceneManager), (), (),
                         (_grandPrixDisplayer, _grandPrixManager))
};

}  // namespace Orvane
