/*
 * Runs the page on which waiting packs are opened. Show marks the service as delivering, takes the
 * next pack and hands it to the sequencer; once none is left, the next frame with focus raises the
 * exit event. Hide abandons the pack at hand and ends the delivery. A finger on the page turns the
 * pack through the rotator, and its release decides whether it was a tap.
 */
#include "game/cards/packs/BoosterDeliverySceneManager.h"

#include "engine/base/Time.h"
#include "engine/input/Touches.h"
#include "engine/scene/Register.h"
#include "engine/ui/PointerEvents.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::Boosters {

REGISTER_COMPONENT(BoosterDeliverySceneManager);

Engine::Task<> BoosterDeliverySceneManager::LoadPage() {
    _boosterDeliveryService = Service::ServiceLocator::Current().Need<IBoosterDeliveryService>();
    _cardCanvas->Camera = Engine::Camera::Main();
    _openingSequencer->Initialize();
    // What the player left unopened, or won where there was no menu.
    _sceneLoadingService->OnSetupComplete.Add(
        *this, [this] { _boosterDeliveryService->StartDeliveryProcessIfNeeded(); });
    co_return;
}

void BoosterDeliverySceneManager::Show(MainMenuSceneOffset direction) {
    // A second Show would take another pack out of the queue while one is being opened.
    if (HasFocus()) return;
    MainMenu3DSceneManager::Show(direction);
    _boosterDeliveryService->SetIsDelivering(true);
    NextBoosterOrExit();
}

void BoosterDeliverySceneManager::Hide(std::optional<MainMenuSceneOffset> direction) {
    // Read first, since the base class may drop the focus in Hide.
    const bool wasShown = HasFocus();
    MainMenu3DSceneManager::Hide(direction);
    if (!wasShown) return;
    _mustExit = false;
    _openingSequencer->Abandon();
    _boosterDeliveryService->SetIsDelivering(false);
}

void BoosterDeliverySceneManager::OnDestroyed() {
    if (HasFocus()) _boosterDeliveryService->SetIsDelivering(false);
}

void BoosterDeliverySceneManager::NextBoosterOrExit() {
    const Engine::Share<Booster> next = _boosterDeliveryService->TakeNextBooster();
    // The menu may still be busy showing this page.
    _mustExit = !next;
    if (next) _openingSequencer->StartSequence(next).Forget("a pack");
}

void BoosterDeliverySceneManager::OnFrame() {
    if (!HasFocus()) return;
    // Cleared as it is read, so one request raises the event once.
    if (std::exchange(_mustExit, false)) return OnExitBoosterDelivery.Raise();
    const Engine::Touch* const touch = Engine::Touches::Main();
    if (!touch) return;
    _turnedWay += touch->Movement.Length();
    if (_touchRotator) _touchRotator->Rotate(touch->Movement);
}

void BoosterDeliverySceneManager::OnPressed() {
    _tapTime = Engine::Time::RealTime();
    _turnedWay = 0;
    if (_touchRotator) _touchRotator->Grab();
}

void BoosterDeliverySceneManager::OnReleased() {
    if (_touchRotator) _touchRotator->Release();
    const bool isShort = Engine::Time::RealTime() - _tapTime <= TAP_TIME_THRESHOLD;
    // A press of 0.1 s is a tap however far it slid; one of 0.5 s counts if the finger's whole
    // way, back and forth added up, stays within the threshold.
    if (isShort || _turnedWay <= Engine::PointerEvents::DragThreshold) OnClick.Raise();
}

}  // namespace Orvane::Boosters
