#include "game/race_presentation/hud/RaceLeaderboardDisplayer.h"

#include "engine/scene/Register.h"
#include "game/competition/parties/IPartyService.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RaceLeaderboardDisplayer);

namespace {

constexpr float RefreshSeconds = 0.75f;

}  // namespace

void RaceLeaderboardDisplayer::Load() {
    _entries->DestroyChildren();
    _lines.clear();
    const std::size_t riders = Parties::CurrentParty()->GetAllParticipantsInOrder().size();
    for (std::size_t i = 0; i < riders; ++i)
        _lines.emplace_back(&_line->Copy<ParticipantPilotLineDisplayer>(*_entries));
    _refresh = Engine::MakeShare<Timer::LoopingTimer>(*this, RefreshSeconds, 0);
    _refresh->OnCycleCompleted.Add(*this, &RaceLeaderboardDisplayer::Refresh);
    _refresh->Start();
    ShowDetails();
}

void RaceLeaderboardDisplayer::Refresh() {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    if (!party) return;
    const auto& order = party->GetAllParticipantsInOrder();
    for (std::size_t i = 0; i < std::min(order.size(), _lines.size()); ++i)
        _lines[i]->SetupEntry(order[i], static_cast<int>(i) + 1);
}

void RaceLeaderboardDisplayer::ToggleDetails() {
    _hasDetails = !_hasDetails;
    ShowDetails();
}

void RaceLeaderboardDisplayer::ShowDetails() {
    Engine::RectTransform::Of(GetObject()).SetWidth(_hasDetails ? _wideWidth : _narrowWidth);
    for (const Engine::Ref<ParticipantPilotLineDisplayer>& line : _lines)
        line->ShowDetails(_hasDetails);
    Refresh();
}

}  // namespace Orvane::Race::UI
