/*
 * Shows the data of another game that was found and passes the player's choice to whoever waits
 * for it. The event brings the shared answer, which is kept while the popup is open. Confirm and
 * Cancel settle it through Resolve, and destruction with the answer still open fails it as
 * cancelled, so the waiting side is not left hanging.
 */
#include "game/menu/popups/AccountRecoveryPopupDisplayer.h"

#include "engine/scene/Register.h"
#include "game/core/Keys.h"
#include "game/core/events/EventBus.h"
#include "game/core/online/ILocalizationService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/text/CountryHelper.h"

namespace Orvane {

REGISTER_COMPONENT(AccountRecoveryPopupDisplayer);

namespace {

std::string NameOfLeague(const std::string& key) {
    const auto texts = Service::ServiceLocator::Current().Get<ILocalizationService>();
    return texts && !key.empty() ? texts->GetLocalizedTextFromKey(key, Keys::LOCA_TABLE_MAIN)
                                 : std::string();
}

}  // namespace

void AccountRecoveryPopupDisplayer::OnCreated() {
    EventBus<AccountRecoveryPopupEvent>::Register(*this, &AccountRecoveryPopupDisplayer::Show);
}

void AccountRecoveryPopupDisplayer::Show(const AccountRecoveryPopupEvent& found) {
    _answer = found.Answer;
    const auto write = [](const Engine::Ref<Engine::Label>& label, const std::string& text) {
        // Labels that are optional may be missing, and an empty text becomes a dash, so an unknown
        // country or league still fills its row.
        if (label) label->SetText(text.empty() ? "–" : text);
    };
    write(_teamNameText, found.TeamName);
    write(_userID, found.ID);
    write(_country, found.Country ? CountryHelper::GetLocalizedName(*found.Country) : "");
    write(_teamScoreText, std::to_string(found.TeamScore));
    write(_leagueText, NameOfLeague(found.League));
    write(_seriesText, found.Series);
    _keepText->SetKey(found.IsOlder ? "OlderGame.KeepNew" : "OlderGame.KeepThis");
    _takeText->SetKey(found.IsOlder ? "OlderGame.TakeBack" : "OlderGame.TakeFound");
    Open();
}

void AccountRecoveryPopupDisplayer::OnDestroyed() {
    // After a choice the answer is already null, so this concerns a popup that goes unanswered.
    if (_answer) _answer->Completion.Fail(std::make_exception_ptr(Engine::Cancelled()));
    Popup::OnDestroyed();
}

void AccountRecoveryPopupDisplayer::Resolve(bool keepsNewGame) {
    // Taking the answer out first lets it be settled just once: a second press finds null and
    // returns.
    const Engine::Share<AccountChoice> answer = std::exchange(_answer, nullptr);
    if (!answer) return;
    answer->Completion.Settle(keepsNewGame);
    Hide();
}

}  // namespace Orvane
