#pragma once

#include <vector>

#include "engine/render/MeshRenderer.h"
#include "game/menu/hub/MainMenuBikeChangedEvent.h"

namespace Orvane {

/// The screens and lamps around the menu's stage shine in the colours of the bike that it shows.
class MainMenuBackgroundChanger final : public Engine::Component {
public:
    void OnCreated() override;

private:
    void OnBikeChanged(const MainMenuBikeChangedEvent& event);

    std::vector<Engine::Ref<Engine::MeshRenderer>> _meshRings;
    std::vector<Engine::Ref<Engine::MeshRenderer>> _meshScreens;  // of up to three colours

    BOOST_DESCRIBE_CLASS(MainMenuBackgroundChanger, (Component), (), (), (_meshRings, _meshScreens))
};

}  // namespace Orvane
