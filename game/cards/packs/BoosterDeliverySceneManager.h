#pragma once

#include "engine/ui/Canvas.h"
#include "game/cards/packs/BoosterOpeningSequencer.h"
#include "game/cards/packs/TouchScreenRotator.h"
#include "game/ui/pages/MainMenu3DSceneManager.h"

namespace Orvane::Boosters {

/// The page "Packs": opens all packs that wait, one after the other, and then leaves.
class BoosterDeliverySceneManager final : public MainMenu3DSceneManager {
public:
    static constexpr std::string_view Optional[] = {"TouchRotator"};
    static constexpr float TAP_TIME_THRESHOLD = 0.2f;  // s, in which a finger may slip

    void Show(MainMenuSceneOffset direction) override;
    void Hide(std::optional<MainMenuSceneOffset> direction = {}) override;
    void OnFrame() override;
    void OnDestroyed() override;

    void NextBoosterOrExit();

    // A finger on the page, beneath all buttons.
    void OnPressed();
    void OnReleased();

    Engine::Event<> OnExitBoosterDelivery;
    Engine::Event<> OnClick;  // a tap, which hasn't turned the pack

protected:
    Engine::Task<> LoadPage() override;

private:
    Engine::Ref<Engine::Canvas> _cardCanvas;
    Engine::Ref<BoosterOpeningSequencer> _openingSequencer;
    Engine::Ref<TouchScreenRotator> _touchRotator;

    Engine::Share<IBoosterDeliveryService> _boosterDeliveryService;
    double _tapTime = 0;
    float _turnedWay = 0;  // pixels, of the finger on the page
    bool _mustExit = false;

    BOOST_DESCRIBE_CLASS(BoosterDeliverySceneManager, (MainMenu3DSceneManager),
                         (OnExitBoosterDelivery, OnClick, NextBoosterOrExit, OnPressed, OnReleased),
                         (), (_cardCanvas, _openingSequencer, _touchRotator))
};

}  // namespace Orvane::Boosters
