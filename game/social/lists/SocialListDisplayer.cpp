/*
 * Builds and refreshes a list of players for the classes derived from it. Follow prepares through
 * Init; every update then goes through Rebuild, which runs one Display at a time. Display filters
 * what Datas gives, reuses or copies rows, waits for their loads and then swaps old for new in one
 * step. _rows holds what is on show; Display empties it on the way, so that whatever Prepare did
 * not take can be destroyed.
 */
#include "game/social/lists/SocialListDisplayer.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/ui/Button.h"
#include "engine/ui/LocalizedText.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/social/FriendUtils.h"

namespace Orvane::Friends {

using namespace Engine;

Share<IFriendService> SocialListDisplayer::Service() {
    return Service::ServiceLocator::Current().Get<IFriendService>();
}

// Looks through those the player asked, those who asked him, friends and blocked users. A null
// list rules nobody out.
bool SocialListDisplayer::IsStranger(const UserData& user) {
    const auto service = Service();
    const Users* const lists[] = {service->UserFriendRequested(), service->FriendRequests(),
                                  service->GetFriends(), service->BlockedUsers()};
    return std::ranges::none_of(lists, [&](const Users* list) {
        return list && std::ranges::find(*list, user.ID, &UserData::ID) != list->end();
    });
}

void SocialListDisplayer::FollowStrangers() {
    const auto service = Service();
    for (Signal<>* const signal :
         {&service->OnFriendRequestedUsersUpdated, &service->OnFriendRequestsUpdated,
          &service->OnFriendListUpdated, &service->OnBlockedUsersUpdated})
        signal->Add(*this, &SocialListDisplayer::UpdateDisplay);
}

void SocialListDisplayer::Follow() {
    // A screen that is opened by itself has nobody to show.
    if (Service()) Begin().Forget("[FRIENDS] a list");
}

Task<> SocialListDisplayer::Begin() {
    const std::exception_ptr failure = co_await FailureOf(Init());
    if (failure) Log::Error("[FRIENDS] A list can't be prepared: " + Describe(failure));
    // Signals that arrive earlier, during the first Init, build nothing; the Rebuild below covers
    // them.
    _isReady = true;
    co_await Rebuild();
}

void SocialListDisplayer::UpdateDisplay() {
    if (_isReady) Rebuild().Forget("[FRIENDS] a list");
}

void SocialListDisplayer::Refresh() {
    // Remembered until Prepare consumes it, so a Refresh before the list is ready isn't lost.
    _readsAnew = true;
    UpdateDisplay();
}

// Merges updates: three that arrive during one Display set the same flag and lead to one more
// round, not three.
Task<> SocialListDisplayer::Rebuild() {
    _isOutdated = true;
    if (_isBuilding) co_return;  // whoever builds does it once more
    _isBuilding = true;
    while (_isOutdated && IsAlive()) {
        // Cleared before the wait, as an update during Display has to be able to set it again.
        _isOutdated = false;
        const std::exception_ptr failure = co_await FailureOf(Display());
        if (failure && IsAlive())
            Log::Error("[FRIENDS] A list can't be shown: " + Describe(failure));
    }
    _isBuilding = false;
}

bool SocialListDisplayer::IsBeingAsked(const UserData& user) const {
    return std::ranges::any_of(_rows, [&](const Row& row) {
        return row.User.ID == user.ID && row.Displayer && row.Displayer->IsBeingAsked();
    });
}

SocialListDisplayer::Row SocialListDisplayer::Take(const UserData& user) {
    const auto row = std::ranges::find_if(
        _rows, [&](const Row& each) { return each.Displayer && each.User.ID == user.ID; });
    if (row == _rows.end()) return {.User = user, .Displayer = nullptr};
    // Taken out of _rows, so that an ID listed twice can't get the same row twice.
    Row taken = std::move(*row);
    _rows.erase(row);
    return taken;
}

Task<> SocialListDisplayer::Display() {
    std::optional<Users> users = Datas();
    if (!users) co_return;
    // A player who was just asked is no stranger any more, yet his row stays until OnAsked brings
    // the next rebuild.
    std::erase_if(
        *users, [this](const UserData& user) { return !CanDisplay(user) && !IsBeingAsked(user); });
    const std::vector<Wanted> wanted = Prepare(*users);
    // Prepare has taken the rows still wanted, so the rest are gone: of A, B and C with A and C
    // wanted, B is left. Show fills _rows again.
    const std::vector<Row> gone = std::exchange(_rows, {});
    // Nothing is swapped before every load has ended; FailureOf keeps one failure from stopping
    // the rest.
    for (const Wanted& each : wanted)
        if (each.Loading) co_await FailureOf(*each.Loading);
    if (!IsAlive()) co_return;
    for (const Row& row : gone)
        if (row.Displayer) row.Displayer->GetObject().Destroy();
    Show(wanted);
    // The others move to where somebody else was, for whom the second of two taps is meant.
    if (!gone.empty())
        for (Button* const button : Container().GetAllBelow<Button>())
            button->RestAgain();
    ShowWhetherEmpty();
}

std::vector<SocialListDisplayer::Wanted> SocialListDisplayer::Prepare(const Users& users) {
    // Read and cleared at once, so that a Refresh during the loads counts for the next round.
    const bool readsAnew = std::exchange(_readsAnew, false);
    std::vector<Wanted> wanted;
    for (const UserData& user : users) {
        Row row = Take(user);
        const bool wasThere = row.Displayer.Get() != nullptr;
        // The same revision with another availability still loads the row again.
        const bool isSame = wasThere && row.User.Revision == user.Revision &&
                            row.User.PresenceData.Availability == user.PresenceData.Availability;
        // Only a new row subscribes; one that stays has done so already and would otherwise signal
        // twice.
        if (!wasThere) {
            row.Displayer = &RowTemplate().Copy<DataUserDisplayer>(Container());
            row.Displayer->OnAsked.Add(*this, &SocialListDisplayer::UpdateDisplay);
            row.Displayer->GetObject().SetActive(false);
        }
        row.User = user;
        wanted.push_back({row, wasThere, {}});
        if (!isSame || readsAnew) wanted.back().Loading = DisplayData(user, row.Displayer);
    }
    return wanted;
}

void SocialListDisplayer::Show(const std::vector<Wanted>& wanted) {
    int place = 0;
    for (const Wanted& each : wanted) {
        if (!each.Entry.Displayer) continue;
        Object& row = each.Entry.Displayer->GetObject();
        // Whoever could be read before stays as he was seen last.
        const bool isShown = each.WasThere || each.Loading->Result();
        // A new row always has Loading, as isSame is false for it. For a row of before, WasThere
        // decides first, so a missing Loading is never read.
        if (!isShown) {
            row.Destroy();
            continue;
        }
        // Counts only rows that are shown, so a failed one leaves no gap: if B of A, B and C
        // fails, C gets place 1.
        row.SetSiblingIndex(place++);
        row.SetActive(true);
        _rows.push_back(each.Entry);
    }
}

// Goes by the rows on show, not by the users listed: if nobody could be loaded, the hint appears.
void SocialListDisplayer::ShowWhetherEmpty() const {
    if (_head) _head->SetActive(!_rows.empty());
    if (!_emptyHint) return;
    _emptyHint->SetActive(_rows.empty());
    auto* const text = _emptyHint->Get<LocalizedText>();
    if (text && !EmptyKey().empty()) text->SetKey(std::string(EmptyKey()));
}

// Takes both by value, because it waits and can outlive the loop that called it. A failure becomes
// false, which drops a new row but leaves one of before in place.
Task<bool> SocialListDisplayer::DisplayData(UserData user, Ref<DataUserDisplayer> row) {
    Debugger::OrvaneLogger::Log("[FRIENDS] Displaying User ID: " + user.ID);
    try {
        const auto profile = co_await FriendUtils::GetPublicPlayerData(user.ID);
        // The row can be gone by the time the profile arrives.
        if (!profile || !row) co_return false;
        co_await row->Load(user, profile);
        co_return true;
    } catch (...) {
        Log::Warning(fmt::format("[FRIENDS] {} can't be shown: {}", user.ID,
                                 Describe(std::current_exception())));
    }
    co_return false;
}

}  // namespace Orvane::Friends
