/*
 * Runs the camera sequences behind Home and reports changes in the player's line-up. When the
 * current sequence stops while Home is shown, its Stopped handler starts another; leaving Home
 * stops it without a successor. Separately, each change of the team record is compared with the
 * last line-up told, and a difference is raised as MainMenuBikeChangedEvent. BikeStands listens to
 * that event and dresses itself anew.
 */
#include "game/menu/hub/MainMenu3DHUBManager.h"

#include "engine/base/Random.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/records/AllTeamsData.h"
#include "game/records/GameState.h"
#include "game/tables/cards/BikeDatabase.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenu3DHUBManager);

using Engine::TimelinePlayer;

Engine::Task<> MainMenu3DHUBManager::OnLoadingComplete() {
    EventBus<MainMenuCategoryChangedEvent>::Register(
        *this, &MainMenu3DHUBManager::OnMainMenuCategoryChangedEvent);
    for (const Engine::Ref<TimelinePlayer>& sequence : _cameraSequences) {
        sequence->Stopped.Add(*this, [this, sequence] {
            // Both tests matter: a sequence stopped because Home was left must not start another,
            // nor must one that has already been replaced.
            if (_isActiveScene && sequence == _currentDirector) PlayRandomSequence();
        });
        sequence->GetObject().SetActive(false);
    }
    PlayRandomSequence();
    // Noted before the subscription, so the first change has something to be compared with.
    _toldLineUp = PresentLineUp();
    Record<AllTeamsData>().OnBecomeDirty.Add(*this, [this] { TellLineUp(); });
    return _stands->Dress();
}

void MainMenu3DHUBManager::OnDestroyed() {
    // Cleared first, so that a sequence stopping during the teardown starts no new one.
    _isActiveScene = false;
    BaseSceneManager::OnDestroyed();
}

MainMenu3DHUBManager::LineUp MainMenu3DHUBManager::PresentLineUp() {
    const Teams::AllTeamsData& teams = Record<AllTeamsData>();
    LineUp lineUp{.Bike = teams.GetEquippedBike()};
    // The order of riders counts in the comparison: IDs 4, 7 and then 7, 4 are two different
    // line-ups.
    for (const Engine::Share<Pilot>& pilot : teams.GetSelectedTeam().Riders())
        lineUp.Pilots.push_back(pilot->Data->ID);
    return lineUp;
}

void MainMenu3DHUBManager::TellLineUp() {
    // The record becomes dirty for other reasons too. Without this test any of them would put the
    // ridden bike back on the stages in place of one being tried on.
    if (_toldLineUp == PresentLineUp()) return;
    _toldLineUp = PresentLineUp();
    if (const auto bike = MainMenuBikeChangedEvent::BikeOfPlayer())
        EventBus<MainMenuBikeChangedEvent>::Raise(MainMenuBikeChangedEvent::Of(*bike));
}

void MainMenu3DHUBManager::OnMainMenuCategoryChangedEvent(
    const MainMenuCategoryChangedEvent& event) {
    const bool isHome = event.SceneType == MainMenuScene::Home;
    // The flag changes before anything is stopped, which is what the Stopped handler relies on. If
    // it was the same already, the running sequence is left alone.
    if (std::exchange(_isActiveScene, isHome) == isHome) return;
    if (isHome) {
        PlayRandomSequence();
    } else {
        StopCurrentSequence();
    }
}

void MainMenu3DHUBManager::PlayRandomSequence() {
    std::vector<Engine::Ref<TimelinePlayer>> others;
    for (const Engine::Ref<TimelinePlayer>& sequence : _cameraSequences)
        if (sequence != _currentDirector) others.push_back(sequence);
    // A single sequence has no others, so it follows itself.
    if (others.empty()) others = _cameraSequences;
    if (others.empty()) return;
    const int last = static_cast<int>(others.size());
    const Engine::Ref<TimelinePlayer> next = others[Engine::Random::Shared().Integer(0, last)];
    // The new sequence is made current before the old object is switched off, so a stop caused by
    // that would be ignored by the handler.
    if (const auto before = std::exchange(_currentDirector, next); before && before != next)
        before->GetObject().SetActive(false);
    next->GetObject().SetActive(true);
    // A sequence may have played before, so it is wound back to its start.
    next->SetTime(0);
    next->Play();
}

// The last picture stays, so that nothing jumps behind the page that slides in.
void MainMenu3DHUBManager::StopCurrentSequence() {
    if (_currentDirector) _currentDirector->Stop();
}

}  // namespace Orvane
