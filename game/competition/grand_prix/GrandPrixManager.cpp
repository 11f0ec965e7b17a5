/*
 * Runs the panel of one weekend: its sessions, rewards, time, race pass and leaderboard, and the
 * way into a race. Initialize has to come before the rest, as most methods read _grandPrix without
 * a check. From then on a clock refreshes the time and, when the weekend begins or ends, the
 * sessions, while changes of the race pass refresh the rewards. The race buttons all end in Enter,
 * which hosts a party and starts the matchmaking sequence.
 */
#include "game/competition/grand_prix/GrandPrixManager.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "game/competition/grand_prix/GrandPrixTileDisplayer.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/time/TimeExtensions.h"
#include "game/economy/race_pass/ClaimRacePass.h"
#include "game/race/parties/GrandPrixQualificationParty.h"
#include "game/race/parties/GrandPrixRaceParty.h"
#include "game/race/parties/GrandPrixSprintParty.h"
#include "game/race/parties/IPartyService.h"
#include "game/records/GameState.h"
#include "game/records/GrandPrixPlayerDatas.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane {

REGISTER_COMPONENT(GrandPrixManager);

namespace {

// Closed panels are only invisible and deaf to touches; their objects stay active.
void Open(Engine::CanvasGroup& panel, bool isOpen) {
    panel.Opacity = isOpen ? 1.0f : 0.0f;
    panel.IsInteractable = panel.BlocksTouches = isOpen;
}

}  // namespace

void GrandPrixManager::OnCreated() {
    Hide();
}

void GrandPrixManager::Initialize(std::shared_ptr<GrandPrixData> grandPrix) {
    _grandPrix = std::move(grandPrix);
    // Enter sets this and nothing else clears it, so a weekend can be entered once per Initialize.
    _isLeaving = false;
    _grandPrixTitle->SetKey(_grandPrix->NameKey);
    _datesText->SetText(DatesOf(*_grandPrix));
    // Neither this nor the landscape is waited for: the panel can be shown before they have
    // arrived.
    _trackDisplayer->Load(_grandPrix->Track, _grandPrix->Track->GetBestWeather())
        .Forget("a weekend's circuit");
    ShowBackground(_grandPrix, _trackBackground).Forget("a weekend's landscape");
    _grandPrixRacePassController->Load(_grandPrix->ID);
    _leaderboardButton->SetActive(!_grandPrix->LeaderboardKey.empty());
    // ShowTime refreshes the sessions only when its text key changes. Two running weekends opened
    // in turn share a key, so the second would show the first one's sessions without this call.
    ShowSessions();
    ShowTime();
    // Otherwise the race pass of the weekend shown before would go on refreshing this panel.
    _followsRacePass.Remove();
    _followsRacePass = Weekend().GetRacePass().OnBecomeDirty.Add(*this, [this] { ShowRewards(); });
    ShowRewards();
    _clock = Engine::MakeShare<Timer::LoopingTimer>(*this, 1.0f, -1);
    _clock->OnCycleCompleted.Add(*this, &GrandPrixManager::ShowTime);
    _clock->Start();
}

// Creates the player's data for this weekend if there is none yet, so callers needn't check for
// it.
const GrandPrixPlayerData& GrandPrixManager::Weekend() const {
    return Record<GrandPrixPlayerDatas>().GetOrCreateGrandPrixPlayerData(_grandPrix->ID);
}

void GrandPrixManager::ShowSessions() {
    const GrandPrixPlayerData& weekend = Weekend();
    _pointsText->SetText(std::to_string(weekend.GetRacePass().GetTotalGrandPrixPoints()));
    // Starting with true means that no session is marked unless the weekend is running. Otherwise
    // the first one without attempts is: with 1, 0 and 0 attempts, the second.
    bool isNextKnown = !_grandPrix->IsInProgress();
    for (const Engine::Ref<GrandPrixSessionDisplayer>& session : _sessions) {
        session->Load(*_grandPrix);
        const bool isNext = !isNextKnown && weekend.GetAttempts(session->Session()) == 0;
        session->ShowAsNext(isNext);
        isNextKnown |= isNext;
    }
}

void GrandPrixManager::ShowRewards() {
    const int count = RacePass::CountRewardsToClaim(Weekend().GetRacePass());
    _rewardsText->GetObject().SetActive(count > 0);
    _rewardsText->SetText(std::to_string(count));
}

void GrandPrixManager::ShowTime() {
    const auto show = [this](std::string key, const Engine::DateTime& moment) {
        _timeText->AddOrUpdateVariable(
            "Time", TimeExtensions::ToReadableString(moment - Engine::DateTime::UtcNow()));
        // On most ticks only the time left changes. A new key means that the weekend has begun or
        // ended, which also changes the session to be marked.
        if (_timeText->Key() == key) return;
        _timeText->SetKey(std::move(key));
        ShowSessions();
    };
    if (_grandPrix->IsOver()) return show("GrandPrix.Over", _grandPrix->EndTime);
    if (_grandPrix->IsInProgress()) return show("GrandPrix.EndsIn", _grandPrix->EndTime);
    show("GrandPrix.BeginsIn", _grandPrix->StartTime);
}

void GrandPrixManager::Show() {
    Open(*_canvasGroup, true);
}

// Closes the inner panels too, so that the next Show begins with the weekend itself. The weekend,
// its clock and the subscription are kept.
void GrandPrixManager::Hide() {
    HideRacePass();
    HideLeaderboard();
    Open(*_canvasGroup, false);
}

void GrandPrixManager::ShowRacePass() {
    _grandPrixRacePassController->ScrollToCurrentLevel();
    Open(*_grandPrixRacePass, true);
}

void GrandPrixManager::HideRacePass() {
    Open(*_grandPrixRacePass, false);
}

// Loads at each opening, so the board is fetched anew, and opens before the entries are there.
void GrandPrixManager::ShowLeaderboard() {
    Open(*_grandPrixLeaderboard, true);
    _grandPrixLeaderboardDisplayer->LoadAsync(_grandPrix).Forget("a weekend's leaderboard");
}

void GrandPrixManager::HideLeaderboard() {
    Open(*_grandPrixLeaderboard, false);
}

// TParty must be constructible from the shared weekend.
template <class TParty>
void GrandPrixManager::Enter() {
    // Who ended the game late in the tutorial may be here a moment before he goes online.
    if (_isLeaving || OnboardingUtils::UsingOffline()) return;
    if (!_grandPrix || !_grandPrix->IsInProgress()) return;
    // Set before hosting, so that a second tap can't host another party.
    _isLeaving = true;
    Service::ServiceLocator::Current().Need<Parties::IPartyService>()->Host(
        Engine::MakeShare<TParty>(_grandPrix));
    _grandPrixMatchmakingSequencer->ExecuteCommands();
}

void GrandPrixManager::InitQualifications() {
    Enter<Parties::GrandPrixQualificationParty>();
}

// Returns to the furthest session that has attempts, which needn't be the one marked as next:
// after qualifying attempts alone it opens qualifying again, not the sprint.
void GrandPrixManager::StartRace() {
    using enum GrandPrixSession;
    const GrandPrixPlayerData& weekend = Weekend();
    if (weekend.GetAttempts(MAIN_RACE) > 0) return InitGrandPrix();
    if (weekend.GetAttempts(SPRINT) > 0) return InitSprint();
    InitQualifications();
}

void GrandPrixManager::InitSprint() {
    Enter<Parties::GrandPrixSprintParty>();
}

void GrandPrixManager::InitGrandPrix() {
    Enter<Parties::GrandPrixRaceParty>();
}

}  // namespace Orvane
